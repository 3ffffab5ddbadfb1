// How features join the home screen, and the windows that home brings itself.
#include <gtest/gtest.h>

#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_ui.h"
#include "game/home/menu/ui_feed_back_claim_cash.h"
#include "game/home/popups/ui_popup_rate.h"
#include "game/profile/player.h"
#include "game/services/rate_controller.h"
#include "game/services/test_services.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

// Each test gets its own app and device services. Press runs 40 frames after the tap, so that
// windows and page changes can settle before anything is checked.
struct HomePages : testing::Test, TestApp {
  TestServices device;
  void Press(const char* button) {
    player.Tap(button);
    world.Frames(40);
  }
  static int Page() { return GameManager::Instance->CurrentPageMainUI; }
};

TEST_F(HomePages, TabsAndSwipesAgree) {
  GoHome();
  Press("Tabs/Garage");
  EXPECT_EQ(Page(), HomePage::EQUIPMENT);
  EXPECT_FALSE(player.Shows("Play")) << "a page out of sight sleeps";
  // Dragging to the left brings up the next page, here from EQUIPMENT to BATTLE, and the page
  // number in GameManager must follow just as it does for a tab.
  player.Drag("Home/Pages", {-500, 0});
  world.Frames(40);
  EXPECT_EQ(Page(), HomePage::BATTLE);
  MainUI::Instance->BottomBar().SetTab(5);
  EXPECT_TRUE(player.Shows("Tabs/Battle/Text"));
  EXPECT_FALSE(player.Shows("Tabs/Garage/Text"));
}

TEST_F(HomePages, AColumnShowsOneOfferAndOneDotForTheOthers) {
  // Static, because the entry's callbacks are lambdas without captures and can reach nothing else
  // in this function. For the same reason they are reset by hand below, in case the test is run
  // again in one process.
  static bool isOn, isWaiting;
  static int opened;
  isOn = isWaiting = false, opened = 0;
  const HomeEntry late{{.name = "Late",
                        .place = EHomePlace::Offers,
                        .order = -1,
                        .icon = "ads/sack",
                        .title = "title_menu",
                        .open = [] { ++opened; },
                        .isShown = [] { return isOn; },
                        .isWaiting = [] { return isWaiting; },
                        .timeLeft = [] { return std::string("05:00"); }}};
  // Its order of -2 puts it before Late with -1, so Early takes the visible place and Late is
  // folded into the strip.
  const HomeEntry first{
      {.name = "Early", .place = EHomePlace::Offers, .order = -2, .icon = "ads/sack", .title = "title_menu"}};
  GoHome();
  EXPECT_FALSE(player.Shows("Late"));
  isOn = isWaiting = true;
  // Nothing announces that the flags have changed; the frames give the column time to ask isShown
  // and isWaiting again.
  world.Frames(70);
  EXPECT_TRUE(player.Shows("Offers/Strip/Open/Dot/Badge"));
  EXPECT_THROW(player.Tap("Late"), std::runtime_error) << "it is folded away";
  Press("Offers/Strip/Open");
  Press("Late");
  EXPECT_EQ(opened, 1);
  EXPECT_EQ(player.Text("Late/Time"), "05:00");
  Press("Offers/Strip/Close");
  EXPECT_THROW(player.Tap("Late"), std::runtime_error);
}

// Waits a frame first, so the test also covers a window that does not open at once.
engine::Routine ReopenEscort() {
  co_await engine::NextFrame();
  ShowNotify("The escort's map");
}

TEST_F(HomePages, AfterABattleItsWindowOpensAgainAndTheCurtainRises) {
  // Registered only as long as this variable lives, so it must outlast the return to home below.
  const HomeReturn escort{EUIReturnHome::PopupEscortSelect, ReopenEscort};
  GoHome();
  GameManager& game = *GameManager::Instance;
  game.UpdatePageGameReturn(EUIReturnHome::PopupEscortSelect);
  game.OpenHomeUI();
  // Both conditions matter: the return is reset by WaitForGoToPage, while the curtain is lifted by
  // a routine of its own that takes longer.
  ASSERT_TRUE(Wait(10, [&] { return game.GetUIReturn() == EUIReturnHome::None && !game.IsFading(); }));
  EXPECT_EQ(player.Text("Panel/Text"), "The escort's map");
}

// Throws after a suspension, so the failure comes up while the routine is being awaited and not
// when it is called.
engine::Routine FailToReopen() {
  co_await engine::NextFrame();
  throw std::runtime_error("no such window");
}

