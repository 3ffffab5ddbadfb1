// The helicopter that sets the vehicle down when a battle begins, and flies freed people home.
#pragma once

#include <functional>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class SoundSource;
}  // namespace engine

namespace ZD {

class SpecialHelicoper : public engine::Component {
 public:
  float speedMove = 8;  // units per second

  void HaCanh(const engine::Vec3& target, std::function<void()> landed);  // flies there and lands
  // Takes off, flies there and hides. `start` is called at once, `end` when it is gone.
  void CatCanh(const engine::Vec3& target, std::function<void()> start = nullptr, std::function<void()> end = nullptr);
  void AnimationDungYen();  // hovers
  void ActiveParticleGround(bool active);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Land(engine::Vec3 target, std::function<void()> landed);
  engine::Routine TakeOff(engine::Vec3 target, std::function<void()> end);

  engine::Ref<engine::SoundSource> audioHelicopter;
  engine::Ref<engine::Animator> spine;
  engine::Ref<engine::Object> particleGroundDust, particleGroundWater, particleGroundIce;
};

}  // namespace ZD
