// Zones of sound, which hurt all who are in them again and again.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

// The trigger of a zone. It takes its object away one interval after its time.
class SkillKillZonePlayerRange : public engine::Component {
 public:
  void Setup(float damage, float hitInterval, float timeFx);

  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnDisabled() override { lstTarget.clear(); }

 private:
  engine::Routine Tick(float damage, float hitInterval);
  engine::Routine End(engine::RoutineHandle ticking, float hitInterval, float timeFx);
  void TakeDamageUnit(float damage);

  std::vector<engine::LifeRef<GameUnit>> lstTarget, struck;
};

class SkillKillZonePlayer : public engine::Component {
 public:
  void Setup(float damage, float hitInterval, float timeFx) { Range->Setup(damage, hitInterval, timeFx); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<SkillKillZonePlayerRange> Range;
};

// A warning, then a zone where the singer stands and as he looks, then a rest.
struct Scream {
  engine::Ref<SkillKillZonePlayer> KillZonePlayer;
  engine::Ref<engine::Object> FxAlert;
  float damage = 0, timeInterval = 1, timeExist = 1;  // of the zone
  float pause = 0;                                    // half before it, half after
  float offsetRotation = 0;
  bool goesAlong = false;  // the zone hangs on the singer

  engine::Routine Once(engine::Ref<engine::Object> singer) const;
  void ListIn(engine::FieldList& f);  // among the settings of who screams
};

}  // namespace ZD
