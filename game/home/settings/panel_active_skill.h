// Lets the player choose the side of the screen for the button of the captain's skill.
#pragma once

#include <vector>

#include "engine/core/component.h"

namespace ZD {

class PanelActiveSkill : public engine::Component {
 public:
  static bool IsRight();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { ActiveObject(); }

 private:
  void ActiveObject();
  void SelectLeft() { Select(false); }
  void SelectRight() { Select(true); }
  void Select(bool isRight);

  std::vector<engine::Ref<engine::Object>> lstObjectLeft, lstObjectRight;  // shown for each side
};

}  // namespace ZD
