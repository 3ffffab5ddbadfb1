/*
 * Lets a cloud of soot thin out over its life and, while a living vehicle touches it, ask the
 * map's one darkness to fall. The darkness runs as a single routine, and canTurnOn turns away
 * requests until it has lifted, so contact may ask again and again.
 */
#include "game/battle/hazards/soot.h"

#include "engine/core/world.h"
#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BlackMaskZ26> registeredMask;
static const engine::Registered<CloundBullet> registeredCloud;

// --- The darkness

void BlackMaskZ26::Fields(engine::FieldList& f) {
  f.Required("spriteBlackMark", spriteBlackMark).Required("cloundPlayer", cloundPlayer);
  f("timeFadeTurnOn", timeFadeTurnOn)("timeClound", timeClound)("timeFadeTurnOff", timeFadeTurnOff);
  f("TurnOn", &BlackMaskZ26::TurnOn);
}

void BlackMaskZ26::OnEnabled() {
  spriteBlackMark->color.a = 0;
  spriteBlackMark->SetEnabled(false);
  cloundPlayer->SetActive(false);
  canTurnOn = true;
}

void BlackMaskZ26::OnLateFrame() {
  const auto& vehicle = BattleTargets::Current().Vehicle;  // a wreck is put far away, and would take it along
  if (vehicle && vehicle->IsAlive()) transform.SetPosition(vehicle->transform.Position());
}

void BlackMaskZ26::TurnOn() {
  if (canTurnOn) Run(Darken());
}

// The wait counts from the start of the fall. With the defaults it falls for 1.5 s, stays full for
// 1.5 s and lifts for 1 s, so TurnOn works again after 4 s.
engine::Routine BlackMaskZ26::Darken() {
  canTurnOn = false;
  cloundPlayer->SetActive(true);
  spriteBlackMark->SetEnabled(true);
  engine::Tween falling = engine::FadeTo(*spriteBlackMark, 1, timeFadeTurnOn).Ease(engine::EEase::InQuart);
  co_await engine::Seconds(timeClound);
  // With timeClound shorter than timeFadeTurnOn the fall is still running here, and would fight
  // the lifting over the same alpha.
  falling.Kill();
  cloundPlayer->SetActive(false);
  co_await engine::FadeTo(*spriteBlackMark, 0, timeFadeTurnOff).Ease(engine::EEase::InQuart);
  spriteBlackMark->SetEnabled(false);
  canTurnOn = true;
}

// --- A cloud

void CloundBullet::Fields(engine::FieldList& f) { f.Required("particleSmoke", particleSmoke)("timeAlive", timeAlive); }

void CloundBullet::OnEnabled() {
  constexpr float THICKEST = 0.45f;
  blackMask = engine::World::Current().Find<BlackMaskZ26>();
  particleSmoke->alpha = THICKEST;
  engine::Vary(this, THICKEST, 0, timeAlive, [this](float alpha) { particleSmoke->alpha = alpha; })
      .Ease(engine::EEase::Linear)
      .OnComplete([this] { Utils::Despawn(object); });
}

void CloundBullet::OnStay(engine::Collider& other) {
  // On a map without a darkness the reference is null, and the cloud is mere smoke.
  if (blackMask && IsLivingVehicle(other)) blackMask->TurnOn();
}

}  // namespace ZD
