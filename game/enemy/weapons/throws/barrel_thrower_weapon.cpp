/*
 * Throws one barrel towards the target after an animation's delay, or a handful around the owner
 * through DeadThrow. Both end in ThrowBarrel, which derives the flight time from the distance,
 * moves the barrel with tweens and makes it die on landing. Attack fixes the place before the
 * delay, so a target that moves meanwhile can get clear of it.
 */
#include "game/enemy/weapons/throws/barrel_thrower_weapon.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/kinds/aoe_unit.h"

namespace ZD {

static const engine::Registered<BarrelThrowerWeapon> registered;

void BarrelThrowerWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f.Required("attackPos", attackPos).Required("Barrel_Prefab", Barrel_Prefab)("Dead_Barrel_Prefab", Dead_Barrel_Prefab);
  f("anim", anim)("AnimTriggerString", AnimTriggerString)("animDelay", animDelay)("minAttackRange", minAttackRange);
  f("maxAttackRange", maxAttackRange)("minBulletSpeed", minBulletSpeed)("speedCurve", speedCurve);
  f("BarrelScale", BarrelScale)("BarrelFlameTime", BarrelFlameTime)("EffectDamage", EffectDamage);
  f("minDeadBombThrow", minDeadBombThrow)("maxDeadBombThrow", maxDeadBombThrow);
  f("deadThrowDistance", deadThrowDistance)("DeadThrow", &BarrelThrowerWeapon::DeadThrow);
}

void BarrelThrowerWeapon::Attack() {
  if (!OwnerTarget()) return;
  const engine::Vec2 here = transform.Position(), way = TargetPosition() - here;
  // With the default limits of 1 and 6, a target 10 away gives a throw of 6, and one 0.4 away a
  // throw of 1. The minimum is applied last, so it wins if the limits cross.
  Run(ThrowLater(here + way.Normalized() * std::max(std::min(way.Length(), maxAttackRange), minAttackRange)));
}

engine::Routine BarrelThrowerWeapon::ThrowLater(engine::Vec2 place) {
  if (anim) anim->Trigger(AnimTriggerString);
  co_await engine::Seconds(animDelay);
  ThrowBarrel(place, *Barrel_Prefab);
}

void BarrelThrowerWeapon::DeadThrow() {
  // The upper bound of RandomInt is left out of the draw, hence the + 1: the defaults give 3, 4 or
  // 5 barrels.
  for (int left = engine::RandomInt(minDeadBombThrow, maxDeadBombThrow + 1); left > 0; --left)
    ThrowBarrel(OwnerPosition() + engine::RandomInCircle(deadThrowDistance), *Dead_Barrel_Prefab);
}

engine::Vec2 BarrelThrowerWeapon::OwnerPosition() const { return (Owner ? Owner->transform : transform).Position(); }

void BarrelThrowerWeapon::ThrowBarrel(engine::Vec2 place, const engine::Object& original) {
  // The way is measured from the owner, although the barrel starts at attackPos.
  const float way = (place - OwnerPosition()).Length(), flyTime = way / SpeedFor(way, minBulletSpeed);
  auto& barrel = Utils::Spawn(original, attackPos->transform.Position()).Need<AOEBomb>();
  barrel.Damage = damage;
  barrel.fire.DamageEffect = EffectDamage;  // the barrel multiplies it where it leaves its fire
  barrel.fire.DamageEffectTime = BarrelFlameTime;
  barrel.SetLayerSortingGroup(Constant::SORTING_LAYER_TOP_OBSTACLE);
  auto* roll = barrel.object.GetInChildren<engine::Animator>();
  // A flight of 2 seconds gives a speed of 0.5, so a one-second clip plays through just once on
  // the way. The test keeps a throw of no length from dividing by zero.
  if (roll && flyTime > 0) roll->speed = 1 / flyTime;

  auto land = [&barrel, roll] {
    // Set back before the barrel dies, so that this flight's speed doesn't stay on its animator.
    if (roll) roll->speed = 1;
    barrel.Die();
  };
  MarkLanding(barrel, place, flyTime);
  engine::MoveTo(barrel.transform, place, flyTime).Ease(speedCurve).OnComplete({&barrel, land});
  // The swelling starts from 1 and runs there and back in two halves: in a flight of 2 seconds it
  // reaches BarrelScale after 1 and is at 1 again on landing.
  barrel.transform.SetScale(1);
  engine::ScaleTo(barrel.transform, BarrelScale, flyTime / 2)
      .Ease(engine::EEase::Linear)
      .Loop(2, engine::ELoop::BackAndForth);
}

}  // namespace ZD
