/*
 * Places the map of the chosen mode and directs what happens around it: the gate warning before
 * the bosses and the deaths that win the level. A Generate routine loads an original and places a
 * copy as currentMap, or turns back if there is none. The gate's events then move the vehicle into
 * the arena, hold the enemies and wake the bosses. Listeners on the conditionals pass their deaths
 * on to the mode or the tutorial; these and the gate's handlers need currentMap to be set.
 */
#include "game/battle/maps/map_creator.h"

#include "engine/ai/behaviour_tree.h"
#include "engine/core/world.h"
#include "engine/time/format.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/player.h"
#include "game/services/analytics/analytics.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<MapCreator> registered;

void MapCreator::Fields(engine::FieldList& f) { f("camController", camController); }

// --- The map of each mode

void MapCreator::Place(const engine::Object& original) { currentMap = object.world.Copy(original).Need<Map>(); }

std::function<void(engine::Object*)> MapCreator::PlaceOrTurnBack(std::string name) {
  // The name is held by value, because the loader may call this long after the caller's string has
  // gone.
  return [this, name](engine::Object* original) {
    original ? Place(*original) : GameplayManager::Instance->TurnBack("there is no map " + name);
  };
}

engine::Routine MapCreator::GenerateMapCampaign(int zone, int level, bool orAnother) {
  engine::Object* original = nullptr;
  // The callback only notes the original, so that a failed load can still be replaced before
  // anything is placed.
  co_await Tables::zone->GetMap(zone, level, [&original](engine::Object* map) { original = map; });
  if (!original) {
    Analytics::LogEventByName(engine::Format("LOAD_MAP_ERROR_{0}_{1}", zone, level));
    // The substitute is picked by the player's attack. If that is missing too, or no other map is
    // allowed, the null leads to TurnBack.
    if (orAnother) original = Tables::zone->LoadMapDefaultWhenNull(Player::Instance->TotalAtk);
  }
  PlaceOrTurnBack(DataZone::MapPath(zone, level))(original);
  ListenerGateWarining();
}

engine::Routine MapCreator::GenerateMapSurvival(int map) {
  // The loader gets the callback itself, so a failed load turns back at once without a substitute.
  // The routines for the other special modes work the same way.
  co_await Tables::zone->GetMapSurvival(map, PlaceOrTurnBack(engine::Format("{0} of survival", map)));
}

engine::Routine MapCreator::GenerateMapModeEscort(int map) {
  co_await Tables::zone->GetMapEscort(map, PlaceOrTurnBack(engine::Format("{0} of the escort", map)));
}

engine::Routine MapCreator::GenerateMapModeBoss(int level) {
  co_await Tables::zone->GetMapModeBoss(level, PlaceOrTurnBack(engine::Format("for boss {0}", level)));
}

engine::Routine MapCreator::GenerateMapEventBoss(int zone, int level) {
  co_await Tables::zone->GetMapModeEventBoss(zone, level, PlaceOrTurnBack("for the event's boss"));
}

engine::Routine MapCreator::GenerateMapWorldBoss(int map) {
  co_await Tables::zone->GetMapWorldBoss(map, PlaceOrTurnBack(engine::Format("{0} of the world boss", map)));
}

engine::Routine MapCreator::GenerateMap(engine::Ref<engine::Object> original) {
  co_await engine::NextFrame();
  PlaceOrTurnBack("of this mode")(original.Get());
  // This has to follow the placing, as it binds the gate to currentMap and does nothing without
  // one.
  ListenerGateWarining();
}

// --- The gate before the bosses

void MapCreator::ListenerGateWarining() {
  // After a failed load there is no map, and a map may have no gate; neither needs listeners.
  if (!currentMap || !GateWarning::Instance) return;
  GateWarning::Instance->OnOpen.Add(currentMap.Get(), &Map::GoDisableAllBosses);
  GateWarning::Instance->OnClose.Add(this, &MapCreator::CloseGateWarning);
  GateWarning::Instance->OnEndWarning.Add(this, &MapCreator::EndWarning);
}

