#include "game/ui/dialog/notices.h"

#include "engine/input/pointer.h"
#include "engine/time/clock.h"
#include "engine/ui/rect.h"
#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/profile/trade.h"
#include "game/ui/dialog/confirm_dialog.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct Notices : testing::Test, TestApp {
  Notices() { GoHome(); }
  void Press(const char* button) {
    world.Frames(20);
    player.Tap(button);
  }
  Action Note(const char* word) {
    return [this, word] { notes += word; };
  }
  std::string notes;
};

TEST_F(Notices, ADoubleTapAnswersOnce) {
  OpenAlertDialog("Sure?", "Really?", Note("yes "), Note("no "));
  Press("Buttons/Ok");
  player.Tap("Buttons/Cancel");
  player.Tap("Buttons/Ok");
  world.Frames(20);
  Open<ConfirmDialog>("Unlock it?", "Unlock", Note("paid"), "120");
  Press("Confirm");
  engine::Pointers::Current().Press(0, engine::Pointers::Current().Position());
  engine::Pointers::Current().Release(0, engine::Pointers::Current().Position());
  EXPECT_EQ(notes, "yes paid");
}

TEST_F(Notices, ARetryThatFailsAtOnceAsksAgainButFailuresDontPileUp) {
  ShowPopupRequestFalse("first", [this] { ShowPopupRequestFalse("second", nullptr, Note("given up")); });
  ShowPopupRequestFalse("another", nullptr);
  EXPECT_EQ(UIManager::Current()->OpenPopups().size(), 1u);
  EXPECT_TRUE(FindOpen<UINotify>()->IsRequestFalse);
  Press("Buttons/Ok");
  world.Frames(20);
  EXPECT_EQ(player.Text("Panel/Text"), "second");
  Press("Buttons/Cancel");
  EXPECT_EQ(notes, "given up");
}

TEST_F(Notices, AHelpWindowIsAsHighAsItsTextUntilThatScrolls) {
  const auto room = [this](int lines) {  // below the text
    std::string text;
    for (int line = 0; line < lines; ++line) text += "A line.\n";
    ShowInfoContent(text);
    world.Frames(2);
    const auto height = [this](const char* part) { return player.Find(part).Need<engine::Rect>().Height(); };
    const float below = height("Panel/Page") - height("Page/Content/Text");
    player.Back();
    world.Frames(30);
    return below;
  };
  EXPECT_NEAR(room(3), 0, 1);
  EXPECT_LT(room(60), 0);
  EXPECT_NEAR(room(9), 0, 1);
}

TEST_F(Notices, APlainOneGoesAtOnceAndAllCanBeClosed) {
  OpenUIComingSoon();
  EXPECT_FALSE(player.Shows("Buttons/Ok"));
  Press("Buttons/Cancel");
  EXPECT_FALSE(player.Shows("UI Confirm Dialog"));
  for (int i = 0; i < 3; ++i) ShowNotify("again");
  CloseUINotify();
  world.Frames(20);
  EXPECT_FALSE(player.Shows("UI Confirm Dialog"));
}

TEST_F(Notices, AFormSendsItsTextTrimmedAndNeverBlank) {
  OpenSubmitForm("Your code", "Gift", "Send", [this](const std::string& text) { notes += "<" + text + ">"; });
  world.Frames(20);
  player.Type("Input", "   ");
  Press("Submit");
  player.Type("Input", " two words ");
  Press("Submit");
  EXPECT_EQ(notes, "<two words>");
}

TEST_F(Notices, WhatIsMissingLeadsToTheShop) {
  static std::string way;
  way = "";
  const Binding shop{Openers::OpenPopupMiniShop, [] { way += "mini "; }};
  const Binding page{Openers::BottomBarTabChanged, [](int index) { way += "page" + std::to_string(index) + " "; }};
  const Binding resources{Openers::ChoicePageResource, [] { way += "resources"; }};
  EXPECT_TRUE(HasEnoughOrOffer(EMoney::Cash, 0));
  EXPECT_FALSE(MakeOrOffer(Trade(PlacementLog::None).Take(ECurrency::Cash, 1'000'000)));
  Press("Buttons/Ok");
  world.Frames(20);
  Open<ConfirmDialog>("Stands for the captain's window.", "Captain", nullptr);
  ShowPopupNotEnoughCaptainResource(EResourceCaptain::Medal);
  Press("Buttons/Ok");
  EXPECT_EQ(way, "mini page0 resources");
  EXPECT_TRUE(UIManager::Current()->OpenPopups().empty());
}

TEST_F(Notices, TheWaitingOverlayTimesOutOnceAndEndsWithItsSceneAsADialogDoes) {
  WaitingCanvas& overlay = *WaitingCanvas::Instance();
  EXPECT_FALSE(player.Shows("WaitingCanvas"));
  overlay.Show(0.2f, Note("first "));
  overlay.Show(0.5f, Note("second"));
  world.Frames(20);
  EXPECT_TRUE(GameManager::Instance->IsWaiting);
  world.Frames(20);
  EXPECT_FALSE(GameManager::Instance->IsWaiting);
  overlay.Show(1, Note("third"));
  GameManager::Instance->ShowDialog("Sure?", "Really?");
  GameManager::Instance->OpenHomeUI();
  world.Frames(120);
  EXPECT_FALSE(GameManager::Instance->IsWaiting || GameManager::Instance->IsShowDialog);
  EXPECT_EQ(notes, "second");
}

TEST_F(Notices, AToastDoesNotCoverTheTitleOfTheNextWindow) {
  ToastManager::ShowMessage("Copied");
  world.Frames(60);
  EXPECT_TRUE(player.Shows("Toast"));
  OpenUIComingSoon();
  world.Frames(15);
  EXPECT_FALSE(player.Shows("Toast"));
}

TEST_F(Notices, ToastsGoByThemselvesInAPauseAndWithTheirScene) {
  engine::SetTimeScale(0);
  ToastManager::ShowMessage("Copied");
  ToastManager::ShowMessageMiddle("A new record");
  PopupMessage::ShowMessage("Somebody has won", ToastManager::YELLOW, 200, 240, 30, 4);
  world.Frames(125);
  EXPECT_EQ(player.Text("Toast"), "Copied");
  player.Tap("Safe/Cash");  // throws if they took the touch
  world.Frames(15);
  EXPECT_FALSE(player.Shows("Toast"));
  EXPECT_TRUE(player.Shows("PopupMessage"));
  GameManager::Instance->OnChangeScene.Raise();
  EXPECT_FALSE(player.Shows("PopupMessage"));
}

}  // namespace
}  // namespace ZD
