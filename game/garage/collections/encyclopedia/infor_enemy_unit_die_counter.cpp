/*
 * Counts what a battle adds to the encyclopedia and hands it to the controller when this component
 * is disabled. Listening begins with the battle: each death may add a kill, and the units in the
 * map's conditionals are counted down to judge the boss missions. Results are held here until
 * then, so the saved records aren't written on each death.
 */
#include "game/garage/collections/encyclopedia/infor_enemy_unit_die_counter.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/profile/player.h"
#include "game/units/enemy.h"
#include "game/units/messages.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<InforEnemyUnitDieCounter> registered;
static const CampaignBegins counts(&Renew<InforEnemyUnitDieCounter>);

void InforEnemyUnitDieCounter::OnCreated() {
  GameplayManager::Instance->OnStartBattle.Add(this, &InforEnemyUnitDieCounter::OnStartBattle);
}

void InforEnemyUnitDieCounter::OnStartBattle() {
  Messages::UnitDie.Listen(this, &InforEnemyUnitDieCounter::OnUnitDie);
  // Boss missions are counted on EASY only, while kills count in every mode.
  if (Player::Instance->CurrentMode != EModeCampaign::EASY) return;
  for (const auto& unit : MapCreator::Instance->currentMap->conditionals) {
    if (!unit) continue;
    // Empty entries are left out of the count, as they would never die and it could not reach
    // zero.
    ++countTemp;
    unit->OnUnitDie.Add(this, &InforEnemyUnitDieCounter::OnBossDieEndGame);
  }
}

void InforEnemyUnitDieCounter::OnUnitDie(GameUnit& unit) {
  // The lookup drops ids without a page, for which AddCounter would have no cell.
  if (unit.InforType == EInforTypeChoice::ENEMY && Tables::dataInforEnemy->Infor(unit.InforType, unit.idEnemy))
    ++counterDie[unit.idEnemy];
}

void InforEnemyUnitDieCounter::OnBossDieEndGame(GameUnit& unit) {
  using enum EInforMissionBoss;
  // The count goes down for each of these units, boss or not. With three of them it runs 2, 1, 0,
  // and missions are judged only if the one that brings it to 0 is a boss.
  if (--countTemp != 0 || unit.InforType != EInforTypeChoice::BOSS) return;
  if (!Tables::dataInforEnemy->Infor(unit.InforType, unit.idBoss)) return;
  boss = unit.idBoss;
  const InforBoss& page = Tables::dataInforEnemy->Boss(boss);
  // The limit is in minutes and is inclusive: 2 allows 120 seconds.
  if (GameManager::Instance->TotalSecond_SessionBattle <= page.minuteKill * 60)
    counterDieBoss.insert(COMPLETE_CAMPAIGN_TIME_MINUTES);
  // A revival rules out both missions below, but the one for time is already kept.
  if (BattleRewards_Campaign::Instance->revivalCount > 0) return;
  counterDieBoss.insert(COMPLETE_CAMPAIGN_NO_REVIVAL);
  const auto tank = GameplayManager::Instance->CurrenTank();
  // With 350 of 500 HP left the share is 70, which meets a limit of 70. Without a tank it counts
  // as 0.
  if ((tank ? tank->CurrentHp() * 100 / tank->HP() : 0) >= page.hpRemaining)
    counterDieBoss.insert(COMPLETE_CAMPAIGN_NO_REVIVAL_PERCENT_HP);
}

void InforEnemyUnitDieCounter::OnDisabled() {
  Messages::UnitDie.Unlisten(this, &InforEnemyUnitDieCounter::OnUnitDie);
  if (Player::Instance) SaveCounterData();
}

void InforEnemyUnitDieCounter::SaveCounterData() {
  // The kills are taken out as they are saved, so being disabled twice doesn't add them twice. The
  // missions can stay, since setting one again changes nothing.
  for (const auto& [enemy, kills] : std::exchange(counterDie, {}))
    InforEnemyController::Current().AddCounter(enemy, kills);
  for (EInforMissionBoss mission : counterDieBoss) InforEnemyController::Current().AddCounterBoss(boss, mission);
}

}  // namespace ZD
