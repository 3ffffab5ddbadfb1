#include "game/captains/ui/ui_select_skin.h"

#include "engine/anim/skeleton.h"
#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/captain_looks.h"
#include "game/captains/ui/roster_items.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/messages.h"
#include "game/ui/window.h"

namespace ZD {

// One skin in the row.
class ItemSkinCaptain : public engine::Component {
 public:
  engine::Event<const CaptainWare&> OnSelect;

  void Init(const CaptainWare& newSkin, const engine::Asset<engine::Picture>& portrait) {
    skin = newSkin;
    spriteAvatar->picture = portrait;
  }
  void Mark(const CaptainWare& shown) {
    iconSelected->SetActive(skin == shown);
    iconEquiped->SetActive(skin.IsInUse());
  }

  void Fields(engine::FieldList& f) override {
    f("spriteAvatar", spriteAvatar)("iconEquiped", iconEquiped)("iconSelected", iconSelected);
    f("Select", &ItemSkinCaptain::Select);
  }

 private:
  void Select() { OnSelect.Raise(skin); }

  engine::Ref<engine::Image> spriteAvatar;
  engine::Ref<engine::Object> iconEquiped, iconSelected;
  CaptainWare skin;
};

static void SampleCaptain() { Open<UISelectSkinCaptain>(ECaptain::Mirela_Dostan); }
static void SampleTank() { Open<UISelectSkinTank>(EVehicleId::TANK_575); }
static const RegisteredWindow<UISelectSkinCaptain> registeredCaptain{"UI/Captain/UI Skin Captain",
                                                                     {.sample = SampleCaptain}};
static const RegisteredWindow<UISelectSkinTank> registeredTank{"UI/UI Skin Tank", {.sample = SampleTank}};
static const engine::Registered<ItemSkinCaptain> registeredItem;

void UISelectSkin::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("skeletonGraphic", skeletonGraphic)("lbName", lbName)("lbAttribute", lbAttribute);
  f("itemPrefabs", itemPrefabs)("parentTransform", parentTransform);
  f("btnSelect", btnSelect)("btnEvent", btnEvent)("btnCurrency", btnCurrency)("btnOwned", btnOwned);
}

void UISelectSkin::OnCreated() {
  UIBase::OnCreated();
  Messages::EVENT_CHANGE_SKIN_CAPTAIN.Listen(this, &UISelectSkin::LoadButton);
  Messages::EVENT_CHANGE_SKIN_TANK.Listen(this, &UISelectSkin::LoadButton);
}

void UISelectSkin::ClearItems() {
  for (const auto& item : itemCache) item->object.Destroy();
  itemCache.clear();
}

void UISelectSkin::AddItem(const CaptainWare& skin, const engine::Asset<engine::Picture>& portrait) {
  auto& item = object.world.Copy(itemPrefabs->object, &*parentTransform).Need<ItemSkinCaptain>();
  item.Init(skin, portrait);
  item.OnSelect.Add(this, &UISelectSkin::Select);
  itemCache.emplace_back(&item);
  itemCache.size() == 1 || skin.IsInUse() ? Select(skin) : item.Mark(shown);
}

void UISelectSkin::Select(const CaptainWare& skin) {
  if (skin == shown) return;
  shown = skin;
  ShowWare(*skeletonGraphic, skin);
  lbName->SetText(skin.Name());
  lbAttribute->SetText(skin.StatsBuff());
  LoadButton();
}

void UISelectSkin::LoadButton() {
  for (const auto& item : itemCache) item->Mark(shown);
  for (const auto& button : {btnSelect, btnEvent, btnCurrency}) button->object.SetActive(false);
  btnOwned->SetActive(shown.IsWaiting());
  if (shown.CanUse()) return btnSelect->Init(shown);
  const Helper::SubStats condition = shown.Condition();
  if (!shown.IsWaiting() && !condition.Empty()) (condition.At("Type") == "Event" ? btnEvent : btnCurrency)->Init(shown);
}

void UISelectSkinCaptain::Fields(engine::FieldList& f) {
  UISelectSkin::Fields(f);
  f("iconRank", iconRank)("lstCaptain", lstCaptain);
}

void UISelectSkinCaptain::Show(ECaptain captain) {
  if (!Tables::dataCaptainSkin->GetDataSkin(captain)) return Hide();
  UIBase::Show();
  lstCaptain->OnSelect.Add(this, &UISelectSkinCaptain::SelectCaptain);
  lstCaptain->Select(captain);
}

void UISelectSkinCaptain::SelectCaptain(ECaptain captain) {
  const SkinCaptain* row = Tables::dataCaptainSkin->GetDataSkin(captain);
  if (!row) return;
  ShowRank(*iconRank, CaptainInventory::Current().InfoOrStart(captain).IDRank);
  ClearItems();
  AddItem({captain, ESkinCaptain::Skin_0}, row->avatarDefault);
  for (const DataInfoSkin& info : row->infoSkins) AddItem({captain, info.skin}, info.avatar);
}

void UISelectSkinTank::Show(EVehicleId vehicle) {
  UIBase::Show();
  const SkinVehicle* set = Tables::dataTankSkin->GetDataSkinVehicle(vehicle);
  AddItem({vehicle, ESkinVehicle::Skin_0}, set ? set->avatarDefault : DataSystem::GetBaseTank(vehicle)->iconSprite);
  if (!set) return;
  for (const SkinVehicle::DataInfoSkin& info : set->infoSkins) AddItem({vehicle, info.skin}, info.avatar);
}

}  // namespace ZD
