/*
 * Two things run side by side here. Play chooses the animation by the side of the target and
 * starts a routine that switches the hurting collider on for a while; OnEnter does the damage.
 * Apart from that, OnHurt answers strong hits with a run at another speed. What belongs to one
 * life is in life and is cleared in OnEnabled, but the hand that is next carries over.
 */
#include "game/enemy/ai/skills/zombie_base_skill.h"

#include <utility>

#include "engine/anim/animator.h"
#include "game/core/utils/angles.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/ground_enemy.h"

namespace ZD {

static const engine::Registered<ZombieBaseSkill> registered;

void ZombieBaseSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("unit", unit).Required("Anim", Anim).Required("colliderDame", colliderDame);
  f("timeTurnOnCollider", timeTurnOnCollider)("timeTurnOffCollider", timeTurnOffCollider);
  f("timeResetSpeed", timeResetSpeed)("speedChange", speedChange)("OnAttack", OnAttack);
}

void ZombieBaseSkill::OnEnabled() {
  if (life.goMaxSpeed) {  // it melted on the run
    unit->ChangeMoveSpeed(unit->MoveSpeed);
    Anim->Set("Run", false);
  }
  life = {};
  // A blow that was cut off may have left it on.
  colliderDame->SetEnabled(false);
}

void ZombieBaseSkill::OnStarted() { Owner->OnTakeDamage.Add(this, &ZombieBaseSkill::OnHurt); }

void ZombieBaseSkill::Play() {
  if (!OwnerTarget()) return;
  const engine::Vec3 way = OwnerTarget()->transform.Position() - Owner->transform.Position();
  // Angles from 180 up are the lower half: a target straight down is at 270. One exactly to the
  // left counts as below, one exactly to the right as above.
  const bool isBelow = engine::Angle360(Utils::Get2DAngle(way.Normalized())) >= 180;
  transform.SetAngle(isBelow ? -90 : 90);
  if (isBelow)
    Anim->Trigger(frontLeft ? "AttackFrontLeft" : "AttackFrontRight");
  else
    Anim->Trigger(backLeft ? "AttackBackLeft" : "AttackBackRight");
  Run(IEAttack());
}

engine::Routine ZombieBaseSkill::IEAttack() {
  co_await engine::Seconds(timeTurnOnCollider);
  colliderDame->SetEnabled(true);
  // Counted from the moment the collider went on, so this is how long the blow can hurt.
  co_await engine::Seconds(timeTurnOffCollider);
  colliderDame->SetEnabled(false);
  // Both hands change after a blow to either side, and only at its end, so one that is cut off is
  // repeated with the same hand.
  frontLeft = !frontLeft;
  backLeft = !backLeft;
}

void ZombieBaseSkill::OnEnter(engine::Collider& other) { HurtVehicle(&other, Damage, Owner.Get()); }

void ZombieBaseSkill::OnHurt(float damage, GameUnit& hurt) {
  // A hit of 2 or less does not make it run.
  if (damage <= 2 || !object.IsActiveInScene() || !hurt.IsAlive()) return;
  if (!std::exchange(life.goMaxSpeed, true)) {
    // dakeu outlasts the run, so later runs raise nothing until OnEnabled clears it.
    if (!std::exchange(life.dakeu, true)) OnAttack.Raise();
    Anim->Set("Run", true);
  }
  Run(IEPlusSpeed());
}

engine::Routine ZombieBaseSkill::IEPlusSpeed() {
  unit->ChangeMoveSpeed(speedChange);
  co_await engine::Seconds(timeResetSpeed);
  unit->ChangeMoveSpeed(unit->MoveSpeed);
  if (std::exchange(life.goMaxSpeed, false)) Anim->Set("Run", false);
}

}  // namespace ZD
