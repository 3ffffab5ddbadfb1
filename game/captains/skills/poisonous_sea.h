// Clouds of fumes, and the poison of those who touch one.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

struct Fumes {
  float damage = 1, timeInterval = 1;  // of each tick, and between two
  float timeExitsSmoke = 1;            // the poison lasts so long after the last cloud
  float timeDespawnFx = 1;             // a cloud hangs so long
};

// A cloud. It poisons a unit once, as that enters it.
class PoisonousDetect : public engine::Component {
 public:
  void Setup(const Fumes& given);

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine DelayDespawn();

  engine::Ref<engine::Object> fxPoisonous;  // seen on the unit
  Fumes fumes;
};

// Joins a unit's object with its first cloud. The newest cloud says how strong it is.
class SkillPoisonousInstall : public engine::Component {
 public:
  static SkillPoisonousInstall& Of(GameUnit& unit);

  void Setup(const Fumes& given) { fumes = given; }
  void RefreshSkill();                 // its time begins anew; the ticks go on
  void SetFx(engine::Object& effect);  // in place of the last

  void OnFrame() override;
  void OnDisabled() override { End(); }

 private:
  void TakeDamageUnit();
  void End();

  engine::Ref<GameUnit> owner;
  engine::LifeRef<engine::Object> fxPoisonous;
  Fumes fumes;
  float timeLeft = 0, timeTmp = 0;  // of the poison, and since the last tick
};

}  // namespace ZD
