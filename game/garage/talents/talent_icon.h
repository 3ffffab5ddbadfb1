// A talent on its page: locked, or with its level and a bubble that says what it gives.
#pragma once

#include "engine/core/component.h"
#include "game/data/ids/talent_ids.h"

namespace engine {
class Image;
class Label;
class Picture;
}  // namespace engine

namespace ZD {

engine::Asset<engine::Picture> PictureOf(ETalentType type);

class TalentIcon : public engine::Component {
 public:
  engine::Event<TalentIcon&> OnTapped;

  ETalentType Type() const { return talentType; }
  void LoadData();
  void ShowTooltip(bool isShow);  // a talent that isn't learnt has none
  void ToggleTooltip() { ShowTooltip(!isShowingTooltip); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void Tap() { OnTapped.Raise(*this); }

  ETalentType talentType = ETalentType::Power;
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Object> IconLock, IconUnlock, goTooltip;
  engine::Ref<engine::Label> labelTalentValue, locLabelName, locDescTooltip, txtNameTooltip;
  bool isUnlocked = false, isShowingTooltip = false;
};

}  // namespace ZD
