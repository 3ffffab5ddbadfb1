/*
 * Drives the testers' tools in a running game and checks what they leave in the profile, the store
 * and the labels. The fixture builds on TestBattle: OpenPanel goes home, grants the role and opens
 * the panel, in that order, because without the role the panel doesn't open. Fill, Choose and
 * Press then reach widgets directly by path, while player.Tap is kept for what is in sight.
 * Further tests grant the role themselves, to try a recipe window and the pause menu of a battle.
 */
#include <gtest/gtest.h>

#include "engine/core/application.h"
#include "engine/ui/button.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/text_input.h"
#include "game/battle_ui/test_battle.h"
#include "game/captains/ui/ui_popup_merge_captain.h"
#include "game/core/server_session.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/talent_ids.h"
#include "game/modes/campaign/map_controller.h"
#include "game/online/client/connection.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct Testers : TestBattle {
  static void BecomeTester() { ServerSession::Current().UserRole = EUserRole::Tester; }
  void OpenPanel() {
    GoHome();
    BecomeTester();
    GameManager::OpenCanvasCheat();
    Pass(0.5);
  }
  // Most rows are scrolled out of sight.
  void Fill(const char* input, const char* text) { player.Find(input).Need<engine::TextInput>().SetText(text); }
  void Choose(const char* list, int entry) { player.Find(list).Need<engine::DropDown>().Choose(entry); }
  void Press(const std::string& button) { player.Find(button).Need<engine::Button>().OnClick.Raise(); }
};

TEST_F(Testers, NothingOnTheDeviceOpensThePanel) {
  // Neither the stored flag nor the start option makes a tester; the other tests get there through
  // the session's UserRole.
  store.Set("Tester_Varlok", true);
  StartOptions::Current().isTester = true;
  GoHome();
  EXPECT_FALSE(GameManager::IsTesterVarlok());
  GameManager::OpenCanvasCheat();
  EXPECT_FALSE(WindowType::Find("CheatPanel")->FindOpen());
}

TEST_F(Testers, GrantsTakeWholeNumbersOnly) {
  OpenPanel();
  const Player& profile = *Player::Instance;
  const int coins = profile.Coin();
  // The first three must give nothing: no text, no number, and 99999999999, which is a whole
  // number but exceeds the 2147483647 an int can hold. Only "250" counts, hence coins + 250 after
  // four presses.
  for (const char* amount : {"", "many", "99999999999", "250"}) {
    Fill("Money/Amount", amount);
    Press("Currencies/Coins");
  }
  EXPECT_EQ(profile.Coin(), coins + 250);
  EXPECT_EQ(profile.Glory_Chest(), 1);

  Choose("Talent/Kind", 7);
  Press("Talent/Do");
  EXPECT_EQ(profile.talents.GetLevelTalent(ETalentType::TimeReward), 1);
  Fill("Mail/Amount", "new");
  Press("Mail/Do");
  // The default of -1 tells a missing key from a stored 0; the sale check below relies on the
  // same.
  EXPECT_EQ(store.GetInt("Ver_Mail", -1), 0);
  // Each press moves the stored group on by one: 0, 1, 2.
  for (int group : {0, 1, 2}) {
    Press("Content/Sale/Do");
    EXPECT_EQ(store.GetInt("OnClickSale", -1), group);
  }
}

TEST_F(Testers, EveryRowGivesWithoutAComplaint) {
  OpenPanel();
  for (const std::string row : {"Pieces", "Resources", "Blueprints", "Content/Bonus", "Revivals", "Content/Vip"}) {
    Fill((row + "/Amount").c_str(), "5");
    Press(row + "/Do");
  }
  for (const char* button : {"Item/Do", "Slot/Do", "Rarity/Do", "Everything/Equipment", "Servers/Pass"}) Press(button);
  EXPECT_EQ(Player::Instance->ScrollQuanity(EScroll::Weapon), 5);
  // Counts one picture as shown in each Draw phase, which gives the FrameRate label something to
  // measure: "60 FPS" after Pass(1).
  world.At(engine::EPhase::Draw, [this] { ++world.Part<engine::Pictures>().shown; });
  for (const char* amount : {"500", "FPS"}) {
    Fill("Money/Amount", amount);
    Press("Money/Exp");
  }
  Pass(1);
  EXPECT_EQ(player.Text("FrameRate"), "60 FPS");
  // Two presses flip the setting to PVP_Test and back, so it ends as it began.
  for (const char* server : {"PVP_Test", "PVP_Publish"}) {
    Press("Servers/Match");
    EXPECT_EQ(player.Text("Status/Match"), server);
  }
}

