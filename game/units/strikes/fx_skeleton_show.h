// The clockwork of a soldier who takes a shock, seen for a blink.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class FxSkeletonShow : public engine::Component {
 public:
  float TimeExist = 0.2f;  // seconds

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { TimeCount = 0; }
  void OnFrame() override;

 private:
  float TimeCount = 0;
};

}  // namespace ZD
