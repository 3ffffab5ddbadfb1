/*
 * Keeps enemies coming while fewer than maxEnemyInMap are counted. Play starts an endless routine
 * that draws a prefab for each enemy, spawns it and then scales its stats. The count ties this
 * together: Spawn raises it and the handler on OnUnitDie lowers it, so an enemy that goes without
 * that event keeps its place taken.
 */
#include "game/pvp/world_boss/boss/world_boss_spawn_skill.h"

#include "engine/core/box_format.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<WorldBossSpawnSkill> registered;

void WorldBossSpawnSkill::WaveData::Fields(engine::FieldList& f) {
  f.Required("Prefab", Prefab)("Scale", Scale)("StartRotation", StartRotation);
}

void WorldBossSpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("enemyPrefabs", enemyPrefabs)("DamageMultiple", DamageMultiple)("HpMultiple", HpMultiple);
  f("MoveSpeedMultiple", MoveSpeedMultiple)("WaveStart", WaveStart)("WaveEnd", WaveEnd)("StartPosition", StartPosition);
  f("HoldRegionRadius", HoldRegionRadius)("PatrolBox", PatrolBox)("StartDelay", StartDelay)("interval", interval);
  f("timeCheck", timeCheck)("numbEnemyInWave", numbEnemyInWave)("maxEnemyInMap", maxEnemyInMap);
}

void WorldBossSpawnSkill::Play() {
  if (!enemyPrefabs.empty()) Run(IESpawn());
}

engine::Routine WorldBossSpawnSkill::IESpawn() {
  co_await engine::Seconds(StartDelay);
  for (;;) {
    // Also keeps the outer loop from spinning without a pause while the map is full. By default
    // the first wave comes after 3 + 0.2 seconds.
    co_await engine::Seconds(timeCheck);
    while (_enemyCount < maxEnemyInMap) {
      // A wave isn't cut short: with waves of 3 and a limit of 10, one begun at 9 ends at 12.
      for (int i = 0; i < numbEnemyInWave; ++i)
        InitEnemyStats(Spawn(enemyPrefabs[engine::RandomInt(0, static_cast<int>(enemyPrefabs.size()))]));
      co_await engine::Seconds(interval);
    }
  }
}

Enemy& WorldBossSpawnSkill::Spawn(const WaveData& kind) {
  ++_enemyCount;
  Enemy& enemy = Utils::Spawn(*kind.Prefab, WaveStart, kind.StartRotation);
  enemy.transform.SetLocalScale(kind.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = PatrolBox;
  enemy.AutoReady = false;
  enemy.HoldRegionRadius = HoldRegionRadius;
  enemy.Target = Owner->Target;
  enemy.Ready();
  // Set after Ready(), so whatever that call may write here is replaced.
  enemy.StartPosition = StartPosition;
  if (enemy.Mover) enemy.Mover->Go(WaveEnd);
  enemy.OnUnitDie.Add(this, &WorldBossSpawnSkill::OnUnitDieHandler);
  return enemy;
}

void WorldBossSpawnSkill::OnUnitDieHandler(GameUnit& unit) {
  // Each spawn adds the handler, so it has to go at death, or an object used again would lower the
  // count twice.
  unit.OnUnitDie.Remove(this, &WorldBossSpawnSkill::OnUnitDieHandler);
  --_enemyCount;
}

void WorldBossSpawnSkill::InitEnemyStats(Enemy& enemy) const {
  enemy.InitWithFactors({.HP = HpMultiple, .BulletDamage = DamageMultiple, .MoveSpeed = MoveSpeedMultiple});
}

}  // namespace ZD
