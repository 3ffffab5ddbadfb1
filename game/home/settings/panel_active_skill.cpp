/*
 * Keeps the chosen side in Settings alone and shows the objects that belong to it, at the start
 * and after each choice.
 */
#include "game/home/settings/panel_active_skill.h"

#include "engine/core/object.h"
#include "game/core/settings.h"

namespace ZD {

static const engine::Registered<PanelActiveSkill> registered;

bool PanelActiveSkill::IsRight() { return Settings::SKILL_BUTTON_IS_RIGHT.Get(); }

void PanelActiveSkill::Fields(engine::FieldList& f) {
  f("lstObjectLeft", lstObjectLeft)("lstObjectRight", lstObjectRight);
  f("SelectLeft", &PanelActiveSkill::SelectLeft)("SelectRight", &PanelActiveSkill::SelectRight);
}

void PanelActiveSkill::ActiveObject() {
  for (const auto& part : lstObjectLeft) part->SetActive(!IsRight());
  for (const auto& part : lstObjectRight) part->SetActive(IsRight());
}

void PanelActiveSkill::Select(bool isRight) {
  // The setting has to be written first, because ActiveObject reads the side back through IsRight.
  Settings::SKILL_BUTTON_IS_RIGHT.Set(isRight);
  ActiveObject();
}

}  // namespace ZD
