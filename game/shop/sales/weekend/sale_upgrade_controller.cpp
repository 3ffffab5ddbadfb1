/*
 * Decides when upgrades are cheaper, for which kinds and by how much. LoadData reads the
 * configuration, and OnchangeValueTime checks its dates against the server's clock, both on the
 * timer's event and when EventSaleOpen is asked. Prices get the result through the function that
 * the constructor hands to UpgradeSale.
 */
#include "game/shop/sales/weekend/sale_upgrade_controller.h"

#include "engine/core/by_enum.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/clock/timer_system.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/shop/sales/weekend/ui_popup_sale_upgrade.h"
#include "game/shop/sales/weekend/weekend_sale.h"

namespace ZD {

static const Timed<SaleUpgradeController> registered;

void EventSaleUpgrade::Fields(engine::FieldList& f) {
  f("SaleEquipment", SaleEquipment)("SaleTank", SaleTank)("SaleCaptain", SaleCaptain)("SaleTalent", SaleTalent);
  f("TypeSale", TypeSale)("startDate", startDate)("endDate", endDate);
}

SaleUpgradeController::SaleUpgradeController() {
  // TimerSystem::Instance has to exist before this controller is made.
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &SaleUpgradeController::OnchangeValueTime);
  UpgradeSale::Current().reductionOf = [](EUpgrade kind) {
    return Current().IsOpenFor(kind) ? Current().PercentReduce() : 0;
  };
}

SaleUpgradeController& SaleUpgradeController::Current() { return TimedControllers::Get<SaleUpgradeController>(); }

void SaleUpgradeController::LoadData() {
  eventConfig = ConfigRecord<EventSaleUpgrade>(GameConfigManager::CONFIG_EVENT_SALE_UPGRADE());
  currentEvent = SaleKindNamed<ESaleUpgrade>(eventConfig.TypeSale);
  OnchangeValueTime();
}

void SaleUpgradeController::OnchangeValueTime() {
  const bool isOpenNow = currentEvent && ServerTime::SecondsUntil(eventConfig.startDate) < 0 && SecondsLeft() > 0;
  // isOpen takes its new value before the events go out. A listener that asks EventSaleOpen comes
  // back in here, finds no difference and returns, instead of raising them again.
  if (std::exchange(isOpen, isOpenNow) == isOpenNow) return;
  EndEventSaleUpgrade.Raise();
  UpgradeSale::Current().OnChange.Raise();
}

bool SaleUpgradeController::EventSaleOpen() {
  // Checked on the spot, so the answer need not wait for the timer; asking can therefore raise the
  // events.
  OnchangeValueTime();
  return isOpen;
}

bool SaleUpgradeController::IsOpenFor(EUpgrade kind) {
  // The flags go in by position, so they have to stand in the order of EUpgrade.
  const engine::ByEnum<EUpgrade, bool> isOn(
      {eventConfig.SaleEquipment, eventConfig.SaleTank, eventConfig.SaleCaptain, eventConfig.SaleTalent});
  return EventSaleOpen() && isOn[kind];
}

int SaleUpgradeController::Percent() const {
  using enum ESaleUpgrade;
  const ESaleUpgrade kind = currentEvent.value_or(REDUCE_0);
  // Works from the enumerator's place: REDUCE_30 is 2, so 10 * (2 + 1) = 30. REDUCE_99 at 9 would
  // give 100 and REDUCE_0 at 10 would give 110, hence their own cases.
  return kind == REDUCE_0 ? 0 : kind == REDUCE_99 ? 99 : 10 * (static_cast<int>(kind) + 1);
}

double SaleUpgradeController::SecondsLeft() const { return ServerTime::SecondsUntil(eventConfig.endDate); }

void SaleUpgradeController::ShowPopupSale() {
  // A call while the sale is closed does not use up the one showing, as && then skips the
  // exchange.
  if (EventSaleOpen() && !std::exchange(showPopup, true)) ShowUISaleUpgrade();
}

}  // namespace ZD
