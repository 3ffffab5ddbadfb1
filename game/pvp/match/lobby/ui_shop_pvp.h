// The honour shop's window.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UIElementShopPVP;

class UIShopPVP : public UIBase {
 public:
  void Show() override;
  void UpdateUI();
  void Fields(engine::FieldList& f) override;

 private:
  void BuyHack();

  engine::Ref<engine::Object> _prefabElementShop, _content;
  engine::Ref<engine::Label> _txtHonorPoint, _txtCash, _txtCoin;
  std::vector<engine::Ref<UIElementShopPVP>> _listItem;
};

}  // namespace ZD
