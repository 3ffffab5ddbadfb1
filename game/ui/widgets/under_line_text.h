// Draws a line under a text of one line, as for a link, or through it, as for a price that no longer holds.
#pragma once

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

class UnderLineText : public engine::Component {
 public:
  void StartMode();  // again, after the text has changed

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { StartMode(); }

 private:
  bool isMiddle = false;
  engine::Ref<engine::Label> text;
  engine::Ref<engine::Image> lineImage;  // a child of the text
};

}  // namespace ZD
