/*
 * Checks, in a running test app, that quest links switch to the expected home tab and that the
 * notice about a lacking item opens only for a package that is a cost. Both tests go home first
 * and then watch the effect from outside, through the tab event or by looking for an open window.
 */
#include "game/data/tables/daily_quests.h"

#include "game/app/test_app.h"
#include "game/data/rewards/exchange_costs.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct WaysFromTables : testing::Test, TestApp {};

TEST_F(WaysFromTables, AQuestLeadsToItsPage) {
  // Static, so that the lambda can set it without a capture.
  static int page;
  const Binding tabs{Openers::BottomBarTabChanged, [](int to) { page = to; }};
  GoHome();
  using enum EQuestLinkOpen;
  for (auto [link, expected] : {std::pair(TALENT_PAGE, HomePage::TALENT),
                                {PAGE_FUSE, HomePage::EQUIPMENT},
                                {PAGE_SHOP_CHEST, HomePage::SHOP},
                                {PAGE_SHOP_RESOURCE, -1},
                                {NONE, -1}}) {
    // Reset for each link, so that one which changes no tab isn't judged by the page of the link
    // before.
    page = -1;
    DailyQuestItemConfig{.openLink = link}.OpenLink();
    EXPECT_EQ(page, expected) << engine::NameOf(link);
  }
}

TEST_F(WaysFromTables, OnlyACostSaysThatItIsLacking) {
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
