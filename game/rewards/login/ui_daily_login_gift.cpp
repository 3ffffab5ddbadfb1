#include "game/rewards/login/ui_daily_login_gift.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/package.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/rewards/login/gift_cells.h"
#include "game/rewards/login/ui_login_rewards_7_days.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<DailyLoginGiftItem> registeredDay;
static const RegisteredWindow<UIDailyLoginGift> registered{"UI/DailyLoginGift", {.opener = OpenUIDailyLoginGift}};

static constexpr float DAY_HEIGHT = 140;  // with the gap

static DailyLoginController& Login() { return DailyLoginController::Current(); }

void OpenUIDailyLoginGift() {
  if (!Login().IsLoaded()) return;
  if (Login().IsEndClaimRewards_7_Days())
    Open<UIDailyLoginGift>();
  else
    Open<UILoginRewards_7_Days>(true);
}

static void Claim(int day, bool isDoubled) {
  Utils::ShowRewardBasePackage(Login().ClaimGiftDailyLogin(day, isDoubled));
}

void DailyLoginGiftItem::Fields(engine::FieldList& f) {
  f("listGiftItems", listGiftItems)("txtDayNum", txtDayNum)("txtClaimed", txtClaimed)("btnClaim", btnClaim);
  f("buttonAds", buttonAds)("btnClaimNew", btnClaimNew)("btnClaimOff", btnClaimOff)("goImgClaimed", goImgClaimed);
  f("backgroundReceiveBonus", backgroundReceiveBonus);
  f("OnItemClaimClick", &DailyLoginGiftItem::OnItemClaimClick);
  f("OnItemClaimClick_Ads", &DailyLoginGiftItem::OnItemClaimClick_Ads);
}

void DailyLoginGiftItem::UpdateState(int day) {
  cachedDayNum = day;
  listGiftItems->Show(DailyLoginController::GetPackage(day));
  Refresh();
}

void DailyLoginGiftItem::Refresh() {
  const EClaimState state = Login().GetStateDays(cachedDayNum);
  const bool waits = state == EClaimState::Avaiable, isClaimed = state == EClaimState::Claimed;
  const bool hasAds = GameConfigManager::IS_ADS_DAILY_LOGIN();
  waits ? txtDayNum->SetText("") : txtDayNum->SetKey("daily_login_day_num", cachedDayNum);
  isClaimed ? txtClaimed->SetKey("daily_login_status_claimed") : txtClaimed->SetText("");
  backgroundReceiveBonus->SetActive(waits);
  btnClaim->SetActive(waits && hasAds);
  buttonAds->SetActive(waits && hasAds);
  btnClaimNew->SetActive(waits && !hasAds);
  btnClaimOff->SetActive(state == EClaimState::Unavaiable);
  goImgClaimed->SetActive(isClaimed);
  TickGifts(*listGiftItems, isClaimed);
}

void DailyLoginGiftItem::OnItemClaimClick() { Claim(cachedDayNum, false); }

void DailyLoginGiftItem::OnItemClaimClick_Ads() {
  if (Login().IsLoaded()) AdsManager::ShowVideo([day = cachedDayNum] { Claim(day, true); }, "x2_daily_login");
}

void UIDailyLoginGift::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("dayTemplate", dayTemplate)("scrollRect", scrollRect)("txtNextDay", txtNextDay);
}

void UIDailyLoginGift::Show() {
  UIBase::Show();
  for (int day = 1; day <= GameConfigManager::MAX_DAILY_LOGIN_REWARDS; ++day) {
    engine::Object& row = object.world.Copy(dayTemplate->object, &scrollRect->Content().object);
    row.SetName(engine::Format("Day{0}", day));
    listDailyItem.emplace_back(row.Need<DailyLoginGiftItem>())->UpdateState(day);
  }
  scrollRect->Content().object.Need<engine::Column>().LayOut();
  const float above = static_cast<float>(Login().GetMiniumDayAvaiable() - 3) * DAY_HEIGHT;
  scrollRect->SetOffset({0, std::clamp(above, 0.0f, scrollRect->Range().y)});
  Login().NotifyUpdateNewDays.Add(this, &UIDailyLoginGift::RefreshDays);
  Login().OnChangeValuetimer.Add(this, &UIDailyLoginGift::ShowTime);
  ShowTime();
}

void UIDailyLoginGift::RefreshDays() {
  for (const auto& day : listDailyItem) day->Refresh();
}

void UIDailyLoginGift::ShowTime() {
  txtNextDay->SetText(engine::Format("{0}: {1}", engine::Translate("lb_next_day"), Login().ConvertTimeCoolDown()));
}

}  // namespace ZD
