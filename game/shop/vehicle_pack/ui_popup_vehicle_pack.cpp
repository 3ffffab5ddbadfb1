// Sells the vehicle packs, one on each tab.
#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/tab_bar.h"
#include "engine/ui/toggle.h"
#include "game/core/clock/timer_system.h"
#include "game/data/data_system.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/vehicles.h"
#include "game/home/vehicle_preview.h"
#include "game/online/context.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/starter_pack/popup_starter_pack.h"
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static PackVehicleFixedContext& Sale() { return PackVehicleFixedContext::Current(); }
// The login is tested first, so the sale's state isn't consulted before the server login has
// succeeded.
static bool IsOnSale() { return TimerSystem::IsLoginServerSuccess() && Sale().StatePack() == ETimeType::OPEN; }

// Show subscribes to the sale and hands the packs to LoadButtonToggle, which sets up the tabs;
// InitPack then fills the page for one of them. The popup works on its own copies of the packs, so
// a change in the sale reaches it through the events alone.
class UIPopupVehiclePack : public UIBase {
 public:
  void Show() override { Show(Sale().GetAllPack()); }

  // Takes the packs from the caller, so that the sample can show them without a running sale. The
  // handlers are added before LoadButtonToggle, which may hide the popup at once if the list is
  // empty.
  void Show(const std::vector<PackVehicleModel>& offered) {
    UIBase::Show();
    // The toggle means the opposite of the stored setting: it is on when the popup is not to open
    // by itself today. Both this line and the handler below therefore negate.
    buttonCheckOpenPopup->SetOnQuietly(!PackVehicleFixedContext::IsShowpopupInday());
    buttonCheckOpenPopup->OnChange.Add(this, [](bool isOn) { PackVehicleFixedContext::SetupOpenPopupInDay(!isOn); });
    tabs->OnChange.Add(this, &UIPopupVehiclePack::InitPack);
    // The timer's value isn't used; it serves as a tick to redraw the time left.
    TimerSystem::Instance->OnChangeValueTimer.Add(this, [this](int64_t) { ShowCooldown(); });
    // Reloads the whole list when a pack goes, which brings the player back to the first tab, or
    // closes the popup if no pack remains.
    Sale().OnRemoveVehiclePack.Add(this, [this] { LoadButtonToggle(Sale().GetAllPack()); });
    Sale().OnChangeStatePack.Add(this, [this](ETimeType state) {
      if (state != ETimeType::OPEN) Hide();
    });
    LoadButtonToggle(offered);
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("cell", cell)("tabs", tabs)("buttonCheckOpenPopup", buttonCheckOpenPopup)("iconHot", iconHot);
    f("iconBgPack", iconBgPack)("spriteNormal", spriteNormal)("spriteSpecial", spriteSpecial)("iconButton", iconButton);
    f("spriteBtnDefault", spriteBtnDefault)("spriteBtnSpecial", spriteBtnSpecial)("iconSkill", iconSkill);
    f("skeletonGraphicVehicle", skeletonGraphicVehicle)("lbCooldownPack", lbCooldownPack);
    f("lbVehicleName", lbVehicleName)("lbSkillName", lbSkillName)("lbSkillDesc", lbSkillDesc);
  }

 private:
  void LoadButtonToggle(const std::vector<PackVehicleModel>& offered) {
    if (offered.empty()) return Hide();
    // Replaced before the selection below, so that an InitPack set off by the tab bar already
    // finds the new list.
    packs = offered;
    tabs->Select(0);
    // The counter moves on just for tabs that get a pack. With two packs and three tabs it stops
    // at 2, and the third tab is switched off. The label takes the pack's own number, not its
    // position: if packs 1 and 3 remain, the tabs still say 1 and 3.
    for (size_t i = 0; engine::Object * tab : tabs->object.Children()) {
      tab->SetActive(i < packs.size());
      if (i < packs.size()) tab->GetInChildren<engine::Label>(true)->SetKey("tab_vehicle_pack", packs[i++].indexPack);
    }
    tabs->object.SetActive(packs.size() > 1);
    // Called directly so that the page is filled even if selecting tab 0 changed nothing, as when
    // it was selected already.
    InitPack(0);
  }

