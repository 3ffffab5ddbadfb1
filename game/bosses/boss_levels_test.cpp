/*
 * Plays two levels from start to result screen with a robot at the controls, and checks that the
 * gate's warning, the boss's bar and exactly one counted boss kill came along the way. Each level
 * gets its own data folder and world, and the loop alternates one robot move with one frame.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/store/test_folder.h"
#include "engine/time/random.h"
#include "engine/ui/driver.h"
#include "game/app/start.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot_player.h"
#include "game/battle_ui/ui_hp_boss.h"
#include "game/battle_ui/ui_hp_boss_bar.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

// Drives a vehicle that is mended all the time through a whole level: past the gate, the warning and the boss.
TEST(BossLevels, EndWithTheirBoss) {
  for (const char* level : {"1-5", "1-10"}) {
    SCOPED_TRACE(level);
    engine::TestDataFolder folder;
    engine::World world;
    engine::SeedRandom(1);
    StartOptions::Current().SetLevel(level);
    StartGame();
    engine::Driver player;
    RobotPlayer robot;
    // Both are latched frame by frame, since warning and bar may be gone when the end panel shows.
    bool wasWarned = false, sawBar = false;
    // At most 240 * 60 = 14400 frames, four minutes of game time, so a robot that gets stuck fails
    // the assertion below.
    for (int i = 0; i < 240 * 60 && !player.Shows("EndCampaign/Panel/Home"); ++i) {
      robot.Play();
      if (GameplayManager::IsRunning()) {
        BaseTank& tank = *GameplayManager::Instance->CurrenTank();
        tank.SetCurrentHp(tank.HP());
      }
      world.Frame(1.0 / 60);
      wasWarned = wasWarned || (GateWarning::Instance && GateWarning::Instance->State() == GateWarningState::Warning);
      sawBar = sawBar || (UIHPBoss::Instance && UIHPBoss::Instance->HPBossBar->object.IsActive());
    }
    ASSERT_TRUE(player.Shows("EndCampaign/Panel/Home"));
    EXPECT_EQ(player.Text("Header"), "Delivered!");
    EXPECT_TRUE(wasWarned && sawBar);
    EXPECT_EQ(BattleRewards_Campaign::Instance->TotalKillBoss(), 1);
  }
}

}  // namespace
}  // namespace ZD
