#include "game/vehicle/allies/ally_soldier.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/units/target_choice.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<AllySoldier> registered;

void AllySoldier::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f("StopRange", StopRange)("MaxRangeReset", MaxRangeReset);
  f("minTimeWaitRandom", minTimeWaitRandom)("maxTimeWaitRandom", maxTimeWaitRandom);
  f.Required("weapon", weapon)("attackRange", attackRange)("timeIntervalBullet", timeIntervalBullet);
  f("bulletSpeed", bulletSpeed)("layer", layer);
}

void AllySoldier::SetTarget(engine::Object& followed) {
  duty.TargetMove = followed;
  ResetSetup();
}

void AllySoldier::InitData(float damage) {
  weapon->SetDamage(damage);
  weapon->SetSpeed(bulletSpeed);
}

void AllySoldier::StopAll() {
  duty = {};
  Stand();
}

void AllySoldier::OnDisabled() {
  Ally::OnDisabled();
  duty = {};
}

void AllySoldier::ResetSetup() {
  duty.offSetPlayer = engine::RandomInSphere().Normalized() * (StopRange + engine::RandomFloat(0, 0.3f));
  duty.timeWaitPatrol = engine::RandomFloat(minTimeWaitRandom, maxTimeWaitRandom);
}

void AllySoldier::OnFrame() {
  if (!duty.TargetMove) return;
  duty.timer -= engine::DeltaTime();
  const float away = (Vec2(duty.TargetMove->transform.Position()) - Place()).Length();
  duty.isBehind = away > (duty.isBehind ? StopRange + 0.4f : MaxRangeReset);
  const GameUnit* enemy = duty.isBehind ? nullptr : EnemyInSight();
  enemy ? Attack(*enemy) : Follow();
}

void AllySoldier::Follow() {
  const Vec2 spot = Vec2(duty.TargetMove->transform.Position()) + duty.offSetPlayer;
  if ((spot - Place()).Length() > 0.05f) return WalkTo(spot);
  Stand();
  duty.timeWaitPatrol -= engine::DeltaTime();
  if (duty.timeWaitPatrol <= 0) ResetSetup();
}

GameUnit* AllySoldier::EnemyInSight() const {
  for (engine::Collider* near : engine::InCircle(Place(), attackRange, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (Helper::CanAttackUnit(unit) && !engine::CastLine(Place(), unit->HitCenter(), layer)) return unit;
  }
  return nullptr;
}

void AllySoldier::Attack(const GameUnit& enemy) {
  Stand();
  Face(enemy.HitCenter());
  if (duty.timer > 0) return;
  duty.timer = timeIntervalBullet;
  weapon->Angle = engine::AngleOf(enemy.HitCenter() - Vec2(weapon->transform.Position())) - 90;
  weapon->Shot();
  anim->Trigger("Attack");
}

}  // namespace ZD
