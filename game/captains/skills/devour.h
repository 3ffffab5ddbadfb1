// Sawmill: saw blades circle the vehicle. A passive of the vehicle throws the same blades to points of the screen.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/captains/skills/base_active_skill.h"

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

class CapSkillDevour : public BaseActiveSkill {
 public:
  void Excute() override;
  void ExcuteBlade(float seconds, float bladeDamage, int count);  // the passive's, from where it stands

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  void Init() override;

 private:
  void SpawnBlade(engine::Vec2 goal);  // around itself while they circle, else in the world
  engine::Routine IEWaitForEnd();

  engine::Ref<IconSawBlade> prefabsSawblade;
  float timeWaitForUpdate = 0.2f;  // to come out, and to go
  engine::Curve curveScale, curveRotate;
  float speedRotate = 180;  // degrees a second
  float bladeScaleStart = 0.3f, bladeScaleDefault = 0.3f;

  float timeExits = 0, radius = 0, damage = 0;
  int numberBlade = 0;
  bool circles = false;
  std::vector<engine::LifeRef<engine::Object>> lstBlades;
};

}  // namespace ZD
