#include "game/ui/dialog/notices.h"

#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/dialog/ui_text_field.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

void ShowNotify(std::string_view message, int sortingLayer) {
  UINotify* notice = GetUI<UINotify>();
  if (!notice) return;
  notice->ShowNotify(message);
  if (sortingLayer > 0) notice->AddCanvas(sortingLayer);
}

void TellWarning(std::string_view textKey) {
  GameManager::Instance->ShowDialog(Translate("title_warning"), Translate(textKey));
}

void OpenUIComingSoon() { ShowNotify(Translate("lb_coming_soon")); }

void OpenUIComingSoonName(std::string_view titleKey) {
  if (UINotify* notice = GetUI<UINotify>()) notice->ShowNotify("lb_coming_soon", titleKey);
}

UINotify* OpenAlertDialog(std::string_view title, std::string_view desc, Action actionYes, Action actionCancel) {
  return Open<UINotify>(desc, title, std::move(actionYes), std::move(actionCancel));
}

UINotify* AskPlayer(std::string_view text, Action actionYes, Action actionCancel) {
  return OpenAlertDialog(Translate("txt_title_notice"), text, std::move(actionYes), std::move(actionCancel));
}

void TellAndLead(std::string_view why, Action way) {
  if (UINotify* notice = AskPlayer(why, std::move(way))) notice->SetLabelOK(Translate("btn_kit_go"));
}

void ShowPopupRequestFalse(std::string_view message, Action actionRetry, Action actionCancel) {
  if (UINotify* open = FindOpen<UINotify>()) {
    if (!UIManager::IsAtHome()) open->SetMessage(message);
  } else if (UINotify* notice = GetUI<UINotify>()) {
    notice->ShowNotifyRequestFall(message, std::move(actionRetry), std::move(actionCancel));
  }
}

void CloseUINotify() {
  while (UINotify* notice = FindOpen<UINotify>()) notice->Hide();
}

void OpenSubmitForm(std::string_view message, std::string_view title, std::string_view txtSubmit,
                    std::function<void(const std::string&)> actionSubmit, Action actionClose) {
  Open<UITextField>(message, title, txtSubmit, std::move(actionSubmit), std::move(actionClose));
}

static void OfferPage(std::string_view text, void (*open)()) {
  AskPlayer(text, [open] {
    UIManager::Current()->CloseAllPopup();
    open();
  });
}

void OpenAlertDialog_MoreGas() { AskPlayer(Translate("notify_not_enough_gas"), Openers::OpenUIPopupBuyMoreGas); }

void ShowPopupNotEnoughCurrency(bool isCash) {
  AskPlayer(Translate(isCash ? "notify_not_enough_cash" : "notify_not_enough_coin"), Openers::OpenPopupMiniShop);
}

static const char* NotEnoughKey(EResourceCaptain resource) {
  switch (resource) {
    case EResourceCaptain::Dog_Tag:
      return "desc_not_enough_dogtag";
    case EResourceCaptain::Medal:
      return "lb_not_resources_skill_captain";
    case EResourceCaptain::Piece_of_Soul:
      return "desc_not_enough_resource_upgrade_captain";
  }
  return "";
}

void ShowPopupNotEnoughMaterial(std::string_view text) {
  OfferPage(text, [] { OpenPageShopNew(); });
}

void ShowPopupNotEnoughCaptainResource(EResourceCaptain resource) {
  ShowPopupNotEnoughMaterial(Translate(NotEnoughKey(resource)));
}

void ShowPopupNotEnoughCaptainResourceNew() {
  OfferPage(Translate("desc_require_Piece_ADN"), [] { OpenPageShopNew(true); });
}

void ShowPopupNotEnoughUpgradeRankCaptain() {
  OfferPage(Translate("desc_not_enough_resource_upgrade_captain"), [] {
    OpenPageShop();
    Openers::SnapShopTo(EShopArea::Pack, false);
  });
}

bool HasEnoughOrOffer(EMoney money, int price) {
  const bool isCash = money == EMoney::Cash;
  if ((isCash ? Player::Instance->Cash() : Player::Instance->Coin()) >= price) return true;
  ShowPopupNotEnoughCurrency(isCash);
  return false;
}

bool MakeOrOffer(Trade& trade) {
  if (trade.Make()) return true;
  if (trade.Lacks(ECurrency::Cash) || trade.Lacks(ECurrency::Coin))
    ShowPopupNotEnoughCurrency(trade.Lacks(ECurrency::Cash));
  else if (trade.Lacks(ECurrency::Gas))
    OpenAlertDialog_MoreGas();
  return false;
}

}  // namespace ZD
