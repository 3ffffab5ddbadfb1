/*
 * Shows that the notice of a missing cost opens only for a package that can be a cost: null and a
 * titanium package open none, 5000 cash does.
 */
#include "game/events/season/exchange_costs.h"

#include "game/app/test_app.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct ExchangeCosts : testing::Test, TestApp {};

TEST_F(ExchangeCosts, OnlyACostSaysThatItIsLacking) {
  GoHome();
  const TitaniumPackage noCost(5);
  const CurrencyPackage cash(EMoney::Cash, 5000);
  LoadPackage::HandleUI_NotEnoughItemRequire(nullptr);
  LoadPackage::HandleUI_NotEnoughItemRequire(&noCost);
  EXPECT_FALSE(FindOpen<UINotify>());
  LoadPackage::HandleUI_NotEnoughItemRequire(&cash);
  EXPECT_TRUE(FindOpen<UINotify>());
}

}  // namespace
}  // namespace ZD
