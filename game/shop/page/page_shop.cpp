/*
 * Runs the shop's page: it selects one of three tabs, scrolls to an area that is asked for and
 * tells two dots when to call. Requests from other screens come in through the Openers bindings
 * and are dropped unless the page is running. An area is turned first into its tab, then into a
 * scroll offset. Both dots stay off until the clock's data has loaded.
 */
#include "game/shop/page/page_shop.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/tab_bar.h"
#include "game/core/clock/timer_system.h"
#include "game/shop/chests/chests.h"
#include "game/shop/free/free_coin_ads_controller.h"
#include "game/shop/page/ingredient_pack_icon.h"
#include "game/shop/page/shop_chest_item_script.h"
#include "game/shop/sales/open_chest/ui_event_open_chest.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/openers.h"

namespace ZD {

// A key opens a chest: the tab's loud dot.
static bool HasKeys() {
  // The clock is asked first, so the chests are not consulted before its data is there.
  return TimerSystem::Instance->IsLoadDataTimeClientSuccess() &&
         (Chests::HasKeys(EShopChest::Silver_Chest) || Chests::HasKeys(EShopChest::Golden_Chest));
}

static const RegisteredPage<PageShop> registered{HomePage::SHOP, "Shop/Page", HasKeys};

// A video opens one, or pays coins. It keeps still while the loud dot calls.
struct IconNotifyPageShop : IconNotify<IconNotifyPageShop> {
  // The chests' IsWaiting also says yes for keys, but with HasKeys ruled out just before, only
  // their videos can count here.
  static bool IsWaiting() {
    return TimerSystem::Instance->IsLoadDataTimeClientSuccess() && !HasKeys() &&
           (IconNotifyShopChest::IsWaiting(EShopChest::Silver_Chest) ||
            IconNotifyShopChest::IsWaiting(EShopChest::Golden_Chest) ||
            FreeCoinAdsController::Current().CanShowAdsFreeCoin());
  }
};

static const engine::Registered<IconNotifyPageShop> quietDot;

// Instance is empty until the page is created, and the page may exist without running, so both are
// tested.
static bool IsInSight() { return PageShop::Instance && PageShop::Instance->IsRunning(); }
static const Binding snap{Openers::SnapShopTo, [](EShopArea area, bool isAnimated) {
                            if (IsInSight()) PageShop::Instance->SnapTo(area, isAnimated);
                          }};
static const Binding resources{Openers::ChoicePageResource, [] {
                                 if (IsInSight()) PageShop::Instance->OnClickIngredientTap();
                               }};

void PageShop::Fields(engine::FieldList& f) {
  f("tabs", tabs)("gItemTap", gItemTap)("gPackTap", gPackTap)("gIngredientTap", gIngredientTap);
  f("packArea", packArea)("chestArea", chestArea)("cashArea", cashArea)("coinArea", coinArea);
  f("eventOpenChest", eventOpenChest);
}

void PageShop::OnCreated() {
  Instance = this;
  eventOpenChest->InitInfo();
}

// The numbers are positions in the tab bar: 0 for chests, cash and coins, 1 for packs, 2 for
// ingredients. SnapTo relies on them too.
void PageShop::OnClickItemTap() { tabs->Select(0); }
void PageShop::OnClickPackTap() { tabs->Select(1); }
void PageShop::OnClickIngredientTap() { tabs->Select(2); }

// Each showing starts at the first tab with two scrolls back at zero. Each is stopped first, so
// that leftover motion does not carry it away again. The ingredient tab is not in the list.
void PageShop::OnScrollPageShow() {
  OnClickItemTap();
  for (engine::Scroll* scroll : {&*gItemTap, &*gPackTap}) {
    scroll->Stop();
    scroll->SetOffset({});
  }
}

// The tab is selected before its target is measured. An area other than the four that are named
// leads to the chests.
void PageShop::SnapTo(EShopArea area, bool isAnimMove) {
  using enum EShopArea;
  if (area == ADN) {
    OnClickIngredientTap();
    SnapTo(gIngredientTap->AdnArea(), isAnimMove);
  } else if (area == Pack) {
    OnClickPackTap();
    SnapTo(*packArea, isAnimMove);
  } else {
    OnClickItemTap();
    SnapTo(area == Cash ? *cashArea : area == Coin ? *coinArea : *chestArea, isAnimMove);
  }
}

// The target stands in the column that is scrolled.
void PageShop::SnapTo(const engine::Rect& target, bool isAnimMove) {
  engine::Scroll& scroll = *target.object.GetInParents<engine::Scroll>();
  // Lays the column out at once, because the position read next depends on it.
  scroll.Content().object.Need<engine::Column>().LayOut();
  // Gives the distance of the target's top edge below the content's origin, with y growing
  // upwards: a position of -500 and a box reaching 100 above it give 400.
  const float top = -(target.transform.LocalPosition().y + target.LocalBox().max.y);
  // Keeps the scroll within its ends: with a range of 300, that 400 becomes 300.
  const float offset = std::clamp(top, 0.0f, scroll.Range().y);
  const auto move = [&scroll](float y) { scroll.SetOffset({0, y}); };
  scroll.Stop();
  // An earlier animated move would otherwise go on writing its own offsets over this one.
  engine::KillTweens(scroll);
  if (isAnimMove)
    engine::Vary(&scroll, scroll.Offset().y, offset, 0.2f, move).Ease(engine::EEase::Linear).InRealTime();
  else
    move(offset);
}

}  // namespace ZD
