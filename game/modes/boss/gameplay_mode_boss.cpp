// Battles against bosses alone. They choose the map; its BossArena does the rest.
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/data/tables/game_multiplier.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/event_boss_fight.h"
#include "game/modes/boss/mode_boss_controller.h"

namespace ZD {

class GameplayMode_Boss : public GameplayMode {
 public:
  engine::Routine InitMap() override {
    return MapCreator::Instance->GenerateMapModeBoss(ModeBossController::Current().PlayCurrentLevel);
  }
};

class GameplayMode_EventBoss : public GameplayMode {
 public:
  engine::Routine InitMap() override {
    const EventBossFight& fight = EventBossFight::Current();
    return MapCreator::Instance->GenerateMapEventBoss(fight.ZoneConfig, fight.LevelConfig);
  }
};

static const engine::Registered<GameplayMode_Boss> registered;
static const engine::Registered<GameplayMode_EventBoss> registeredEvent;

static const ModeMultiplier multiplier(EModeGamePlay::MODE_BOSS, [] {
  const int level = ModeBossController::Current().PlayCurrentLevel;
  return level < 1 ? GameMultiplier{} : Tables::dataConfigModeBoss->GetGameMulitpler(level);
});

}  // namespace ZD
