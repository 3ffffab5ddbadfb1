/*
 * Plays the ends of soldiers: remains that fade, a burning run to a target, and a flight away from
 * the vehicle. The fading and burning effects despawn themselves when their tween or routine is
 * through, while FxDieFly only moves its object and leaves its removal to others. Objects may be
 * used again, so what one use changes is undone on disabling or at the next play.
 */
#include "game/battle/effects/soldier_effects.h"

#include <cmath>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/sound/sound_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Vec2;
using engine::Vec3;

static const engine::Registered<FxSoldierDieSimple> registeredSimple;
static const engine::Registered<FxSoldierDie> registered;
static const engine::Registered<FXKnifeDie> registeredKnife;
static const engine::Registered<FxSoldierBurn> registeredBurn;
static const engine::Registered<FxDieFly> registeredFly;

// --- Fallen

void FxSoldierDie::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f.Required("spriteRenderer", spriteRenderer);
  f("timeDespawn", timeDespawn);
}

void FxSoldierDie::PlayFx() {
  AnimationEffect::PlayFx();
  const Vec3 scale = transform.LocalScale();
  if (engine::RandomInt(0, 2) == 1) transform.SetLocalScale({-scale.x, scale.y, scale.z});
  // An earlier fade must stop first, or its completion would despawn the effect in the middle of
  // this one.
  engine::KillTweens(*spriteRenderer);
  // A finished fade leaves the sprite invisible, so the colour is reset before the next begins.
  spriteRenderer->color = {};
  engine::FadeTo(*spriteRenderer, 0, timeDespawn).Ease(engine::EEase::Linear).OnComplete({this, [this] { Despawn(); }});
}

void FxSoldierDie::OnDisabled() {
  AnimationEffect::OnDisabled();
  const Vec3 scale = transform.LocalScale();
  // Undoes the random mirroring: an x of -1 becomes 1 again, while y and z stay as they are.
  transform.SetLocalScale({std::abs(scale.x), scale.y, scale.z});
  if (spriteRenderer) engine::KillTweens(*spriteRenderer);
}

// --- Burning

void FxSoldierBurn::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("audioHumanBurn", audioHumanBurn);
  f.Require("animator");
}

void FxSoldierBurn::OnEnabled() {
  PlayFx();
  SoundManager::PlaySoundFx(audioHumanBurn);
}

void FxSoldierBurn::Move(Vec2 target, float speed, std::function<void()> callBack) {
  Run(RunOff(target, speed, std::move(callBack)));
}

// Target and callback are taken by value because the routine goes on after Move has returned. The
// callback runs on arrival, before he is hidden, and he despawns 0.2 seconds later.
engine::Routine FxSoldierBurn::RunOff(Vec2 target, float speed, std::function<void()> callBack) {
  transform.SetUp(target - Vec2(transform.Position()));
  co_await MoveTo(transform, target, engine::AtSpeed(speed)).Ease(engine::EEase::Linear);
  if (callBack) callBack();
  animator->Play("Hidden");
  co_await engine::Seconds(0.2);
  Despawn();
}

// --- Flung away

void FxDieFly::Fields(engine::FieldList& f) {
  f("MaxDistance", MaxDistance)("SpeedFly", SpeedFly)("CurveFly", CurveFly)("CanRotate", CanRotate);
  f("RotareOffset", RotareOffset)("PlayOnEnable", PlayOnEnable)("PlayFx", &FxDieFly::PlayFx);
}

void FxDieFly::OnEnabled() {
  if (PlayOnEnable) Run(PlayOncePlaced());
}

engine::Routine FxDieFly::PlayOncePlaced() {
  // The direction depends on the position, so two frames pass to let whoever spawned the object
  // place it first.
  co_await engine::NextFrame();
  co_await engine::NextFrame();
  PlayFx();
}

void FxDieFly::PlayFx() {
  // Without a vehicle it flies along its own up axis and keeps its angle.
  Vec3 away = transform.Up();
  if (const auto& vehicle = BattleTargets::Current().Vehicle) {
    away = (transform.Position() - vehicle->transform.Position()).Normalized();
    if (CanRotate) transform.SetAngle(engine::AngleOf(away) + RotareOffset);
  }
  // The time follows from distance and speed: 3 / 3 gives one second by default. SpeedFly must not
  // be zero.
  MoveTo(transform, transform.Position() + away * MaxDistance, MaxDistance / SpeedFly).Ease(CurveFly);
}

}  // namespace ZD
