/*
 * Builds the shop's shelves of ingredient packs and keeps each icon's amount, promotion and price
 * up to date. The tab copies a shelf for every three packs and gives each icon its pack; the icon
 * then looks up its product by the pack's name and redraws on a first purchase or a change of
 * language.
 */
#include "game/shop/page/ingredient_pack_icon.h"

#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/language_choice.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player_data_manager.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/page/shop_packs.h"
#include "game/shop/sales/weekend/event_sale_ingredient_controller.h"
#include "game/shop/sales/weekend/sale_titles.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

static const engine::Registered<IngredientPackIcon> icon;
static const engine::Registered<PackIngredientController> tab;

// The enum's names double as product names, so renaming a value changes which product is looked
// up.
static BoughtProduct ProductOf(EIngredientPack pack) {
  return GameConfigManager::Product(std::string(engine::NameOf(pack)));
}

void IngredientPackIcon::Fields(engine::FieldList& f) {
  f("btnBuy", btnBuy)("textQuantity", textQuantity)("txtPromo", txtPromo)("promoteObj", promoteObj)("heap", heap);
  f("titleSale", titleSale);
}

void IngredientPackIcon::OnCreated() {
  Messages::EVENT_BUY_FIRST_BUY_INGREDIENT_ITEM.Listen(this, &IngredientPackIcon::UpdateUI);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &IngredientPackIcon::UpdateUI);
  btnBuy->inPlaceOfBuy = [this] { Buy(); };
}

void IngredientPackIcon::Buy() {
  const std::string productId = ProductOf(packType).productId;
  // The sale's note may have changed since the icon was filled, so the button gets it again just
  // before the purchase.
  btnBuy->Sell(productId, 0, EventSaleIngredientController::Current().Note(productId));
  // A click would call Buy again without end, because inPlaceOfBuy leads here.
  btnBuy->Purchase();
}

void IngredientPackIcon::InitData(EIngredientPack pack) {
  // Set first: UpdateUI and Buy find the product through it.
  packType = pack;
  object.SetName(engine::NameOf(pack));
  const BoughtProduct product = ProductOf(pack);
  btnBuy->Sell(product.productId);
  // The first reward's picture stands for the whole heap, so the bundle can't be empty.
  const auto picture = Utils::LookOf(*product.TableBundle().at(0)).icon;
  for (engine::Object* one : heap->Children()) one->Need<engine::Image>().picture = picture;
  UpdateUI();
}

void IngredientPackIcon::UpdateUI() {
  int total = 0;
  // Adds up all rewards of the bundle, so a pack of several shows one number.
  for (const auto& reward : ProductOf(packType).TableBundle()) total += IngredientQuantity(*reward);
  textQuantity->SetText(AmountText(total));
  promoteObj->SetActive(PlayerDataManager::GetShopIngredientIsInPromo(packType));
  txtPromo->SetKey("shop_cash_promo_first_buy", AmountText(total));
  titleSale->Init(ProductOf(packType).productId, total);
}

void PackIngredientController::Fields(engine::FieldList& f) { f("shelf", shelf)("content", content); }

void PackIngredientController::OnCreated() {
  constexpr int SIZES = 3;
  // Relies on the enum's order: values count up from 0, with the three sizes of a kind side by
  // side. The first shelf takes 0 to 2, the next 3 to 5.
  for (int first = 0; first < std::ssize(engine::ENUM_NAMES<EIngredientPack>); first += SIZES) {
    engine::Object& made = object.world.Copy(*shelf, content.Get());
    const std::string_view name = engine::NameOf(EIngredientPack(first));
    // Cuts the name at its last underscore, so adn_pack_1 gives the key title_shop_adn_pack for
    // the whole shelf.
    made.Child("Sign/Text")->Need<engine::Label>().SetKey("title_shop_" + std::string(name.substr(0, name.rfind('_'))));
    std::vector<IngredientPackIcon*> icons;
    made.Collect(icons, true);
    // The shelf's template needs at least three icons, or at() throws.
    for (int size = 0; size < SIZES; ++size) icons.at(size)->InitData(EIngredientPack(first + size));
    // Found only if adn_pack_1 is the first of its three.
    if (EIngredientPack(first) == EIngredientPack::adn_pack_1) adnArea = made.Need<engine::Rect>();
  }
}

}  // namespace ZD
