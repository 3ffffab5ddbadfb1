// The picture of a skill in the battle's windows, and the bubble that describes it when it is tapped.
#pragma once

#include <string_view>

#include "engine/core/object.h"
#include "game/data/ids/skill_ids.h"

namespace engine {
class Image;
class Label;
class Rect;
}  // namespace engine

namespace ZD {

class IconSkill : public engine::Component {
 public:
  int index = 0;        // among the battle's skills
  int indexShowUI = 0;  // among the icons, four to a row
  engine::Event<IconSkill&> skillOnClick;

  void InitSkill(IDSkill skill);
  IDSkill Skill() const { return idSkill; }
  void ToggleTooptip() { skillOnClick.Raise(*this); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Image> icon;
  IDSkill idSkill = IDSkill::Multishot;
};

// All of it moves in real time.
class TooltipDescribeSkill : public engine::Component {
 public:
  void SetInfo(const IconSkill& icon);  // hangs below it, toward the middle of its row
  void Toggle(const IconSkill& icon);   // goes when it hangs there already
  void ShowTooltip();
  void OffTooltip();

  // For those who place and fill it themselves.
  void SetLabelTooltips(std::string_view title, std::string_view description);
  void ActiveToolTip(bool on);
  void RefreshSizeDelta();

  void Fields(engine::FieldList& f) override;

 private:
  void StopTweens();
  float FullHeight() const;

  engine::Ref<engine::Label> label, describe;
  engine::Ref<engine::Rect> arrow;
  engine::Vec2 tooltipPos{0, -5}, arrowPosLeft{-113.5f, 6}, arrowPosRight{113.5f, 6};
  int currentSkillTooltip = -1;  // the index of the icon that it describes
};

}  // namespace ZD
