// Divers, seals, submarines: under water nothing hits them, and their wake is another one.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class Animator;
class Collider;
}  // namespace engine

namespace ZD {

class SubWaterUnitBehaviorController : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;                     // "DiveIn" and "ComeUp"
  std::vector<engine::Ref<engine::Collider>> Colliders;   // off under water
  engine::Ref<engine::Object> OverWaterFx, UnderWaterFx;  // one of them is there
  engine::Event<> OnDiveIn, OnComeUp;

  bool IsUnderWater() const { return underWater; }
  virtual void DiveIn() { Change(true); }
  virtual void ComeUp() { Change(false); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  void Change(bool under);
  void Show();
  bool underWater = false;
};

}  // namespace ZD
