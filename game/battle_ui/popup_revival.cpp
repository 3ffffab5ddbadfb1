#include "game/battle_ui/popup_revival.h"

#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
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

int PopupRevival::PriceCash() { return GameConfigManager::CASH_REVIVAL(GameplayManager::Instance->CountRevivalByCash); }
int PopupRevival::PriceItems() { return GameplayManager::Instance->QuantityRevivalByItem > 0 ? 3 : 1; }

static bool HasCash(int price) {
  return !GameplayManager::Instance->isRevivalByDefault && Player::Instance->Cash() >= price;
}
static bool HasItems(int price) {
  return !GameplayManager::Instance->isRevivalByItem &&
         Player::Instance->itemInventory.GetQuantity(EItem::Reviral) >= price;
}
bool PopupRevival::HasOffer() { return HasCash(PriceCash()) || HasItems(PriceItems()); }

void PopupRevival::Show() {
  isOver = false;
  counter = 10;
  const int items = PriceItems();
  labelPriceCash->SetText("x" + std::to_string(PriceCash()));
  labelQuantityItems->SetText(
      engine::Format("{0}/{1}", items, Player::Instance->itemInventory.GetQuantity(EItem::Reviral)));
  buttonCash->object.SetActive(HasCash(PriceCash()));
  buttonFreeRevial->object.SetActive(!GameplayManager::Instance->isRevivalByItem);
  buttonFreeRevial->SetInteractable(HasItems(items));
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

void PopupRevival::Revival_Full_Percent() {
  if (isOver || !HasCash(PriceCash())) return;
  GameplayManager& director = *GameplayManager::Instance;
  Player::Instance->AddCash(-PriceCash(), PlacementLog::Revival);
  // One more for each step of the VIP programme, which has none yet.
  if (++director.CountRevivalByCash >= 1) director.isRevivalByDefault = true;
  Revive();
}

void PopupRevival::RevivalItem() {
  if (isOver || !HasItems(PriceItems())) return;
  GameplayManager& director = *GameplayManager::Instance;
  Player::Instance->AddItem(EItem::Reviral, -1, PlacementLog::Revival);
  director.isRevivalByItem = director.QuantityRevivalByItem > 1;
  Revive();
}

void PopupRevival::Revive() {
  isOver = true;
  engine::SetTimeScale(1);
  GameplayManager::Instance->RevivalTank(1);
  if (BattleRewards_Campaign::Instance) ++BattleRewards_Campaign::Instance->revivalCount;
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
