// Builds the battle's map and watches the units whose death wins the level.
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/core/observable.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class CamController;
class GameUnit;
class Map;

class MapCreator : public engine::Component {
 public:
  static inline Sole<MapCreator> Instance;

  engine::Ref<CamController> camController;
  engine::Ref<Map> currentMap;
  engine::Observable<int> totalMissileStation, totalBossMission;  // of the units that must die

  // Each ends when the map stands. Where there is no such map, there is no current one and the battle goes home.
  engine::Routine GenerateMapCampaign(int zone, int level, bool orAnother = false);  // in place of a missing one
  engine::Routine GenerateMapSurvival(int map);
  engine::Routine GenerateMapModeBoss(int level);
  engine::Routine GenerateMapModeEscort(int map);
  engine::Routine GenerateMapWorldBoss(int map);
  engine::Routine GenerateMapEventBoss(int zone, int level);
  engine::Routine GenerateMap(engine::Ref<engine::Object> original);  // any template

  void CheckWinMapCampaign();                        // from now on the mode hears of each of their deaths
  void CheckWintutorial(std::function<void()> won);  // when as many have died as are no bosses
  void ClearMap();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnDisabled() override;

 private:
  std::function<void(engine::Object*)> PlaceOrTurnBack(std::string name);
  void Place(const engine::Object& original);
  // The gate before the bosses: they sleep until the warning is over.
  void ListenerGateWarining();
  void CloseGateWarning();
  static engine::Routine HoldFire();
  void EndWarning();
  void WatchConditionals(void (MapCreator::*onDeath)(GameUnit&));
  void OnConditionalDie(GameUnit& unit);
  void OnTutorialTargetDie(GameUnit& unit);

  std::function<void()> tutorialWon;
};

}  // namespace ZD
