// Begins when one condition holds and ends when another does; templates wire what follows.
#pragma once

#include "game/battle/spawners/base_activator.h"
#include "game/battle/spawners/start_condition.h"

namespace ZD {

class AutoActivator : public BaseActivator {
 public:
  engine::Ref<engine::Object> Target;                       // the vehicle unless said
  float BeginDelay = 0, EndDelay = 0, DeactivateDelay = 1;  // for the kinds that do something
  StartCondition activation, deactivation;
  // Whatever the conditions say, after so many seconds.
  bool useActiveIgnoreTime = false, useDeactiveIgnoreTime = false;
  float timeToActive = 180, timeToDeactive = 180;

  virtual void Active();
  virtual void Deactivate();
  bool IsActive() const { return isActive; }

  AutoActivator() { activation.endsWithOwner = activation.polygonInWorld = deactivation.polygonInWorld = true; }
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  void OnOwnerDieHandler(GameUnit& owner) override;
  void InitDeactivateDetection();                        // from now on its end is watched for
  engine::RoutineHandle RunOn(engine::Routine routine);  // also while it is switched off, but not beyond its map
  bool isActive = false, isDeactivate = false;

 private:
  void ActiveOnce() { isActive ? void() : Active(); }
  void DeactivateOnce() { isDeactivate ? void() : Deactivate(); }
  engine::Routine ActiveAnyway();
  engine::Routine DeactivateAnyway();
};

}  // namespace ZD
