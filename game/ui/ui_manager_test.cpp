#include "game/ui/ui_manager.h"

#include <gtest/gtest.h>

#include "engine/ui/driver.h"
#include "game/core/game_manager.h"

namespace ZD {
namespace {

struct Window : UIBase {};
const engine::Registered<Window> registered;

class Windows : public testing::Test {
 protected:
  Windows() {
    world.DefineTemplate("Test/Popup",
                         R"({ "use": "Kit/Popup", "components": { "Window": { "buttonClose": "@Panel/Close" } },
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
  Window* Open() {
    Window* window = UIManager::Current()->GetUI<Window>("Test/Popup");
    window->Show();
    world.Frames(2);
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
  world.Frames(2);
  EXPECT_FALSE(second);
  EXPECT_EQ(closed, 1);
  GameManager::Instance->IsWaiting = true;
  player.Back();
  GameManager::Instance->IsWaiting = false;
  world.Frames(2);
  ASSERT_TRUE(first) << "closed while a server was asked";
  player.Tap("Close");
  world.Frames(2);
  EXPECT_FALSE(first);
  EXPECT_FALSE(player.Shows("Exit"));
  for (int i = 0; i < 2; ++i) {  // a window of the scene opens again and again
    player.Back();
    EXPECT_TRUE(player.Shows("Exit"));
    player.Back();
    world.Frames(2);
    EXPECT_FALSE(player.Shows("Exit"));
  }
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
}

}  // namespace
}  // namespace ZD
