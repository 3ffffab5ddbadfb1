// Glue that gets into an enemy's works: for a while it hurts the enemy and those around it, and one that falls
// meanwhile bursts.
#pragma once

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class BaseEffect;
class GameUnit;

struct ToxicDose {
  float TimeIntervalPoison = 0, Damage = 0, TimeExist = 0;
  float RangeExplode = 0, PercentExplode = 0;  // of the vehicle's attack
};

// What is seen of it, with its numbers.
class InfoEffectToxic : public engine::Component {
 public:
  ToxicDose dose;
  engine::LayerMask layer;
  float RangeEffect = 1;              // of each tick
  engine::Ref<BaseEffect> effectHit;  // the burst
  engine::Vec3 sizeFx{1, 1, 1};

  void Setup(const ToxicDose& given) { dose = given; }
  void Fields(engine::FieldList& f) override;
};

// Joins a unit's object with its first infection.
class InstallToxicEnemyAttack : public engine::Component {
 public:
  static InstallToxicEnemyAttack& Of(GameUnit& unit);
  void Setup(InfoEffectToxic& effect);  // in place of the last
  void RefreshSkill();                  // its time begins anew; the ticks go on

  void OnFrame() override;
  void OnDisabled() override { End(); }

 private:
  engine::Routine Last();
  void Tick();
  void Explode();
  void End();

  engine::Ref<GameUnit> owner;
  engine::LifeRef<InfoEffectToxic> cacheEffect;  // none while it is sound
  float timeCount = 0;
};

}  // namespace ZD
