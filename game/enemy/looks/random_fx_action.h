// Puts a few effects somewhere in a box: smoke and fire on what is damaged.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/render/sorting.h"
#include "engine/time/routine.h"

namespace ZD {

class RandomFxAction : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> FxPrefabs;  // any of them each time
  engine::Ref<engine::Object> Parent;                  // they move with it, if said
  bool PlayOnEnable = false;
  int Min = 1, Max = 2;
  engine::Vec2 Offset;
  float Width = 1, Height = 1;
  engine::Vec3 Scale{1, 1, 1};
  float Rotation = 0;
  bool CanBeDestroy = true;  // it takes them away: after this time, if above 0, and when it is switched off
  float DestroyTime = 3;

  void Play();
  void Clear();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override { Clear(); }

 protected:
  virtual void Dress(engine::Object& /*effect*/) const {}

 private:
  using Effects = std::vector<engine::LifeRef<engine::Object>>;
  engine::Routine TakeAwayLater(Effects effects);
  Effects fxs;
};

// The same at a place in the drawing order.
class RandomFxSortingGroupAction : public RandomFxAction {
 public:
  engine::Sorting sorting;
  void Fields(engine::FieldList& f) override;

 private:
  void Dress(engine::Object& effect) const override;
};

// Smoke or fire that stays on its parent: one, or a cluster of all sizes.
class FxSmokeAndFireAction : public engine::Component {
 public:
  engine::Ref<engine::Object> FxPrefab;
  engine::Ref<engine::Object> Parent;  // its own object unless said
  engine::Vec3 Offset, Scale{1, 1, 1};
  engine::Sorting sorting{"Default", 1};
  bool UseRefSortingGroupOrder = false;  // sorts above RefSortingGroup instead
  engine::Ref<engine::SortingGroup> RefSortingGroup;
  int OffsetSortingOrder = 1;
  bool UseRandom = false;
  int Min = 1, Max = 2;
  float RandomWidth = 1, RandomHeight = 1, MinScale = 0.5f, MaxScale = 1;

  void Play();
  void Fields(engine::FieldList& f) override;

 private:
  void Put(const engine::Vec3& offset, const engine::Vec3& scale);
};

}  // namespace ZD
