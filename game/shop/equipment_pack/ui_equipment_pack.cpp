/*
 * Shows the equipment pack and guards its purchase until a piece has been chosen. Show presents
 * the fixed rewards, labels their quantities and puts its own Purchase in front of the buy button.
 * The choice is made in UISelectEquipmentPack and saved by the controller, from which
 * InitSpecialReward reads it back. The message sent when the purchase is granted closes the
 * window.
 */
#include "game/shop/equipment_pack/ui_equipment_pack.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/data/config/game_config_manager.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/equipment_pack/ui_select_equipment_pack.h"
#include "game/shop/offers/choice_slot.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/vip/data_vip.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

using Pack = EquipmentPackController;

// A reward, and how often it is given.
class ItemRewardEquipmentPack : public engine::Component {
 public:
  void SetQuantity(int quantity) { txt->SetText(engine::Format("+{0}", quantity)); }
  void Fields(engine::FieldList& f) override { f("txt", txt); }

 private:
  engine::Ref<engine::Label> txt;
};

struct IconShopEquipmentPack : IconShopPack {
  bool IsShown() const override { return Pack::CanShowIcon(); }
  void OnClick() const override { Open<UIEquipmentPack>(); }
};

static const RegisteredWindow<UIEquipmentPack> registered{"UI/02 UIEquipmentPack/UIEquipmentPack"};
static const engine::Registered<ItemRewardEquipmentPack> cellType;
static const ShopPack<IconShopEquipmentPack> banner;
static const HomeEntry entry{{.name = "ButtonEquipmentPack",
                              .place = EHomePlace::Offers,
                              .order = 12,
                              .icon = "packs/icons/equipment",
                              .title = "btn_equipment_pack",
                              .open = [] { Open<UIEquipmentPack>(); },
                              .isShown = Pack::CanShowIcon}};

void UIEquipmentPack::Fields(engine::FieldList& f) {
  OfferPopup::Fields(f);
  f("uiRewards", uiRewards)("uiRewardSpecial", uiRewardSpecial)("OnClickAdd", &UIEquipmentPack::OnClickAdd);
}

void UIEquipmentPack::Show() {
  const DataRewardEquipmentPack& table = *Tables::dataRewardEquipmentPack;
  const std::string product = GameConfigManager::Product("equipment_pack");
  PackageList rewards;
  // Each reward goes in once; how often it is given appears as the cell's quantity.
  for (const Package& reward : table.Rewards) rewards.push_back(reward.GetAvaiablePackages().at(0));
  Present({.productId = product, .salePercent = Pack::DISCOUNT, .rewards = rewards});

  // Cells follow the order of rewards, and i moves on only for a reward. With 3 rewards, cells 0
  // to 2 take their quantities; at the next cell i is 3, so it shows the VIP points. isVipPoints
  // is tested first, which keeps rewards[i] within range.
  for (size_t i = 0; const auto& item : uiRewards->Cells()) {
    const bool isVipPoints = i == rewards.size();
    if (isVipPoints || rewards[i]->Kind() == EPackage::Equipment) item->DisableTextDes();
    item->object.Need<ItemRewardEquipmentPack>().SetQuantity(isVipPoints ? Tables::dataVip->GetVipPointByPack(product)
                                                                         : table.lstQuantity.at(i++));
  }
  InitSpecialReward();
  // A tap on the button runs Purchase below, which checks the choice before it starts the button's
  // own purchase.
  cell->btnBuy->inPlaceOfBuy = [this] { Purchase(); };
  Messages::EVENT_PURCHASE_SUCCESS_EQUIPMENTPACK.Listen(this, &UIBase::Hide);
}

// Passes null when nothing is chosen. The list behind the piece is built for this call, so the
// pointer is good only until the statement ends.
void UIEquipmentPack::InitSpecialReward() { uiRewardSpecial->Show(Pack::GetSpecialReward().get()); }

void UIEquipmentPack::OnClickAdd() {
  Open<UISelectEquipmentPack>(Pack::GetIndexItemSelected(), Pack::GetListReward(),
                              [self = engine::Ref<UIEquipmentPack>(*this)](int index) {
                                // The index is saved even if this window has closed meanwhile;
                                // only the redraw needs it alive.
                                Pack::SetIndexItemSelected(index);
                                if (self) self->InitSpecialReward();
                              });
}

void UIEquipmentPack::Purchase() {
  // Stops here without a valid choice, so a purchase from this window doesn't fall back on the
  // first piece.
  if (!Pack::GetSpecialReward()) return TellWarning("lb_error_select_item_equipment_pack");
  cell->btnBuy->Purchase();
}

}  // namespace ZD
