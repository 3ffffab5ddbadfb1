/*
 * Reveals a chest of equipment piece by piece on one preview card and ends with a grid of all
 * pieces. The opening lid and each tap call Next, which plays Reveal while pieces are left and
 * ShowSummary after that; Skip goes to the summary at once. A paid offer there leads through
 * ReOpen back to Show. revealed starts anew with each chest, while openCounter lasts as long as
 * this object and sets the price.
 */
#include "game/shop/chests/ui_open_chest.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/shop/chests/open_chest_preview.h"
#include "game/shop/sales/open_chest/event_open_chest_controller.h"
#include "game/shop/sales/weekend/sale_popups.h"
#include "game/shop/store/iap_item_configs.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIOpenChest>(Chests::Roll(EShopChest::Golden_Chest_Combo_10), false); }
static const RegisteredWindow<UIOpenChest> registered{"Shop/Chests/Equipment", {.sample = Sample}};

static void OfferCash() { AskPlayer(engine::Translate("notify_not_enough_cash"), OpenShopCash); }

void UIOpenChest::Fields(engine::FieldList& f) {
  ChestPopup::Fields(f);
  f("preview", preview)("spawnPosHolder", spawnPosHolder)("skinSilver", skinSilver)("skinGolden", skinGolden);
  f("skinEvent", skinEvent);
}

void UIOpenChest::Show(ChestContents opened, bool isByCash) {
  // Kept apart because the contents are moved away in the call to Begin.
  const EShopChest chest = opened.chest;
  // Adds one for an opening paid in cash and nothing otherwise.
  openCounter += isByCash;
  revealed = 0;
  preview->Show(false);
  Begin(std::move(opened), chest == EShopChest::Silver_Chest ? skinSilver
                           : Chests::IsOfEvent(chest)        ? skinEvent
                                                             : skinGolden);
}

// Reveal gets the old value, so revealed already counts the piece being shown.
void UIOpenChest::Next() { Play(revealed < std::ssize(contents.equipment) ? Reveal(revealed++) : ShowSummary()); }

engine::Routine UIOpenChest::Reveal(int index) {
  constexpr int SKIP_FROM = 3;
  Burst();
  co_await preview->ShowData(contents.equipment.at(index), spawnPosHolder->transform.Position());
  // Of ten pieces, indexes 3 to 8 pass true. The last passes false, since the next tap leads to
  // the summary anyway.
  WaitForTap(index >= SKIP_FROM && revealed < std::ssize(contents.equipment));
}

engine::Routine UIOpenChest::ShowSummary() {
  preview->Show(false);
  const auto cells = MakeCells(std::ssize(contents.equipment), false);
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->InitFound(*contents.equipment[i]);
  FadeChest();
  co_await AllowClosing();
  co_await OfferMore(
      {.chest = contents.chest,
       .price = OpenPrice(),
       .placement = Chests::IsOfEvent(contents.chest) ? PlacementLog::Event_Open_Chest : PlacementLog::Open_Chest,
       .paid = [this](EOpenType openType) { ReOpen(openType); },
       .lacksCash = OfferCash,
       .refuses = [this] { return LeaveEndedEvent(); }});
}

// True means that the event is over and the window has been hidden; otherwise nothing is touched.
bool UIOpenChest::LeaveEndedEvent() {
  if (!Chests::IsOfEvent(contents.chest) || EventOpenChestController::Current().IsOpen()) return false;
  Hide();
  ToastManager::ShowKey("lb_noti_finish_event");
  return true;
}

int UIOpenChest::OpenPrice() const {
  if (Chests::IsOfEvent(contents.chest)) return EventOpenChestController::PriceOf(contents.chest);
  const IAPChestConfig& config = Chests::Config(contents.chest);
  const auto& steps = config.PromotionPrices;
  // With three steps, counts 0, 1 and 2 take one each and higher counts stay at the last. The
  // check for an empty list also keeps size() - 1 from wrapping around.
  return static_cast<int>(steps.empty() ? config.Price : steps[std::min<size_t>(openCounter, steps.size() - 1)]);
}

void UIOpenChest::ReOpen(EOpenType openType) { Show(Chests::Receive(contents.chest), openType == EOpenType::ByCash); }

}  // namespace ZD
