/*
 * Carries weather along with the vehicle and switches its particles by whether its own place lies
 * in a roofed box. The roof is tested after the move, so the new place counts.
 */
#include "game/battle/hazards/weather.h"

#include <algorithm>
#include <utility>

#include "engine/render/particles.h"
#include "game/core/utils/geometry.h"

namespace ZD {

static const engine::Registered<QuorrToFxFollow> registered;

void QuorrToFxFollow::Fields(engine::FieldList& f) {
  VehicleFollower::Fields(f);
  f("cover", cover)("IgnoreZone", IgnoreZone);
}

void QuorrToFxFollow::OnCreated() {
  if (!Instance) Instance = this;
}

void QuorrToFxFollow::OnLateFrame() {
  target ? Follow() : LoadOffset();
  Play(!IsUnderRoof());
}

bool QuorrToFxFollow::IsUnderRoof() const {
  const engine::Vec2 place = transform.Position();
  return std::ranges::any_of(IgnoreZone, [&](const engine::Box& roof) { return Poly::ContainsPoint(roof, place); });
}

void QuorrToFxFollow::Play(bool on) {
  // Called each frame, so only a change may reach the particles; OnEnabled clears the flag, so
  // they are played again after a pause.
  if (std::exchange(playing, on) == on) return;
  for (const auto& particles : cover) on ? particles->Play() : particles->Stop();
}

}  // namespace ZD
