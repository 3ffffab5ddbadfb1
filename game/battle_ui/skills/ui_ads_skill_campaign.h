// The offer at a free skill's house: the battle stands still, and the player takes one of a few skills. Some show at
// once, the others roll after a video.
#pragma once

#include <optional>
#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "game/data/config/config_records.h"
#include "game/data/ids/skill_ids.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class IconSkill;
class TooltipDescribeSkill;
class UIAdsSkillCampaign;

void ShowUIAdsSkillCampaign();  // only while the vehicle fights

class AdsSkillCampaignSlot : public engine::Component {
 public:
  bool isAdsSlot = false;
  bool IsEnabled = true;  // it isn't rolling
  std::optional<IDSkill> skill;
  engine::Ref<IconSkill> iconSkill;

  void Init(UIAdsSkillCampaign& popup);
  void GetSkill(float seconds, const engine::Curve& pace);  // rolls
  void SelectSkill();

  void Fields(engine::FieldList& f) override;

 private:
  void GetRandomSkill();
  void Reveal();
  engine::Routine Roll(float seconds, engine::Curve pace);

  engine::Ref<UIAdsSkillCampaign> uIAdsSkillCampaign;
  engine::Ref<engine::Object> selectButton, randomSkillImage, blockPanel, glowBorder;
  engine::Ref<engine::Label> labelName;
  engine::Asset<engine::Sound> soundGetItem, soundRoll;
  float stepCheck = 0.01f;  // seconds between looks at the pace
  float stepRoll = 0.05f;   // of the pace, between pictures
};

class UIAdsSkillCampaign : public UIBase {
 public:
  std::vector<engine::Ref<AdsSkillCampaignSlot>> skillSlots;
  bool GetSkill = false;  // one has been taken

  void Show() override;
  void Hide() override;
  void ButtonWatchAddClicked();
  bool IsAllEnable() const;  // none rolls
  bool CanChoose() const;

  void ToggleTooptip(IconSkill& icon);
  void CloseTooltip();

  void Fields(engine::FieldList& f) override;

 private:
  void ReceiveRewards();

  engine::Ref<engine::Object> buttonWatchAds, textAds;
  engine::Ref<TooltipDescribeSkill> tooltip;
  engine::Curve rollCurve;
  CampaignAdsSkillConfig config;
  int currenAds = 0;
};

}  // namespace ZD
