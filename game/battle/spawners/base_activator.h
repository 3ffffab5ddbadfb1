// What wakes up parts of a map, and what is woken: templates wire its events to operations of other things on the map.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace ZD {

class GameUnit;

class BaseActivator : public engine::Component {
 public:
  using UnitSpawnEvent = engine::Event<GameUnit&>;

  engine::Ref<GameUnit> owner;  // the building or carrier that it belongs to; nothing begins once that is dead

  engine::Event<> OnStart, OnFinish;
  engine::Event<> OnBeginWave, OnEndWave;  // the end is what others wait for
  UnitSpawnEvent OnGameUnitSpawned, OnGameUnitDied;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  virtual void OnOwnerDieHandler(GameUnit& owner) = 0;
  static engine::Ref<engine::Object> Vehicle();  // whom all of them look out for
};

}  // namespace ZD
