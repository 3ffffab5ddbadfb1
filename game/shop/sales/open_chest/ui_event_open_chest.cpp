/*
 * Runs the event's shelf: it follows the controller's status, shows the picks and what is left to
 * each promise, and sells the chests. InitInfo subscribes once, and ActiveEvent then shows or
 * hides the shelf as the event opens and ends. A purchase goes through login, a check that the
 * event is open, payment and then the opening, whose new counts come back through OnChangeData.
 */
#include "game/shop/sales/open_chest/ui_event_open_chest.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/ids/item_ids.h"
#include "game/online/context.h"
#include "game/shop/chests/chests.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/equipment_pack/ui_select_equipment_pack.h"
#include "game/shop/page/shop_coin_item_script.h"
#include "game/shop/sales/open_chest/event_open_chest_controller.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/arrival.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/widgets/timer_label.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Format;
using engine::Translate;
using Rules = EventOpenChestController;

static const engine::Registered<ButtonSelectEquipmentEvent> button;
static const engine::Registered<UIEventOpenChest> panel;
static const HomeStep load{EHomeStep::LoadEventOpenChest, [] { Rules::Current().LoadData(); }};

void ButtonSelectEquipmentEvent::Fields(engine::FieldList& f) {
  ChoiceSlot::Fields(f);
  f("Pick", &ButtonSelectEquipmentEvent::Pick);
}

void ButtonSelectEquipmentEvent::InitInfo(int number) {
  slot = number;
  Show(Rules::GetRewardSelected(slot).get());
}

// Passes on the other slots' picks as taken, but not this slot's own. With picks 4, none and 7,
// the third button sends 4 as taken and 7 as the current choice.
void ButtonSelectEquipmentEvent::Pick() {
  std::vector<int> taken;
  for (int other = 0; other < Rules::MaxSlotSelect; ++other)
    if (const int id = Rules::GetIdRewardSelected(other); other != slot && id >= 0) taken.push_back(id);
  // The slot number is copied and the button held by a Ref, so the pick is saved even if the
  // button is gone by then, and just the redraw is skipped.
  const auto confirm = [self = engine::Ref(this), number = slot](int id) {
    Rules::SetIdRewardSelected(number, id);
    if (self) self->InitInfo(number);
  };
  // A saved position that no longer leads to a reward is passed as -1, so the window does not
  // start on a missing entry.
  const int picked = Rules::GetRewardSelected(slot) ? Rules::GetIdRewardSelected(slot) : -1;
  Open<UISelectEquipmentPack>(picked, EquipmentPackController::GetListReward(), confirm, taken);
}

void UIEventOpenChest::Fields(engine::FieldList& f) {
  f("slots", slots)("txtEpic", txtEpic)("txtPerfectEpic", txtPerfectEpic)("txtOpenOne", txtOpenOne);
  f("txtOpenTen", txtOpenTen)("btnOne", btnOne)("btnTen", btnTen)("timer", timer);
  f("OpenOne", &UIEventOpenChest::OpenOne)("OpenTen", &UIEventOpenChest::OpenTen);
  f("ShowInfo", &UIEventOpenChest::ShowInfo);
}

void UIEventOpenChest::InitInfo() {
  Rules& event = Rules::Current();
  event.OnActiveEvent.Add(this, &UIEventOpenChest::ActiveEvent);
  event.OnEndEvent.Add(this, &UIEventOpenChest::ActiveEvent);
  event.OnChangeData.Add(this, &UIEventOpenChest::ShowTexts);
  // These texts are put together from translated parts, so they are built again when the language
  // changes.
  GameManager::Instance->OnChangeLanguage.Add(this, &UIEventOpenChest::ShowTexts);
  ActiveEvent();
}

// OnActiveEvent is raised for a closed event too, so the status is asked here and not assumed.
void UIEventOpenChest::ActiveEvent() {
  object.SetActive(Rules::Current().IsOpen());
  if (!Rules::Current().IsOpen()) return;
  // The layout must not hold more than MaxSlotSelect buttons: picks beyond that are neither drawn
  // from nor reset.
  for (int slot = 0; slot < std::ssize(slots); ++slot) slots[slot]->InitInfo(slot);
  btnOne->SetPrice(EMoney::Cash, Rules::CashOpenChestX1);
  btnTen->SetPrice(EMoney::Cash, Rules::CashOpenChestX10);
  timer->Follow([] { return Rules::Current().SecondsLeft(); });
}

void UIEventOpenChest::ShowTexts() {
  // Shows how many openings are left, the promised one included. After 3 without an epic piece it
  // says 7; after 9 it says 1, so the next one holds it.
  const auto promise = [](const std::string& rarity, int left) {
    return Translate("lb_event_open_chest_require", rarity, left);
  };
  txtEpic->SetMarkup(promise(Format("<color=#BA00FF>{0}</color>", Translate("rarity_Epic")),
                             Rules::MaxOpenChest10 - Rules::GetCountOpenChest10()));
  txtPerfectEpic->SetMarkup(promise(Format("<color=#FF0092>{0}</color>", Translate("rarity_PerfectEpic")),
                                    Rules::MaxOpenChest50 - Rules::GetCountOpenChest50()));
  txtOpenOne->SetKey("lb_open", 1);
  txtOpenTen->SetKey("lb_open", 10);
}

void UIEventOpenChest::ShowInfo() { ShowInfoContent(Translate("lb_info_event_chest")); }
void UIEventOpenChest::OpenOne() { Buy(EShopChest::Event_Chest); }
void UIEventOpenChest::OpenTen() { Buy(EShopChest::Event_Chest_Combo_10); }

void UIEventOpenChest::Buy(EShopChest chest) {
  Context::LoginServer({this, [chest] {
                          if (!Rules::Current().IsOpen()) return;  // the login may have brought its end
                          // Payment comes before the opening, and when it fails the player is led
                          // to the cash offers and no chest is opened.
                          if (!Chests::PayByCash(Rules::PriceOf(chest), PlacementLog::Event_Open_Chest))
                            return OfferCashArea();
                          Chests::OpenChest(chest, true);
                        }});
}

}  // namespace ZD
