/*
 * Fires the first weapon in a plain attack until the unit's hit points sink to the next mark in
 * LEAP_AT. Then Play starts a leap along the line to the target, and the second weapon fires on
 * landing. OnFrame and Play both ask IsLeapDue, so the longer attack range and the choice of
 * attack go together. Apart from this, OnHurt may start a change of speed that wears off after
 * timeResetSpeed.
 */
#include "game/enemy/ai/skills/dog_zombie_skill.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/base_mover.h"
#include "game/units/ground_enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<DogZombieSkill> registered;

static constexpr double LEAP_AT[] = {0.9, 0.5};
static constexpr float LEAP_RANGE = 20, WALL_GAP = 0.2f;

void DogZombieSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f.Required("Weapons", Weapons).Required("unit", unit)("timeResetSpeed", timeResetSpeed)("speedChange", speedChange);
  f("distanceJump", distanceJump)("speedJump", speedJump)("LayerCheckJump", LayerCheckJump);
  f("AnimationCurve", AnimationCurve).Required("Anim", Anim);
}

void DogZombieSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  PerformanceSkill::Init(stats, multiplier);
  for (const auto& weapon : Weapons) {
    weapon->Owner = unit;
    weapon->SetBulletSpeed(stats.BulletSpeed);
    weapon->damage = Damage;
  }
}

void DogZombieSkill::OnStarted() {
  // Has to be read before OnFrame first writes to the unit's range, since this is the value put
  // back when no leap is due.
  AttackRangeOrigin = unit->AttackRange;
  unit->OnTakeDamage.Add(this, &DogZombieSkill::OnHurt);
}

void DogZombieSkill::OnFrame() { unit->AttackRange = IsLeapDue() ? LEAP_RANGE : AttackRangeOrigin; }

// The marks are used up in order. With 200 hit points the leaps fall due at 180 and at 100; one
// blow from 200 to 80 makes both due, and each takes its own Play.
bool DogZombieSkill::IsLeapDue() const {
  return leaps < std::ssize(LEAP_AT) && unit->CurrentHp() <= LEAP_AT[leaps] * unit->HP();
}

void DogZombieSkill::Play() {
  if (!IsLeapDue() || !OwnerTarget()) return Weapons.at(0)->Shot();
  // Counted before the routine starts, so the next Play looks at the next mark and does not leap
  // twice for this one.
  ++leaps;
  Run(IEAttack(Vec2(OwnerTarget()->transform.Position() - unit->transform.Position()).Normalized()));
}

engine::Routine DogZombieSkill::IEAttack(Vec2 direction) {
  engine::Transform& dog = unit->transform;
  const engine::Hit wall = engine::CastRay(dog.Position(), direction, distanceJump, LayerCheckJump);
  // With the default distance of 5, a wall 3 away puts the landing at 2.8, and no wall puts it at
  // 5.
  const engine::Vec3 landing = dog.Position() + direction * (wall ? wall.distance - WALL_GAP : distanceJump);
  dog.SetUp(direction);
  Anim->Play("Jump");
  engine::Tween leap = engine::MoveTo(dog, landing, engine::AtSpeed(speedJump)).Ease(AnimationCurve);
  co_await leap.OnStep({this, [this, direction] { unit->transform.SetUp(direction); }});
  Weapons.at(1)->Shot();
  if (unit->Mover) unit->Mover->Resume();  // from where it has landed
}

void DogZombieSkill::OnHurt(float damage, GameUnit& hurt) {
  if (damage > 2 && IsRunning() && hurt.IsAlive()) Run(IEPlusSpeed());
}

engine::Routine DogZombieSkill::IEPlusSpeed() {
  unit->ChangeMoveSpeed(speedChange);
  co_await engine::Seconds(timeResetSpeed);
  unit->ChangeMoveSpeed(unit->MoveSpeed);
}

}  // namespace ZD
