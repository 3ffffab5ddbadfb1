// Battles against bosses alone. They choose the map; its BossArena does the rest.
#include "engine/core/object.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/modes/boss/boss_end_popups.h"
#include "game/modes/boss/boss_mode_ui.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/modes/boss/map_mode_boss.h"

namespace ZD {

// The course that both kinds of boss battle share. A derived mode chooses only the map and the
// arena component that goes on it; loading, waking and the camera are the same for both.
class AgainstBosses : public GameplayMode {
 public:
  void PlayMusic() override { SoundManager::PlayMusic(GameplayManager::Instance->audioSurvival); }
  engine::Routine InitMap() override {
    // The map must be finished before anything else here, because the arena is added to its object
    // and reads its bosses and positions.
    co_await GenerateMap(*MapCreator::Instance);
    const engine::Ref<Map> map = MapCreator::Instance->currentMap;
    if (!map) co_return;  // on the way home
    AddArena(map->object).Getconfig();
    // Getconfig has just put the bosses to sleep and hooked the same call to EventCompleteInitMap,
    // so this waking lasts until that event; the arena wakes them for the fight in StartBattle.
    map->GoActiveAllBosses();
  }
  void InitRewards() override { GameplayManager::Instance->camController->ActiveCamBattleBoss(); }

 private:
  virtual engine::Routine GenerateMap(MapCreator& creator) = 0;
  virtual BossArena& AddArena(engine::Object& map) = 0;
};

class GameplayMode_Boss : public AgainstBosses {
 public:
  void ShowPartOfScreen(UIGamePlay& screen) override {
    screen.radar->object.SetActive(false);
    screen.bossModeUI->SetActive(true);
    screen.bossModeUI->Need<BossModeUI>().Init();
  }
  std::string_view EndWindow() const override { return engine::ClassName<UIPopupEndModeBoss>(); }
  // Goes straight to the call that a lost battle ends with, without the arena's wait of a second.
  void GiveUp() override { EndModeBoss(false); }
  ExitQuestion AskToExit() const override { return {"title_notice_exit_battle_modeboss"}; }

 private:
  engine::Routine GenerateMap(MapCreator& creator) override {
    // PlayCurrentLevel must be set before the battle loads, since it alone picks the stage here.
    return creator.GenerateMapModeBoss(ModeBossController::Current().PlayCurrentLevel);
  }
  BossArena& AddArena(engine::Object& map) override { return map.Add<MapModeBoss>(); }
};

class GameplayMode_EventBoss : public AgainstBosses {
 public:
  std::string_view EndWindow() const override { return engine::ClassName<UIEndbattleModeEventBoss>(); }
  void GiveUp() override { EndModeEventBoss(false); }

 private:
  engine::Routine GenerateMap(MapCreator& creator) override {
    // Unless something has set them otherwise, this is zone 20, level 5 of the campaign.
    const EventBossFight& fight = EventBossFight::Current();
    return creator.GenerateMapEventBoss(fight.ZoneConfig, fight.LevelConfig);
  }
  BossArena& AddArena(engine::Object& map) override { return map.Add<MapModeEventBoss>(); }
};

static const RegisteredMode<GameplayMode_Boss> registered{EModeGamePlay::MODE_BOSS};
static const RegisteredMode<GameplayMode_EventBoss> registeredEvent{EModeGamePlay::EVENT_BOSS};

static const ModeMultiplier multiplier(EModeGamePlay::MODE_BOSS, [] {
  const int level = ModeBossController::Current().PlayCurrentLevel;
  // PlayCurrentLevel is -1 until a stage is chosen, and the table throws for a stage it does not
  // have, so anything below 1 gets the neutral default.
  return level < 1 ? GameMultiplier{} : Tables::dataConfigModeBoss->GetGameMulitpler(level);
});

}  // namespace ZD
