#include "engine/language/language.h"
#include "game/app/test_app.h"
#include "game/core/game_manager.h"
#include "game/core/utils/constant.h"

namespace ZD {
namespace {

TEST(SceneLoading, ADiskThatFillsUpIsToldOnceAndAtHome) {
  TestApp app;
  app.GoHome();
  GameManager& game = *GameManager::Instance;
  const auto isTold = [&] {
    app.store.WriteRefused.Raise();
    app.world.Frames(20);
    return game.IsShowDialog;
  };
  game.CurrentModeGameplay = EModeGamePlay::CAMPAIGN;
  game.PlayBattle();
  ASSERT_TRUE(app.Reach(Constant::SCENE_GAMEPLAY, 5));
  EXPECT_FALSE(isTold());
  game.OpenHomeUI();
  ASSERT_TRUE(app.Reach(Constant::SCENE_HOME, 5));
  app.world.Frames(60);
  EXPECT_TRUE(isTold());
  EXPECT_EQ(app.player.Text("DialogBehaviour/Popup/Panel/Text"), engine::Translate("save_closed"));
  game.HideDialog();
  EXPECT_FALSE(isTold());
}

}  // namespace
}  // namespace ZD
