#include "game/garage/equipment/scroll_inventory.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/list.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/merge_captain.h"
#include "game/captains/messages.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/garage/equipment/owned_chests.h"
#include "game/garage/equipment/ui_show_info_item.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/ui/window.h"

namespace ZD::CharacterUI {

static const engine::Registered<ScrollInventory> registered;

void ScrollInventory::Fields(engine::FieldList& f) { f("original", original)("originalNoSlot", originalNoSlot); }

void ScrollInventory::OnCreated() {
  auto& list = object.Need<engine::List>();
  list.templateOf = [this](int i) { return (i < std::ssize(materials) ? original : originalNoSlot).Get(); };
  list.Show(0, [this](engine::Object& cell, int i) {
    if (auto* icon = cell.Get<ScrollIcon>()) icon->Init(materials.at(i));
  });
  using namespace Messages;
  const engine::AnyMessage* const changes[] = {&Add_Scroll,
                                               &Add_Fragment,
                                               &RareMaterial,
                                               &Add_NewItem,
                                               &EVENT_ADD_ITEM_BONUS_COIN_CAMPAIGN,
                                               &EVENT_ADD_GLORY_CHEST,
                                               &EVENT_ADD_VIP_GLORY_CHEST,
                                               &EVENT_CHANGE_RUBIK_WB,
                                               &EVENT_ADD_CAPTAIN_PIECE,
                                               &EVENT_ADD_RESOURCE_CAPTAIN};
  for (const engine::AnyMessage* change : changes) change->Listen(this, &ScrollInventory::RefreshData);
  MergeCaptainController::GetResourceADN().OnChangeQuantity.Add(this, &ScrollInventory::RefreshData);
}

void ScrollInventory::OnLateFrame() {
  if (isStale) LoadData();
}

void ScrollInventory::Add(const UserResources& owned) {
  if (owned.Quantity() < 1) return;
  const RewardLook look = Utils::LookOf(owned);
  materials.push_back({look, [look] { Open<UIShowInfoItem>(look); }});
}

static void ShowTitanium() {
  if (auto* info = GetUI<UIShowInfoItem>()) info->ShowTitanium();
}

void ScrollInventory::LoadData() {
  isStale = false;
  materials.clear();
  Player& player = *Player::Instance;
  for (const auto* scrolls : player.scrollInventory.GetAllItems()) Add(*scrolls);
  for (const auto* fragments : player.fragmentInventory.GetAllItems()) Add(*fragments);
  for (const auto* items : player.itemInventory.GetAllItems()) Add(*items);
  if (const int titanium = player.TitaniumMaterial(); titanium > 0)
    materials.push_back({Utils::LookOf(TitaniumPackage(titanium)), ShowTitanium});
  for (const auto* bonus : player.coinBonusCampaign.GetAllItems())
    if (bonus->Quantity() > 0)
      materials.push_back({Utils::LookOf(*bonus), [kind = bonus->Type] { Open<UIShowInfoItem>(kind); }});
  for (ECommon chest : OwnedChests::KINDS)
    if (OwnedChests::Count(chest) > 0)
      materials.push_back({OwnedChests::LookOf(chest), [chest] { Open<UIShowInfoItem>(chest); }});
  for (const auto& pieces : CaptainInventory::Current().GetListCaptainPieceResource()) Add(*pieces);
  for (const auto& resource : CaptainInventory::Current().GetListCaptainResource()) Add(*resource);
  Add(MergeCaptainController::GetResourceADN());
  object.Need<engine::List>().SetCount(std::max(AVAIABLE_ITEM, static_cast<int>(materials.size())));
}

}  // namespace ZD::CharacterUI
