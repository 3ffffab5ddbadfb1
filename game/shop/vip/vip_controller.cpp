/*
 * Keeps a player's VIP progress in saved values and hands out its rewards. Points arrive through
 * the reward taker or a direct call; SetPointBonus compares the level before and after, and a new
 * level refreshes the player's totals, the wheel's spins and the badge. A claim asks its state
 * function, marks the reward as taken and then passes a trade to Give, in that order. The badge
 * stays off until LoadData has run. Two flags hold back the popup of a new level while the rewards
 * of a login claim are on show.
 */
#include "game/shop/vip/vip_controller.h"

#include <algorithm>
#include <cmath>

#include "game/core/clock/timed_controllers.h"
#include "game/core/saved_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/rewards/reward_taker.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/services/analytics/analytics.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/ui_vip.h"
#include "game/ui/openers.h"

namespace ZD {

static const Timed<VipController> registered;
static const Binding afterRewards{Openers::AfterRewardPopup, [] { VipController::Current().OnRewardPopupClosed(); }};
static const RewardTaker taker("Vip_Point", [](const BasePackage& reward, PlacementLog placement) {
  // The cast needs a reward of this kind to be a CommonPackage, as Points() makes it. A fraction
  // in the quantity is cut off.
  VipController::Current().SetPointBonus(static_cast<int>(static_cast<const CommonPackage&>(reward).quantity),
                                         placement);
});

namespace {

const Saved<int> POINTS("vippoint_js"), LEVEL("PREF_LEVEL_VIP"), ADS("vip_ads"), LOGINS("vip_login");
const Saved<bool> DAILY("claimed_Daily"), FIRST("claimed_first"), CONVERTED("InitFirstVip");
constexpr float VIP_POINT_IAP = 5;  // for a dollar spent before there was a programme

// Which milestones of a track are claimed: a list of 0 and 1, which grows with the table.
struct Claims : SavedRecord<std::vector<int>> {
  using SavedRecord::SavedRecord;

