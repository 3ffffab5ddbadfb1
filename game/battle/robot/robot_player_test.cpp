/*
 * Plays whole battles on small drawn maps and checks how they end or what the robot did on the
 * way. RobotBattle defines the map, starts a trial on it and waits until the battle runs. Its Play
 * then moves robot and world in turn, frame by frame, until the battle is decided or the time is
 * up.
 */
#include "game/battle/robot/robot_player.h"

#include <gtest/gtest.h>

#include "engine/time/clock.h"
#include "game/app/test_app.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/skills/ui_ads_skill_campaign.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/enemy/zones/mark.h"
#include "game/vehicle/base_tank.h"

namespace ZD {
namespace {

using EResult = Trial::EResult;

// The robot is a member and the app a base, so the robot goes first when both are destroyed.
struct RobotBattle : TestApp {
  RobotPlayer robot;

  explicit RobotBattle(const std::string& rows, int seed = 1) {
    world.DefineTemplate("Maps/Trial.map", "legend valley\nmap\n" + rows);
    Trial{.level = 4, .seed = seed, .map = "Maps/Trial"}.Start();
    EXPECT_TRUE(Wait(20, [] { return GameplayManager::IsRunning(); }));
  }
  static BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }
  // Counts 60 frames to the second, so 8 seconds are 480 turns at most. When the time runs out
  // first, the result is still Open.
  EResult Play(double seconds) {
    for (int i = 0; i < seconds * 60 && Trial::Result(robot) == EResult::Open; ++i) {
      robot.Play();
      world.Frames(1);
    }
    return Trial::Result(robot);
  }
};

// A switchback with the narrowest gaps, a fork with a dead end, a wall to shoot through, a belt against the way, and a
// square wider than the screen with a target in a far corner and one in a yard that opens away from the start.
constexpr const char* MAZE = R"(
ggggggggggggggggggggggggg  ##########.....########## x3
                           ##########..D..##########
                           #.......................# x2
                           #.###..###............R.#
                           #.#......#..............# x2
                           #.#..R...#..............#
                           #.########..............#
                           #.......................# x4
                           ####CCC##################
                           #...........#...........# x8
                           #.......................# x3
gggggggggggggggggggggvvvg  #####################...#
ggggggggggggggggggggggggg  #.......................# x2
                           #..######################
                           #.......................# x2
                           #...........S...........#
                           #.......................#
                           #########################
ground
v  Belt looks f turn 270 speed 2
)";

// Other tests swap rows of this yard by searching for their exact text. Change a row here and
// there alike, or find fails and replace throws.
constexpr const char* YARD = R"(
ggggggggggg  ###.....### x3
             ###..D..###
             #....R....#
             #.........# x5
             #a.......a# | a: Rifleman 6 every 0.5
             #.........# x5
             #....S....#
             #.........# x4
             ###########
)";

TEST(Robot, FindsItsWay) { EXPECT_EQ(RobotBattle(MAZE).Play(120), EResult::Won); }

TEST(Robot, DrivesOnAfterAFingerHasPushedToo) {
  std::string rows = YARD;
  rows.replace(rows.find("#a.......a# | a: Rifleman 6 every 0.5"), 37, "#.........# x20");
  RobotBattle battle(rows);
  battle.Play(1);
  // The robot already holds the joystick when the finger comes. If Push went by its own memory
  // alone, it would send no new start afterwards.
  battle.player.Drag("Joystick", {0, 50});
  EXPECT_EQ(battle.Play(30), EResult::Won);
}

TEST(Robot, KnowsWhenItIsStuck) {
  std::string rows = YARD;
  rows.replace(rows.find("#.........# x5"), 14, "#.........# x24\n #OOOOOOOOO# | O Wall passable\n #.........# x12");
  // Being stuck takes over 90 seconds without progress, and each new place starts that count
  // again, so 200 leave room for both.
  EXPECT_EQ(RobotBattle(rows).Play(200), EResult::Stuck);
}

TEST(Robot, TakesRestingAtHomeForNoFight) {
  RobotBattle battle(YARD);
  battle.Play(2);
  UIGameplayManager::Instance->BackToHome();
  ASSERT_TRUE(battle.Reach("MainUI", 5));
  // These are 100 seconds, more than the 90 after which it gives up. The route must stop counting
  // once its map is gone.
  battle.world.Frames(2000, 0.05);
  EXPECT_FALSE(battle.robot.IsStuck());
}

// Without soldiers: among a crowd and its bullets, the way through a warning can be the least harm.
TEST(Robot, KeepsOutOfAWarning) {
  std::string rows = YARD;
  const std::string soldiers = "#a.......a# | a: Rifleman 6 every 0.5";
  rows.replace(rows.find(soldiers), soldiers.size(), "#.........#");
  RobotBattle battle(rows);
  // Play returns at once when a battle is decided, so a victory would leave the checks below
  // without any driving.
  battle.Tank().SetCanShoot(false);
  battle.Play(3);
  const engine::Vec2 place = battle.Tank().transform.Position();
  const Mark mark(battle.world.Template("Marks/Circle"), place, 1.5f);
  // It notices the mark after 0.25 seconds, or 1.2 if it overlooks it at first, which leaves at
  // least one second to drive out.
  battle.Play(2.2);
  // At most 9.2 seconds are played in all, too few for the robot to turn daring, which takes 20
  // without progress.
  for (int i = 0; i < 20; ++i) {
    battle.Play(0.2);
    ASSERT_GT((engine::Vec2(battle.Tank().transform.Position()) - place).Length(), 1.5f);
  }
}

TEST(Robot, AnswersAPostBox) {
  RobotBattle battle(YARD);
  battle.Play(2);
  ShowUIAdsSkillCampaign();
  ASSERT_EQ(engine::TimeScale(), 0);
  battle.Play(1);
  EXPECT_EQ(engine::TimeScale(), 1);
  // One skill shows that it chose from the offer and didn't just hide it.
  EXPECT_EQ(SkillService::Instance->ActiveSkills().size(), 1u);
}

TEST(Robot, PlaysTheSameBattleForTheSameSeed) {
  auto end = [](int seed) {
    RobotBattle battle(YARD, seed);
    battle.Play(8);
    return std::tuple(engine::GameTime(), battle.Tank().transform.Position().x, battle.Tank().CurrentHp());
  };
  const auto first = end(1);
  // Another seed must end differently, or the equality below would prove little. The repeat runs
  // after that battle, so anything left over from it would show too.
  EXPECT_NE(end(2), first);
  EXPECT_EQ(end(1), first);
}

}  // namespace
}  // namespace ZD
