/*
 * Runs the two month packs: sets their end at a purchase, pays the daily rewards and switches a
 * pack off once its time is over. The number of the present day is derived from the time left
 * until timeEnd, and totalDayClaim tells how many days are paid, so missed days come together in
 * one payment. LoadData reads the records and ends packs that ran out meanwhile; MinusTime then
 * looks for a new day on its ticks. Save changes memory and record in one go, which keeps Info
 * true to what is stored.
 */
#include "game/shop/month_pack/month_pack_controller.h"

#include <algorithm>
#include <cmath>

#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/profile/trade.h"
#include "game/profile/user_info.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using enum EMonthPack;

Table<DataMonthPack> Tables::dataMonthPack("packs/month");

const Package& DataMonthPack::Now(EMonthPack pack) const {
  return pack == Vip ? rewards_Now_Vip_Pack : rewards_Now_Normal_Pack;
}

const Package& DataMonthPack::Daily(EMonthPack pack) const {
  return pack == Vip ? rewards_Daily_Vip_Pack : rewards_Daily_Normal_Pack;
}

void DataMonthPack::Fields(engine::FieldList& f) {
  f("rewards_Now_Normal_Pack", rewards_Now_Normal_Pack)("rewards_Daily_Normal_Pack", rewards_Daily_Normal_Pack);
  f("rewards_Now_Vip_Pack", rewards_Now_Vip_Pack)("rewards_Daily_Vip_Pack", rewards_Daily_Vip_Pack);
}

void InfoMonthPack::Fields(engine::FieldList& f) {
  f("timeEnd", timeEnd)("totalDayClaim", totalDayClaim)("totalPurchase", totalPurchase)("isActive", isActive);
}

namespace {

constexpr double DAY = 24 * 3600;
constexpr int SECONDS_PAST_MIDNIGHT = 5;  // before a pack ends while the game runs

SavedRecord<InfoMonthPack> Record(EMonthPack pack) {
  return SavedRecord<InfoMonthPack>(pack == Vip ? "pur_vip_monthpackage" : "pur_nor_monthpackage");
}

// Counts from the midnight before the purchase, so packs bought at 01:00 and at 23:00 of the same
// day end together.
int64_t EndOfOneBoughtAt(engine::Date moment) {
  return (moment.Midnight() + engine::TimeSpan(MonthPackController::MAX_CLAIM, 0, 0)).UnixSeconds();
}

EMonthPack PackOf(const BoughtProduct& bought) { return bought.suffix == "month_pack_vip" ? Vip : Normal; }

void Grant(const BoughtProduct& bought) {
  MonthPackController& packs = MonthPackController::Current();
  packs.SetPurchased(PackOf(bought), true);
  bought.ClaimRewardBase();
  packs.OnPurchaseSucces.Raise();
}

PackageList FirstDay(const BoughtProduct& bought) {
  // The first day's reward is handed over with the purchase. SetPurchased therefore starts
  // totalDayClaim at 1, or that day would be paid twice.
  PackageList rewards = Tables::dataMonthPack->Now(PackOf(bought)).GetAvaiablePackages();
  for (auto& reward : Tables::dataMonthPack->Daily(PackOf(bought)).GetAvaiablePackages()) rewards.push_back(reward);
  return rewards;
}

const Timed<MonthPackController> registered;
const ProductGrant grant("month_pack_", Grant, FirstDay);

}  // namespace

MonthPackController& MonthPackController::Current() { return TimedControllers::Get<MonthPackController>(); }

void MonthPackController::LoadData() {
  // Must come before the loop: CheckEnd does nothing without it, and SetPurchased would use the
  // device's clock.
  isLoadData = true;
  for (EMonthPack pack : {Vip, Normal}) {
    InfoMonthPack& info = infos[static_cast<int>(pack)] = Record(pack).Get();
    // A pack that was granted before any login has its end from the device's clock.
    if (const int64_t latest = EndOfOneBoughtAt(ServerTime::Now()); info.isActive && info.timeEnd > latest) {
      // The latest possible end is that of a pack bought right now, so a later one is cut back to
      // it.
      info.timeEnd = latest;
      Record(pack).Set(info);
    }
    CheckEnd(pack, 0);
  }
}

// A day's reward waits until the player is at home to see it.
void MonthPackController::MinusTime(float /*seconds*/) {
  if (!TimerSystem::IsLoginServerSuccess()) return;
  for (EMonthPack pack : {Vip, Normal}) {
    // Comes before the test for being at home, so a pack also ends while the player is elsewhere.
    // Days not yet paid stay owed, because totalDayClaim has not moved.
    CheckEnd(pack, SECONDS_PAST_MIDNIGHT);
    if (!isLoadData || !Info(pack).isActive || !UIManager::IsAtHome() || Openers::IsShowTutorials()) continue;
    const PackageList given = PayDays(pack);
    if (given.empty()) continue;
    Utils::ShowRewardBasePackage(given);
    ToastManager::ShowKey("msg_month_pack_day");
  }
}

void MonthPackController::CheckEnd(EMonthPack pack, int patience) {
  if (!isLoadData || !Info(pack).isActive || ServerTime::SecondsUntil(Info(pack).timeEnd + patience) >= 0) return;
  // What is still owed is paid first, since SetPurchased overwrites the record and its count of
  // days. Afterwards timeEnd means nothing until isActive is set again.
  PayDays(pack);
  SetPurchased(pack, false);
}

PackageList MonthPackController::PayDays(EMonthPack pack) {
  // A copy: the new count reaches memory and record only when the trade runs its follow-up step.
  InfoMonthPack info = Info(pack);
  // With 27.5 days left this rounds up to 28, so today is 3; if 1 day was paid, 2 are due. The
  // lower bound keeps today at 30 when the end has passed, so the last day can still be paid.
  const double daysLeft = std::clamp<double>(std::ceil(ServerTime::SecondsUntil(info.timeEnd) / DAY), 1, MAX_CLAIM);
  const int today = MAX_CLAIM + 1 - static_cast<int>(daysLeft);
  const int days = today - std::exchange(info.totalDayClaim, today);
  // Zero means today is paid, the usual case on a tick. A clock that went back makes it negative,
  // and returning here keeps the lower count from being saved.
  if (days <= 0) return {};
  Trade trade(PlacementLog::IAP);
  trade.Give(Tables::dataMonthPack->Daily(pack).GetAvaiablePackages(static_cast<float>(days)));
  trade.Then([&] { Save(pack, info); }).Make();
  return trade.Given();
}

// A purchase may complete before any login has brought the server's time.
void MonthPackController::SetPurchased(EMonthPack pack, bool isActive) {
  const int64_t timeEnd = EndOfOneBoughtAt(isLoadData ? ServerTime::Now() : engine::UtcNow());
  Save(pack, {.timeEnd = timeEnd, .totalDayClaim = isActive ? 1 : 0, .isActive = isActive});
  if (pack != Vip) return;
  // Both follow the VIP pack in either direction, so the videos return when it ends.
  UserInfo::SaveRemoveAds(TypeRemoveAds::RM_LuckeyWhell_Ads, isActive);
  UserInfo::SaveRemoveAds(TypeRemoveAds::RM_OpenChest_Ads, isActive);
}

void MonthPackController::Save(EMonthPack pack, const InfoMonthPack& info) {
  Record(pack).Set(infos[static_cast<int>(pack)] = info);
}

}  // namespace ZD