  // An index past the end of the saved list counts as unclaimed, so a list saved for a shorter
  // table still works.
  bool Has(int index) const {
    const std::vector<int> flags = Get();
    return index < std::ssize(flags) && flags[index] == 1;
  }
  void Mark(int index, size_t milestones) const {
    std::vector<int> flags = Get();
    // The list grows but doesn't shrink: 2 saved flags and 5 milestones give three more zeros,
    // while 7 saved flags stay 7.
    flags.resize(std::max(flags.size(), milestones));
    flags.at(index) = 1;
    Set(flags);
  }
  void Clear() const { Saved<std::string>(Key()).Set(""); }
};
const Claims ADS_CLAIMED("vip_Ads_claimed"), LOGINS_CLAIMED("vip_login_claimed");

CommonPackage Points(int count) { return {ECommon::Vip_Point, static_cast<float>(count)}; }

void UpdateTotals() {
  if (Player::Instance && Player::Instance->IsInitialzed()) Player::Instance->UpdateTotalPlayerStat();
}

// Asks about count items from first on. For first rewards at level 3 that is 1, 2 and 3; at level
// 0 the loop doesn't run.
bool IsAnyAvailable(EClaimState (*state)(int), int first, size_t count) {
  for (int i = first; i < first + static_cast<int>(count); ++i)
    if (state(i) == EClaimState::Avaiable) return true;
  return false;
}

}  // namespace

VipController& VipController::Current() { return TimedControllers::Get<VipController>(); }

int VipBenefits::GetPoint() { return POINTS.Get(); }

void VipController::LoadData() {
  InitFirstVip();
  // Comes after the conversion, so that the totals take in a level made by the converted points.
  UpdateTotals();
  isLoadedData = true;
  const DataNewUserAds config = GameConfigManager::NewDataUserAdsVip();
  isNewUserVipAds = config.Active && GameConfigManager::FirstVersionInstall() >= config.VersionCheck;
}

// Points that a player has already, as from a purchase before the first login, are never taken away.
void VipController::InitFirstVip() {
  if (CONVERTED.Get()) return;
  // Set even when no points follow, so that later purchases aren't converted on top of the points
  // they bring themselves.
  CONVERTED.Set(true);
  // Rounds up: 4.99 spent makes 24.95, and so 25 points.
  const int points = static_cast<int>(std::ceil(UserInfo::Get_ARPU_IAP() * VIP_POINT_IAP));
  if (points <= GetPoint()) return;
  POINTS.Set(points);
  ActionChangeVipPoint.Raise();
}

void VipController::SetPointBonus(int pointBonus, PlacementLog placement) {
  // Both are read before the new points are saved, because GetVip() follows the saved points.
  const int before = GetPoint(), levelBefore = GetVip();
  POINTS.Set(before + pointBonus);
  ActionChangeVipPoint.Raise();
  LEVEL.Set(GetVip());
  // A bonus that passes several levels at once still comes here once, with a single event.
  if (GetVip() != levelBefore) {
    UpdateTotals();
    LuckyWheelController::Current().UpdateSpinBonusByVip();
    IsCanShowPoupLevelUpVip = true;
    ActionChangeVipLevel.Raise();
    CheckActiveNoti();
  }
  Analytics::LogChangeResource(ResourceLog::Vip_Point_Change, placement, before, pointBonus);
}

int VipController::GetVipAds() { return ADS.Get(); }
void VipController::SetVipAds(int bonus, const std::string& placement) {
  if (isNewUserVipAds && placement == "revival") return;
  ADS.Set(GetVipAds() + bonus);
  CheckActiveNoti();
}

int VipController::GetVipLogin() { return LOGINS.Get(); }
void VipController::SetVipLogin(int bonus) {
  LOGINS.Set(GetVipLogin() + bonus);
  CheckActiveNoti();
}
void VipController::SetFirstLogin() {
  // Lifts 0 to 1 and leaves a higher count alone, so a repeated call adds no day.
  LOGINS.Set(std::max(GetVipLogin(), 1));
  CheckActiveNoti();
}

// Starts the day's videos and daily reward afresh. Login days, their claims and the first rewards
// of levels stay.
void VipController::ResetDaiLy() {
  ADS_CLAIMED.Clear();
  ADS.Set(0);
  DAILY.Set(false);
  CheckActiveNoti();
}

EClaimState VipController::FirstRewardState(int vip) {
  return ClaimState(vip >= 1 && vip <= GetVip(), FIRST.Of(vip).Get());
}
EClaimState VipController::DailyRewardState() { return ClaimState(GetVip() >= 1, DAILY.Get()); }
EClaimState VipController::VipAdsState(int index) {
  return ClaimState(GetVipAds() >= Tables::dataVip->GetAllDataVipAds().at(index).RequireAds, ADS_CLAIMED.Has(index));
}
EClaimState VipController::VipLoginState(int index) {
  // A player whose first login isn't counted yet is treated as being on day 1.
  const int days = std::max(GetVipLogin(), 1);
  return ClaimState(days >= Tables::dataVip->GetAllDataVipLogin().at(index).day, LOGINS_CLAIMED.Has(index));
}

PackageList VipController::ClaimFirstReward(int vip) {
  if (FirstRewardState(vip) != EClaimState::Avaiable) return {};
  FIRST.Of(vip).Set(true);
  return Give(Trade(PlacementLog::VIP).Give(Tables::dataVip->GetDataVip(vip).FirstReward));
}

PackageList VipController::ClaimDailyReward() {
  if (DailyRewardState() != EClaimState::Avaiable) return {};
  DAILY.Set(true);
  return Give(Trade(PlacementLog::VIP_DAILY).Give(Tables::dataVip->GetDataVip(GetVip()).DailyReward));
}

PackageList VipController::ClaimVipAds(int index) {
  if (VipAdsState(index) != EClaimState::Avaiable) return {};
  // Marked before the points are given: a new level runs the badge check on the way, which would
  // otherwise still find this milestone open.
  ADS_CLAIMED.Mark(index, Tables::dataVip->GetAllDataVipAds().size());
  return Give(Trade(PlacementLog::VIP_ADS).Give(Points(Tables::dataVip->GetDataVipAds(index).vippoint)));
}

PackageList VipController::ClaimVipLogin(int index) {
  if (VipLoginState(index) != EClaimState::Avaiable) return {};
  LOGINS_CLAIMED.Mark(index, Tables::dataVip->GetAllDataVipLogin().size());
  // Must precede Give, whose points may bring a new level. Its popup then waits for
  // OnRewardPopupClosed.
  IsAllowShowPoupLevelUpVip = false;
  const ElementDataVipLogin& milestone = Tables::dataVip->GetDataVipLogin(index);
  return Give(Trade(PlacementLog::VIP_LOGIN)
                  .Give(Points(milestone.vippoint))
                  .Give(CurrencyPackage(EMoney::Cash, milestone.cash)));
}

PackageList VipController::Give(Trade& trade) {
  trade.Make();
  CheckActiveNoti();
  return trade.Given();
}

bool VipController::HasSomethingToClaim() const {
  return DailyRewardState() == EClaimState::Avaiable || IsAnyAvailable(FirstRewardState, 1, GetVip()) ||
         IsAnyAvailable(VipLoginState, 0, Tables::dataVip->GetAllDataVipLogin().size()) ||
         IsAnyAvailable(VipAdsState, 0, Tables::dataVip->GetAllDataVipAds().size());
}

void VipController::CheckActiveNoti() {
  // Without a listener the search through all the rewards is spared.
  if (ActionActiveNoti.HasHandlers()) ActionActiveNoti.Raise(isLoadedData && HasSomethingToClaim());
}

void VipController::OnRewardPopupClosed() {
  // Goes on only when a claim has held the popup back and a new level is waiting.
  if (IsAllowShowPoupLevelUpVip || !IsCanShowPoupLevelUpVip) return;
  IsAllowShowPoupLevelUpVip = true;
  IsCanShowPoupLevelUpVip = false;
  UIVipUp::OpenIfAllowed();
}

}  // namespace ZD
