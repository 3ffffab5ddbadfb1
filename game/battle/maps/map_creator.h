// Builds the battle's map and watches the units whose death wins the level.
#pragma once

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

  // Each ends when the map stands.
  engine::Routine GenerateMapCampaign(int zone, int level);  // without such a map the battle goes home
  engine::Routine GenerateMap(engine::Ref<engine::Object> original);

  void CheckWinMapCampaign();  // from now on the mode hears of each of their deaths
  void ClearMap();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnDisabled() override;

 private:
  void Place(const engine::Object& original);
  // The gate before the bosses: they sleep until the warning is over.
  void ListenerGateWarining();
  void CloseGateWarning();
  void EndWarning();
  void OnConditionalDie(GameUnit& unit);
};

}  // namespace ZD
