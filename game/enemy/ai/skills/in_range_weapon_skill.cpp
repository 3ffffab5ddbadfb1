/*
 * Play only arms this skill; OnFrame then decides when to fire, and does nothing while the owner
 * is pausing. In the steady mode a timer fires the weapons, and in the other a Burst starts when
 * the target is ahead and the last one is done. Burst shows the attack, waits, fires, waits again
 * and stops the weapons, leaving the skill armed for the next.
 */
#include "game/enemy/ai/skills/in_range_weapon_skill.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/enemy/ai/movers/plane_chasing_mover.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<InRangeWeaponSkill> registered;

void InRangeWeaponSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("flyingMover", flyingMover)("animAttackBoolTrigger", animAttackBoolTrigger)("detectRange", detectRange);
  f("detectAngle", detectAngle)("continuosAttack", continuosAttack)("attackDelay", attackDelay);
  f("animDelay", animDelay)("continuosFireTime", continuosFireTime)("Deactive", &InRangeWeaponSkill::Deactive);
}

void InRangeWeaponSkill::Stop() {
  for (const auto& weapon : Weapons) weapon->StopRoutines();
  CommonWeaponSkill::Stop();
}

void InRangeWeaponSkill::OnDisabled() {
  // The burst is stopped before life is cleared, because clearing it drops the handle.
  life.burst.Stop();
  life = {};
  ShowAttack(false);
  // Stop goes through every weapon without a test, so it is called only when none of the
  // references is empty.
  if (std::ranges::all_of(Weapons, [](const auto& weapon) { return static_cast<bool>(weapon); })) Stop();
}

bool InRangeWeaponSkill::IsOnFireCondition() const {
  // The 90 turns the transform's angle into the direction of its up, which is where the owner
  // looks.
  return HasAhead(Owner->transform.Angle() + 90, detectRange, detectAngle);
}

void InRangeWeaponSkill::OnFrame() {
  if (!life.actived || Owner->IsPausing) return;
  if (continuosAttack) {
    // The handle keeps bursts from overlapping: with the defaults one lasts 0.5 + 2 = 2.5 seconds,
    // and the target is looked for again only after that.
    if (life.burst.IsDone() && IsOnFireCondition()) life.burst = Run(Burst());
  } else if ((life.t += engine::DeltaTime()) > attackDelay) {
    life.t = 0;
    FireWeapons();
  }
}

engine::Routine InRangeWeaponSkill::Burst() {
  if (flyingMover) flyingMover->LockRotate();
  PlayTriggers();
  ShowAttack(true);
  co_await engine::Seconds(animDelay);
  FireWeapons();
  co_await engine::Seconds(continuosFireTime);
  ShowAttack(false);
  Stop();
}

void InRangeWeaponSkill::ShowAttack(bool on) {
  if (flyingMover) flyingMover->SetShadowOffset(on);
  if (animAttackBoolTrigger.empty()) return;
  const engine::Object* shadow = flyingMover ? flyingMover->Shadow() : nullptr;
  for (engine::Animator* animator : {Anim.Get(), shadow ? shadow->GetInChildren<engine::Animator>() : nullptr})
    if (animator) animator->Set(animAttackBoolTrigger, on ? 1 : 0);
}

}  // namespace ZD
