// Two packs that run for thirty days and give something on each of them. The VIP one also spares the player the videos
// of the wheel and the chests.
#pragma once

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class EMonthPack { Normal, Vip };

struct DataMonthPack {
  Package rewards_Now_Normal_Pack, rewards_Daily_Normal_Pack, rewards_Now_Vip_Pack, rewards_Daily_Vip_Pack;

  const Package& Now(EMonthPack pack) const;
  const Package& Daily(EMonthPack pack) const;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataMonthPack> dataMonthPack;
}

struct InfoMonthPack {
  int64_t timeEnd = 0;    // a midnight of the server
  int totalDayClaim = 0;  // days that have been paid
  int totalPurchase = 0;
  bool isActive = false;
  void Fields(engine::FieldList& f);
};

class MonthPackController : public TimedController {
 public:
  static constexpr int MAX_CLAIM = 30;  // days

  engine::Event<> OnPurchaseSucces;

  static MonthPackController& Current();
  void LoadData() override;
  void MinusTime(float seconds) override;

  bool IsLoadData() const { return isLoadData; }
  const InfoMonthPack& Info(EMonthPack pack) const { return infos[static_cast<int>(pack)]; }
  void SetPurchased(EMonthPack pack, bool isActive);  // its days begin anew, the first one paid

 private:
  void Save(EMonthPack pack, const InfoMonthPack& info);
  PackageList PayDays(EMonthPack pack);  // all that have begun since the last one paid
  void CheckEnd(EMonthPack pack, int patience);

  InfoMonthPack infos[2];
  bool isLoadData = false;
};

}  // namespace ZD
