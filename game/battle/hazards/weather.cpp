#include "game/battle/hazards/weather.h"

#include <algorithm>
#include <utility>

#include "engine/render/particles.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<QuorrToFxFollow> registered;

void QuorrToFxFollow::Fields(engine::FieldList& f) { f("cover", cover)("IgnoreZone", IgnoreZone)("Rotate", Rotate); }

void QuorrToFxFollow::OnCreated() {
  if (!Instance) Instance = this;
}

void QuorrToFxFollow::OnEnabled() {
  playing = false;
  if (GameplayManager::Instance)
    GameplayManager::Instance->EventCompleteInitMap.Add(this, &QuorrToFxFollow::LoadOffset);
}

void QuorrToFxFollow::StopListening() {
  if (GameplayManager::Instance)
    GameplayManager::Instance->EventCompleteInitMap.Remove(this, &QuorrToFxFollow::LoadOffset);
}

void QuorrToFxFollow::LoadOffset() {
  if (target || !GameplayManager::Instance || !MapCreator::Instance || !MapCreator::Instance->currentMap) return;
  target = GameplayManager::Instance->CurrenTank();
  if (!target) return;
  const Map& map = *MapCreator::Instance->currentMap;
  const auto& anchor = map.FirstPlayerPosition ? map.FirstPlayerPosition : map.playerPosition;
  dPos = anchor->transform.Position() - transform.Position();
  dRot = target->transform.Angle() - transform.Angle();
  Play(true);
  StopListening();
}

void QuorrToFxFollow::OnLateFrame() {
  if (!target) {
    LoadOffset();
  } else if (target->IsAlive()) {
    transform.SetPosition(target->transform.Position() - dPos);
    if (Rotate) transform.SetAngle(target->bodyGround->transform.Angle() - dRot);
  }
  Play(!IsUnderRoof());
}

bool QuorrToFxFollow::IsUnderRoof() const {
  const engine::Vec2 place = transform.Position();
  return std::ranges::any_of(IgnoreZone, [&](const engine::Box& roof) {
    return roof.Contains(place) && place.x < roof.max.x && place.y < roof.max.y;
  });
}

void QuorrToFxFollow::Play(bool on) {
  if (std::exchange(playing, on) == on) return;
  for (const auto& particles : cover) on ? particles->Play() : particles->Stop();
}

}  // namespace ZD
