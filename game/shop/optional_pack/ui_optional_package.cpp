// The window of the two packs that the player fills, and the picker for one of their slots.
#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "game/shop/equipment_pack/ui_select_equipment_pack.h"
#include "game/shop/offers/choice_slot.h"
#include "game/shop/offers/icon_shop_pack.h"
#include "game/shop/offers/offer_cell.h"
#include "game/shop/offers/offer_rules.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/optional_pack/info_optional_package.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

using namespace InfoOptionalPackage;

// Reuses the equipment pack's picker for one slot of one pack. The choice goes straight into the
// saved record, and the message sent by SetDataPack redraws the window behind.
class UISelectItemOptionalPackage : public UISelectEquipmentPack {
 public:
  void Show(const std::string& idPack, int slot) {
    const DataSlotOptionalPack pack = GetPackReward(idPack);
    // The other slot's choice is handed over as taken, so that one choice can't fill both slots.
    // It is -1 while that slot is empty.
    const int other = pack.GetIndexRewardSlot(slot == 1 ? 2 : 1);
    UISelectEquipmentPack::Show(pack.GetIndexRewardSlot(slot), pack.Choices(),
                                [idPack, slot](int index) { SetDataPack(idPack, slot, index); }, {other});
  }
};

// One slot of a pack. Its number comes from the template, so the same type serves both slots.
class ElementSelectGiftOptionalPack : public ChoiceSlot {
 public:
  void InitInfo(const DataSlotOptionalPack& pack) {
    idPack = pack.Id;
    // Asks for no default, so an empty slot is shown as empty rather than with the reward it would
    // fall back to.
    Show(pack.GetRewardBySlot(slot, false).get(), pack.isPurchased);
  }

  void Fields(engine::FieldList& f) override {
    ChoiceSlot::Fields(f);
    f("slot", slot)("OnSlect", &ElementSelectGiftOptionalPack::OnSlect);
  }

 private:
  void OnSlect() {
    // Reads the record again instead of keeping a copy, and a bought pack no longer opens the
    // picker.
    if (!GetPackReward(idPack).isPurchased) Open<UISelectItemOptionalPackage>(idPack, slot);
  }

  std::string idPack;
  int slot = 1;
};

// One of the two packs. Its row of rewards has the fixed one.
class ElementItemOptionalPack : public OfferCell {
 public:
  void InitInfo(const char* id) {
    idPack = id;
    // Puts the check for empty slots before the purchase; the button would otherwise buy at once.
    btnBuy->inPlaceOfBuy = [this] { OnclickPurchase(); };
    // A choice and a purchase both change the saved record, and UpdateUI reads all of it again, so
    // one handler does for both.
    Messages::EVENT_SELECT_OPTIONAL_PACK.Listen(this, &ElementItemOptionalPack::UpdateUI);
    Messages::EVENT_PURCHASE_SUCCESS_OPTIONAL_PACK.Listen(this, &ElementItemOptionalPack::UpdateUI);
    UpdateUI();
  }

  void Fields(engine::FieldList& f) override {
    OfferCell::Fields(f);
    f("itemSelect1", itemSelect1)("itemSelect2", itemSelect2);
  }

 private:
  void UpdateUI() {
    const DataSlotOptionalPack pack = GetPackReward(idPack);
    // Only the fixed reward goes to the row, in place of the product's full contents, since the
    // two slots show the others themselves.
    Show({.productId = pack.Rewards().IDPack, .isSold = pack.isPurchased, .rewards = PackageList{pack.RewardSlot0()}});
    itemSelect1->InitInfo(pack);
    itemSelect2->InitInfo(pack);
  }

  void OnclickPurchase() {
    const DataSlotOptionalPack pack = GetPackReward(idPack);
    // A choice that has left the list counts as empty too, so the player has to pick again before
    // paying.
    if (pack.GetIndexRewardSlot(1) < 0 || pack.GetIndexRewardSlot(2) < 0)
      return TellWarning("lb_error_select_item_optinalpack");
    // Calls Purchase directly: a click would come back here through inPlaceOfBuy.
    btnBuy->Purchase();
  }

  engine::Ref<ElementSelectGiftOptionalPack> itemSelect1, itemSelect2;
  std::string idPack;
};

class UIOptionalPackage : public UIBase {
 public:
  void Show() override {
    // The window is shown first, then its two packs are filled from their saved records.
    UIBase::Show();
    pack1->InitInfo(ID_OPTIONAL_PACK_1);
    pack2->InitInfo(ID_OPTIONAL_PACK_2);
    Messages::EVENT_PURCHASE_SUCCESS_OPTIONAL_PACK.Listen(this, &UIOptionalPackage::OnPurchaseSucces);
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("pack1", pack1)("pack2", pack2);
  }

 private:
  void OnPurchaseSucces() {
    // After the first purchase the window stays open for the other pack.
    if (IsPurchasedAll()) Hide();
  }

  engine::Ref<ElementItemOptionalPack> pack1, pack2;
};

struct IconShopOptionalPack : IconShopPack {
  bool IsShown() const override { return isActiveActiveButtonOptionalPack(); }
  void OnClick() const override { Open<UIOptionalPackage>(); }
};

// Opens the window by itself once. While the offer is closed or a tutorial is showing, the mark
// stays unset, so a later arrival can still open it.
static void OpenOnce() {
  const Saved<bool> shown("show_optionalpack");
  if (!isActiveActiveButtonOptionalPack() || Openers::IsShowTutorials() || shown.Get()) return;
  Open<UIOptionalPackage>();
  shown.Set(true);
}

// The picker can't open without a pack and a slot, so its sample names the first of each.
static void SamplePicker() { Open<UISelectItemOptionalPackage>(ID_OPTIONAL_PACK_1, 1); }

static const RegisteredWindow<UIOptionalPackage> registered{"UI/Packs/Optional"};
static const RegisteredWindow<UISelectItemOptionalPackage> picker{"UI/Packs/OptionalChoice", {.sample = SamplePicker}};
static const engine::Registered<ElementSelectGiftOptionalPack> slotType;
static const engine::Registered<ElementItemOptionalPack> packType;
static const ShopPack<IconShopOptionalPack> banner;
static const HomeStep step{EHomeStep::OptionalPack, OpenOnce};
// The entry and the banner ask the same function whether to show, so they appear and vanish
// together.
static const HomeEntry entry{{.name = "OptionalPack",
                              .place = EHomePlace::Offers,
                              .order = 55,
                              .icon = "packs/icons/optional",
                              .title = "btn_optional_pack",
                              .open = [] { Open<UIOptionalPackage>(); },
                              .isShown = isActiveActiveButtonOptionalPack}};

}  // namespace ZD
