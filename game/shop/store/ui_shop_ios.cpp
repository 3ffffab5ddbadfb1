// A plain list of all products, each of which can be bought here without its own window.
#include <algorithm>

#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/products.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

class UIElementShopIOS : public engine::Component {
 public:
  void InitInfo(const std::string& packID, bool isIgnor) {
    const std::string prefix = GameConfigManager::Product("");
    txtName->SetText(packID.substr(packID.starts_with(prefix) ? prefix.size() : 0));
    btnBuy->Sell(packID);
    btnBuy->OnBought.Clear();
    if (isIgnor) btnBuy->OnBought.Add(this, [] { ToastManager::ShowKey("msg_reward_received"); });
  }

  void Fields(engine::FieldList& f) override { f("txtName", txtName)("btnBuy", btnBuy); }

 private:
  engine::Ref<engine::Label> txtName;
  engine::Ref<ProductButton> btnBuy;
};

class UIShopIOS : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    std::vector<std::string> products;
    for (const RewardIAP& product : Tables::dataInappProducts->All())
      if (ProductGrant::IsServed(product.productId)) products.push_back(product.productId);  // nobody pays for nothing
    content->Show<UIElementShopIOS>(std::ssize(products), [this, products](UIElementShopIOS& row, int index) {
      const std::string& id = products.at(index);
      row.InitInfo(id, std::ranges::count(PACKID_Ignor, id) > 0);
    });
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("PACKID_Ignor", PACKID_Ignor)("content", content);
  }

 private:
  std::vector<std::string> PACKID_Ignor;  // these are confirmed by a toast too; like all, they are granted once
  engine::Ref<engine::List> content;
};

static const engine::Registered<UIElementShopIOS> rowType;
static const RegisteredWindow<UIShopIOS> registered{"Shop/Products"};

}  // namespace ZD
