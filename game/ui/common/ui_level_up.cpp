#include "game/ui/common/ui_level_up.h"

#include "engine/ui/label.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/ui_manager.h"

namespace ZD {

static const engine::Registered<UILevelUp> registered;

void UILevelUp::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelLevel", labelLevel)("itemCoin", itemCoin)("itemGas", itemGas);
}

void UILevelUp::Open(int quantityCash, int quantityGas) {
  if (auto* open = engine::World::Current().Find<UILevelUp>()) return open->UpdateUI(quantityCash, quantityGas);
  UIManager* windows = UIManager::Current();
  auto* popup = windows ? windows->GetUI<UILevelUp>("UI/LevelUp") : nullptr;
  if (!popup) return;
  popup->UpdateUI(quantityCash, quantityGas);
  popup->Show();
}

void UILevelUp::UpdateUI(int quantityCash, int quantityGas) {
  tmpCash += quantityCash;
  tmpGas += quantityGas;
  itemCoin->Init(CurrencyPackage(EMoney::Cash, tmpCash));
  itemGas->Init(EnegyPackage(tmpGas));
  labelLevel->SetText(engine::NumberText(Player::Instance->Level()));
}

}  // namespace ZD
