// What goes by the place or the turn of something else.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class BaseTank;

// On a map: stays as far from the vehicle as it stood from the map's start. It must be there while the map loads.
class FxFollow : public engine::Component {
 public:
  bool Rotate = false;                // with the vehicle's body
  engine::Ref<engine::Object> cover;  // shown until the battle begins

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  void LoadOffset();
  void HideCover();

  engine::Ref<BaseTank> target;
  engine::Vec3 dPos;
  float dRot = 0;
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
