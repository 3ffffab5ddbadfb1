// A line of what a piece of equipment does, or would do once it is rarer.
#pragma once

#include <string_view>

#include "engine/core/component.h"

namespace engine {
class Label;
}

namespace ZD {

class LabelSubstats : public engine::Component {
 public:
  void SetDesc(std::string_view markup);
  void SetLock(bool isLock);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> textDesc;
  engine::Ref<engine::Object> iconLock, iconUnlock;
};

}  // namespace ZD