  // The position is that of the tab, from 0, and not indexPack. It has to lie within packs, or
  // at() throws.
  void InitPack(int position) {
    currentPackModel = packs.at(position);
    const PackVehicleModel& pack = currentPackModel;
    PackageList rewards = pack.GetPackageRewards().GetAvaiablePackages();
    // Takes the vehicle out before the cell is filled, so that the cell lists just what comes with
    // it. value() throws for a pack without a vehicle, which CanBuyPack would have refused.
    LoadVehicle(*DataSystem::GetBaseTank(TakeVehicle(rewards).value()));
    cell->Show({.productId = pack.GetPackIAPConfig(), .salePercent = pack.salePercent, .rewards = rewards});
    // Goes by the pack's number, so pack 3 keeps its special look even when it is the sole one
    // left on the first tab.
    const bool isSpecial = pack.indexPack == PackVehicleModel::COUNT;
    iconBgPack->picture = isSpecial ? spriteSpecial : spriteNormal;
    iconButton->picture = isSpecial ? spriteBtnSpecial : spriteBtnDefault;
    iconHot->SetActive(isSpecial);
    ShowCooldown();
  }

  void LoadVehicle(const Data::BaseTank& vehicle) {
    ShowVehicle(*skeletonGraphicVehicle, vehicle);
    lbVehicleName->SetText(vehicle.Name());
    const SkillInfo* skill = SkillOf(vehicle);
    // A vehicle without a skill gives null, which turns to false here and hides the icon's parent;
    // the return below keeps null from being read.
    iconSkill->object.Parent()->SetActive(skill);
    if (!skill) return;
    iconSkill->picture = skill->skillIcon;
    lbSkillName->SetText(skill->Name());
    lbSkillDesc->SetMarkup(skill->Desc());
  }

  void ShowCooldown() { lbCooldownPack->SetText(currentPackModel.ConvertTimeCooldown()); }

  engine::Ref<OfferCell> cell;
  engine::Ref<engine::TabBar> tabs;
  engine::Ref<engine::Toggle> buttonCheckOpenPopup;  // "not again today"
  engine::Ref<engine::Object> iconHot;
  engine::Ref<engine::Image> iconBgPack, iconButton, iconSkill;
  engine::Asset<engine::Picture> spriteNormal, spriteSpecial, spriteBtnDefault, spriteBtnSpecial;
  engine::Ref<engine::Skeleton> skeletonGraphicVehicle;
  engine::Ref<engine::Label> lbCooldownPack, lbVehicleName, lbSkillName, lbSkillDesc;
  std::vector<PackVehicleModel> packs;
  // A copy, so that the countdown doesn't depend on an element of packs, which a reload replaces.
  PackVehicleModel currentPackModel;
};

struct IconShopVehiclePack : IconShopPack {
  bool IsShown() const override { return IsOnSale(); }
  void OnClick() const override {
    // Opens the popup from the login's callback, not straight from the click.
    Context::LoginServer([] { Open<UIPopupVehiclePack>(); });
  }
};

static void OpenOnArrival() {
  // IsOnSale comes first, so the questions put to the sale after it are asked with the login done.
  // The popup also gives way to a tutorial and to an open starter pack; in those cases the opening
  // isn't noted either.
  if (!IsOnSale() || !Sale().IsOpenWhenStartGame() || Openers::IsShowTutorials() || FindOpen<PopupStarterPack>())
    return;
  Sale().OpenedPopupStartGame();
  Open<UIPopupVehiclePack>();
}

static void Sample() {
  using Model = PackVehicleModel;
  // Builds the packs straight from the configuration, whether or not the player could buy them.
  // Their EndTimePack is 0, so the countdown shown has no meaning.
  Open<UIPopupVehiclePack>(
      std::vector{Model::GetPackIAPFixed(1), Model::GetPackIAPFixed(2), Model::GetPackIAPFixed(3)});
}

static const RegisteredWindow<UIPopupVehiclePack> registered{"UI/Packs/Vehicle", {.sample = Sample}};
static const ShopPack<IconShopVehiclePack> banner;
static const HomeStep step{EHomeStep::VehiclePack, OpenOnArrival};
// Shares IsOnSale with the shop's icon and the arrival step, so the three agree on when there is a
// sale.
static const HomeEntry entry{{.name = "VehiclePack",
                              .place = EHomePlace::Offers,
                              .order = 20,
                              .icon = "packs/icons/vehicle",
                              .title = "btn_vehicle_pack",
                              .open = [] { Open<UIPopupVehiclePack>(); },
                              .needsLogin = true,
                              .isShown = IsOnSale}};

}  // namespace ZD
