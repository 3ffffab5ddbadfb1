// The chosen level of the campaign: its difficulties, missions and rewards, and the button that starts it for gas.
#pragma once

#include <vector>

#include "game/data/ids/difficulty.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}  // namespace engine

namespace ZD {

class InfoMissionCampaign;
class InfoUIModeCampaign;
class InfoUIRewardLevelCampaign;
class ZoneItemView;

class UILevelMap : public UIBase {
 public:
  void Show() override;

  // For its tabs. A locked difficulty can be looked at, but not played.
  void SelectMode(EModeCampaign mode);
  void SetupLockMode(bool isUnlocked, EModeCampaign mode);
  void ActiveMission(EModeCampaign mode);

  void Fields(engine::FieldList& f) override;

 private:
  void ShowPlace();
  void CheckActiveMode();
  void CheckTutorials();
  void SetReward(EModeCampaign mode);
  void OnClickPlay();

  std::vector<engine::Ref<InfoUIModeCampaign>> modes;
  std::vector<engine::Ref<InfoMissionCampaign>> missions;
  std::vector<engine::Ref<InfoUIRewardLevelCampaign>> rewards;  // of all missions, one after another
  engine::Ref<engine::Label> title, txtUnlockMode, txtName, txtGas;
  engine::Ref<ZoneItemView> zoneView;
  engine::Ref<engine::Object> gBtnPlay, gnotiUnlockMode;
  bool isPaid = false;  // the battle is on its way
};

}  // namespace ZD
