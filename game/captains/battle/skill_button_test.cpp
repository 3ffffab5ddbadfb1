/*
 * Plays real battles through the test app and taps the skill button as a player would. Begin puts
 * a noting skill in the place of the real one, stores the captains and starts a level. Each cast
 * then leaves one point in a static list, and the tests compare that list with what the button
 * shows.
 */
#include <gtest/gtest.h>

#include "engine/time/clock.h"
#include "game/app/start.h"
#include "game/app/test_app.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/battle/active_skill_captain.h"
#include "game/captains/battle/ui_active_skill_battle.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/editor_point_setup.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/game_manager.h"
#include "game/core/utils/screen_edges.h"
#include "game/profile/player.h"
#include "game/profile/player_totals.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Notes where its path led.
class NotedCaptainSkill : public BaseActiveSkill {
 public:
  // Static, because each cast's object destroys itself; Begin must empty it, or casts of an
  // earlier test would remain.
  static inline std::vector<engine::Vec3> casts;

  void Excute() override {
    Init();
    casts.push_back(object.Need<EditorPointSetup>().GetPath().at(0));
    object.Destroy();
  }

 private:
  void Init() override { EXPECT_GT(Number("TimeLive") * Attack(), 0); }
};

namespace {

// Lets the template in Begin name this class as a component.
const engine::Registered<NotedCaptainSkill> registered;

struct SkillButton : testing::Test, TestApp {
  void Begin(const char* captains) {
    NotedCaptainSkill::casts.clear();
    // Defined before the game starts, so that the cast finds this template. Its path has a single
    // point, 2 above the origin.
    world.DefineTemplate("UI/Captain/Captain Skill Mini Tower", R"({"components": {
      "NotedCaptainSkill": {"type": "Mini_Tower"}, "EditorPointSetup": {"PathEditor": [[0, 2, 0]]}}})");
    store.Set("INFO_CAP", captains);
    store.Set("CAP_SELECT", 0);
    StartOptions::Current().SetLevel("1-1");
    StartGame();
    ASSERT_TRUE(Wait(30, [] { return GameplayManager::IsRunning() && !GameManager::Instance->IsFading(); }));
    Tank().SetCanShoot(false);
  }
  static BaseTank& Tank() { return *GameplayManager::Instance->CurrenTank(); }
  static ActiveSkillCaptain& Button() { return *UIActiveSkillBattle::Instance->activeSkillCaptain; }
};

TEST_F(SkillButton, WithoutACaptainThereIsNone) {
  Begin("[]");
  EXPECT_FALSE(player.Shows("Skill/Fire"));
  // Calls the method directly, since there is no button to tap; it must refuse by itself.
  Button().SelectSkill();
  EXPECT_TRUE(NotedCaptainSkill::casts.empty());
}

TEST_F(SkillButton, TheBannerLeavesTheScreenAfterASecond) {
  Begin("[[0,2,25,1]]");
  player.Tap("Skill/Fire");
  const engine::Transform& name = player.Find("Band/Name").transform;
  const auto isSeen = [&] { return Utils::IsPointInScreen(name.Position()); };
  // The name has to come into view within 0.3 seconds and be gone again within the next 1.3, as
  // the banner closes after one.
  EXPECT_TRUE(Wait(0.3f, isSeen));
  EXPECT_TRUE(Wait(1.3f, [&] { return !isSeen(); }));
}

TEST_F(SkillButton, FiresAFewTimesWithAWaitButAfterTheFirstEver) {
  Begin("[[0,2,25,1]]");
  EXPECT_FLOAT_EQ(Tank().Damage(), PlayerTotals::Of(*Player::Instance).Atk());
  EXPECT_TRUE(player.Shows("Hint/Hand"));
  player.Tap("Skill/Fire");
  world.Frames(2);
  // The point noted is the tank's position plus the path's own (0, 2, 0).
  EXPECT_EQ(NotedCaptainSkill::casts, std::vector{Tank().transform.Position() + engine::Vec3(0, 2, 0)});
  EXPECT_EQ(player.Text("Fire/Count"), "1/3");
  EXPECT_FALSE(player.Shows("Hint/Hand"));
  EXPECT_EQ(player.Text("Band/Name"), "Oren Talvik");

  Tank().tankStats.captainSKillCooldown = 0.9f;  // half counts
  const float wait = CaptainInventory::GetBaseSkillCaptain(ESkillCaptain::Mini_Tower).coolDown / 2;
  // The first use had no wait, so this second one fires at once. The call right after it comes
  // during the wait and must not count.
  player.Tap("Skill/Fire");
  Button().SelectSkill();
  // The wait follows the game's time, so 200 frames at a time scale of 0 must not shorten it.
  engine::SetTimeScale(0);
  world.Frames(200);
  engine::SetTimeScale(1);
  // Not ready until half a second before the end, then ready within the next second, which
  // brackets the halved wait.
  EXPECT_FALSE(Wait(wait - 0.5, [] { return Button().IsReady(); }));
  EXPECT_TRUE(Wait(1, [] { return Button().IsReady(); }));

  player.Tap("Skill/Fire");
  world.Frames(2);
  // A fourth try after the third and last use; the list must stay at 3.
  Button().SelectSkill();
  EXPECT_TRUE(player.Shows("Fire/Spent"));
  EXPECT_EQ(NotedCaptainSkill::casts.size(), 3u);
}

}  // namespace
}  // namespace ZD
