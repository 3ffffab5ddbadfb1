// A bar with a piece that shows which part of something long is in sight.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Rect;
}

namespace ZD {

class PreviewBar : public engine::Component {
 public:
  void SetRatio(float ratio);               // the piece's share of the bar; half of it for what is no share
  void UpdatePreviewPosition(float ratio);  // where it begins

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Rect> barBack, preview;
};

}  // namespace ZD
