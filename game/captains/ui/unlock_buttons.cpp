// The buttons for the ways to a captain or a skin: a zone, a price, an event. The one for videos stands beside.
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/ui_popup_merge_captain.h"
#include "game/captains/ui/ui_popup_new_captain.h"
#include "game/data/ids/item_ids.h"
#include "game/events/lucky_chest/ui_popup_mini_event_lucky_chest.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/ui/season_windows.h"
#include "game/modes/campaign/map_controller.h"
#include "game/online/context.h"
#include "game/profile/trade.h"
#include "game/pvp/match/lobby/ui_shop_pvp.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

// By value: the screen hands its buttons something new as soon as it hears of the gift.
static void Unlock(CaptainWare ware) {
  ware.Give();
  PresentNew(ware);
}

class BtnUnlockFreeCaptain : public ButtonSelectCaptain {
  int ZoneRequire() const { return std::stoi(ware.Condition().At("Value")); }
  bool CanUnlockNow() const { return MapController::Current().IsCompleteZone(ZoneRequire(), EModeCampaign::EASY); }

  void LoadInfo() override {
    object.Need<engine::Button>().GetLabel().SetKey(CanUnlockNow() ? "lb_unlock_now" : "lb_condition_unlock_zone",
                                                    ZoneRequire());
  }
  void Select() override {
    CanUnlockNow() ? Unlock(ware) : ShowNotify(Translate("desc_clear_zone_to_unlock", ZoneRequire()));
  }
};

// For coins, cash or real money.
class BtnUnlockCurrency : public ButtonSelectCaptain {
  std::string Value() const { return ware.Condition().At("Value"); }
  bool Is(const char* type) const { return ware.Condition().At("Type") == type; }

  void LoadInfo() override {
    auto& price = object.Need<PriceButton>();
    Is("IAP") ? price.SetText(IAPManager::GetPrice(Value()))
              : price.SetPrice(Is("Cash") ? EMoney::Cash : EMoney::Coin, std::stoi(Value()));
  }

  void Select() override {
    const CaptainWare bought = ware;
    if (bought.CanUse() || bought.IsWaiting()) return;
    if (Is("IAP")) return IAPManager::Purchase(Value(), {this, [bought] { Unlock(bought); }});
    Trade trade(bought.Placement());
    trade.Take(Is("Cash") ? ECurrency::Cash : ECurrency::Coin, std::stoi(Value())).Then([&] { bought.Give(); });
    if (MakeOrOffer(trade)) PresentNew(bought);
  }
};

// Leads to the feature that gives it as a reward.
class BtnEventCaptain : public ButtonSelectCaptain {
 public:
  void Fields(engine::FieldList& f) override {
    ButtonSelectCaptain::Fields(f);
    f("GiveToTester", &BtnEventCaptain::GiveToTester);
  }

 private:
  void GiveToTester() { Unlock(CaptainWare(ware)); }
  std::string Source() const { return ware.Condition().At("Value"); }

  void LoadInfo() override {
    const std::string source = Source();
    const char* key = source == "PVP"             ? "lb_join_PVP"
                      : source == "MINI_LUCKY"    ? "lb_join_Mini_Lucky"
                      : source == "MERGE_CAPTAIN" ? "lb_merge_captain"
                                                  : "lb_join_event";
    object.Need<engine::Button>().GetLabel().SetKey(key);
  }

  static bool IsExchangeOpenFor(const std::string& source) {
    return Season().IsExchangeOpen() &&
           (source == "LaborDay" || source == "ALL_EVENT" || source == Season().NameEvent());
  }

  void Select() override {
    const std::string source = Source();
    const bool leadsOn =
        source == "PVP" || source == "MERGE_CAPTAIN" || source == "MINI_LUCKY" || IsExchangeOpenFor(source);
    if (leadsOn && !Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    if (IsExchangeOpenFor(source)) return GoToExchange();
    if (source == "MINI_LUCKY" && LuckyChestController::Current().IsOpen()) {
      UIManager::Current()->CloseAllPopup();
      return void(Open<UIPopupMiniEventLuckyChest>());
    }
    if (source == "MERGE_CAPTAIN") return void(Open<UIPopupMergeCaptain>(ware.captain));
    if (source == "PVP") {
      UIManager::Current()->CloseAllPopup();
      return void(Open<UIShopPVP>());
    }
    ToastManager::ShowMessageMiddle(Translate("lb_not_event_join"));
  }
};

static const engine::Registered<BtnUnlockFreeCaptain> registeredZone;
static const engine::Registered<BtnUnlockCurrency> registeredCurrency;
static const engine::Registered<BtnEventCaptain> registeredEvent;

}  // namespace ZD
