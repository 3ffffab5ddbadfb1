#include "game/app/scene_loading.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/store/store.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/game_manager.h"
#include "game/core/utils/constant.h"
#include "game/data/config/start_options.h"
#include "game/home/tutorial/level/map_tutorial.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<SceneLoading> registered;
static const engine::Registered<FakeLoad> registeredFake;

void LoadingBar::Fields(engine::FieldList& f) { f("panelLoading", panelLoading)("textLoading", textLoading); }

void LoadingBar::Show(std::string_view word, int percent) {
  textLoading->SetText(engine::Format("{0} {1}%", word, percent));
  panelLoading->SetValue(percent / 100.0f);
}

void FakeLoad::OnStarted() {
  engine::Vary(this, 75, 100, 2, [this](int percent) { Show("Loading", percent); }).InRealTime();
}

// To the level that the start names. False when it names none.
static bool PlayNamedLevel() {
  const StartOptions& options = StartOptions::Current();
  if (options.zone == 0) return false;
  Player::Instance->CurrentZone = options.zone;
  Player::Instance->CurrentLevel = options.level;
  GameManager::Instance->CurrentModeGameplay = options.mode;
  GameManager::Instance->PlayBattle();
  return true;
}

// What players must know of their save before they play on. None when all is well.
static const char* NoticeOfSave() {
  switch (engine::Store::Current().Found()) {
    case engine::Store::EFound::Restored:
      return "save_restored";
    case engine::Store::EFound::Lost:
      return "save_lost";
    case engine::Store::EFound::Closed:
      return "save_closed";
    case engine::Store::EFound::InUse:
      return "save_in_use";
    default:
      return nullptr;
  }
}

// A disk can also fill up later. It goes on refusing, so no battle need be disturbed: home is soon enough.
struct SaveRefusal {
  explicit SaveRefusal(engine::World&) { engine::Store::Current().WriteRefused.Add(this, &SaveRefusal::Tell); }
  void Tell() {
    const bool isHome = engine::World::Current().SceneName() == Constant::SCENE_HOME;
    if (isTold || !isHome || GameManager::Instance->IsShowDialog) return;
    isTold = true;
    GameManager::Instance->ShowDialog(engine::Translate("save_title"), engine::Translate("save_closed"));
  }
  bool isTold = false;
};

engine::Routine SceneLoading::Load() {
  engine::World::Current().Part<SaveRefusal>();
  auto show = [this](int percent) { Show(engine::Translate("lb_loading"), percent); };
  co_await engine::Vary(this, 0, 75, 1, show).InRealTime();
  co_await engine::Until([] { return Player::Instance->IsInitialzed() && GameManager::Instance->isInitAllData; });
  if (const char* notice = NoticeOfSave()) {
    GameManager::Instance->ShowDialog(engine::Translate("save_title"), engine::Translate(notice));
    co_await engine::Until([] { return !GameManager::Instance->IsShowDialog; });
  }
  if (engine::Store::Current().Found() == engine::Store::EFound::InUse) co_return engine::World::Current().Quit();
  if (PlayNamedLevel()) co_return;
  if (MapTutorial::IsDue()) {
    engine::World::Current().LoadScene(Constant::SCENE_TUTORIAL);
    co_return;
  }
  co_await engine::Vary(this, 75, 100, 0.5, show).Ease(engine::EEase::Linear).InRealTime();
  engine::World::Current().LoadScene(Constant::SCENE_HOME);
}

}  // namespace ZD
