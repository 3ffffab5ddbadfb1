// The captain's two buttons in battle, for the skill and for getting out, on the side that the player has chosen.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/core/sole.h"

namespace engine {
class Rect;
}

namespace ZD {

class ActiveSkillCaptain;
class SwitchTankHumanController;

class UIActiveSkillBattle : public engine::Component {
 public:
  static inline Sole<UIActiveSkillBattle> Instance;

  engine::Ref<ActiveSkillCaptain> activeSkillCaptain;
  engine::Ref<SwitchTankHumanController> switchHumanTank;

  void ActiveSkillTut();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void OnStartBattle();

  std::vector<engine::Ref<engine::Object>> lstObjectActive;  // they stand on the chosen side
  engine::Ref<engine::Rect> leftSide, rightSide;
};

}  // namespace ZD
