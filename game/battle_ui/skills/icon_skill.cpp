#include "game/battle_ui/skills/icon_skill.h"

#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/data/tables/skills.h"

namespace ZD {

using engine::Rect;
using engine::Vec2;

static const engine::Registered<IconSkill> registeredIcon;
static const engine::Registered<TooltipDescribeSkill> registeredTooltip;

static constexpr float POP = 0.05f;  // seconds

void IconSkill::Fields(engine::FieldList& f) { f.Required("icon", icon)("ToggleTooptip", &IconSkill::ToggleTooptip); }

void IconSkill::InitSkill(IDSkill skill) {
  idSkill = skill;
  icon->picture = Tables::dataSkills->GetSkillInfo(skill).skillIcon;
  icon->SetEnabled(true);
}

void TooltipDescribeSkill::Fields(engine::FieldList& f) {
  f.Required("label", label).Required("describe", describe).Required("arrow", arrow);
  f("tooltipPos", tooltipPos)("arrowPosLeft", arrowPosLeft)("arrowPosRight", arrowPosRight);
}

void TooltipDescribeSkill::Toggle(const IconSkill& icon) {
  if (icon.index == currentSkillTooltip) return OffTooltip();
  SetInfo(icon);
}

void TooltipDescribeSkill::SetInfo(const IconSkill& icon) {
  OffTooltip();
  currentSkillTooltip = icon.index;
  const SkillInfo& info = Tables::dataSkills->GetSkillInfo(icon.Skill());
  SetLabelTooltips(info.Name(), info.Desc());
  const bool isRight = icon.indexShowUI % 4 >= 2;
  const engine::Box box = icon.object.Need<Rect>().LocalBox();
  object.Need<Rect>().SetPivot({isRight ? 1.0f : 0.0f, 1});
  transform.SetPosition(icon.transform.ToWorld(Vec2{isRight ? box.max.x : box.min.x, box.min.y} + tooltipPos));
  arrow->SetPosition(isRight ? arrowPosRight : arrowPosLeft);
  ShowTooltip();
}

void TooltipDescribeSkill::ShowTooltip() {
  object.SetActive(true);
  engine::ScaleTo(transform, 1, POP)
      .InRealTime()
      .OnComplete({this, [this] {
                     Rect& rect = object.Need<Rect>();
                     engine::SizeTo(rect, {rect.Width(), FullHeight()}, POP).InRealTime();
                     engine::FadeTo(*describe, 1, 2 * POP).InRealTime();
                   }});
}

void TooltipDescribeSkill::OffTooltip() {
  StopTweens();
  currentSkillTooltip = -1;
  object.SetActive(false);
  object.Need<Rect>().SetHeight(45);
  transform.SetLocalScale({0, 0, 1});
  describe->color.a = 0;
}

void TooltipDescribeSkill::SetLabelTooltips(std::string_view title, std::string_view description) {
  label->SetText(title);
  describe->SetMarkup(description);
}

void TooltipDescribeSkill::ActiveToolTip(bool on) {
  StopTweens();
  if (on) {
    object.SetActive(true);
    transform.SetLocalScale({0, 0, 1});
  }
  engine::ScaleTo(transform, on ? 1 : 0, POP).InRealTime().OnComplete({this, [this, on] { object.SetActive(on); }});
}

void TooltipDescribeSkill::RefreshSizeDelta() { object.Need<Rect>().SetHeight(FullHeight()); }

float TooltipDescribeSkill::FullHeight() const {
  const float TITLE_AND_MARGINS = 80;
  return describe->NeededSize(describe->object.Need<Rect>().Width()).y + TITLE_AND_MARGINS;
}

void TooltipDescribeSkill::StopTweens() {
  engine::KillTweens(object);
  engine::KillTweens(object.Need<Rect>());
  engine::KillTweens(*describe);
}

}  // namespace ZD
