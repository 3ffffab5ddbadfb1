/*
 * Runs the arena's side of a survival battle. Go binds the vehicle and wakes the town's guns,
 * SpawnEnemy lets waves out and hooks each death, and OnFrame keeps the clock and tells listeners
 * the totals. Nothing is timed or announced before Go has set Target.
 */
#include "game/modes/survival/survival_mode.h"

#include "engine/core/layers.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/modes/survival/house_spawn_survival.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/survival_spawner.h"
#include "game/units/enemy.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<SurvivalMode> registered;

void EnemySurvival::Fields(engine::FieldList& f) {
  f.Required("unitTemplate", unitTemplate);
  f("EnemyType", EnemyType)("maxStackInMap", maxStackInMap);
}

void SurvivalMode::Fields(engine::FieldList& f) {
  f("lstEnemy", lstEnemy)("houseSpawnSurvivals", houseSpawnSurvivals)("SurvivalSpawners", SurvivalSpawners);
  f("UnitImmortal", UnitImmortal);
}

// The guns are switched off here and stay so until Go wakes them.
void SurvivalMode::ChangeLayerUnitImmortal() {
  for (const auto& unit : UnitImmortal) {
    unit->GoDisable();
    unit->unitType = EEnemyType::Town;
    unit->object.SetLayer(engine::LayerNumber("BLOCK_PLAYER_AND_ENEMY"));
  }
}

void SurvivalMode::ActiveUnitImmortal() {
  for (const auto& unit : UnitImmortal) unit->GoActive();
}

void SurvivalMode::Go() {
  BaseTank& tank = *GameplayManager::Instance->CurrenTank();
  // The count is read at each call, so the town's attack follows the enemies sent so far.
  tank.townAttack = [] { return ModeSurvivalController::GetAtkTown(Instance ? Instance->GetTotalEnemySpawned() : 0); };
  Target = tank;
  data = {};
  ActiveUnitImmortal();
}

// Entry i leaves by gate i, so a wave may not exceed MaxGate, or at() throws, and no entry may be
// empty. The wave is held by value because the routine outlives the call.
engine::Routine SurvivalMode::SpawnEnemy(Wave gameUnits) {
  for (size_t gate = 0; gate < gameUnits.size(); ++gate) {
    Enemy& enemy = houseSpawnSurvivals.at(gate)->SpanwEnemy(*gameUnits[gate]);
    enemy.OnDie.Add(this, [this, &enemy] { OnEnemyDie(enemy); });
    ++enemiesSpawned;
    ++TotalEnemyInMap;
    co_await engine::NextFrame();
  }
}

void SurvivalMode::OnEnemyDie(Enemy& enemy) {
  GameplayMode_Survival::Instance->CalculatePoint(enemy.HP());
  GameplayMode_Survival::ShowSkill(enemy);
  ++enemiesKilled;
  --TotalEnemyInMap;
}

void SurvivalMode::OnFrame() {
  if (!Target || !Target->IsAlive() || !GameplayManager::IsRunning()) return;
  timerUpdate += engine::DeltaTime();
  if (timerUpdate >= 1) {
    // Keeps the remainder: 0.98 plus a frame of 0.03 leaves 0.01. After a long frame the clock
    // catches up by one second a frame.
    timerUpdate -= 1;
    ++data.Time;
    ModeSurvivalController::Current().Keep(
        {GameplayMode_Survival::Instance->GetTotalPoint(), GetTotalEnemyKill(), data.Time});
  }
  data.EnemiesSpawned = enemiesSpawned;
  data.EnemiesKilled = enemiesKilled;
  OnUpdated.Raise(data);
}

}  // namespace ZD