TEST_F(Testers, SkippedLevelsAreDoneOnAllDifficulties) {
  OpenPanel();
  Fill("Skip/Zone", "2");
  Fill("Skip/Level", "3");
  Press("Skip/Do");
  Pass(3);
  // Puts zone and level into one number: 2 * 100 + 3 = 203.
  EXPECT_EQ(Player::Instance->MaxUnlockedZone * 100 + Player::Instance->MaxUnlockedLevel, 203);
  EXPECT_EQ(MapController::Current().GetTotalMetal(), 13 * 9);
}

TEST_F(Testers, AnotherServerNeedsASafeAddressAndAYes) {
  OpenPanel();
  store.Set("mine", 1);
  Press("Servers/Change");
  Pass(0.5);
  Choose("Panel/Entry", 4);
  // Filled after Choose, since choosing an entry may write that entry's address into the field.
  // Entry 4 stands for Test, as does any but 0, so this plain http address outside the local
  // network is refused and no dialog appears.
  Fill("Panel/Address", "http://example.org:1168/socket.io/");
  player.Tap("Panel/Apply");
  Pass(0.5);
  EXPECT_FALSE(player.Shows("Buttons/Ok"));
  Fill("Panel/Address", "https://example.org");
  player.Tap("Panel/Apply");
  Pass(0.5);
  // Applying alone erases nothing; the key is still there until Ok is tapped.
  EXPECT_TRUE(store.Has("mine"));
  player.Tap("Buttons/Ok");
  ASSERT_TRUE(Wait(2, [&] { return world.HasQuit(); }));
  EXPECT_EQ(store.Keys(), (std::vector<std::string>{"SERVER_INDEX", "server_test"}));
  EXPECT_EQ(Connection::Current().GetServer(Connection::CurrentServer()), "https://example.org");
}

TEST_F(Testers, ARecipeIsFulfilledByOneTap) {
  GoHome();
  // Comes before the window opens: a TesterOnly widget looks at the role once, when it is created.
  BecomeTester();
  Open<UIPopupMergeCaptain>(ECaptain::Zarek_Quill);
  Pass(0.5);
  player.Tap("ButtonHack");
  EXPECT_TRUE(player.Shows("Actions/Make"));
}

TEST_F(Testers, ThePauseMenuSetsTheVehicleAndJumpsToALevel) {
  Begin();
  EXPECT_FALSE(player.Shows("CheatInfo"));
  BecomeTester();
  player.Tap("Safe/Pause");
  Pass(1);
  Fill("Speed/Amount", "9");
  player.Tap("Speed/Do");
  EXPECT_EQ(Tank().unitAttribute.MoveSpeed.ValueCount(), 9);

  player.Tap("Panel/More");
  Pass(1);
  const int coins = Player::Instance->Coin();
  Fill("Money/Amount", "250");
  Press("Currencies/Coins");
  // In a battle the same button leaves the profile's coins as they were, though the chest count
  // does go up.
  EXPECT_EQ(Player::Instance->Coin(), coins);
  EXPECT_EQ(Player::Instance->Glory_Chest(), 1);

  Fill("Jump/Amount", "3");
  Press("Jump/Do");
  // Waits for the level number and for the running game together, as the number alone doesn't show
  // that play has begun.
  ASSERT_TRUE(Wait(30, [] { return Player::Instance->CurrentLevel == 3 && GameplayManager::IsRunning(); }));
  EXPECT_FALSE(GameManager::Instance->IsFading());
  Pass(4);
  player.Tap("Safe/Pause");
}

}  // namespace
}  // namespace ZD
