/*
 * Runs packs that stay on offer for a fixed number of days, with one base class serving weeks of 7
 * and months of 30 days. After LoadData, MinusTime watches the period's end and ResetPack draws
 * new variants. A purchase carries a Note of the period's end and the variant; Rewards and Grant
 * read it back through ChosenBy, so a purchase that completes after a reset still gives what was
 * on offer when the note was made.
 */
#include "game/shop/daily/period_pack_controller.h"

#include <sstream>

#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/core/saved_record.h"
#include "game/shop/daily/pack_tables.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

using engine::Date;
using engine::TimeSpan;

namespace {

// A list in the table may be shorter than this: a number past its end gives its first pack.
constexpr int VARIANTS = 6;

size_t At(EDailyPackType kind) { return static_cast<size_t>(kind); }

struct Chosen {
  EDailyPackType kind;
  int64_t periodEnd;
  int variant;
};

// Without a note it is the pack of the moment.
Chosen ChosenBy(const BoughtProduct& bought, const WeeklyPackInfo& info) {
  using enum EDailyPackType;
  // Products are numbered from 1 with ADVANCE before BOOSTER, unlike the saved arrays. Number 2 is
  // therefore ADVANCE, which has index 2 there, and number 3 is BOOSTER with index 1. A number
  // outside 1 to 4 makes at() throw.
  const EDailyPackType kind = std::array{SUPPORT, ADVANCE, BOOSTER, REVOLUTION}.at(bought.Number() - 1);
  Chosen chosen{kind, info.timeLongNextDays, info.variant[At(kind)]};
  // A note such as "1700000000 3" replaces both the period's end and the variant.
  if (!bought.note.empty()) std::istringstream(bought.note) >> chosen.periodEnd >> chosen.variant;
  return chosen;
}

template <class Controller>
struct PeriodGrant : ProductGrant {
  // The controller is looked up when a callback runs, not while the static objects are being
  // built.
  explicit PeriodGrant(const char* suffix)
      : ProductGrant(
            suffix, [](const BoughtProduct& bought) { Controller::Current().Grant(bought); },
            [](const BoughtProduct& bought) { return Controller::Current().Rewards(bought); }) {}
};

const Timed<WeeklyPackController> weekly;
const Timed<MonthlyPackController> monthly;
const PeriodGrant<WeeklyPackController> weeklyGrant("weekly_shoppack_");
const PeriodGrant<MonthlyPackController> monthlyGrant("monthly_shoppack_");

}  // namespace

WeeklyPackController::WeeklyPackController() : PeriodPackController("pre_weekly_pack", Tables::dataWeeklyShop, 7) {}
WeeklyPackController& WeeklyPackController::Current() { return TimedControllers::Get<WeeklyPackController>(); }

MonthlyPackController::MonthlyPackController()
    : PeriodPackController("pre_monthly_pack", Tables::dataMonthlyShop, 30) {}
MonthlyPackController& MonthlyPackController::Current() { return TimedControllers::Get<MonthlyPackController>(); }

void WeeklyPackInfo::Fields(engine::FieldList& f) {
  // The indexes must match EDailyPackType, and the keys must stay as they are for existing saves
  // to be read.
  f("BuySupport", isBought[0])("BuyBosster", isBought[1])("BuyAdvance", isBought[2])("BuyRevolution", isBought[3]);
  f("CurrentPackSupport", variant[0])("CurrentPackBooster", variant[1])("CurrentPackAdvance", variant[2]);
  f("CurrentPackRevolution", variant[3])("timeLongNextDays", timeLongNextDays);
}

// A purchase may complete before any login.
PeriodPackController::PeriodPackController(const char* key, Table<DataWeeklyShop>& table, int days)
    : key(key), table(table), days(days), info(SavedRecord<WeeklyPackInfo>(key).Get()) {}

void PeriodPackController::LoadData() {
  isInitilazied = true;
  info = SavedRecord<WeeklyPackInfo>(key).Get();
  info.timeLongNextDays = std::min(info.timeLongNextDays, ResetDate());  // a clock that was ahead has noted a later one
  // Both branches save, so a corrected end is written back too.
  ServerTime::HasCome(info.timeLongNextDays) ? ResetPack() : SaveData();
}

void PeriodPackController::SaveData() { SavedRecord<WeeklyPackInfo>(key).Set(info); }

void PeriodPackController::MinusTime(float) {
  // Before loading and login nothing is reset and no listener is told.
  if (!isInitilazied || !TimerSystem::IsLoginServerSuccess()) return;
  if (ServerTime::HasCome(info.timeLongNextDays)) ResetPack();
  OnValueChangeTimer.Raise();
}

int64_t PeriodPackController::ResetDate() const {
  const Date firstMonday(2022, 6, 13);
  // Counts whole periods from a fixed Monday, so the result does not depend on when the player
  // began. On 18 December 2026, 1649 days later, the remainder for 7 is 4 and the week ends 3 days
  // after that midnight; for 30 it is 29, and the month ends 1 day after it. From that Monday on,
  // the result lies 1 to days days after today's midnight and so is still to come.
  return (ServerTime::Now().Midnight() + TimeSpan(days - (ServerTime::Now() - firstMonday).Days() % days, 0, 0))
      .UnixSeconds();
}

void PeriodPackController::ResetPack() {
  // Replaces the whole record, which also clears the marks of sold packs.
  info = {.timeLongNextDays = ResetDate()};
  for (EDailyPackType kind : DRAWING_ORDER) info.variant[At(kind)] = engine::RandomInt(0, VARIANTS);
  SaveData();
  OnResetTime.Raise();
}

TimeSpan PeriodPackController::Cooldown() const { return ServerTime::Until(info.timeLongNextDays); }
std::string PeriodPackController::ConvertTimeCooldown() const { return ServerTime::Countdown(info.timeLongNextDays); }

bool PeriodPackController::CanBuyDailyPack(EDailyPackType kind) const {
  return TimerSystem::IsLoginServerSuccess() && !info.isBought.at(At(kind));
}

const DataElementWeeklyShop& PeriodPackController::GetInfoPack(EDailyPackType kind) const {
  return table->GetPack(kind, info.variant.at(At(kind)));
}

std::string PeriodPackController::Note(EDailyPackType kind) const {
  // ChosenBy reads these two numbers in this order, parted by a space, so both places must change
  // together.
  return engine::Format("{0} {1}", info.timeLongNextDays, info.variant.at(At(kind)));
}

PackageList PeriodPackController::Rewards(const BoughtProduct& bought) const {
  // Whether the period has ended plays no part here; only the kind and the variant matter.
  const Chosen chosen = ChosenBy(bought, info);
  return table->GetPack(chosen.kind, chosen.variant).package.GetAvaiablePackages();
}

void PeriodPackController::Grant(const BoughtProduct& bought) {
  bought.ClaimRewardBase();
  // The reward is given in any case, but the pack is marked as sold only if its period is still
  // running. Without a note ChosenBy fills in the current end, so the test holds.
  if (const Chosen chosen = ChosenBy(bought, info); chosen.periodEnd == info.timeLongNextDays) SetBuyPack(chosen.kind);
}

void PeriodPackController::SetBuyPack(EDailyPackType kind) {
  info.isBought[At(kind)] = true;
  SaveData();
  OnPurchaseSuccess.Raise();
}

}  // namespace ZD
