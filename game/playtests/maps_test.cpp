#include <gtest/gtest.h>

#include <set>

#include "engine/core/test_content.h"
#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/robot/robot_player.h"
#include "game/battle_ui/ui_hp_boss.h"
#include "game/battle_ui/ui_hp_boss_bar.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/data_zone.h"
#include "game/garage/collections/encyclopedia/infor_enemy_config.h"
#include "game/profile/player.h"
#include "game/units/game_unit.h"
#include "game/units/messages.h"
#include "game/units/set_pieces/gate_warning.h"

namespace ZD {
namespace {

struct CampaignMaps : engine::ContentTest, TestApp {
  // The level whose map this is.
  static bool StartLevel() {
    for (int zone = 1; zone <= GameConfigManager::MAX_ZONE; ++zone)
      for (int level = 1; level <= GameConfigManager::MAX_LEVEL_ZONE; ++level)
        if (Path() == "Maps/" + DataZone::MapPath(zone, level)) {
          Trial{zone, level}.Start();
          return true;
        }
    return false;
  }

  // Kills count for a page of the encyclopedia, which must have opened by then.
  void OnUnitDie(GameUnit& unit) {
    if (unit.InforType != EInforTypeChoice::ENEMY) return;
    const InforBase* page = Tables::dataInforEnemy->Infor(unit.InforType, unit.idEnemy);
    const Player& profile = *Player::Instance;
    if (page &&
        std::pair(page->ZoneAppear, page->LevelAppear) > std::pair<int, int>(profile.CurrentZone, profile.CurrentLevel))
      metTooEarly.insert(page->Kind());
  }
  std::set<std::string> metTooEarly;
};

// The robot drives a vehicle that is mended all the time through the whole level: past the gate, the warning and the
// boss where there is one.
TEST_P(CampaignMaps, CanBeWon) {
  ASSERT_TRUE(StartLevel()) << "no level has this map";
  Messages::UnitDie.Listen(this, &CampaignMaps::OnUnitDie);
  RobotPlayer robot;
  bool wasWarned = false, sawBar = false;
  const bool hasEnded = Wait(600, [&] {
    robot.Play();
    Trial::MendVehicle();
    if (player.Shows("Conversation/Safe/Skip")) player.Tap("Conversation/Safe/Skip");
    wasWarned = wasWarned || (GateWarning::Instance && GateWarning::Instance->State() == GateWarningState::Warning);
    sawBar = sawBar || (UIHPBoss::Instance && UIHPBoss::Instance->HPBossBar->object.IsActive());
    return !GameplayManager::IsRunning() && player.Shows("EndCampaign/Panel/Buttons/Home");
  });
  ASSERT_TRUE(hasEnded) << "the robot is stuck";
  EXPECT_EQ(GameplayManager::Instance->State(), GameState::Win);
  EXPECT_EQ(metTooEarly, std::set<std::string>()) << "their LevelAppear is later";
  if (StartOptions::Current().level % 5 != 0) return;
  EXPECT_TRUE(wasWarned && sawBar);
  EXPECT_GE(BattleRewards_Campaign::Instance->TotalKillBoss(), 1);
}
PLAY_CONTENT(CampaignMaps, "templates/Maps/zone_", ".map");

}  // namespace
}  // namespace ZD
