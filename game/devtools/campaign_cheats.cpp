/*
 * Completes campaign levels without a battle, and moves a running battle to another level.
 * NextWave finishes the newest level, and LevelsUntil measures how far the unlocked place is from
 * a goal, so a caller can repeat the one until the other gives 0. The two kinds of short cut
 * exclude each other: NextWave returns at once in a battle, GotoLevel outside one.
 */
#include "game/devtools/campaign_cheats.h"

#include <algorithm>

#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map_creator.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/rewards/achievements/achievement_manager.h"
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using GameConfigManager::MAX_LEVEL_ZONE;
using GameConfigManager::MAX_ZONE;

// Works on the zone, level and mode that are selected in the player, so the caller selects them
// first. Missions that are already done are passed over and not paid again.
static void CompleteMissions(const Player& player) {
  MapController& progress = MapController::Current();
  for (int mission = 0; mission < 3; ++mission) {
    if (progress.IsSuccessMission(mission)) continue;
    const Package* rewards =
        DataSystem::GetRewardsMission_Campaign(player.CurrentZone, player.CurrentLevel, player.CurrentMode, mission);
    // A mission without rewards gives an empty list here and is still saved as done.
    for (const auto& reward : rewards ? rewards->GetAvaiablePackages() : PackageList())
      reward->GeneratePackage()->Receive(PlacementLog::Tester_Cheat);
    progress.SaveSuccessMission(mission);
  }
}

void CampaignCheats::NextWave() {
  if (GameplayManager::Instance) return;
  Player& player = *Player::Instance;
  player.SelectNewest();
  for (EModeCampaign mode : {EModeCampaign::EASY, EModeCampaign::NORMAL, EModeCampaign::HARD}) {
    player.SelectMode(mode);
    CompleteMissions(player);
  }
  player.SelectMode(EModeCampaign::EASY);  // the only one that is open on the level that follows
  player.CompleteLevel();
  AchievementManager::Current().CheckStateNotify();
  // Read after CompleteLevel, so that the message names the place reached by it.
  const int zone = player.MaxUnlockedZone, level = player.MaxUnlockedLevel;
  ToastManager::ShowMessage(engine::Format("Unlock Zone {0}_{1}", zone, level));
  PackVehicleFixedContext::Current().CanUnlockPack(false);
}

int CampaignCheats::LevelsUntil(int zone, int level) {
  // Levels run from 0 to MAX_LEVEL_ZONE - 1 here, while GotoLevel takes 1 to MAX_LEVEL_ZONE.
  if (zone < 1 || zone > MAX_ZONE || level < 0 || level >= MAX_LEVEL_ZONE) return 0;
  const Player& player = *Player::Instance;
  // Counts all zones as one row of levels. If a zone had 10, the way from zone 2, level 7 to zone
  // 3, level 4 would be 10 + 4 - 7 = 7. A place that is passed comes out negative and becomes 0.
  return std::max(0, (zone - player.MaxUnlockedZone) * MAX_LEVEL_ZONE + level - player.MaxUnlockedLevel);
}

void CampaignCheats::GotoLevel(int level) {
  if (!GameplayManager::Instance || !IsMode(EModeGamePlay::CAMPAIGN)) return;
  if (level < 1 || level > MAX_LEVEL_ZONE) return;
  UIManager::Current()->CloseAllPopup();
  engine::SetTimeScale(1);
  GameManager::Instance->ShowFading(true, [level](UIFadingScene&) {
    // Tested again, as the battle may be gone by the time the fading calls this.
    if (!GameplayManager::Instance) return;
    // The old battle and its map go first, and the level is selected before BeginBattle, which
    // would otherwise start on the former one.
    GameplayManager::Instance->ResetGame();
    MapCreator::Instance->ClearMap();
    Player::Instance->SelectLevel(level);
    GameplayManager::Instance->BeginBattle();
    GameManager::Instance->HideFading();
  });
}

}  // namespace ZD
