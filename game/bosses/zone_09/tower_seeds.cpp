/*
 * Fires a fan of bullets that each leave a standing enemy where they end. FireFan sends them out
 * one after another, each with the owner's target; OnFrame makes a bullet strike once that target
 * is near enough; Despawn puts the enemy in the bullet's place. When the shooter is a Boss_9_new,
 * its CurrentTower rises as a tower appears and falls as that tower dies.
 */
#include "game/bosses/zone_09/tower_seeds.h"

#include "engine/time/random.h"
#include "game/bosses/zone_09/boss_9_new.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<TowerBullet> registered;
static const engine::Registered<TowerNWaveSkill> registeredSkill;

void TowerBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f.Required("EnemyPrefab", EnemyPrefab)("OnDespawn", OnDespawn)("radiusImpactPlayer", radiusImpactPlayer);
}

void TowerBullet::OnFrame() {
  GameUnit* unit = target ? target->Get<GameUnit>() : nullptr;
  if (unit && (unit->transform.Position() - transform.Position()).Length() < radiusImpactPlayer) ImpactGameUnit(*unit);
}

void TowerBullet::Despawn() {
  // A bullet that is already over sows nothing, so one bullet gives one tower. Position and
  // shooter are read before Bullet::Despawn ends it.
  if (IsOver()) return;
  OnDespawn.Raise();
  StaticEnemy& tower = Utils::Spawn(*EnemyPrefab, transform.Position());
  if (auto* boss = dynamic_cast<Boss_9_new*>(Shooter())) {
    ++boss->CurrentTower;
    tower.OnDie.Add(boss, [boss] { --boss->CurrentTower; });
  }
  Bullet::Despawn();
}

void TowerNWaveSkill::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("UseParentRotation", UseParentRotation)("numWay", numWay)("angleBetweenBullet", angleBetweenBullet);
  f("timeBetweenBullet", timeBetweenBullet)("randomMaxDistanceMinus", randomMaxDistanceMinus);
}

engine::Routine TowerNWaveSkill::FireFan() {
  const float middle = FanMiddle(UseParentRotation ? SkillFacing() : -angle, numWay, angleBetweenBullet);
  // Taken once, so the whole fan leaves from one point even if the owner moves between shots.
  const engine::Vec3 from = transform.Position();
  for (int i = 0; i < numWay; ++i) {
    Bullet& seed = SpawnBullet(from);
    seed.target = OwnerTarget();
    if (MaxDistance > 0) seed.Setup(*this, engine::RandomFloat(randomMaxDistanceMinus, MaxDistance), from);
    BulletService::ShotBullet(*this, seed, bulletSpeed, engine::FanAngle(i, middle, angleBetweenBullet));
    co_await engine::Seconds(timeBetweenBullet);
  }
}

}  // namespace ZD
