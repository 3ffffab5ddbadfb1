/*
 * Shows the player's new level with the cash and gas it brought. ShowUILevelUp either adds to a
 * popup that is already open or opens one, whose Show clears the sums before UpdateUI fills them.
 */
#include "game/ui/common/ui_level_up.h"

#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UILevelUp> registered{"UI/LevelUp", {.sample = [] { ShowUILevelUp(10, 5); }}};

void UILevelUp::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelLevel", labelLevel)("itemCoin", itemCoin)("itemGas", itemGas);
}

void ShowUILevelUp(int quantityCash, int quantityGas) {
  if (auto* open = FindOpen<UILevelUp>()) return open->UpdateUI(quantityCash, quantityGas);
  UILevelUp* popup = Open<UILevelUp>(quantityCash, quantityGas);
  // Open may give no popup, hence the check.
  if (popup && !UIManager::IsAtHome()) popup->AddCanvas(110);
}

void UILevelUp::Show(int quantityCash, int quantityGas) {
  tmpCash = tmpGas = 0;
  UpdateUI(quantityCash, quantityGas);
  UIBase::Show();
}

void UILevelUp::UpdateUI(int quantityCash, int quantityGas) {
  // Two calls with 10 cash and 5 gas show 20 and 10.
  tmpCash += quantityCash;
  tmpGas += quantityGas;
  itemCoin->Init(CurrencyPackage(EMoney::Cash, tmpCash));
  itemGas->Init(EnegyPackage(tmpGas));
  labelLevel->SetText(engine::NumberText(Player::Instance->Level()));
}

}  // namespace ZD
