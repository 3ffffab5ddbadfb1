/*
 * Holds the status of a timed sale, tells listeners when it is set, and opens the popup of all
 * sales. The flag isFirstOpen goes up before the popup is shown, so further calls return early for
 * as long as it stays set.
 */
#include "game/shop/sales/weekend/weekend_sale.h"

#include "engine/core/by_enum.h"
#include "game/core/clock/server_time.h"
#include "game/shop/sales/weekend/ui_popup_sale_upgrade.h"
#include "game/ui/openers.h"

namespace ZD {

namespace {

struct Multiplier {
  const char* text;
  int extraHalves;
};

Multiplier RowOf(ECashEvent kind) {
  constexpr engine::ByEnum<ECashEvent, Multiplier> ROWS({{"X2", 2}, {"X3", 4}, {"X2.5", 3}, {"X3.5", 5}});
  return engine::NameOf(kind).empty() ? Multiplier{"", 2} : ROWS[kind];  // a later version may have sold more
}

}  // namespace

const char* TextOf(ECashEvent multiplier) { return RowOf(multiplier).text; }
// Counts in halves and rounds a half up: X2.5 on 5 gives (5 * 3 + 1) / 2 = 8, where the exact
// bonus is 7.5.
int BonusOf(ECashEvent multiplier, int quantity) { return (quantity * RowOf(multiplier).extraHalves + 1) / 2; }

double WeekendSale::SecondsLeft() const { return ServerTime::SecondsUntil(endDate); }
bool WeekendSale::HasStarted() const { return ServerTime::SecondsUntil(startDate) <= 0; }

void WeekendSale::ChangeState(ETimeType state) {
  status = state;
  OnChangeStateEvent.Raise(state);
}

bool WeekendSale::CanOpenShowPopup() const { return IsOn() && !isFirstOpen && !Openers::IsShowTutorials(); }

void WeekendSale::AutoShowPopup() {
  if (!CanOpenShowPopup()) return;
  isFirstOpen = true;
  ShowUISaleUpgrade();
}

}  // namespace ZD
