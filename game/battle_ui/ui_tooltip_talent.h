// One line about a talent, which unfolds sideways below a place. The template is UI/TooltipTalent.
#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class Label;
}

namespace ZD {

class UITooltipTalent : public engine::Component {
 public:
  void ShowTooltip(bool isShow, engine::Vec2 pos = {}, std::string_view content = {});  // a place in the world

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Label> txtContent;
};

}  // namespace ZD
