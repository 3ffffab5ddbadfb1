#include "game/battle_ui/popup_exits.h"

#include "engine/core/application.h"
#include "engine/time/clock.h"
#include "game/battle_ui/test_battle.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/battle_ui/ui_pause_game.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct LeavingABattle : TestBattle {
  LeavingABattle() { Begin(); }
  void Back() {
    player.Back();
    world.Frames(30);
  }
  static bool Stands() { return engine::Clock::Current().Scale() == 0; }
};

TEST_F(LeavingABattle, WhoStaysPlaysOnAndWhoLeavesHasLost) {
  Open<PopupExits>();
  world.Frames(30);
  EXPECT_TRUE(Stands());
  Back();
  EXPECT_TRUE(Wait(4, [] { return !Stands(); })) << "after the countdown";

  Back();
  Open<PopupExits>();
  world.Frames(30);
  player.Tap("Stay");
  world.Frames(240);
  EXPECT_FALSE(player.Shows("PopupExits"));
  EXPECT_TRUE(player.Shows("Pause/Panel") && Stands()) << "the pause menu holds it still";
  Back();
  ASSERT_TRUE(Wait(4, [] { return !Stands(); }));

  Open<PopupExits>();
  world.Frames(30);
  player.Tap("Leave");
  ASSERT_TRUE(Wait(5, [&] { return player.Shows("Buttons/Home") && UIManager::Current()->allowBackKey; }));
  GameManager::Instance->CurrentPageMainUI = 0;
  Back();
  EXPECT_TRUE(Reach("MainUI", 3));
  EXPECT_EQ(GameManager::Instance->CurrentPageMainUI, 2);
}

TEST_F(LeavingABattle, InAMatchTheBackKeyAsksInsteadOfPausing) {
  for (EModeGamePlay mode : {EModeGamePlay::PVP, EModeGamePlay::WORLD_BOSS}) {
    Become(mode);
    Back();
    EXPECT_TRUE(FindOpen<PopupExits>() && Stands());
    Back();
    EXPECT_FALSE(FindOpen<PopupExits>() || Stands());
    world.Focus(false);
    EXPECT_FALSE(FindOpen<UIPauseGame>()) << "the others play on";
    EXPECT_FALSE(engine::Close(world));
    EXPECT_TRUE(FindOpen<PopupExits>());
    Back();
  }
  Become(EModeGamePlay::ESCORT);
  Open<PopupExits>();
  EXPECT_FALSE(player.Shows("PopupExits"));
  Become(EModeGamePlay::PVP);
  GameManager::Instance->ShowFading(true);
  EXPECT_TRUE(engine::Close(world)) << "a question would lie below the loading screen";
}

TEST_F(LeavingABattle, ASecondFailedRequestTakesTheNoticeOfTheFirst) {
  ShowPopupRequestFalse("first", nullptr);
  ShowPopupRequestFalse("second", nullptr);
  EXPECT_EQ(UIManager::Current()->OpenPopups().size(), 1u);
  EXPECT_EQ(player.Text("Panel/Text"), "second");
}

}  // namespace
}  // namespace ZD