// WaitForGoToPage has no handler of its own, so its later steps run only if Arrival::Reopen keeps
// the exception to itself. If it let it through, the curtain would stay down and the return would
// never be reset.
TEST_F(HomePages, TheCurtainRisesAlsoWhenThatWindowFails) {
  const HomeReturn broken{EUIReturnHome::EventBossSelect, FailToReopen};
  GoHome();
  engine::ExpectComplaint("no such window");
  GameManager& game = *GameManager::Instance;
  game.UpdatePageGameReturn(EUIReturnHome::EventBossSelect);
  game.OpenHomeUI();
  EXPECT_TRUE(Wait(10, [&] { return game.GetUIReturn() == EUIReturnHome::None && !game.IsFading(); }));
}

TEST_F(HomePages, TheMenuPaysForOneVisitAndChangesTheLanguage) {
  GoHome();
  const int cash = Player::Instance->Cash();
  Press("Body/Menu");
  Press("Panel/Language");
  Press("Languages/de");
  EXPECT_EQ(store.GetText("ZD_Key_Language"), "de");
  Press("Language/Panel/Close");
  EXPECT_EQ(player.Text("Panel/Language"), "Deutsch");

  EXPECT_FALSE(player.Shows("Entries/Community")) << "the makers have no group yet";
  // The menu shows no entry for this window here, so the test opens it directly.
  Open<UIFeedBackClaimCash>();
  world.Frames(40);
  // Gaining focus before the link was pressed leaves checkClick false, so no cash may come.
  world.Focus(true);
  EXPECT_EQ(Player::Instance->Cash(), cash) << "not without the visit";
  Press("Buttons/Group");
  // Two trips away and back: the first return pays 100, the second finds the reward claimed. A
  // double payment would show as 200.
  for (bool isAway : {true, false, true, false}) world.Pause(isAway);
  world.Frames(40);
  EXPECT_EQ(Player::Instance->Cash(), cash + 100);
}

TEST_F(HomePages, AsksForARatingTwiceAtMost) {
  GoHome();
  RateController& rating = RateController::Current();
  EXPECT_FALSE(rating.CanOpenRatePopup(false, 5, 1));
  EXPECT_TRUE(rating.CanOpenRatePopup(true, 5, 1));
  UIPopupRate* popup = Open<UIPopupRate>();
  popup->Hide();
  // Hiding twice must use up only the first of the two moments: the saved flags read true and
  // false, so level 10 may still ask.
  popup->Hide();
  EXPECT_EQ(store.GetText("PREF_OPEN_RATE_POPUP"), "[true,false]");
  EXPECT_FALSE(rating.CanOpenRatePopup(true, 5, 1));
  EXPECT_TRUE(rating.CanOpenRatePopup(true, 10, 1));

  world.Frames(40);
  Open<UIPopupRate>();
  world.Frames(40);
  EXPECT_FALSE(player.Shows("Send/Yes"));
  // The send button appears only after a star has been picked, and a pick can be changed before
  // sending.
  for (const char* button : {"Star5", "Star2", "Send/Yes"}) Press(button);
  EXPECT_TRUE(player.Shows("Thanks"));
  EXPECT_FALSE(rating.CanOpenRatePopup(true, 10, 1));

  // Imitates a player who was never asked but already has zone 2 unlocked. Neither moment may be
  // made up for later, and the current one moves on to 2.
  store.Set("PREF_OPEN_RATE_POPUP", std::string("[false,false]"));
  Player::Instance->MaxUnlockedZone = 2;
  EXPECT_FALSE(rating.CanOpenRatePopup(true, 3, 2));
  EXPECT_EQ(RateController::CurrentOpenRate(), 2) << "who is past both moments is left in peace";
}

TEST_F(HomePages, WidgetsThatWaitForTheirWindowsRun) {
  GoHome();
  for (const char* path : {"Home/Dots/Fuse", "Home/Dots/DailyQuest", "Home/Dots/DailyPoints", "Home/ZonePicker"})
    world.Copy(*world.Template(path), &player.Find("Safe/Body"));
  EXPECT_FALSE(player.Shows("Fuse/Badge"));
  // Three equal common items are enough for the fuse dot, which was dark before.
  for (int i = 0; i < 3; ++i)
    Player::Instance->ReceiveEquipment(EquipmentResource::GetEquipment("BarnDoor", ERarity::Common));
  world.Frames(40);
  EXPECT_TRUE(player.Shows("Fuse/Badge"));
  EXPECT_EQ(player.Text("DailyPoints"), "") << "before any login";
  // One drag moves the picker from the first zone to the second, and the name starts with the
  // zone's number.
  player.Drag("ZonePicker/Zones", {-500, 0});
  EXPECT_TRUE(player.Text("ZonePicker/Name").starts_with("2. "));
}

}  // namespace
}  // namespace ZD
