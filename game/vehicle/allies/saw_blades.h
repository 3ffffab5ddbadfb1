// Saw blades that fly out to points of the screen, spin there for a while and cut whoever runs into them.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"

namespace ZD {

class BaseEffect;

// One of them. It cuts a unit each time that enters it.
class IconSawBlade : public engine::Component {
 public:
  void SetDamage(float value) { damage = value; }

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  float damage = 0;
  engine::Ref<BaseEffect> effectHit;
};

// TODO(captains): CapSkillDevour circles the vehicle with the same blades.
class SawBlades : public engine::Component {
 public:
  void ExcuteBlade(float timeExits, float damage, int numberBlade);  // from where it stands
  void Fields(engine::FieldList& f) override;

 private:
  void SpawnBladeRandomPosition(float damage);
  engine::Routine IEWaitForEnd(float timeExits);

  engine::Ref<IconSawBlade> prefabsSawblade;
  float timeWaitForUpdate = 0.2f;  // to come out, and to go
  engine::Curve curveScale;
  float bladeScaleStart = 0.3f, bladeScaleDefault = 0.3f;
  std::vector<engine::LifeRef<engine::Object>> lstBlades;
};

}  // namespace ZD
