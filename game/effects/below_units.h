// What the player's side fires lies below soldiers and the vehicle, so that a crowd can be read. It comes on top only
// where nobody would see it: on an enemy who flies, and in the dark.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/render/sorting.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class BelowUnits : public engine::Component {
 public:
  engine::SortingLayer highest{"Effects"};  // an enemy on a higher layer covers the shot

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Darkness;
  static inline std::vector<BelowUnits*> all;
  engine::Sorting own;
};

class Darkness : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SpriteRenderer>> pictures;  // it is dark as long as one of them is seen
  float headlights = 2.5f;                                    // how far these reach: there the usual order holds
  engine::Sorting shining{"Bullet"};                          // of shots beyond them

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  bool IsDark() const;
};

}  // namespace ZD
