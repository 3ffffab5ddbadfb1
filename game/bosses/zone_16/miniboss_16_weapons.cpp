/*
 * Two weapons, each run by coroutines that an attack starts. Boss16GunMini picks a firing plan,
 * shows its warnings, then starts the columns of each group side by side; a column hurts by a
 * circle cast and draws its explosion apart from that. GiantSkillMiniBoss16 plays his lift step by
 * step, hides a barrel of the stack and throws a spawned one, which finishes its flight by itself
 * and reports back on landing. The stack is tracked by count alone.
 */
#include "game/bosses/zone_16/miniboss_16_weapons.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<Boss16GunMini> registeredGun;
static const engine::Registered<GiantSkillMiniBoss16> registeredGiant;

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

// --- Columns

void ListGunAtOnePoint::Fields(engine::FieldList& f) { f("PosGunShot", PosGunShot); }

void PatternShotSkill::Fields(engine::FieldList& f) {
  f("StartConverging", StartConverging)("PosGun", PosGun)("TimeBetweenShot", TimeBetweenShot);
  f("NumberBullet", NumberBullet)("TimeBetweenBullet", TimeBetweenBullet);
}

void Boss16GunMini::Fields(engine::FieldList& f) {
  Boss16GunController::Fields(f);
  f("TimeWaitWarning", TimeWaitWarning)("OffSetMin", OffSetMin)("OffSetMax", OffSetMax)("maxRadius", maxRadius);
  f("Layers", Layers)("effectWarning", effectWarning)("effectShot", effectShot)("effectExplode", effectExplode);
  f.Required("ParttenConfig", ParttenConfig)("SelectPattern", SelectPattern)("checkTest", checkTest);
}

void Boss16GunMini::Attack() {
  // With checkTest on, SelectPattern stays as it was set, and must be a valid index into
  // ParttenConfig.
  if (!checkTest) SelectPattern = engine::RandomInt(0, static_cast<int>(ParttenConfig.size()));
  Run(FirePlan(SelectPattern));
}

void Boss16GunMini::ShotBulletOnPos(const engine::Vec3& point) {
  OnStartAttack.Raise(*this);
  Fire(point, bulletSpeed, -angle);
}

void Boss16GunMini::Dress(engine::Object& effect) const {
  effect.transform.SetAngle(transform.Angle() + rotateFx - angle);
  effect.transform.SetLocalScale(scale);
}

Routine Boss16GunMini::FirePlan(int number) {
  // A reference held across the waits, so ParttenConfig must not be resized while a plan runs.
  const PatternShotSkill& plan = ParttenConfig.at(number);
  // The marks belong to this routine: they stay up through the firing and go when it ends or is
  // stopped.
  std::vector<Mark> warnings;
  for (const auto& point : plan.StartConverging)
    if (engine::Object* shown = warnings.emplace_back(effectWarning, point->transform.Position()).Get()) Dress(*shown);
  co_await Seconds(TimeWaitWarning);
  for (size_t group = 0; group < plan.PosGun.size(); ++group) {
    for (const auto& point : plan.PosGun[group].PosGunShot)
      Run(FireColumn(point->transform.Position(), plan.NumberBullet, plan.TimeBetweenBullet, group > 0));
    co_await Seconds(plan.TimeBetweenShot);
  }
}

Routine Boss16GunMini::FireColumn(Vec2 top, int blasts, float pause, bool flashes) {
  if (effectShot && flashes) Dress(Utils::Spawn(*effectShot, top, 0, &object));
  for (int i = 0; i < blasts; ++i) {
    Blast(top);
    co_await Seconds(pause);
  }
}

void Boss16GunMini::Blast(Vec2 top) {
  // Each blast casts anew, so whoever stays in the column is hurt once per blast, and whoever
  // steps out is spared the rest.
  HurtVehicle(engine::CastCircle(top, maxRadius, {0, -1}, OffSetMax, Layers).collider, damage, Owner.Get());
  engine::PlayOnce(gunSfx);
  const engine::Object* target = OwnerTarget();
  const float below = target ? top.y - target->transform.Position().y : 0;
  // Sets only where the explosion is drawn, not who is hurt. With limits 1 and 5, a target 3 below
  // gives 3; one 7 below, one above, or none at all gives 5.
  const float depth = below > OffSetMin && below < OffSetMax ? below : OffSetMax;
  if (effectExplode) Utils::Spawn(*effectExplode, top - Vec2(0, depth), 0, &object);
}

// --- Barrels

void GiantSkillMiniBoss16::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("animatorAttack", animatorAttack)("Angry", Angry)("TakeBox", TakeBox)("KeepBox", KeepBox)("Throw", Throw);
  f.Required("AngryIcon", AngryIcon).Required("AttackPos", AttackPos)("landingMark", landingMark);
  f("TimeDelayAngry", TimeDelayAngry)("Barrel_Prefab", Barrel_Prefab).Required("ListThungXang", ListThungXang);
  f("BarrelFlameDamage", BarrelFlameDamage)("BarrelFlameTime", BarrelFlameTime);
  f("_powerUnit", _powerUnit)("animationCurve", animationCurve);
}

void GiantSkillMiniBoss16::Playfx(const std::string& state) {
  if (animatorAttack) animatorAttack->Play(state);
}

Routine GiantSkillMiniBoss16::LiftAndThrow() {
  AngryIcon->SetActive(true);
  Playfx(Angry);
  co_await Seconds(TimeDelayAngry);
  Playfx(TakeBox);
  // OnLanded normally refills, but count already equals the size while the last barrel is in the
  // air, and at(count) would then throw.
  RefillIfEmpty();  // the last one may still fly
  ListThungXang.at(count)->SetActive(false);
  co_await Seconds(TimeDelayAngry / 3);
  Playfx(KeepBox);
  co_await Seconds(TimeDelayAngry);
  Playfx(Throw);
  co_await Seconds(0.1f);
  // The target's place is read only now, so he can move all through the lift and still be aimed
  // at. With TimeDelayAngry 1 that is about 2.4 seconds after the attack began.
  if (Barrel_Prefab && OwnerTarget()) ThrowBarrel(OwnerTarget()->transform.Position());
}

void GiantSkillMiniBoss16::ThrowBarrel(const engine::Vec3& goal) {
  ++count;
  AOEBomb& barrel = Utils::Spawn(*Barrel_Prefab, AttackPos->transform.Position());
  barrel.Damage = damage;
  barrel.fire.DamageEffect = BarrelFlameDamage;
  barrel.fire.DamageEffectTime = BarrelFlameTime;
  const Toss toss(transform.Position(), goal, _powerUnit, bulletSpeed);
  // The mark is a temporary, so it is handed to the barrel to last through the flight.
  if (landingMark)
    Mark(landingMark, goal, barrel.DamageRadius.back().Radius, toss.seconds).LeaveTo(barrel, toss.seconds);
  // The giant may be gone before the barrel lands, so he is checked first; the barrel goes off
  // either way.
  const auto land = [giant = engine::Ref<GiantSkillMiniBoss16>(this), &barrel] {
    if (giant) giant->OnLanded();
    barrel.Die();
  };
  engine::JumpTo(barrel.transform, goal, toss.height, toss.seconds).Ease(animationCurve).OnComplete({&barrel, land});
}

void GiantSkillMiniBoss16::OnLanded() {
  RefillIfEmpty();
  AngryIcon->SetActive(false);
}

void GiantSkillMiniBoss16::RefillIfEmpty() {
  if (count < static_cast<int>(ListThungXang.size())) return;
  count = 0;
  for (const auto& barrel : ListThungXang) barrel->SetActive(true);
}

}  // namespace ZD
