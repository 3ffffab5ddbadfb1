// Keeps the things of a map switched off until the vehicle comes near from below, a few in each moment. What it has
// once shown is no longer its business.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class VerticalMapLoader : public engine::Component {
 public:
  engine::Ref<engine::Object> Target;  // the vehicle unless said
  float UpdateInterval = 0.2f;         // seconds between two looks
  float ActiveDistance = 15;           // above the target
  int MaxEntitiesUpdated = 15;         // in one look, of those that aren't due

  struct MapEntityLoaderData {
    float Y = 0;
    engine::Ref<engine::Object> Entity;
    void Fields(engine::FieldList& f);
  };
  std::vector<MapEntityLoaderData> EntityData;  // what is still hidden; the children unless said

  void HideEntities();
  void HideForGood(engine::Object& entity);  // before Init
  void Init();                               // from now on the entities appear
  bool IsInit() const { return isInit; }

  void Fields(engine::FieldList& f) override;

 private:
  void LoadEntities();
  engine::Routine UpdateEntity();
  size_t index = 0;  // where the next look goes on
  bool isInit = false;
};

// Marks a child that its loader leaves alone.
class IgnoreVerticalLoader : public engine::Component {};

}  // namespace ZD
