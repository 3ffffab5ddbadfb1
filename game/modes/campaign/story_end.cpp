/*
 * Opens the story's closing page at most once in a profile's saved data and holds the awaiting
 * routine until it is closed. TellStoryEnd stops time for the page, polls it each frame, then
 * saves the flag, announces the telling through StoryTold and sets time running again.
 */
#include "game/modes/campaign/story_end.h"

#include "engine/time/clock.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/saved.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/ui/window.h"

namespace ZD {

class StoryEnd : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    SoundManager::PlayMusic(music);
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("music", music);
  }

 private:
  Clip music;
};

static const RegisteredWindow<StoryEnd> registered{"Campaign/StoryEnd", {.inBattle = true, .blocksBackKey = true}};

engine::Routine TellStoryEnd(int zone, int level) {
  const Saved<bool> told("IS_SHOW_STORY_END");
  // The flag counts as soon as it exists, whatever its value.
  if (zone < GameConfigManager::MAX_ZONE || level < GameConfigManager::MAX_LEVEL_ZONE || told.Exists()) co_return;
  const engine::Ref<StoryEnd> page = Open<StoryEnd>();
  if (!page) co_return;
  UIGameplayManager::StopTime(page.Get());
  while (page) co_await engine::NextFrame();
  // Saved only after the page has closed, so a game ended while it is open tells the story again.
  told.Set(true);
  StoryTold::Tell();
  engine::SetTimeScale(1);
}

}  // namespace ZD
