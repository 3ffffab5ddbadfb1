// A handful of burning patches from the pool, which go out one after another.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class Boss14BulletSkill4;

class ControlTempMiniBullet : public engine::Component {
 public:
  std::vector<engine::Ref<Boss14BulletSkill4>> ListObjectRandom;

  void Setup(float Damage, float TimeExistFire);  // by who has spawned it; it goes back with the last patch

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
