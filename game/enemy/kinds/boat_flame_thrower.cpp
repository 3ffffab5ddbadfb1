/*
 * Sweeps the first skill across an aimed place while a routine records the path of the flame's tip
 * and spawns fire along it later. Attack starts the sweep and the routine together; the end of the
 * sweep allows the next attack and calls the stored callback. A static boat aims at DummyTarget
 * and attacks by its own clock, which stands until OnActive sets it to 0. Death first plays the
 * sinking and only then runs the base class's Die.
 */
#include "game/enemy/kinds/boat_flame_thrower.h"

#include <deque>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/base_mover.h"

namespace ZD {

static const engine::Registered<BoatFlameThrower> registered;

void BoatFlameThrower::Fields(engine::FieldList& f) {
  GroundEnemy::Fields(f);
  f.Required("transFlame", transFlame).Required("prFlame", prFlame);
  f("AttackAngle", AttackAngle)("AttackTime", AttackTime)("FlameDelay", FlameDelay)("animExplosion", animExplosion);
  f("IsStatic", IsStatic)("DummyTarget", DummyTarget)("AttackDelay", AttackDelay)("LeftToRight", LeftToRight);
  f("OnActive", &BoatFlameThrower::OnActive);
}

engine::Animator* BoatFlameThrower::Body() const { return Icon ? Icon->Get<engine::Animator>() : nullptr; }

void BoatFlameThrower::Init() {
  GroundEnemy::Init();
  GoActive();
  sinks = false;
  timer = -1;
  flameGround.Stop();
  if (Body()) Body()->Play("Idle");
  if (animExplosion) animExplosion->SetActive(false);
  Skills.at(0)->object.SetActive(true);
  if (IsStatic) attackPos = DummyTarget->transform.Position();
}

void BoatFlameThrower::OnFrame() {
  GroundEnemy::OnFrame();
  if (!IsStatic || timer < 0) return;
  // The exchange stores the present position and yields the last one, so a static boat attacks
  // only in a frame in which it has not moved. It comes first in the condition so that lastPos is
  // renewed in each frame the clock runs.
  if (std::exchange(lastPos, transform.Position()) == transform.Position() && timer > AttackDelay) {
    Attack(std::function<void()>());
    timer = 0;
  }
  timer += engine::DeltaTime();
}

void BoatFlameThrower::Attack(std::function<void()> done, int /*level*/) {
  if (IsAttacking || IsPausing || !IsAlive()) return;
  attackDoneCallback = std::move(done);
  if (Mover) Mover->Stop();
  IsAttacking = true;
  if (!IsStatic && Target) attackPos = Target->transform.Position();
  const bool clockwise = IsStatic ? LeftToRight : engine::RandomInt(0, 2) == 0;
  const float turn = clockwise ? -AttackAngle : AttackAngle;

  BaseSkillAction& flame = *Skills.at(0);
  // Starting half the turn back centres the sweep on the aim: with AttackAngle 60 and a clockwise
  // sweep, turn is -60, so the flame goes from 30 degrees before the aim to 30 past it.
  flame.transform.SetAngle(engine::AngleOf(attackPos - transform.Position()) - 90 - turn / 2);
  sweep.Kill();
  sweep = engine::TurnBy(flame.transform, turn, AttackTime).Ease(engine::EEase::Linear);
  sweep.OnComplete({this, [this] { EndSweep(); }});
  flame.Play();
  flameGround.Stop();
  flameGround = Run(LayFire());
}

void BoatFlameThrower::EndSweep() {
  IsAttacking = false;
  Skills.at(0)->Stop();
  // The member is emptied before the call, so a callback that starts a new attack doesn't have its
  // own callback wiped.
  if (const auto done = std::exchange(attackDoneCallback, nullptr)) done();
}

// Notes where the flame's tip is, tick by tick, and lights those places in the same order.
engine::Routine BoatFlameThrower::LayFire() {
  constexpr float TICK = 0.16f;
  std::deque<engine::Vec3> places{transFlame->transform.Position()};
  for (float elapsed = TICK; elapsed < AttackTime + FlameDelay; elapsed += TICK) {
    co_await engine::Seconds(TICK);
    if (elapsed < AttackTime) places.push_back(transFlame->transform.Position());
    // Places wait in the queue until FlameDelay has passed. With the default 1.5 seconds the first
    // place, noted at the start, is lit at the tenth tick, at 1.6 seconds.
    if (elapsed <= FlameDelay || places.empty()) continue;
    // The fire is not put under the boat, whose movement would drag it away from where the flame
    // has been.
    engine::Object* grandparent = object.Parent() ? object.Parent()->Parent() : nullptr;
    Utils::Spawn(*prFlame, places.front(), 0, grandparent).Damage = Damage;
    places.pop_front();
  }
}

void BoatFlameThrower::Pause() {
  GroundEnemy::Pause();
  Skills.at(0)->Stop();
  flameGround.Stop();
}

void BoatFlameThrower::Die() {
  if (std::exchange(sinks, true)) return;
  if (animExplosion) animExplosion->SetActive(true);
  Pause();
  StayDown();
  sweep.Complete();
  Skills.at(0)->object.SetActive(false);
  if (Body()) Body()->Play("Die");
  // The base death comes 0.1 seconds before the animation ends, or without a delay if there is no
  // animator.
  engine::After(Body() ? Body()->LengthOf("Die") - 0.1f : 0, {this, [this] { GroundEnemy::Die(); }});
}

}  // namespace ZD
