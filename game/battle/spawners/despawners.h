// Takes things away when the battle has moved on.
#pragma once

#include <vector>

#include "game/battle/spawners/base_activator.h"
#include "game/battle/spawners/start_condition.h"

namespace ZD {

// When it begins: at once, when the vehicle comes into a circle, when spawners end, when units have died, or when told.
class BaseDespawner : public BaseActivator {
 public:
  engine::Ref<engine::Object> Target;  // the vehicle unless said
  float BeginDelay = 0, EndDelay = 0;
  StartCondition start;
  engine::Event<> OnObjectDespawned;

  virtual void Go();  // again only after its end
  virtual void End();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override { isActive = false; }

 protected:
  virtual engine::Routine Despawn();
  void OnOwnerDieHandler(GameUnit& /*owner*/) override {}  // it clears away also after that

 private:
  void LookForTarget();
  void OnSpawnerEnd();
  engine::Routine Finish();

  engine::Timer looking;
  size_t endSpawnerCount = 0;
  bool isActive = false;
};

// Its objects go one after the other.
class CampaignUnitDespawner : public BaseDespawner {
 public:
  struct UnitData {
    engine::LifeRef<engine::Object> Unit;
    float Delay = 0;
    bool UseDespawn = false;  // back to its pool, not destroyed
    void Fields(engine::FieldList& f);
  };
  std::vector<UnitData> UnitsToDespawn;
  bool UseAnimation = false;  // they shrink away
  float AnimationTime = 0.5f;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Despawn() override;

 private:
  void Remove(const UnitData& data);
};

}  // namespace ZD
