// A spot on which something may be set down, if nothing stands there.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace ZD {

class BoxSkillMinitowner : public engine::Component {
 public:
  // The free one with the lowest index; none when all are taken.
  static BoxSkillMinitowner* FirstFree(const std::vector<engine::Ref<BoxSkillMinitowner>>& spots, float size,
                                       engine::LayerMask layers);

  int Index() const { return index; }
  engine::Vec2 GetWordPosition() const;
  void SetupSize(float side) { sizeRadius = side; }  // of the square that must be free
  void GetCollider(engine::LayerMask layers);        // looks
  bool IsEmptyCollider() const { return isEmptyCollider; }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> parent;  // that its place is measured from; its own unless said
  int index = 0;
  float sizeRadius = 1;
  bool isEmptyCollider = false;
};

}  // namespace ZD
