/*
 * Fills the icon, the title and the description from the skill's table entry, and passes a click
 * on to the action that was set, if there is one.
 */
#include "game/ui/widgets/button_common.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/skills.h"

namespace ZD {

static const engine::Registered<ButtonCommon> registered;

void ButtonCommon::Fields(engine::FieldList& f) {
  f("icon", icon)("txtTitle", txtTitle)("txtDesc", txtDesc)("OnClick", &ButtonCommon::OnClick);
}

void ButtonCommon::SetInfor(IDSkill skill) {
  const SkillInfo& info = Tables::dataSkills->GetSkillInfo(skill);
  // A skill without a picture leaves the icon as it was.
  if (info.skillIcon) icon->picture = info.skillIcon;
  txtTitle->SetText(info.Name());
  txtDesc->SetMarkup(info.Desc());
}

void ButtonCommon::OnClick() {
  if (const auto action = actionClickButton) action();  // a copy: it may disable the button
}

}  // namespace ZD
