// What players know to keep away from, though it is no bullet and no collider tells of it. The robot goes by these.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace ZD {

// On a warning or a hazard: it hurts within the collider of this object, or else within its picture.
class DangerSign : public engine::Component {
 public:
  bool round = false;                        // the picture's shape
  engine::LifeRef<engine::Component> owner;  // who will strike there, if he has said so; else whose part this is

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { owner = nullptr; }
  void OnEnabled() override;
};

// All signs and burning zones that show now.
class Dangers {
 public:
  explicit Dangers(engine::World&) {}
  static Dangers& Current();

  void Add(engine::Component& danger);  // until it is switched off
  const std::vector<engine::Ref<engine::Component>>& Shown();

 private:
  std::vector<engine::Ref<engine::Component>> shown;
};

}  // namespace ZD
