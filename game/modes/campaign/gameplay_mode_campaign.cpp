#include "game/modes/campaign/gameplay_mode_campaign.h"

#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/messages.h"
#include "game/battle_ui/revival_offer.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/wave_campaign.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
#include "game/profile/player.h"
#include "game/units/enemy.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<GameplayMode_Campaign> registered;

// --- Before the battle

engine::Routine GameplayMode_Campaign::InitMap() {
  MapCreator& creator = *MapCreator::Instance;
  co_await creator.GenerateMapCampaign(Player::Instance->CurrentZone, Player::Instance->CurrentLevel);
  if (!creator.currentMap) co_return;  // on the way home
  engine::Object& map = creator.currentMap->object;
  waveCampaign = map.Get<WaveCampaign>();
  if (!waveCampaign) waveCampaign = map.Add<WaveCampaign>();
  waveCampaign->Init();
  GameplayManager::Instance->EventCompleteInitMap.Add(&creator, &MapCreator::CheckWinMapCampaign);
}

void GameplayMode_Campaign::InitRewards() { UIGamePlay::Instance->InitLevelCampaign(); }

// --- The end of the level

void GameplayMode_Campaign::ConditionalNextWave_MissileStationDie(GameUnit& unit) {
  MapCreator& creator = *MapCreator::Instance;
  auto& left = unit.IsBoss() ? creator.totalBossMission : creator.totalMissileStation;
  left = left - 1;
  if (creator.totalMissileStation > 0 || creator.totalBossMission > 0) return;
  GameplayManager::Instance->SetCanCounterTimeBattle(false);
  if (IsBossLevel())
    CompleteZone();
  else
    Messages::Gameplay_Complete_Level.Send();
}

void GameplayMode_Campaign::CompleteZone() {
  GameplayManager& director = *GameplayManager::Instance;
  BaseTank& tank = *director.CurrenTank();
  if (!IsBossLevel()) {
    tank.object.SetActive(false);
    return EndGame_Win();
  }
  SweepMap();
  director.SetState(GameState::Win);
  tank.SetImmortaling(true);
  disposables.Add(
      engine::After(GameConfigManager::TIME_DELAY_END_CAMPAIGN_LEVEL_BOSS, {this, [this] { EndGame_Win(); }}));
  EventKillBoss.Raise();
}

// With the boss falls whatever it has brought.
void GameplayMode_Campaign::SweepMap() {
  for (Enemy* enemy : object.world.FindAll<Enemy>())
    if (AsEnemy(enemy) && enemy->IsRunning() && enemy->IsAlive()) enemy->TakeDamage(enemy->CurrentHp(), nullptr);
}

void GameplayMode_Campaign::EndGame_Win() {
  const PackageList paid = PayMissions();
  GameplayManager::Instance->SetState(GameState::Win);
  UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(true, paid);
}

// Each mission pays once. The list has a place for each reward of all three: what was given now, or none.
PackageList GameplayMode_Campaign::PayMissions() {
  const Player& player = *Player::Instance;
  MapController& progress = MapController::Current();
  const MissionCampaignStatistics& battle = BattleRewards_Campaign::Instance->missionCampaignStatistics;
  PackageList paid;
  for (int mission = 0; mission < 3; ++mission) {
    const Package* rewards =
        DataSystem::GetRewardsMission_Campaign(player.CurrentZone, player.CurrentLevel, player.CurrentMode, mission);
    const PackageList list = rewards ? rewards->GetAvaiablePackages() : PackageList();
    if (progress.IsSuccessMission(mission) || !battle.IsCompleteMission(progress.GetIdMission(mission))) {
      paid.resize(paid.size() + list.size());
      continue;
    }
    for (const auto& reward : list) {
      paid.push_back(reward->GeneratePackage());
      paid.back()->Receive(PlacementLog::EndGame_Campaign);
    }
    progress.SaveSuccessMission(mission);
  }
  return paid;
}

// --- Death

engine::Routine GameplayMode_Campaign::WaitForRevival(float time) {
  co_await engine::Seconds(time);
  GameplayManager& director = *GameplayManager::Instance;
  if (director.State() == GameState::Win) co_return;  // the last boss fell right after it
  Substats_RevivalPlayer& revival = director.CurrenTank()->tankStats.Substats_revival;
  const bool isUsedUp = director.isRevivalByDefault && director.isRevivalByItem;
  if (!isUsedUp && revival.CanRevival()) {
    revival.ExcuteRevival();
    director.RevivalTank(revival.percentHp);
  } else if (RevivalOffer::HasOffer()) {
    UIGameplayManager::Instance->ShowPopupRevival();
  } else {
    director.SetState(GameState::GameOver);
    UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(false);
  }
}

}  // namespace ZD
