// The calendar of 15 days: each open day's gift can be taken once, or twice over for a video.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Scroll;
}  // namespace engine

namespace ZD {

class RewardRow;

class DailyLoginGiftItem : public engine::Component {
 public:
  void UpdateState(int day);
  void Refresh();

  void Fields(engine::FieldList& f) override;

 private:
  void OnItemClaimClick();
  void OnItemClaimClick_Ads();

  int cachedDayNum = 1;
  engine::Ref<RewardRow> listGiftItems;
  engine::Ref<engine::Label> txtDayNum, txtClaimed;
  engine::Ref<engine::Object> btnClaim, buttonAds;  // side by side
  engine::Ref<engine::Object> btnClaimNew;          // in their place, where no videos are offered
  engine::Ref<engine::Object> btnClaimOff, goImgClaimed, backgroundReceiveBonus;
};

class UIDailyLoginGift : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void RefreshDays();
  void ShowTime();

  engine::Ref<DailyLoginGiftItem> dayTemplate;
  std::vector<engine::Ref<DailyLoginGiftItem>> listDailyItem;
  engine::Ref<engine::Scroll> scrollRect;
  engine::Ref<engine::Label> txtNextDay;
};

// The first week's gifts as long as they last, then the calendar. Nothing before a login.
void OpenUIDailyLoginGift();

}  // namespace ZD
