// Starts a crane, once: when the vehicle comes, when units have died, or all those of some spawners.
#pragma once

#include "game/battle/spawners/base_activator.h"
#include "game/battle/spawners/start_condition.h"

namespace ZD {

enum class StartActionPickUp { None, ByDetectTarget, ByUnitsDie, ByAllUnitsInSpawnersDie };

// Its OnStart is wired to what it starts.
class BaseTrigger : public BaseActivator {
 protected:
  void OnOwnerDieHandler(GameUnit&) override { start.Forget(); }
  StartCondition start;
};

class BaseTriggerPickUp : public BaseTrigger {
 public:
  engine::Ref<engine::Object> Target;  // the vehicle unless said
  bool isAutoInitInStart = false;

  void Init();  // from now on it looks out for the target
  virtual void Go();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Watch(StartAction action);
  bool CanSpawnersEnd() const;

  StartActionPickUp startAction = StartActionPickUp::None;
  bool isInit = false, isActive = false;
};

}  // namespace ZD
