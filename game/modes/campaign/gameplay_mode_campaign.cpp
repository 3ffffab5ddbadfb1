/*
 * Drives a campaign battle from its map to its payout. BuildMap creates the map and its waves,
 * InitRewards starts a timer that keeps the payout, and each fallen station or boss lowers a
 * counter. When none is left, a boss level goes straight to CompleteZone, which pays at once and
 * shows the popup later; other levels send a message and end when CompleteZone is called. Timers
 * and the delayed popup share one group, which Init and OnDisabled clear, so Init must run before
 * anything is added.
 */
#include "game/modes/campaign/gameplay_mode_campaign.h"

#include <utility>

#include "engine/core/application.h"
#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/messages.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_mode.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/campaign_mode_ui.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/obstacle.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const RegisteredMode<GameplayMode_Campaign> registered{EModeGamePlay::CAMPAIGN};
static const ModeSkills<SkillController_ModeCampaign> skills{EModeGamePlay::CAMPAIGN};

// --- Before the battle

void GameplayMode_Campaign::Init() { disposables.Clear(); }

engine::Routine GameplayMode_Campaign::InitMap() {
  return BuildMap(Player::Instance->CurrentZone, Player::Instance->CurrentLevel);
}

engine::Routine GameplayMode_Campaign::BuildMap(int zone, int level, bool orAnother) {
  MapCreator& creator = *MapCreator::Instance;
  co_await creator.GenerateMapCampaign(zone, level, orAnother);
  if (!creator.currentMap) co_return;  // on the way home
  waveCampaign = creator.currentMap->object.GetOrAdd<WaveCampaign>();
  waveCampaign->Init();
  // Derived modes can use BuildMap too, so the campaign is announced only when it is the mode
  // being played.
  if (IsMode(EModeGamePlay::CAMPAIGN)) CampaignBegins::Tell(object);
  if (UIRadar::Instance) UIRadar::Instance->Init(0);
}

void GameplayMode_Campaign::ShowPartOfScreen(UIGamePlay& screen) { screen.radar->object.SetActive(true); }

static void InitLevelCampaign() {
  engine::Object& part = *UIGamePlay::Instance->campaignModeUI;
  part.SetActive(true);
  part.Need<CampaignModeUI>().Init();
}

void GameplayMode_Campaign::InitRewards() {
  if (!IsMode(EModeGamePlay::CAMPAIGN)) return;
  InitLevelCampaign();
  disposables.Add(engine::Every(0.5, {this, [] { CampaignPayout::Keep(); }}));
}

void GameplayMode_Campaign::OnCreated() {
  Messages::CoinsCollected.Listen(this, &GameplayMode_Campaign::KeepLastCoins);
}

// Coins that were just paid must not come again at the next start.
void GameplayMode_Campaign::KeepLastCoins() {
  if (BattleRewards_Campaign::Instance->isPaid) CampaignPayout::Keep();
}

// --- The end of the level

void GameplayMode_Campaign::ConditionalNextWave_MissileStationDie(GameUnit& unit) {
  MapCreator& creator = *MapCreator::Instance;
  // Bosses and stations have separate counters and both must reach zero: with one boss and two
  // stations, only the third fall gets past the check below, in whatever order they come.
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
  // A battle that has already ended stops here, before the payout below.
  if (director.IsEndGame()) return;
  BaseTank& tank = *director.CurrenTank();
  if (!IsBossLevel()) {
    ShowPopupEndBattle_Campaign(true);
    return tank.object.SetActive(false);
  }
  director.SetState(GameState::Win);
  tank.SetImmortaling(true);  // before barrels burst
  EventKillBoss.Raise();
  SweepMap();
  disposables.Add(engine::Every(0.5, {this, [this] { SweepMap(); }}));  // some are still on a rope or in an egg
  // Receive runs now, because the argument is evaluated before the routine starts; only the popup
  // waits, and the result is handed on to it.
  disposables.Add(Run(ShowEndLater(CampaignPayout::Receive(true))));
  CampaignPayout::Keep();  // his coins are in the air
}

// There is time to see it fall and to drive over what it leaves. None passes while another window is in front.
engine::Routine GameplayMode_Campaign::ShowEndLater(CampaignPayout paid) {
  const auto& attention = object.world.Part<engine::Attention>();
  // Counts in whole steps, so a fraction is rounded up: 2.5 would give 2.5, 1.5 and 0.5, three
  // waits of a second. After each one the count stands still until attention is back.
  for (float left = GameConfigManager::TIME_DELAY_END_CAMPAIGN_LEVEL_BOSS; left > 0; --left) {
    co_await engine::Seconds(1);
    co_await engine::Until([&attention] { return !attention.isElsewhere; });
  }
  ShowPopupEndBattle_Campaign(true, std::move(paid));
}

// With the boss falls whatever it has brought, and nobody comes after it.
void GameplayMode_Campaign::SweepMap() {
  // Spawners stop first, so that they add nothing behind the loops below. Whatever is not running
  // yet is passed over, which is why CompleteZone repeats the sweep every half second.
  for (BaseSpawner* spawner : object.world.FindAll<BaseSpawner>()) spawner->GiveUp();
  for (Enemy* enemy : object.world.FindAll<Enemy>())
    if (AsEnemy(enemy) && enemy->IsRunning() && enemy->IsAlive()) enemy->TakeDamage(enemy->CurrentHp(), nullptr);
  for (Obstacle* obstacle : object.world.FindAll<Obstacle>())
    if (obstacle->IsRunning() && obstacle->IsAlive()) obstacle->TakeDamage(obstacle->CurrentHp(), true);
}

std::string_view GameplayMode_Campaign::EndWindow() const { return engine::ClassName<UIPopupEndBattleCampaign>(); }
void GameplayMode_Campaign::GiveUp() { ShowPopupEndBattle_Campaign(false); }

// Judges the battle's statistics against the missions of the level chosen at the time of the call.
// Once the choice has moved on to the next level, the answer would be about that level's missions.
std::array<bool, 3> GameplayMode_Campaign::GetStatusMission() {
  const MissionCampaignStatistics& battle = BattleRewards_Campaign::Instance->missionCampaignStatistics;
  auto isMet = [&](int mission) { return battle.IsCompleteMission(MapController::Current().GetIdMission(mission)); };
  return {isMet(0), isMet(1), isMet(2)};
}

// --- Death

bool GameplayMode_Campaign::IsRevival() const {
  return GameplayManager::Instance->isRevivalByDefault && GameplayManager::Instance->isRevivalByItem;
}

// There are three outcomes after the wait. While IsRevival is false, a revival from the tank's own
// stats is used at once, and without one the popup comes up. Once it is true, the battle is given
// up, even if the stats would still allow a revival.
engine::Routine GameplayMode_Campaign::WaitForRevival(float time) {
  co_await engine::Seconds(time);
  GameplayManager& director = *GameplayManager::Instance;
  if (director.IsEndGame()) co_return;  // the last boss fell right after it
  Substats_RevivalPlayer& revival = director.CurrenTank()->tankStats.Substats_revival;
  if (!IsRevival() && revival.CanRevival()) {
    revival.ExcuteRevival();
    director.RevivalTank(revival.percentHp);
  } else if (!IsRevival()) {
    UIGameplayManager::Instance->ShowPopupRevival();
  } else {
    GiveUp();
  }
}

}  // namespace ZD
