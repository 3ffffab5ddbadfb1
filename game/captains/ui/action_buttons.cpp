// The buttons for what the player has, and those that lead on.
#include "engine/ui/button.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/ui_popup_merge_captain.h"
#include "game/captains/ui/ui_select_skin.h"
#include "game/captains/ui/ui_upgrade_captain.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

// Registers the tap handler for all kinds. A kind that overrides Fields must call this one too, or
// its taps lose their handler. Select is virtual, so the kind's own version runs.
void ButtonSelectCaptain::Fields(engine::FieldList& f) { f("Select", &ButtonSelectCaptain::Select); }

void ButtonSelectCaptain::Init(const CaptainWare& shown) {
  ware = shown;
  object.SetActive(true);
  // Comes after ware is set, since LoadInfo reads it.
  LoadInfo();
}

// Takes a captain along, or puts a skin on.
class BtnSelectCaptain : public ButtonSelectCaptain {
 public:
  void Fields(engine::FieldList& f) override {
    ButtonSelectCaptain::Fields(f);
    f("BtnXam", BtnXam)("BtnNormal", BtnNormal);
  }

 private:
  void LoadInfo() override {
    object.Need<engine::Button>().SetInteractable(!ware.IsInUse());
    BtnXam->SetActive(ware.IsInUse());
    BtnNormal->SetActive(!ware.IsInUse());
  }
  void Select() override {
    ware.Use();
    // Asks IsInUse again, so the button locks and changes its look at once when the ware is now in
    // use.
    LoadInfo();
  }

  engine::Ref<engine::Object> BtnXam, BtnNormal;  // its looks while that is in use, and before
};

// Keeps the empty LoadInfo, so Init only makes it appear for its ware.
class BtnSelectSkinCaptain : public ButtonSelectCaptain {
  void Select() override { Open<UISelectSkinCaptain>(ware.captain); }
};

class BtnMergeCaptain : public ButtonSelectCaptain {
  void Select() override { Open<UIPopupMergeCaptain>(ware.captain); }
};

// Its dot goes by the full prices, also during a sale.
class BtnUpgradeCaptain : public ButtonSelectCaptain {
 public:
  void Fields(engine::FieldList& f) override {
    ButtonSelectCaptain::Fields(f);
    f("isUpgradeRank", isUpgradeRank)("iconNotifyUpgrade", iconNotifyUpgrade);
  }

 private:
  void LoadInfo() override {
    iconNotifyUpgrade->Watch([this] { return CheckNotify(); });
  }
  // Looks the captain up anew each time, so the answer follows upgrades; null info gives no dot.
  bool CheckNotify() const {
    const InfoCaptain* info = CaptainInventory::Current().GetInfoCaptain(ware.captain);
    return info && (isUpgradeRank ? info->EnoughResourceUpgradeRank() : info->CanUpgradeLevel());
  }
  // A level button opens the window itself, while a rank button needs GetUI to find it; on null
  // the tap does nothing.
  void Select() override {
    if (!isUpgradeRank)
      Open<UIUpgradeCaptain>(ware.captain);
    else if (auto* popup = GetUI<UIUpgradeCaptain>())
      popup->ShowUpgradeRankCaptain(ware.captain);
  }

  // Set through Fields, it lets one class serve both the level and the rank button.
  bool isUpgradeRank = false;
  engine::Ref<NotifyDot> iconNotifyUpgrade;
};

static const engine::Registered<BtnSelectCaptain> registeredSelect;
static const engine::Registered<BtnSelectSkinCaptain> registeredSkin;
static const engine::Registered<BtnMergeCaptain> registeredMerge;
static const engine::Registered<BtnUpgradeCaptain> registeredUpgrade;

}  // namespace ZD
