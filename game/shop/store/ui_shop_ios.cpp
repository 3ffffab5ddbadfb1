// A plain list of all products, each of which can be bought here without its own window. What the player has for good
// isn't in it: nobody pays for nothing.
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
  engine::Ref<ProductButton> btnBuy;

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
};

class UIShopIOS : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    content->Show<UIElementShopIOS>(0, [this](UIElementShopIOS& row, int index) {
      const std::string& id = products.at(index);
      row.InitInfo(id, std::ranges::count(PACKID_Ignor, id) > 0);
      row.btnBuy->OnBought.Add(this, &UIShopIOS::ListProducts);
    });
    ListProducts();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("PACKID_Ignor", PACKID_Ignor)("content", content);
  }

 private:
  void ListProducts() {
    products.clear();
    for (const RewardIAP& product : Tables::dataInappProducts->All())
      if (ProductGrant::IsServed(product.productId)) products.push_back(product.productId);
    content->SetCount(std::ssize(products));
  }

  std::vector<std::string> products;
  std::vector<std::string> PACKID_Ignor;  // these are confirmed by a toast too; like all, they are granted once
  engine::Ref<engine::List> content;
};

static const engine::Registered<UIElementShopIOS> rowType;
static const RegisteredWindow<UIShopIOS> registered{"Shop/Products"};

}  // namespace ZD
