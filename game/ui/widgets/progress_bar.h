// A bar that says "3/5". The template is Kit/Progress.
#pragma once

#include <cstdint>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class ProgressBar : public engine::Component {
 public:
  void SetProgress(int64_t done, int64_t needed);  // never shows more than is needed

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> label;
};

}  // namespace ZD
