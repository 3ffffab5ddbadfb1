#pragma once

#include "engine/core/object.h"

namespace ZD {

// An arrow that leads the vehicle to a place.
struct GuideArrow {
  engine::Ref<engine::Object> directionIcon;  // points along +x
  engine::Ref<engine::Object> pointer;        // where that place is at first
  float followDistance = 2;

  void Begin() { savedPos = pointer->transform.Position(); }
  bool Lead(const engine::Object* vehicle) const;  // false, and hidden, for one that is near or gone
  void Hide() const { directionIcon->SetActive(false); }
  void Fields(engine::FieldList& f);

 private:
  engine::Vec2 savedPos;
};

}  // namespace ZD
