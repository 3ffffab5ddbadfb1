#include "game/enemy/ai/skills/in_range_weapon_skill.h"

#include "engine/anim/animator.h"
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

void InRangeWeaponSkill::Play() {
  if (firing.IsDone()) firing = Run(Fire());
}

void InRangeWeaponSkill::Stop() {
  firing.Stop();
  CommonWeaponSkill::Stop();
}

bool InRangeWeaponSkill::IsOnFireCondition() const {
  return HasAhead(Owner->transform.Angle() + 90, detectRange, detectAngle);
}

engine::Routine InRangeWeaponSkill::Fire() {
  while (!continuosAttack) {
    co_await engine::Seconds(attackDelay);
    FireWeapons();
  }
  for (;;) {
    co_await engine::NextFrame();
    co_await engine::Until([this] { return IsOnFireCondition(); });
    PlayTriggers();
    ShowAttack(true);
    co_await engine::Seconds(animDelay);
    FireWeapons();
    co_await engine::Seconds(continuosFireTime);
    ShowAttack(false);
    CommonWeaponSkill::Stop();
  }
}

void InRangeWeaponSkill::ShowAttack(bool on) {
  if (Anim && !animAttackBoolTrigger.empty()) Anim->Set(animAttackBoolTrigger, on ? 1 : 0);
  if (!flyingMover) return;
  flyingMover->SetShadowOffset(on);
  if (on) flyingMover->LockRotate();
}

}  // namespace ZD
