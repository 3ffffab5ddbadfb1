/*
 * Makes survival enemies in two steps. SpanwEnemy places one disabled and out of reach of shots,
 * with its stats raised to the battle's present strength; ActiveEnemy later makes it vulnerable
 * and sets it moving. From then on each finished move starts the next one towards the vehicle.
 */
#include "game/modes/survival/survival_spawner.h"

#include <limits>

#include "engine/core/box_format.h"
#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/modes/survival/survival_tables.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<SurvivalSpawner> registered;
static const engine::Registered<BonusLevelSpawner> registeredBonus;

void SurvivalSpawner::Fields(engine::FieldList& f) {
  BaseSpawner::Fields(f);
  f("StartOffset", StartOffset)("FinishOffset", FinishOffset)("Scale", Scale)("StartRotation", StartRotation);
  f("BeginPosition", BeginPosition)("EndPosition", EndPosition)("PatrolBox", PatrolBox);
  f("HoldRegionRadius", HoldRegionRadius)("MoveSpeedMultiplier", MoveSpeedMultiplier)("ValuesRatio", ValuesRatio);
}

// The flag keeps guns from aiming at it, but not their stray shots from hitting.
static void SetVulnerable(Enemy& enemy, bool on) {
  enemy.TakeDamageByPlayerBullet = on;
  if (enemy.HitCollider2D) enemy.HitCollider2D->SetEnabled(on);
}

Enemy& SurvivalSpawner::SpanwEnemy(const Enemy& kind) {
  const engine::Vec3 here = transform.Position();
  Enemy& enemy = Place(kind, here + StartOffset + BeginPosition, StartRotation, Scale);
  // InitEnemyStats finds the table row by this name, so it must be the template's and be set
  // before that call.
  enemy.object.SetName(kind.object.Name());
  enemy.AutoReady = false;
  enemy.Attacked = true;
  // The largest float takes distance out of the question, so the enemy notices its target from
  // anywhere.
  enemy.DetectRange = enemy.HoldRegionRadius = std::numeric_limits<float>::max();
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = PatrolBox;
  // A target set on the spawner goes before the vehicle.
  enemy.Target = (Target ? Target : Vehicle()).Get();
  SetVulnerable(enemy, false);
  enemy.StartPosition = here + FinishOffset + EndPosition;
  if (enemy.stats) InitEnemyStats(enemy);
  enemy.SetLayerSortingGroup(engine::SortingLayer("Background"));
  enemy.GoDisable();
  OnGameUnitSpawned.Raise(enemy);
  return enemy;
}

void SurvivalSpawner::ActiveEnemy(Enemy& enemy) {
  SetVulnerable(enemy, true);
  enemy.ResetLayer();
  if (!enemy.IsPausing) enemy.GoActive();
  enemy.Ready();
  if (!enemy.Mover) return;
  enemy.Mover->OnDone.Add(this, &SurvivalSpawner::MoveDone);
  // Unhooks the mover at death, so that a late end of a move cannot send a dead enemy on.
  enemy.OnDie.Add(this, [this, &enemy] { enemy.Mover->OnDone.Remove(this, &SurvivalSpawner::MoveDone); });
  // No move has ended yet, so the first one is started by hand.
  MoveDone(enemy);
}

// Aims at where the vehicle stands now, so the chase corrects itself move by move. If the vehicle
// is dead or the unit paused, no new move begins. The cast holds because ActiveEnemy subscribes
// only enemies that have a Mover.
void SurvivalSpawner::MoveDone(GameUnit& unit) {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  if (vehicle && vehicle->IsAlive() && unit.IsRunning() && !unit.IsPausing)
    static_cast<Enemy&>(unit).Mover->Go(vehicle->transform.Position());
}

// Works on a copy of the stats. Health and bullet damage are replaced from the row, while speed
// and Damage are scaled from the enemy's own: a row with Hp 100 and a multiplier of 1.5 gives 150.
// Without a row the stats stay as they were.
void SurvivalSpawner::InitEnemyStats(Enemy& enemy) {
  const SurvivalEnemey* row = Tables::dataSurvivalMode->GetInfoSurvivalEnemy(enemy.object.Name());
  if (!row) return engine::LogOnce(engine::ELog::Warning, "dataSurvivalMode has no row for " + enemy.object.Name());
  const GameplayMode_Survival& battle = *GameplayMode_Survival::Instance;
  EnemyStats stats;
  enemy.stats->CopyTo(stats);
  stats.HP = row->Hp * battle.GetHpMulitiplier();
  for (SkillStats& skill : stats.Skills) skill.BulletDamage = row->Atk * battle.GetDamageMulitiplier();
  stats.MoveSpeed *= MoveSpeedMultiplier;
  stats.Damage *= battle.GetDamageMulitiplier();
  enemy.InitWithStats(stats);
}

void BonusLevelSpawner::Fields(engine::FieldList& f) {
  SurvivalSpawner::Fields(f);
  f("IsSpecial", IsSpecial)("HpMultiplier", HpMultiplier);
}

// Needs no table row, and the battle's multipliers play no part: both factors are the spawner's
// own fields.
void BonusLevelSpawner::InitEnemyStats(Enemy& enemy) {
  enemy.InitWithFactors({.HP = HpMultiplier, .MoveSpeed = MoveSpeedMultiplier});
}

}  // namespace ZD
