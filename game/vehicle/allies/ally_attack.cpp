/*
 * Picks an enemy for a soldier's gun and fires at it in volleys. The circle's collider events fill
 * a list, and each frame the dead are dropped from it, Aim looks for a clear shot, and the soldier
 * is told to stand or to walk on.
 */
#include "game/vehicle/allies/ally_attack.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/units/target_choice.h"
#include "game/vehicle/allies/ally_soldier.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<AllyAttack> registered;

void AllyAttack::Fields(engine::FieldList& f) {
  f.Required("ownerController", ownerController).Required("weapon", weapon);
  f("timeIntervalBullet", timeIntervalBullet)("bulletSpeed", bulletSpeed)("StockAngle", StockAngle)("layer", layer);
  order.ListIn(f);
  f("SetAttack", &AllyAttack::SetAttack);
}

void AllyAttack::Init(float damage) {
  for (const auto& gun : weapon) {
    gun->SetDamage(damage);
    gun->SetSpeed(bulletSpeed);
  }
}

// The circle's layer meets nothing of the player's side.
void AllyAttack::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit) return;
  life.listTarget.emplace_back(*unit);
  life.IsAttack = true;
}

void AllyAttack::OnExit(engine::Collider& other) {
  // Takes out a single entry, so a unit with two colliders in the circle remains a target until
  // both have left.
  const auto entry = std::ranges::find(life.listTarget, GameUnit::Of(other), &engine::LifeRef<GameUnit>::Get);
  if (entry != life.listTarget.end()) life.listTarget.erase(entry);
}

void AllyAttack::OnFrame() {
  if (StopAlly) return;
  // Runs on below zero while he has nobody to shoot at, so the first volley at a new enemy comes
  // at once.
  life.timer -= engine::DeltaTime();
  // Has to come before Aim, which uses the entries without asking whether they still exist.
  std::erase_if(life.listTarget, [](const auto& unit) { return !unit || !unit->IsAlive(); });
  transform.SetLocalAngle(StockAngle);
  if (!life.IsAttack) return;
  const GameUnit* enemy = Aim();
  ownerController->SetFollow(!enemy);
  if (enemy) Attack(*enemy);
}

const GameUnit* AllyAttack::Aim() {
  const Vec2 here = transform.Position();
  // The first in order of arrival with a free line wins, even if another is nearer.
  for (const auto& unit : life.listTarget) {
    if (!Helper::CanAttackUnit(unit.Get())) continue;
    transform.SetUp(unit->HitCenter() - here);
    if (!engine::CastLine(here, unit->HitCenter(), layer, &unit->object)) return unit.Get();
  }
  return nullptr;
}

void AllyAttack::Attack(const GameUnit& enemy) {
  // Relies on Aim having just turned the gun towards this enemy.
  const bool pointsDown = order.PointsDown(transform);
  SetWeapon(pointsDown);
  ownerController->SetDirection(pointsDown ? -1 : 1);
  ownerController->Face(enemy.HitCenter());
  if (life.timer > 0) return;
  life.timer = timeIntervalBullet;
  ownerController->Recoil();
  for (const auto& gun : weapon) {
    // Reckoned from each gun's own place, so that several guns meet at the enemy's centre.
    gun->Angle = engine::AngleOf(enemy.HitCenter() - Vec2(gun->transform.Position())) - 90;
    gun->Shot();
  }
}

}  // namespace ZD