void MapCreator::CloseGateWarning() {
  GameplayManager& director = *GameplayManager::Instance;
  // The vehicle is stopped before it is moved and the camera turns to the arena; EndWarning sets
  // it running again. A dead tank stays where it fell.
  director.SetState(GameState::Ready);
  if (director.CurrenTank()->IsAlive()) currentMap->ChangePositionBattleBoss(director.CurrenTank()->object);
  camController->ActiveCamBattleBoss();
  currentMap->GoDisableAllBosses();
  Run(HoldFire());
}

// Soldiers stand still as long as the vehicle can't drive.
engine::Routine MapCreator::HoldFire() {
  // Only enemies paused here are noted, so one that was already pausing for another reason isn't
  // woken at the end.
  std::vector<engine::LifeRef<Enemy>> held;
  // The search is repeated every 0.1 seconds, which also catches enemies that appear or wake
  // during the warning.
  while (GateWarning::Instance && GateWarning::Instance->IsWarning()) {
    for (Enemy* enemy : engine::World::Current().FindAll<Enemy>()) {
      const engine::BehaviourTree* mind = enemy->Mind();
      if (enemy->IsBoss() || enemy->IsPausing || !enemy->IsAlive() || !mind || !mind->IsEnabled()) continue;
      enemy->Pause();
      held.emplace_back(*enemy);
    }
    co_await engine::Seconds(0.1);
  }
  for (const auto& enemy : held)
    if (enemy && enemy->IsAlive()) enemy->Resume();
}

void MapCreator::EndWarning() {
  GameplayManager& director = *GameplayManager::Instance;
  if (director.CurrenTank()->IsAlive()) director.SetState(GameState::Running);  // else its revival does that
  currentMap->GoActiveAllBosses();
}

// --- Whose death wins the level

void MapCreator::WatchConditionals(void (MapCreator::*onDeath)(GameUnit&)) {
  // Bosses and other targets are counted apart: four conditionals with one boss give a
  // totalBossMission of 1 and a totalMissileStation of 3.
  int bosses = 0;
  for (const auto& unit : currentMap->conditionals) {
    if (unit->IsBoss()) ++bosses;
    unit->OnUnitDie.Add(this, onDeath);
  }
  totalBossMission = bosses;
  totalMissileStation = static_cast<int>(currentMap->conditionals.size()) - bosses;
}

void MapCreator::CheckWinMapCampaign() { WatchConditionals(&MapCreator::OnConditionalDie); }

void MapCreator::CheckWintutorial(std::function<void()> won) {
  // Kept before the watching begins, so that it is there for the first death.
  tutorialWon = std::move(won);
  WatchConditionals(&MapCreator::OnTutorialTargetDie);
}

void MapCreator::OnTutorialTargetDie(GameUnit& unit) {
  // Each target is heard once. With two stations the first death leaves 1, and the second leaves 0
  // and calls tutorialWon.
  unit.OnUnitDie.Remove(this, &MapCreator::OnTutorialTargetDie);
  totalMissileStation = totalMissileStation - 1;
  if (totalMissileStation == 0 && tutorialWon) tutorialWon();
}

void MapCreator::OnConditionalDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &MapCreator::OnConditionalDie);
  // The mode decides what the death means for the level; here the unit is only let go first, so
  // that it isn't reported twice.
  GameplayManager::Instance->mode->ConditionalNextWave_MissileStationDie(unit);
}

void MapCreator::ClearMap() {
  if (currentMap) currentMap->object.Destroy();
  // Spawned things are cleared separately, since destroying the map takes only its own object.
  Utils::DespawnAll();
}

// The loaded originals are released when the creator goes, not in ClearMap.
void MapCreator::OnDisabled() { Tables::zone->UnLoadAllMap(); }

}  // namespace ZD
