#include "game/ui/ui_manager.h"

#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/input/pointer.h"
#include "engine/ui/button.h"
#include "engine/ui/driver.h"
#include "game/core/game_manager.h"
#include "game/ui/openers.h"

namespace ZD {
namespace {

struct Window : UIBase {};
const engine::Registered<Window> registered;

class Windows : public testing::Test {
 protected:
  Windows() {
    world.DefineTemplate("Test/Popup",
                         R"({ "use": "Kit/Popup", "components": { "Window": {} },
      "children": { "Panel": { "components": { "Rect": { "size": [500, 400] } } } } })");
    world.DefineTemplate("Test/Screen", R"({ "use": "Kit/Canvas",
      "components": { "UIManager": { "mainUI": "@Screens/Main", "popupExits": "@Screens/Exit", "canvasScene": "@Screens", "canvasDialogPopup": "@Popups" } },
      "children": {
        "Screens": { "components": { "Rect": { "anchors": "Fill" } }, "children": {
          "Main": { "components": { "Rect": {}, "Window": { "isScreen": true, "keepInScene": true } } },
          "Exit": { "active": false, "components": { "Rect": {}, "Window": { "keepInScene": true } } } } },
        "Popups": { "components": { "Rect": { "anchors": "Fill" } } } } })");
    world.Copy(*world.Template("Application"));
    world.Copy(*world.Template("Test/Screen"));
    world.Frame(0.02);
  }
  Window* Open(const char* path = "Test/Popup") {
    auto* window = static_cast<Window*>(UIManager::Current()->GetUIByPath(path));
    window->Show();
    world.Frames(20);
    return window;
  }
  engine::World world;
  engine::Driver player;
};

TEST_F(Windows, TheBackKeyClosesTheTopmostThenAsksToLeave) {
  engine::Ref<Window> first = Open(), second = Open();
  int closed = 0;
  second->OnFinishAnimationClose.Add(&world, std::function<void()>([&] { ++closed; }));
  player.Back();
  world.Frames(20);
  EXPECT_FALSE(second);
  EXPECT_EQ(closed, 1);
  GameManager::Instance->IsWaiting = true;
  player.Back();
  GameManager::Instance->IsWaiting = false;
  world.Frames(20);
  ASSERT_TRUE(first) << "closed while a server was asked";
  player.Tap("Close");
  world.Frames(20);
  EXPECT_FALSE(first);
  EXPECT_FALSE(player.Shows("Exit"));
  for (int i = 0; i < 2; ++i) {  // a window of the scene opens again and again
    player.Back();
    EXPECT_TRUE(player.Shows("Exit"));
    player.Back();
    world.Frames(20);
    EXPECT_FALSE(player.Shows("Exit"));
  }
}

TEST_F(Windows, ATapBesideIsOneOnTheCross) {
  const engine::Ref<Window> first = Open(), second = Open(), third = Open();
  const auto click = [&] {
    engine::Pointers::Current().Press(0, {20, 640});
    engine::Pointers::Current().Release(0, {20, 640});
    world.Frames(15);
  };
  click(), click();
  EXPECT_FALSE(third);
  EXPECT_TRUE(second) << "the same hand clicks twice";
  world.Frames(30);
  second->object.Child("Panel/Close")->SetActive(false);
  click();
  EXPECT_TRUE(second) << "it waits for its answer";
  second->Hide();
  world.Frames(40);
  click();
  EXPECT_FALSE(first);
}

TEST_F(Windows, TheBackKeyWaitsForAGuidedStepAndAsksTheChatFirst) {
  const engine::Ref<Window> popup = Open();
  for (LateBound<bool()>* feature : {&Openers::IsGuideCovering, &Openers::ChatBack}) {
    const Binding takesTheKey{*feature, [] { return true; }};
    player.Back();
    EXPECT_TRUE(UIManager::Current()->ExistPopup(*popup));
  }
}

TEST_F(Windows, TheBackKeyLeavesEveryScreenButTheLast) {
  world.DefineTemplate("Test/Page", R"({ "components": { "Rect": {}, "Window": { "isScreen": true } } })");
  const engine::Ref<Window> first = Open("Test/Page"), second = Open("Test/Page");
  for (int i = 0; i < 2; ++i) player.Back();
  world.Frames(20);
  EXPECT_FALSE(second);
  EXPECT_TRUE(first);
  EXPECT_FALSE(player.Shows("Exit"));
}

TEST_F(Windows, ALaterOneIsNeverHiddenAndAKeptOneOpensOnce) {
  world.DefineTemplate("Test/Kept",
                       R"({ "extends": "Test/Popup", "components": { "Window": { "keepInScene": true } } })");
  Open()->AddCanvas(500);
  const engine::Ref<Window> kept = Open("Test/Kept");
  EXPECT_FALSE(UIManager::Current()->GetUIByPath("Test/Kept"));
  player.Tap("Kept/Panel/Close");
  EXPECT_EQ(Open("Test/Kept"), kept.Get()) << "while it was still closing";
  EXPECT_EQ(kept->CurrentState(), UIBase::States::Opened);
  player.Tap("Kept/Panel/Close");
  world.Frames(20);
  EXPECT_FALSE(kept->object.IsActive());
}

TEST_F(Windows, ALargeOneIsLoadedAfterItsDelay) {
  engine::Ref<UIBase> loaded;
  UIManager::Current()->GetUIByPathAsync(
      "Test/Popup", [&](UIBase* window) { loaded = window; }, 0.5f);
  world.Frames(25);
  EXPECT_FALSE(loaded);
  world.Frames(15);
  EXPECT_TRUE(loaded && UIManager::Current()->ExistPopup(*loaded));
}

TEST_F(Windows, AButtonWithAMisspeltWindowIsAMistakeOfItsTemplate) {
  engine::Complaints complaints;
  world.DefineTemplate("Test/Button", R"({ "components": { "WindowButton": { "opens": "UISetingsPopup" } } })");
  world.Template("Test/Button");
  EXPECT_NE(complaints.text.find("did you mean 'UISettingsPopup'"), std::string::npos) << complaints.text;
}

TEST_F(Windows, AQuestionIsAnsweredOnce) {
  std::string answers;
  auto ask = [&] {
    GameManager::Instance->ShowDialog(
        "Leave?", "The battle is lost then.", [&] { answers += "yes "; }, [&] { answers += "no "; });
    world.Frames(30);
  };
  ask();
  EXPECT_EQ(player.Text("Title"), "Leave?");
  player.Back();
  player.Back();
  world.Frames(30);
  EXPECT_EQ(answers, "no ");
  EXPECT_FALSE(GameManager::Instance->IsShowDialog);
  ask();
  player.Tap("GreenButton");
  EXPECT_EQ(answers, "no yes ");
  world.Frames(30);
  EXPECT_FALSE(player.Shows("Popup"));

  for (int i = 0; i < 2; ++i) ask();
  for (const char* told : {"no yes no ", "no yes no no "}) {
    player.Back();
    EXPECT_EQ(answers, told) << "the lower one still holds the key";
  }
}

}  // namespace
}  // namespace ZD
