#include "game/garage/equipment/ui_show_info_item.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/battle/rewards/coin_bonus_campaign_controller.h"
#include "game/core/clock/calendar.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/garage/equipment/owned_chests.h"
#include "game/profile/player.h"
#include "game/pvp/world_boss/ui/ui_open_owned_chest.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static void Sample() { Open<UIShowInfoItem>(EBonusCoinCampaign::X3_60); }
static const RegisteredWindow<UIShowInfoItem> registered{"UI/UI Info Items", {.sample = Sample}};
static const Binding binding{Openers::ShowUiInfoItem,
                             [](const UIResourceItem& cell) { Open<UIShowInfoItem>(cell.Look()); }};

void UIShowInfoItem::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("labelItemName", labelItemName)("labelItemDesc", labelItemDesc)("imgIcon", imgIcon)("buttonUse", buttonUse);
  f("UseItem", &UIShowInfoItem::UseItem);
}

void UIShowInfoItem::Show(const RewardLook& look) {
  labelItemName->SetText(look.name);
  labelItemDesc->SetMarkup(look.description);
  labelItemDesc->align = look.isSkin ? engine::EAlign::Center : engine::EAlign::TopLeft;
  imgIcon->Init(look);
  UIBase::Show();
}

void UIShowInfoItem::ShowTitanium() {
  labelItemName->upperCase = false;
  Show(Utils::LookOf(TitaniumPackage(Player::Instance->TitaniumMaterial())));
}

void UIShowInfoItem::Show(EBonusCoinCampaign bonus) {
  ActiveItemUse([this, bonus] { UseBonus(bonus); });
  Show(Utils::LookOf(*Player::Instance->coinBonusCampaign.GetItem(bonus)));
}

void UIShowInfoItem::Show(ECommon chest) {
  ActiveItemUse([this, chest] { OpenChest(chest); });
  Show(OwnedChests::LookOf(chest));
}

void UIShowInfoItem::ActiveItemUse(std::function<void()> action) {
  use = std::move(action);
  buttonUse->SetActive(true);
}

void UIShowInfoItem::UseBonus(EBonusCoinCampaign bonus) {
  if (!Calendar::IsLoginServerSuccess()) return ShowNotify(Translate("lb_check_network"));
  CoinBonusCampaignInventory& owned = Player::Instance->coinBonusCampaign;
  CoinBonusCampaignController& buff = CoinBonusCampaignController::Current();
  if (!owned.CanUseItem(bonus, buff.infoRuntime))
    return ShowNotify(Translate("desc_not_use_coin_bonus_campaign", CoinBonus::ClassOf(bonus) ? "X2" : "X3",
                                CoinBonus::ShortName(bonus)));
  if (!owned.UseItem(bonus, buff.infoRuntime)) return;
  ToastManager::ShowMessage(
      Translate("desc_use_coinbonus_campaign_success", CoinBonus::ShortName(bonus), buff.ConvertStringCooldown(false)));
  imgIcon->SetQuantityScroll(owned.GetQuantity(bonus));
  if (!owned.HasItem(bonus)) Hide();
}

void UIShowInfoItem::OpenChest(ECommon chest) {
  const PackageList given = OwnedChests::OpenOne(chest);
  Hide();
  if (!given.empty()) ShowOpenedChest(given, chest);
}

}  // namespace ZD
