// Draw what stands lower on the screen in front of what stands higher, as the battle is seen at a slant.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
struct Sorting;
}  // namespace engine

namespace ZD {

// Of its sorting group, or else of its picture. None without both.
engine::Sorting* SortingOf(engine::Object& object);
void SetSortingOrder(engine::Object& object, int order);

// What the two kinds share.
class DepthSorting : public engine::Component {
 public:
  static constexpr int SortingOrderBase = 10000;  // at height 0

  engine::Ref<engine::Object> sortingGroup;  // what gets the order; its own object unless said
  float sHeight = 1;                         // of the picture: it stands on its lower edge
  float OffsetY = 0;
  float timerMax = 0.2f;     // seconds between two looks at its place
  bool runOnlyOnce = false;  // it never moves

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 protected:
  virtual void Sort(int order);
  float timer = 0;
};

// For a group. Who has just brought it keeps the say for one period.
class SortingOrderController : public DepthSorting {
 public:
  void OnEnabled() override { timer = timerMax; }
};

// For a single picture, from its first frame on.
class SpriteSortingController : public DepthSorting {
 public:
  std::vector<engine::Ref<engine::SpriteRenderer>> lstSpriteUp;  // drawn right above it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { timer = 0; }

 protected:
  void Sort(int order) override;
};

}  // namespace ZD
