// Today's tea breaks, a row each.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class RewardRow;
struct OnlineRewardConfig;

class OnlineRwItem : public engine::Component {
 public:
  enum class Estate { Waiting, Cooldown, CanClaim, CanClaimAds, ClaimedNormalInAds, Claimed };

  void ShowItem(const OnlineRewardConfig& config);
  void LoadState();

  void Fields(engine::FieldList& f) override;

 private:
  Estate State() const;
  void Claim();
  void ClaimForVideo();

  int id = 0;
  bool isAds = false;
  engine::Ref<RewardRow> normalCells, adsCells;
  engine::Ref<engine::Label> txtTitle, txtTime;
  engine::Ref<engine::Object> btnClaim, btnClaimInAds, btnAds, btnCooldown;
  engine::Ref<engine::Object> highlight, lbWaiting, lbClaimed, markClaimedNormal;
};

class UiOnlineRwPopup : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void Refresh();
  void SkipTenMinutes();
  void ResetDay();

  engine::Ref<OnlineRwItem> rowTemplate;
  engine::Ref<engine::Object> list, testerButtons;
  engine::Ref<engine::Label> txtNextDay;
  std::vector<engine::Ref<OnlineRwItem>> rows;
};

void OpenOnlineRwPopup();  // behind the login gate

}  // namespace ZD
