#include "game/units/looks/moving_effects.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<MovingEffects> registered;

void MovingEffects::Fields(engine::FieldList& f) {
  f("Anim", Anim)("WaveFx", WaveFx)("vetXe", vetXe);
  f("effectMoving", effectMoving)("offsetFx", offsetFx)("scaleFx", scaleFx)("rotateFx", rotateFx);
  f("fxDuration", fxDuration)("randomTimeMin", randomTimeMin)("randomTimeMax", randomTimeMax);
  f("PlayOnEnable", PlayOnEnable)("Play", &MovingEffects::Play);
}

void MovingEffects::OnEnabled() {
  before = transform.Position();
  speed = 0;
  Show(false);
}

void MovingEffects::OnFrame() {
  const float seconds = engine::DeltaTime();
  if (seconds <= 0) return;
  const engine::Vec2 now = transform.Position();
  speed = engine::Lerp(speed, (now - before).Length() / seconds, std::min(1.0f, seconds * 15));
  before = now;
  if (Anim) Anim->Set("Speed", speed);
  if (moving != (speed > 0.1f)) Show(!moving);
  if (moving && effectMoving && PlayOnEnable && (wait -= seconds) < 0) Puff();
}

void MovingEffects::Show(bool moves) {
  moving = moves;
  if (vetXe) vetXe->SetActive(moves);
  if (WaveFx) moves ? WaveFx->Play() : WaveFx->Stop();
}

void MovingEffects::Puff() {
  wait = fxDuration + engine::RandomFloat(randomTimeMin, randomTimeMax);
  Utils::Spawn(*effectMoving, transform.ToWorld(offsetFx), rotateFx).transform.SetLocalScale(scaleFx);
}

}  // namespace ZD
