// Puts a few effects somewhere in a box: smoke and fire on what is damaged.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class RandomFxAction : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> FxPrefabs;  // any of them each time
  engine::Ref<engine::Object> Parent;                  // they move with it, if said
  bool PlayOnEnable = false;
  int Min = 1, Max = 2;
  engine::Vec2 Offset;
  float Width = 1, Height = 1;
  float MinScale = 1, MaxScale = 1, Rotation = 0;
  float DestroyTime = 3;  // seconds; at 0 and below they stay, until this is switched off

  void Play();
  void Clear();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { Clear(); }

 private:
  std::vector<engine::LifeRef<engine::Object>> fxs;
};

}  // namespace ZD
