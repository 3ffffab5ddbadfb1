#include "game/battle/maps/map_creator.h"

#include "engine/core/world.h"
#include "engine/time/format.h"
#include "game/battle/cam_controller.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/maps/map.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/data_zone.h"
#include "game/services/analytics/analytics.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<MapCreator> registered;

void MapCreator::Fields(engine::FieldList& f) { f("camController", camController); }

engine::Routine MapCreator::GenerateMapCampaign(int zone, int level) {
  engine::Object* original = nullptr;
  co_await Tables::zone->GetMap(zone, level, [&original](engine::Object* map) { original = map; });
  if (original) {
    Place(*original);
    co_return;
  }
  Analytics::LogEventByName(engine::Format("LOAD_MAP_ERROR_{0}_{1}", zone, level));
  GameplayManager::Instance->TurnBack("there is no map " + DataZone::MapPath(zone, level));
}

engine::Routine MapCreator::GenerateMap(engine::Ref<engine::Object> original) {
  co_await engine::NextFrame();
  Place(*original);
}

void MapCreator::Place(const engine::Object& original) {
  currentMap = object.world.Copy(original).Need<Map>();
  ListenerGateWarining();
}

void MapCreator::ListenerGateWarining() {
  if (!GateWarning::Instance) return;
  GateWarning::Instance->OnOpen.Add(currentMap.Get(), &Map::GoDisableAllBosses);
  GateWarning::Instance->OnClose.Add(this, &MapCreator::CloseGateWarning);
  GateWarning::Instance->OnEndWarning.Add(this, &MapCreator::EndWarning);
}

void MapCreator::CloseGateWarning() {
  GameplayManager& director = *GameplayManager::Instance;
  director.SetState(GameState::Ready);
  currentMap->ChangePositionBattleBoss(director.CurrenTank()->object);
  camController->ActiveCamBattleBoss();
  currentMap->GoDisableAllBosses();
}

void MapCreator::EndWarning() {
  GameplayManager::Instance->SetState(GameState::Running);
  currentMap->GoActiveAllBosses();
}

void MapCreator::CheckWinMapCampaign() {
  int bosses = 0;
  for (const auto& unit : currentMap->conditionals) {
    if (unit->IsBoss()) ++bosses;
    unit->OnUnitDie.Add(this, &MapCreator::OnConditionalDie);
  }
  totalBossMission = bosses;
  totalMissileStation = static_cast<int>(currentMap->conditionals.size()) - bosses;
}

void MapCreator::OnConditionalDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &MapCreator::OnConditionalDie);
  GameplayManager::Instance->mode->ConditionalNextWave_MissileStationDie(unit);
}

void MapCreator::ClearMap() {
  if (currentMap) currentMap->object.Destroy();
  Utils::DespawnAll();
}

void MapCreator::OnDisabled() { Tables::zone->UnLoadAllMap(); }

}  // namespace ZD
