#include "game/vehicle/allies/ally_soldier.h"

#include "engine/ai/path_grid.h"
#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/units/target_choice.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<AllyAttack> registeredArms;
static const engine::Registered<AllySoldier> registered;

void AllyAttack::Fields(engine::FieldList& f) {
  f.Required("weapon", weapon)("attackRange", attackRange)("timeIntervalBullet", timeIntervalBullet);
  f("bulletSpeed", bulletSpeed)("layer", layer);
}

void AllyAttack::Init(float damage) {
  for (const auto& gun : weapon) {
    gun->SetDamage(damage);
    gun->SetSpeed(bulletSpeed);
  }
}

GameUnit* AllyAttack::EnemyInSight() const {
  const Vec2 here = transform.Position();
  for (engine::Collider* near : engine::InCircle(here, attackRange, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (Helper::CanAttackUnit(unit) && !engine::CastLine(here, unit->HitCenter(), layer)) return unit;
  }
  return nullptr;
}

bool AllyAttack::Attack(const GameUnit& enemy) {
  if (engine::GameTime() < readyAt) return false;
  readyAt = engine::GameTime() + timeIntervalBullet;
  for (const auto& gun : weapon) {
    gun->Angle = engine::AngleOf(enemy.HitCenter() - Vec2(gun->transform.Position())) - 90;
    gun->Shot();
  }
  return true;
}

void AllySoldier::Fields(engine::FieldList& f) {
  Ally::Fields(f);
  f("StopRange", StopRange)("MaxRangeReset", MaxRangeReset).Required("attackWeapon", attackWeapon);
  f("minTimeWaitRandom", minTimeWaitRandom)("maxTimeWaitRandom", maxTimeWaitRandom);
  f("distanceMaxCheck", distanceMaxCheck);
}

void AllySoldier::SetTarget(engine::Object& followed) {
  duty.TargetMove = followed;
  ResetSetup();
}

void AllySoldier::StopAll() {
  duty = {};
  Stand();
}

engine::Tween AllySoldier::MarchTo(Vec2 place, float seconds) {
  anim->Set("Speed", 1);
  transform.SetUp(place - Place());
  return engine::MoveTo(transform, place, seconds).OnComplete({this, [this] { Stand(); }});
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
  const float away = (Vec2(duty.TargetMove->transform.Position()) - Place()).Length();
  const bool wasBehind = duty.isBehind;
  duty.isBehind = away > (wasBehind ? StopRange + 0.4f : MaxRangeReset);
  if (duty.isBehind && !wasBehind) ResetSetup();
  const GameUnit* enemy = duty.isBehind ? nullptr : attackWeapon->EnemyInSight();
  enemy ? Attack(*enemy) : Follow();
}

void AllySoldier::Follow() {
  const Vec2 spot = Vec2(duty.TargetMove->transform.Position()) + duty.offSetPlayer;
  const auto& grid = object.world.Part<engine::PathGrid>();
  if ((grid.NearestFree(spot) - spot).Length() > distanceMaxCheck) return ResetSetup();
  if ((spot - Place()).Length() > 0.05f) return WalkTo(spot);
  Stand();
  duty.timeWaitPatrol -= engine::DeltaTime();
  if (duty.timeWaitPatrol <= 0) ResetSetup();
}

void AllySoldier::Attack(const GameUnit& enemy) {
  Stand();
  Face(enemy.HitCenter());
  if (attackWeapon->Attack(enemy)) anim->Trigger("Attack");
}

}  // namespace ZD
