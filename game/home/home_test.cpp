/*
 * Plays through the home screen in a test app and checks what the player would see. Tests put
 * saved values into the store before GoHome where they need them, then tap, drag and read texts by
 * object path. Time moves on only as frames are stepped, so each wait is a number of frames that
 * has to outlast the animation or loading it stands for.
 */
#include <gtest/gtest.h>

#include "engine/device/remote_config.h"
#include "engine/device/service.h"
#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/core/server_session.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/rewards/package.h"
#include "game/home/buttons/unlock_button_config.h"
#include "game/home/ui_home_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {
namespace {

// gtest builds a new Home for each test, so each one starts with a TestApp of its own.
struct Home : testing::Test, TestApp {};

TEST_F(Home, CountsInWhatABattlePaid) {
  store.Set("PREF_USER_INFO_COIN", 1000);
  GoHome();
  world.Frames(10);
  world.DefineInScene("Away/Camera", "{}");
  world.LoadScene("Away");
  ASSERT_TRUE(Reach("Away", 5));
  // Paid while another scene is open, so the home screen comes back with the old sum and has to
  // count up. Five frames catch the counter before it moves, 180 more find it at the end.
  Player::Instance->AddCoin(250, PlacementLog::None);
  GameManager::Instance->OpenHomeUI();
  ASSERT_TRUE(Reach("MainUI", 5));
  world.Frames(5);
  EXPECT_EQ(player.Text("Coins"), "1,000");
  world.Frames(180);
  EXPECT_EQ(player.Text("Coins"), "1,250");
}

TEST_F(Home, TellsWhoThePlayerIs) {
  store.Set("PREF_USER_LEVEL", 3);
  GoHome();
  Player& profile = *Player::Instance;
  // 30.1 percent of what level 4 needs is shown as 31%, so the share is rounded up; rounding to
  // the nearest would give 30%.
  profile.SetExp(DataSystem::GetExpNeeded(4) * 0.301f);
  EXPECT_EQ(player.Text("Player/Stamp"), "3");
  EXPECT_EQ(player.Text("Player/Exp"), "31%");

  // Far more than all levels need: the level stops at the highest, and no share is shown there.
  profile.SetExp(1e9f);
  EXPECT_EQ(player.Text("Player/Stamp"), std::to_string(DataSystem::PlayerMaxLevel()));
  EXPECT_EQ(player.Text("Player/Exp"), "");
}

// Battles pay through the same popup.
TEST_F(Home, PresentsRewardsAndNewLevels) {
  GoHome();
  const Package rewards = Package::FromText("{Gold:500}{Gas:5}{Cash:3}");
  bool closed = false;
  Utils::ShowRewardBasePackage(rewards.GetAvaiablePackages(),
                               {.timeOn = 1, .actionClosePopup = [&] { closed = true; }});
  // A tap after 45 frames comes too early to close the popup; one 30 frames later does close it,
  // and only then may the callback have run.
  world.Frames(45);
  player.Tap("ShowReward/Cover/Beside");
  EXPECT_FALSE(closed) << "not before all has been seen";
  world.Frames(30);
  player.Tap("ShowReward/Cover/Beside");
  world.Frames(30);
  EXPECT_TRUE(closed);

  Player& profile = *Player::Instance;
  // Two levels are gained before a frame passes, so a single popup has to name the later one and
  // add up the cash of both. Comparing with all the cash works only as long as the profile has
  // none from elsewhere.
  profile.SetExp(DataSystem::GetExpNeeded(2));
  profile.SetExp(DataSystem::GetExpNeeded(3));
  world.Frames(30);
  EXPECT_EQ(player.Text("LevelUp/Panel/Stamp"), "3");
  EXPECT_EQ(player.Text("LevelUp/Panel/Cells/Cash"), "x" + std::to_string(profile.Cash())) << "of both levels together";
  player.Back();
  world.Frames(30);
  EXPECT_FALSE(player.Shows("LevelUp"));
  EXPECT_TRUE(player.Shows("Play"));
  // With the popup gone, the same key now reaches the home screen itself.
  player.Back();
  EXPECT_TRUE(player.Shows("PopupExits")) << "whether to end the game";
}

TEST_F(Home, CanBeLockedAndHidden) {
  GoHome();
  UIHomeManager& home = *UIHomeManager::Instance;
  // The first pass locks touches with the screen shown, the second hides the screen with touches
  // unlocked. Either one alone must keep the tap from reaching Play.
  for (bool isLocked : {true, false}) {
    home.ActiveLockTouch(isLocked);
    home.ShowUI(isLocked);
    EXPECT_THROW(player.Tap("Play"), std::runtime_error);
  }
  home.ShowUI(true);
  player.Tap("Body/Settings");
}

// A remote config that knows a single key and answers 1 for it, which switches the level locks on.
// Fetch never replies, so nothing in these tests may wait for it.
struct Locks : engine::RemoteConfig {
  void Fetch(double, engine::Reply<bool>) override {}
  void Activate() override {}
  bool Has(const std::string& key) const override { return key == "AB_TEST_PROGRESS_UI"; }
  std::string GetText(const std::string& key) const override { return Has(key) ? "1" : ""; }
};

TEST_F(Home, NoSwipeReachesALockedPage) {
  // Set before GoHome, because the buttons read the value as they are enabled.
  engine::SetService<engine::RemoteConfig>(std::make_unique<Locks>());
  GoHome();
  UIHomeManager::Instance->ActiveSrollMain(true);  // as at the end of a guided step
  player.Drag("Home/Pages", {-500, 0});
  world.Frames(40);
  EXPECT_TRUE(player.Shows("Tabs/Shop/Lock"));
  EXPECT_TRUE(player.Shows("Play"));
}

TEST_F(Home, LargeAmountsFitTheirCounters) {
  store.Set("PREF_USER_INFO_COIN", 12'399'999);
  store.Set("PREF_USER_INFO_CASH", 123'999);
  GoHome();
  // Cut off, not rounded: 12,399,999 would round to 12.4M, more than the player has. In the same
  // way 123,999 stays 123K.
  EXPECT_EQ(player.Text("Safe/Coins"), "12.3M");
  EXPECT_EQ(player.Text("Safe/Cash"), "123K");
}

TEST_F(Home, OnlyTestersFindTheirPanel) {
  GoHome();
  player.Tap("Body/Menu");
  for (bool isTester : {false, true}) {
    // The role changes while the menu stays open, so the entry has to appear without the menu
    // being opened again. The loop ends on the tester, which the tap after it needs.
    ServerSession::Current().UserRole = isTester ? EUserRole::Tester : EUserRole::Player;
    world.Frames(40);
    EXPECT_EQ(player.Shows("Entries/Testers"), isTester);
  }
  player.Tap("Entries/Testers");
}

TEST_F(Home, ALockedButtonSaysWhichLevelOpensIt) {
  engine::SetService<engine::RemoteConfig>(std::make_unique<Locks>());
  GoHome();
  engine::Object& button = world.Copy(*world.Template("Home/LockedButton"), &player.Find("Safe/Body"));
  player.Tap("LockedButton/Lock");
  EXPECT_NE(player.Text("Panel/Text").find("1-1"), std::string::npos);
  // Completes the level that the lock names. The button doesn't notice by itself, hence the call
  // to SetUnlock.
  MapController::Current().SaveSuccessMission(0);
  button.Need<UnlockButtonConfig>().SetUnlock();
  EXPECT_FALSE(player.Shows("LockedButton/Lock"));
  EXPECT_TRUE(player.Shows("LockedButton/Button/Dot"));
}

TEST_F(Home, KeepsVolumesAndJoystick) {
  GoHome();
  player.Tap("Body/Settings");
  world.Frames(30);
  player.Drag("Music/Slider", {-400, 0});
  EXPECT_EQ(SoundManager::ValueBGMusic(), 0);
  // The two volumes are separate: moving the music leaves the effects at full.
  EXPECT_EQ(SoundManager::ValueFXSound(), 1);

  player.Tap("Buttons/Joystick");
  world.Frames(30);
  player.Drag("Size/Slider", {400, 0});
  EXPECT_FLOAT_EQ(UserInfo::GetScaleJoystick(), GameConfigManager::Default_Scale_Joystick) << "only tried out";
  // From the right end, one step down and one up lead back, and the second Plus must not go past
  // the end, so that Apply stores 1.6.
  player.Tap("Size/Minus");
  player.Tap("Size/Plus");
  player.Tap("Size/Plus");
  player.Tap("Skill/Right");
  // This choice is in the store before Apply is tapped, unlike the size.
  EXPECT_TRUE(store.GetBool("ui_active_skill"));
  player.Tap("Apply");
  EXPECT_FLOAT_EQ(UserInfo::GetScaleJoystick(), 1.6f);
  player.Back();
  world.Frames(30);
  player.Tap("UI Settings/Panel/Close");
  world.Frames(30);
  EXPECT_TRUE(player.Shows("Play"));
}

}  // namespace
}  // namespace ZD
