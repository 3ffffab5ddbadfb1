// The upgrade sale: a fraction off the upgrades of some kinds. Those who ask a price see it through UpgradeSale.
#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/profile/upgrade_sale.h"

namespace engine {
class FieldList;
}

namespace ZD {

enum class ESaleUpgrade {
  REDUCE_10,
  REDUCE_20,
  REDUCE_30,
  REDUCE_40,
  REDUCE_50,
  REDUCE_60,
  REDUCE_70,
  REDUCE_80,
  REDUCE_90,
  REDUCE_99,
  REDUCE_0
};

struct EventSaleUpgrade {
  bool SaleEquipment = false, SaleTank = false, SaleCaptain = false, SaleTalent = false;
  std::string TypeSale = "REDUCE_0";
  int64_t startDate = 0, endDate = 0;
  void Fields(engine::FieldList& f);
};

class SaleUpgradeController : public TimedController {
 public:
  engine::Event<> EndEventSaleUpgrade;  // it has opened or closed

  SaleUpgradeController();
  static SaleUpgradeController& Current();
  void LoadData() override;

  bool EventSaleOpen();
  bool IsOpenFor(EUpgrade kind);
  int Percent() const;
  float PercentReduce() const { return static_cast<float>(Percent()) / 100; }
  double SecondsLeft() const;
  void ShowPopupSale();  // once a run

 private:
  void OnchangeValueTime();

  EventSaleUpgrade eventConfig;
  std::optional<ESaleUpgrade> currentEvent;  // none keeps it closed
  bool isOpen = false, showPopup = false;
};

}  // namespace ZD
