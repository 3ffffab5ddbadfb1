/*
 * Plays the guided steps on a home screen with a simulated player, and checks that they hold input
 * while they show and let go when they should. The fixture prepares the options and the store,
 * which must happen before GoHome, as the steps are read from them. Tests then tap, drag and let
 * frames pass.
 */
#include <gtest/gtest.h>

#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/profile/user_info.h"

namespace ZD {

namespace {

struct GuidedStepsAtHome : testing::Test, TestApp {
  GuidedStepsAtHome() {
    StartOptions::Current().teaches = true;
    store.Set("pref_user_tutorial", 1);
  }
  static TutorialController& Guide() { return TutorialController::Current(); }
};

TEST_F(GuidedStepsAtHome, HoldTheBackKeyAndThePagesOnlyWhileTheyShow) {
  GoHome();
  ASSERT_TRUE(Guide().IsShowTutorials());
  player.Back();
  EXPECT_FALSE(player.Shows("PopupExits"));
  player.Drag("Play", {500, 0});
  world.Frames(60);
  EXPECT_TRUE(player.Shows("Play"));
  Guide().HideTutorial();
  player.Back();
  EXPECT_TRUE(player.Shows("PopupExits"));
}

TEST_F(GuidedStepsAtHome, LetGoOfAControlThatIsGoneOrLeadsNowhere) {
  GoHome();
  // OnLateFrame notices the inactive target and hides the guide.
  player.Find("Play").SetActive(false);
  world.Frames(2);
  EXPECT_FALSE(Guide().IsShowTutorials());

  // A copied button whose press finishes no step, so GiveUp has to end the guide. The 70 frames
  // are meant to outlast its one second.
  engine::Object& idle = world.Copy(*world.Template("Kit/GreenButton"), &player.Find("Safe/Body"));
  Guide().RunTutorials(TutStep::SELECTMAP_LEVEL_1, idle.transform);
  player.Tap("GreenButton");
  world.Frames(70);
  EXPECT_FALSE(Guide().IsShowTutorials());
}

TEST_F(GuidedStepsAtHome, DontKeepAnOfflinePlayerFromTheRoad) {
  // With steps 0 and 1 done, UPGRADE_TALENT is next.
  for (const char* key : {"TUTORIALS0", "TUTORIALS1"}) store.Set(key, 1);
  store.Set("PREF_USER_INFO_COIN", 1000);
  GoHome();
  auto press = [this](const char* widget) {
    player.Tap(widget);
    world.Frames(90);
  };
  press("Tabs/Talents");
  press("Upgrade/Learn");
  ASSERT_TRUE(Wait(60, [] { return GameManager::Instance->IsShowDialog; })) << "that there is no network";
  player.Back();
  world.Frames(30);
  press("Tabs/Battle");
  press("Play");
  // Postponed, not done: the step may come back later.
  EXPECT_FALSE(Guide().IsDoneStep(TutStep::UPGRADE_TALENT));
}

TEST_F(GuidedStepsAtHome, SpareWhoHasFoundTheWayAlone) {
  UserInfo::SaveMaxLevel(1);
  GoHome();
  EXPECT_EQ(store.GetInt("TUTORIALS0"), 1);
  EXPECT_FALSE(Guide().IsShowTutorials()) << "there is nothing to put on yet";
}

}  // namespace

}  // namespace ZD
