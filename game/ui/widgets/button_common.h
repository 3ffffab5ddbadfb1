// A button that shows one of the skills of a battle.
#pragma once

#include <functional>

#include "engine/core/component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace ZD {

enum class IDSkill;

class ButtonCommon : public engine::Component {
 public:
  void SetInfor(IDSkill skill);
  void SetEvent(std::function<void()> action) { actionClickButton = std::move(action); }  // until it is disabled
  void OnClick();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { actionClickButton = nullptr; }

 private:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Label> txtTitle, txtDesc;
  std::function<void()> actionClickButton;
};

}  // namespace ZD
