/*
 * Drives the campaign's end through its windows: the story comes before the result, and a finished
 * difficulty leads to the next. WinAll records wins without fighting them, and EndLastLevel then
 * settles the running battle as won. The second test stores the flag beforehand, so the result has
 * to appear without the story.
 */
#include "game/battle_ui/test_battle.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/ui_popup_end_battle_campaign.h"
#include "game/profile/player.h"

namespace ZD {
namespace {

struct StoryEnd : TestBattle {
  void WinAll(EModeCampaign difficulty) {
    Player& profile = *Player::Instance;
    profile.SelectMode(difficulty);
    for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone) {
      for (int level = 1; level <= GameConfigManager::MAX_LEVEL_ZONE; ++level) {
        profile.SelectZone(zone);
        profile.SelectLevel(level);
        // The level is not passed along, so it has to be selected before the save.
        MapController::Current().SaveSuccessMission(0);
      }
    }
  }
  void EndLastLevel() {
    ShowPopupEndBattle_Campaign(true);
    Pass(0.5);
  }
};

TEST_F(StoryEnd, LeadsToTheNextDifficulty) {
  Begin("1-1");
  WinAll(EModeCampaign::EASY);
  EndLastLevel();
  EXPECT_FALSE(player.Shows("EndCampaign")) << "the result waits";
  for (const char* page : {"Counter/Next", "Answer/Next", "Thanks/Next"}) {
    Pass(4);
    player.Tap(page);
  }
  Pass(8);
  // A level-up window may lie over the result and would keep the tap from its Next button.
  if (player.Shows("LevelUp")) player.Back();
  Pass(0.5);
  player.Tap("Buttons/Next");
  ASSERT_TRUE(Reach("MainUI", 3));
  Pass(1);
  EXPECT_EQ(player.Text("Level/Panel/Header"), "Level 1-1");
  EXPECT_EQ(Player::Instance->CurrentMode, EModeCampaign::NORMAL);

  WinAll(EModeCampaign::NORMAL);
  MapController::Current().SelectUnwon();
  EXPECT_EQ(Player::Instance->CurrentMode, EModeCampaign::HARD);
}

TEST_F(StoryEnd, IsNotToldAgain) {
  Saved<bool>("IS_SHOW_STORY_END").Set(true);
  Begin("1-1");
  // With zone and level at their maximum, only the stored flag is left to hold the story back.
  Player::Instance->SelectZone(GameConfigManager::MAX_ZONE);
  Player::Instance->SelectLevel(GameConfigManager::MAX_LEVEL_ZONE);
  EndLastLevel();
  EXPECT_TRUE(player.Shows("EndCampaign"));
}

}  // namespace
}  // namespace ZD
