#include "game/battle_ui/popup_revival.h"

#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/revival_offer.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<PopupRevival> registered{"Battle/Revival", {.inBattle = true}};

void PopupRevival::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelTimer", labelTimer)("labelPriceCash", labelPriceCash)("labelQuantityItems", labelQuantityItems);
  f("buttonCash", buttonCash)("buttonFreeRevial", buttonFreeRevial);
  f("Revival_Full_Percent", &PopupRevival::Revival_Full_Percent)("RevivalItem", &PopupRevival::RevivalItem);
}

void PopupRevival::Show() {
  isOver = false;
  counter = 10;
  const int items = RevivalOffer::PriceItems();
  labelPriceCash->SetText("x" + std::to_string(RevivalOffer::PriceCash()));
  labelQuantityItems->SetText(
      engine::Format("{0}/{1}", items, Player::Instance->itemInventory.GetQuantity(EItem::Reviral)));
  buttonCash->object.SetActive(RevivalOffer::CanPayCash());
  buttonFreeRevial->object.SetActive(!GameplayManager::Instance->isRevivalByItem);
  buttonFreeRevial->SetInteractable(RevivalOffer::CanPayItems());
  OnStartAnimationClose.Add(this, &PopupRevival::ClosePopup);
  UIBase::Show();
  Run(CountDown());
}

engine::Routine PopupRevival::CountDown() {
  for (; counter > 0; --counter) {
    labelTimer->SetText(std::to_string(counter));
    co_await engine::RealSeconds(1);
  }
  Hide();
}

void PopupRevival::Revival_Full_Percent() { Buy(RevivalOffer::BuyForCash); }
void PopupRevival::RevivalItem() { Buy(RevivalOffer::BuyForItems); }

void PopupRevival::Buy(bool (*purchase)()) {
  if (isOver || !purchase()) return;
  isOver = true;
  Hide();
}

void PopupRevival::ClosePopup() {
  if (isOver) return;
  isOver = true;
  // The last boss fell while this opened: the battle goes on to its end.
  if (GameplayManager::Instance->State() == GameState::Win) return engine::SetTimeScale(1);
  UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(false);
}

}  // namespace ZD
