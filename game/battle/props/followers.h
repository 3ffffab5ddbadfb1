// What goes by the place or the turn of something else.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class BaseTank;

// Stays as far from the vehicle as it stood from the map's start.
class VehicleFollower : public engine::Component {
 public:
  bool Rotate = false;  // with the vehicle's body

  void LoadOffset();  // once there are a map and a vehicle
  void Fields(engine::FieldList& f) override;

 protected:
  void Follow();
  engine::Ref<BaseTank> target;

 private:
  engine::Vec3 dPos;
  float dRot = 0;
};

// One that must be there while the map loads.
class FxFollow : public VehicleFollower {
 public:
  engine::Ref<engine::Object> cover;  // shown until the battle begins

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override { Follow(); }
  void OnDisabled() override;

 private:
  void HideCover();
};

// Narrows and mirrors the holder as the owner turns, as if it stood upright.
class JumpingPosController : public engine::Component {
 public:
  engine::Ref<engine::Object> owner, holder;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
};

// An arrow that remembers what it is shown for.
class ArrowPointer : public engine::Component {
 public:
  engine::Ref<engine::Object> positionFinish, targetParent;

  bool IsActive() const { return object.IsActive(); }
  void SetTarget(engine::Object& target) { positionFinish = target; }
  void ActiveArrow(engine::Object& parent);
  void DeativeArrow();

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
