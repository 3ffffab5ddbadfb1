/*
 * Offers one booster or five for cash. Show stores the item and the cell that asked, and fills in
 * the texts; both buttons then lead to Buy, which makes the trade, selects the item in that cell
 * and closes the popup. Labels and trades take their prices from the same table, so what is shown
 * is what is charged.
 */
#include "game/home/boosters/ui_popup_buy_item_booster.h"

#include "engine/core/by_enum.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/home/boosters/ui_info_item_support.h"
#include "game/profile/trade.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/window.h"

namespace ZD {

// Opens without a cell, which Buy has to allow for.
static void Sample() { Open<UIPopupBuyItemBooster>(EItem::HP_BOOSTER, nullptr); }
static const RegisteredWindow<UIPopupBuyItemBooster> registered{"Campaign/BuyBooster", {.sample = Sample}};

struct Prices {
  int one, five;
};
// Each row holds the price of one and of five. At 8 and 33, five together cost 7 less than five
// bought singly, which would be 40. Zeros stand for an item that isn't sold.
static constexpr engine::ByEnum<EItem, Prices> PRICES({{0, 0}, {8, 33}, {8, 33}, {7, 30}, {7, 30}});

int UIPopupBuyItemBooster::GetCashBuy_1(EItem item) { return PRICES[item].one; }
int UIPopupBuyItemBooster::GetCashBuy_5(EItem item) { return PRICES[item].five; }

void UIPopupBuyItemBooster::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelNameItems", labelNameItems)("labelDescItems", labelDescItems)("iconItemBooster", iconItemBooster);
  f("labelButtonBuy_1", labelButtonBuy_1)("labelButtonBuy_5", labelButtonBuy_5);
  f("BuyItem_1", &UIPopupBuyItemBooster::BuyItem_1)("BuyItem_5", &UIPopupBuyItemBooster::BuyItem_5);
}

void UIPopupBuyItemBooster::Show(EItem item, UIInfoItemSupport* iconInfo) {
  cachedInfo = iconInfo;
  cachedItem = item;
  const RewardLook look = Utils::LookOf(ItemPackage(item, 1));
  labelNameItems->SetText(look.name);
  labelDescItems->SetText(look.description);
  labelButtonBuy_1->SetKey("lb_buy_item_booster_times_1", GetCashBuy_1(item));
  labelButtonBuy_5->SetKey("lb_buy_item_booster_times_5", GetCashBuy_5(item));
  iconItemBooster->picture = look.icon;
  UIBase::Show();
}

void UIPopupBuyItemBooster::Buy(int count, int price) {
  Trade trade(PlacementLog::Buy_Booster);
  // Without the condition, an item with a price of 0 would be traded for nothing.
  trade.Require(price > 0).Take(ECurrency::Cash, price).Give(ItemPackage(cachedItem, count));
  // If the trade isn't made, the popup stays open and nothing is selected.
  if (!MakeOrOffer(trade)) return;
  // Only after the trade: with none owned, SelectItems would open this popup again instead of
  // picking.
  if (cachedInfo) cachedInfo->SelectItems();
  Hide();
}

}  // namespace ZD
