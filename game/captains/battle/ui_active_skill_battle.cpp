#include "game/captains/battle/ui_active_skill_battle.h"

#include "engine/ui/rect.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/battle/active_skill_captain.h"
#include "game/home/settings/panel_active_skill.h"
#include "game/vehicle/switch_tank_human_controller.h"

namespace ZD {

static const engine::Registered<UIActiveSkillBattle> registered;

void UIActiveSkillBattle::Fields(engine::FieldList& f) {
  f("lstObjectActive", lstObjectActive)("activeSkillCaptain", activeSkillCaptain)("switchHumanTank", switchHumanTank);
  f("leftSide", leftSide)("rightSide", rightSide);
}

void UIActiveSkillBattle::OnCreated() {
  Instance = this;
  const engine::Rect& side = PanelActiveSkill::IsRight() ? *rightSide : *leftSide;
  for (const auto& part : lstObjectActive) {
    part->Need<engine::Rect>().SetAnchors(side.GetAnchors());
    part->Need<engine::Rect>().SetPosition(side.Position());
  }
  if (GameplayManager::Instance)
    GameplayManager::Instance->OnStartBattle.Add(this, &UIActiveSkillBattle::OnStartBattle);
}

void UIActiveSkillBattle::OnStartBattle() {
  activeSkillCaptain->Init();
  switchHumanTank->Init();
}

void UIActiveSkillBattle::ActiveSkillTut() { activeSkillCaptain->ActiveTut1St(); }

}  // namespace ZD
