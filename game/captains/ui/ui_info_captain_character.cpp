#include "game/captains/ui/ui_info_captain_character.h"

#include "engine/language/language.h"
#include "engine/time/tween.h"
#include "engine/ui/rect.h"
#include "game/battle_ui/skills/icon_skill.h"
#include "game/captains/captain_feature.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/captain_info_view.h"
#include "game/captains/ui/roster_items.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/upgrade_sale.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/sale_badge.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIInfoCaptainCharacter> registered{"UI/Captain/UI Select Captain",
                                                                 {.opener = OpenPopupCaptain}};
static const HomeEntry entry{{.name = "Captain",
                              .place = EHomePlace::LeftOfPlay,
                              .order = 20,
                              .icon = "captains/Oren_Talvik/head",
                              .title = "btn_captain",
                              .open = OpenPopupCaptain,
                              .isWaiting = [] { return CaptainInventory::Current().EnoughResourceUpgradeCaptain(); },
                              .isLocked = [] { return !IsCaptainFeatureOpen(); }}};

void OpenPopupCaptain() { IsCaptainFeatureOpen() ? void(Open<UIInfoCaptainCharacter>()) : OfferWayToCaptains(); }

void OfferWayToCaptains() {
  using namespace GameConfigManager;
  const std::string text =
      engine::Translate("desc_clear_zone_level_to_unlock", ZONE_UNLOCK_FEATURE_CAPTAIN, LEVEL_UNLOCK_FEATURE_CAPTAIN);
  AskPlayer(text, [] {
    Openers::BottomBarTabChanged(HomePage::BATTLE);
    UIManager::Current()->CloseAllPopup();
    Openers::OpenUIProgresstionMap();
  });
}

void UIInfoCaptainCharacter::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("captainInfoView", captainInfoView)("lstCaptain", lstCaptain)("tooltip", tooltip)("handleView", handleView);
  f("btnSelect", btnSelect)("btnUpgrade", btnUpgrade)("btnUpgradeRank", btnUpgradeRank);
  f("btnSelectSkin", btnSelectSkin)("btnMergeCaptain", btnMergeCaptain)("btnUnlockFree", btnUnlockFree);
  f("btnAdsCaptain", btnAdsCaptain)("btnEventCaptain", btnEventCaptain)("btnCurrency", btnCurrency)("objSale", objSale);
  f("ShowDescInfoCaptain", &UIInfoCaptainCharacter::ShowDescInfoCaptain);
}

void UIInfoCaptainCharacter::Show() {
  UIBase::Show();
  Messages::EVENT_SELECT_CAPTAIN.Listen(&*captainInfoView, &CaptainInfoView::Select);
  lstCaptain->OnSelect.Add(this, &UIInfoCaptainCharacter::SelectCaptain);
  SelectCurrent();
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &UIInfoCaptainCharacter::SelectCurrent);
  Messages::EVENT_ADD_CAPTAIN.Listen(this, &UIInfoCaptainCharacter::LoadButton);
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &UIInfoCaptainCharacter::LoadButton);
  engine::MoveTo(*handleView, engine::Vec2{}, 0.2f).InRealTime();
  ShowSale();
  UpgradeSale::Current().OnChange.Add(this, &UIInfoCaptainCharacter::ShowSale);
}

void UIInfoCaptainCharacter::ShowSale() { objSale->Show(EUpgrade::Captain); }

void UIInfoCaptainCharacter::SelectCurrent() { lstCaptain->Select(CaptainInventory::Current().CurrentCaptain()); }

void UIInfoCaptainCharacter::SelectCaptain(ECaptain captain) {
  LoadButton();
  const BaseCaptainCharacter& base = CaptainInventory::GetBaseCaptain(captain);
  tooltip->OffTooltip();
  tooltip->SetLabelTooltips(base.Name(), base.Desc());
  Messages::EVENT_SELECT_CAPTAIN.Send(captain);
}

void UIInfoCaptainCharacter::LoadButton() {
  const CaptainWare ware(lstCaptain->Selected().Captain());
  for (const auto& button :
       {btnSelect, btnUpgrade, btnUpgradeRank, btnUnlockFree, btnAdsCaptain, btnEventCaptain, btnCurrency})
    button->object.SetActive(false);
  if (ware.CanUse())
    for (const auto& button : {btnSelect, btnUpgrade, btnUpgradeRank}) button->Init(ware);
  else if (ButtonSelectCaptain* unlock = UnlockButton())
    unlock->Init(ware);
  btnSelectSkin->Init(ware);
  btnMergeCaptain->Init(ware);
}

ButtonSelectCaptain* UIInfoCaptainCharacter::UnlockButton() const {
  switch (lstCaptain->Selected().Unlock()) {
    case EUnlock::Zone:
      return &*btnUnlockFree;
    case EUnlock::Ads:
      return &*btnAdsCaptain;
    case EUnlock::Currency:
      return &*btnCurrency;
    case EUnlock::Event:
      return &*btnEventCaptain;
    case EUnlock::None:
      break;
  }
  return nullptr;
}

void UIInfoCaptainCharacter::ShowDescInfoCaptain() {
  const bool wasShown = tooltip->object.IsActive();
  tooltip->OffTooltip();
  if (!wasShown) tooltip->ShowTooltip();
}

}  // namespace ZD
