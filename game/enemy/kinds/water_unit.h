// Divers, seals, submarines: their behaviour tells them when to go under and when to come up.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Animator;
class Collider;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class GroundEnemy;

class SubWaterUnitBehaviorController : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;  // "DiveIn" and "ComeUp"
  engine::Event<> OnDiveIn, OnComeUp;

  virtual void DiveIn() { Change(true); }
  virtual void ComeUp() { Change(false); }
  bool IsUnderWater() const { return underWater; }

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { underWater = false; }

 protected:
  virtual void Show(bool under);
  bool underWater = false;

 private:
  void Change(bool under);
};

class SoldierSealBehaviorController : public SubWaterUnitBehaviorController {};

// One whose skill moves it, and only says where it is.
class SubmarineShotgunController : public SubWaterUnitBehaviorController {
 public:
  void SetUnderWater(bool under) { underWater = under; }
  void Fields(engine::FieldList& f) override;
};

// Under water nothing hits it, and its wake is another one.
class SubmarineBehaviorController : public SubWaterUnitBehaviorController {
 public:
  std::vector<engine::Ref<engine::Collider>> Colliders;
  engine::Ref<engine::ParticleSystem> OverWaterMovingFx, UnderWaterMovingFx;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 protected:
  void Show(bool under) override;

 private:
  engine::Ref<GroundEnemy> unit;
  engine::Ref<engine::ParticleSystem> MovingFx;  // the wake of its next move
  bool showWave = false;
};

}  // namespace ZD
