/*
 * Prepares a battle's map and runs its boss arena. Init scans the path grid while the map's things
 * still stand, then hides them and lets the loaders begin once the scene has been switched. The
 * bosses sleep from Init on until GoActiveAllBosses wakes them and fills the health bar. The
 * camera's outlines also serve as the scanned area and as the measure of the map's length.
 */
#include "game/battle/maps/map.h"

#include <algorithm>

#include "engine/ai/path_grid.h"
#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map_creator.h"
#include "game/battle/maps/vertical_map_loader.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/battle_ui/ui_hp_boss.h"
#include "game/core/game_manager.h"
#include "game/units/boss/boss.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<Map> registered;

void Map::Fields(engine::FieldList& f) {
  f("playerPosition", playerPosition)("positionStartBattleBoss", positionStartBattleBoss);
  f("camColider", camColider)("camBattleBoss", camBattleBoss)("mapType", mapType)("verticalMaps", verticalMaps);
  f("conditionals", conditionals)("Bosses", Bosses)("LeaveArena", &Map::LeaveArena);
}

void Map::OnCreated() {
  if (!conditionals.empty()) goalHeight = conditionals[0]->transform.Position().y;
  // The loop runs over a copy, because adding to Bosses may move its elements. Children added here
  // are not searched for a brood of their own.
  for (const auto& unit : std::vector(Bosses)) {
    const auto* boss = dynamic_cast<const Boss*>(unit.Get());
    if (!boss) continue;
    // If a boss has to fall for the win, so do its children: one goal boss with two children makes
    // three conditionals.
    const bool mustFall = std::ranges::find(conditionals, unit) != conditionals.end();
    for (const auto& child : boss->Brood()) {
      Bosses.emplace_back(*child);
      if (mustFall) conditionals.emplace_back(*child);
    }
  }
}

// The grid of ways sees everything on the map; then its things hide before they have begun, and wait for the vehicle.
engine::Routine Map::Init() {
  GoDisableAllBosses();
  ScanAsyncGraphs();
  for (const auto& loader : verticalMaps) loader->HideEntities();
  co_await engine::NextFrame();
  // Without a GameManager there is no scene switch to wait for, and the loaders begin after the
  // one frame.
  co_await engine::Until([] { return !GameManager::Instance || GameManager::Instance->SwithSceneSuccess; });
  for (const auto& loader : verticalMaps) loader->Init();
}

static engine::PathGridSettings GridOf(const Map& map) {
  return {.area = map.camColider ? map.camColider->Bounds() : engine::Box(),
          .blocking = {"OBSTACLE", "OBSTACLE_GROUND", "BLOCK_ENEMY", "BLOCK_PLAYER_AND_ENEMY",
                       "BLOCK_PLAYER_AND_ENEMY_HITABLE"}};
}

static void TellProgress(float progress) {
  if (!GameManager::Instance) return;
  GameManager::Instance->CurrentProgress = progress;
  // Set only when a scan has come to its end; a scan that fails leaves the flag as it was.
  if (progress >= 1) GameManager::Instance->ScanGraphSuccess = true;
}

void Map::ScanAsyncGraphs() {
  auto& grid = object.world.Part<engine::PathGrid>();
  try {
    grid.Begin(GridOf(*this));
    // All steps run within this call, so Init doesn't hide anything before the grid is done. A
    // step that throws leads to the scan in one go.
    for (float progress = 0; progress < 1;) TellProgress(progress = grid.Scan());
  } catch (const std::exception& mistake) {
    engine::LogWarning(mistake.what());
    ScanGraphs();
  }
}

void Map::ScanGraphs() {
  try {
    object.world.Part<engine::PathGrid>().ScanAll(GridOf(*this));
    TellProgress(1);
  } catch (const std::exception& mistake) {
    engine::LogError(mistake.what());
    // With both scans failed there are no ways for the enemies, so the battle is left for the home
    // screen.
    if (GameManager::Instance) GameManager::Instance->OpenHomeUI();
  }
}

engine::PolygonCollider* Map::GetCollider(bool isCamDefault) {
  // A map without an arena outline of its own answers with the whole map's, whichever is asked
  // for. Otherwise exactly one of the two is left active.
  if (!camBattleBoss || camBattleBoss == camColider) return camColider.Get();
  camColider->object.SetActive(isCamDefault);
  camBattleBoss->object.SetActive(!isCamDefault);
  return (isCamDefault ? camColider : camBattleBoss).Get();
}

// The mode is asked first; only if there is none, or it declines, does the common bar take the
// boss. The caller has made sure that bar exists.
static void AddToBar(Boss& boss) {
  GameplayMode* mode = GameplayMode::Current();
  if (!mode || !mode->AddToBar(boss)) UIHPBoss::Instance->AddBoss(boss);
}

void Map::GoActiveAllBosses() {
  for (const auto& unit : Bosses) {
    if (!unit) continue;
    unit->GoActive();
    // An enemy in Bosses that is no Boss wakes like the others but gets no bar.
    if (Boss* boss = dynamic_cast<Boss*>(unit.Get()); boss && UIHPBoss::Instance) AddToBar(*boss);
  }
  if (UIHPBoss::Instance) UIHPBoss::Instance->ShowHPBar();
}
void Map::GoDisableAllBosses() {
  for (const auto& boss : Bosses)
    if (boss) boss->GoDisable();
}

void Map::ChangePositionBattleBoss(engine::Object& target) {
  // Without a place for the boss fight nothing moves, and the tank keeps its rotation too.
  if (!positionStartBattleBoss) return;
  target.transform.SetPosition(positionStartBattleBoss->transform.Position());
  if (GameplayManager::Instance) GameplayManager::Instance->CurrenTank()->ResetRotation();
}

void Map::LeaveArena() {
  if (!camBattleBoss || !MapCreator::Instance) return;
  MapCreator::Instance->camController->Confine(GetCollider(true));
  // Looping spawners would otherwise go on sending enemies into an arena that has been left.
  for (BaseSpawner* spawner : object.world.FindAll<BaseSpawner>())
    if (spawner->Loop) spawner->GiveUp();
}

float Map::GetLenghtConditionalToPlayerPosition() const { return goalHeight - playerPosition->transform.Position().y; }
// Only heights count. With the start at 10 and the goal at 110, a place at 60 gives 50 / 100 =
// 0.5, one at 160 gives 1.5, and one at 5 lies behind the start and gives 0.
float Map::GetPercentDistancePlayerToCondition(float currentPosition) const {
  float way = currentPosition - playerPosition->transform.Position().y;
  return way < 0 ? 0 : way / GetLenghtConditionalToPlayerPosition();
}

void Map::GetLength() {
  if (!camColider) return;
  for (engine::Vec2 point : camColider->Points()) {
    // The box only grows from what it already holds, so measuring the same outline again changes
    // nothing.
    bounds.min = {std::min(bounds.min.x, point.x), std::min(bounds.min.y, point.y)};
    bounds.max = {std::max(bounds.max.x, point.x), std::max(bounds.max.y, point.y)};
  }
}

}  // namespace ZD
