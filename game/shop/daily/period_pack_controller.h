// The packs of the week and of the month: one of each kind, drawn anew for each period and sold once in it.
#pragma once

#include <array>
#include <string>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class DataWeeklyShop;
struct BoughtProduct;
struct DataElementWeeklyShop;
enum class EDailyPackType;
template <class T>
class Table;

struct WeeklyPackInfo {
  std::array<bool, 4> isBought{};  // by kind
  std::array<int, 4> variant{};
  int64_t timeLongNextDays = 0;
  void Fields(engine::FieldList& f);
};

class PeriodPackController : public TimedController {
 public:
  engine::Event<> OnValueChangeTimer, OnResetTime, OnPurchaseSuccess;

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  void ResetPack();  // a new period begins now

  engine::TimeSpan Cooldown() const;
  std::string ConvertTimeCooldown() const;
  bool CanBuyDailyPack(EDailyPackType kind) const;
  const DataElementWeeklyShop& GetInfoPack(EDailyPackType kind) const;

  // A purchase carries a note of the period and the pack that were shown. It gives that pack whenever it completes, and
  // uses up the offer of that period alone.
  std::string Note(EDailyPackType kind) const;
  PackageList Rewards(const BoughtProduct& bought) const;
  void Grant(const BoughtProduct& bought);

 protected:
  PeriodPackController(const char* key, Table<DataWeeklyShop>& table, int days);

 private:
  int64_t ResetDate() const;
  void SetBuyPack(EDailyPackType kind);

  const char* key;
  Table<DataWeeklyShop>& table;
  int days;
  WeeklyPackInfo info;
  bool isInitilazied = false;
};

class WeeklyPackController : public PeriodPackController {
 public:
  WeeklyPackController();
  static WeeklyPackController& Current();
};

class MonthlyPackController : public PeriodPackController {
 public:
  MonthlyPackController();
  static MonthlyPackController& Current();
};

}  // namespace ZD
