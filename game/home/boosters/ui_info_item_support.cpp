/*
 * Lets the player switch boosters on for the next battle. The panel hands itself to its cells as
 * it starts; a tapped cell flips its mark, tells GameManager, and has the panel show or clear the
 * description. The active state of iconSelected is the cell's only record of the pick, and the
 * label is worked out from it. A cell with nothing left opens the purchase popup and passes itself
 * along.
 */
#include "game/home/boosters/ui_info_item_support.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/home/boosters/ui_popup_buy_item_booster.h"
#include "game/profile/player.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<PanelBuyBooster> registeredPanel;
static const engine::Registered<UIInfoItemSupport> registered;

void PanelBuyBooster::Fields(engine::FieldList& f) {
  f("textDescBooster", textDescBooster)("lstItemSupport", lstItemSupport);
}

void PanelBuyBooster::OnStarted() {
  EmptyDescription();
  // Cells draw themselves in their own OnStarted without the panel; they need it only once a pick
  // changes.
  for (const auto& cell : lstItemSupport) cell->Init(*this);
}

void PanelBuyBooster::UpdateDescription(EItem item) {
  textDescBooster->SetText(Utils::LookOf(ItemPackage(item, 1)).description);
}
void PanelBuyBooster::EmptyDescription() { textDescBooster->SetText(""); }

void UIInfoItemSupport::Fields(engine::FieldList& f) {
  f("itemType", itemType)("icon", icon)("iconAdd", iconAdd)("iconSelected", iconSelected)("labeQuantity", labeQuantity);
  f("SelectItems", &UIInfoItemSupport::SelectItems);
}

int UIInfoItemSupport::Owned() const { return Player::Instance->GetQuantityItem(itemType); }

// What was picked for a battle that never began is still picked.
void UIInfoItemSupport::LoadData() {
  ItemResource& item = *Player::Instance->itemInventory.GetItem(itemType);
  // A change of the quantity from elsewhere, such as a purchase, redraws the label and the plus
  // sign through this.
  item.OnChangeQuantity.Add(this, &UIInfoItemSupport::CachedItems_OnChangeQuantity);
  icon->picture = Utils::GetIconItemIngame(itemType);
  // A pick is marked only while the item is owned, even if GameManager still holds it.
  iconSelected->SetActive(CanSelect() && GameManager::Instance->HasItemSupportBattle(itemType));
  CachedItems_OnChangeQuantity();
}

void UIInfoItemSupport::CachedItems_OnChangeQuantity() {
  iconAdd->SetActive(!CanSelect());
  // The mark counts as 1 when active: with 3 owned, a picked cell shows 2 and an unpicked one 3.
  // With none owned the label is empty and the plus sign stands in for it.
  labeQuantity->SetText(CanSelect() ? Utils::QuantityLabel(Owned() - iconSelected->IsActive()) : "");
}

// The purchase popup calls this too, after its trade, so that a bought booster is picked just as
// if tapped.
void UIInfoItemSupport::SelectItems() {
  if (CanSelect())
    AddItemBooster(!iconSelected->IsActive());
  else
    Open<UIPopupBuyItemBooster>(itemType, this);
}

void UIInfoItemSupport::AddItemBooster(bool isPicked) {
  // Has to come before the refresh, which reads the mark to work out the number.
  iconSelected->SetActive(isPicked);
  CachedItems_OnChangeQuantity();
  if (isPicked) {
    GameManager::Instance->AddItemSupportBattle(itemType);
    cachedPanelBuyBooster->UpdateDescription(itemType);
  } else {
    GameManager::Instance->RemoveItemSupportBattle(itemType);
    cachedPanelBuyBooster->EmptyDescription();
  }
}

}  // namespace ZD
