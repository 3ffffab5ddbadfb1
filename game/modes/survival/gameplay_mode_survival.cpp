#include "game/modes/survival/gameplay_mode_survival.h"

#include <cmath>

#include "engine/time/random.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/skills/skill_service.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/ui_game_play.h"
#include "game/core/game_mode.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/popup_end_battle_survival.h"
#include "game/modes/survival/survival_tables.h"
#include "game/units/enemy.h"

namespace ZD {

static const RegisteredMode<GameplayMode_Survival> registered{EModeGamePlay::SURVIVAL};
static const ModeSkills<SkillController_ModeSurvival> skills{EModeGamePlay::SURVIVAL};

void GameplayMode_Survival::PlayMusic() { SoundManager::PlayMusic(GameplayManager::Instance->audioSurvival); }

void GameplayMode_Survival::Init() {
  totalWave = 1;
  totalEnemy = 0;
  timeDelay = ModeSurvivalController::GetTimeDelayWave(totalWave);
  GameplayManager::Instance->OnStartBattle.Add(this, &GameplayMode_Survival::StartBattle);
}

engine::Routine GameplayMode_Survival::InitMap() {
  MapCreator& creator = *MapCreator::Instance;
  co_await creator.GenerateMapSurvival(ModeSurvivalController::Current().GetMap());
  if (SurvivalMode::Instance) SurvivalMode::Instance->ChangeLayerUnitImmortal();
  if (!creator.currentMap || (SurvivalMode::Instance && SurvivalMode::Instance->MaxGate() > 0)) co_return;
  creator.ClearMap();
  GameplayManager::Instance->TurnBack("the map of survival has no gates");
}

void GameplayMode_Survival::ShowPartOfScreen(UIGamePlay& screen) {
  screen.survivalUI->SetActive(true);
  screen.radar->object.SetActive(false);
}

void GameplayMode_Survival::StartBattle() {
  SurvivalMode& arena = *SurvivalMode::Instance;
  arena.Go();
  const int limit = std::max(GameConfigManager::MAX_ENEMY_IN_MAP_SURVIVAL(), 0);
  maxEnemyInMap = (limit / arena.MaxGate() + 1) * arena.MaxGate();
  Run(SendWaves());
}

engine::Routine GameplayMode_Survival::SendWaves() {
  for (;;) {
    co_await engine::Seconds(timeDelay);
    co_await engine::Until([this] { return SurvivalMode::Instance->TotalEnemyInMap < maxEnemyInMap; });
    SpawnEnemy(*SurvivalMode::Instance);
  }
}

void GameplayMode_Survival::SpawnEnemy(SurvivalMode& arena) {
  hp_mulitiplier = ModeSurvivalController::GetMulitiplierHp(totalEnemy);
  damage_mulitiplier = ModeSurvivalController::GetMulitiplierDamage(totalEnemy);
  timeDelay = ModeSurvivalController::GetTimeDelayWave(totalWave);
  Run(arena.SpawnEnemy(DrawWave(arena.lstEnemy, arena.MaxGate(), totalEnemy)));
  totalEnemy += arena.MaxGate();
  ++totalWave;
}

SurvivalMode::Wave GameplayMode_Survival::DrawWave(const std::vector<EnemySurvival>& kinds, int gates,
                                                   int enemiesSent) {
  std::vector<float> weights;
  std::vector<int> room;
  for (const EnemySurvival& kind : kinds) {
    const float weight = Tables::dataSurvivalMode->GetPercentRandomEnemy(kind.EnemyType, enemiesSent);
    weights.push_back(kind.maxStackInMap > 0 ? weight : 0);
    room.push_back(kind.maxStackInMap);
  }
  SurvivalMode::Wave wave;
  while (std::ssize(wave) < gates) {
    const int drawn = engine::RandomByWeight(weights);
    if (drawn < 0) break;
    if (--room[drawn] == 0) weights[drawn] = 0;
    kinds[drawn].unitTemplate->object.SetName(kinds[drawn].EnemyType);  // by which its spawner finds its numbers
    wave.push_back(kinds[drawn].unitTemplate);
  }
  return wave;
}

int GameplayMode_Survival::CalculatePoint(float totalHp) {
  const int points = static_cast<int>(std::ceil(ModeSurvivalController::CalculatePoint(totalHp)));
  totalPoint += points;
  return points;
}

void GameplayMode_Survival::ShowSkill(const GameUnit& unit) {
  SkillService::Instance->DropSkill(unit.transform.Position());
}

engine::Routine GameplayMode_Survival::WaitForRevival(float /*time*/) { co_return GiveUp(); }

std::string_view GameplayMode_Survival::EndWindow() const { return engine::ClassName<PopupEndBattleSurvival>(); }
void GameplayMode_Survival::GiveUp() { ShowPopupendBattleSurvival(); }

}  // namespace ZD
