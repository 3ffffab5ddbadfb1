#include "game/captains/ui/ui_popup_merge_captain.h"

#include "engine/language/language.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/captains/merge_captain.h"
#include "game/captains/messages.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/tables/merge_tables.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/captain_info_view.h"
#include "game/captains/ui/roster_items.h"
#include "game/captains/ui/ui_popup_new_captain.h"
#include "game/core/utils/amount_text.h"
#include "game/online/context.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home_pages.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

// One of the two captains of a recipe.
class ItemCaptainMergeSlot : public engine::Component {
 public:
  void InitCaptain(const CaptainMergeElement& recipe) {
    const ECaptain captain = recipe.GetEcaptainSlot(index);
    const InfoCaptain* owned = CaptainInventory::Current().GetInfoCaptain(captain);
    const InfoCaptain info = owned ? *owned : InfoCaptain();
    const ERankCaptain rank = recipe.GetERankSlot(index);
    iconCap->picture = Tables::dataCaptainSkin->GetSpriteDefault(captain);
    iconLock->SetActive(!owned);
    const bool isEnough = owned && info.IDRank >= rank;
    txtRankRequire->SetMarkup(OwnedText(engine::NameOf(info.IDRank), engine::NameOf(rank), isEnough));
    txtLevelRequire->SetMarkup(OwnedText(info.LevelCaptain, recipe.GetLevelSlot(index)));
    txtLevelSkillRequire->SetMarkup(OwnedText(info.LevelSkill, recipe.GetLevelSkillSlot(index)));
  }

  void Fields(engine::FieldList& f) override {
    f("index", index)("iconCap", iconCap)("iconLock", iconLock)("txtRankRequire", txtRankRequire);
    f("txtLevelRequire", txtLevelRequire)("txtLevelSkillRequire", txtLevelSkillRequire);
  }

 private:
  int index = 0;
  engine::Ref<engine::Image> iconCap;
  engine::Ref<engine::Label> txtRankRequire, txtLevelRequire, txtLevelSkillRequire;
  engine::Ref<engine::Object> iconLock;
};

static void Sample() { Open<UIPopupMergeCaptain>(ECaptain::Zarek_Quill); }
static const RegisteredWindow<UIPopupMergeCaptain> registered{"UI/Captain/UI Merge Captain", {.sample = Sample}};
static const engine::Registered<ItemCaptainMergeSlot> registeredSlot;

void UIPopupMergeCaptain::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lstCapMerge", lstCapMerge)("slot1", slot1)("slot2", slot2)("captainInfoView", captainInfoView);
  f("quantityPieceOfSoul", quantityPieceOfSoul)("quantityADN", quantityADN);
  f("MergeButton", MergeButton)("btnXam", btnXam)("SelectCaptain", SelectCaptain);
  f("ClickMergeCaptain", &UIPopupMergeCaptain::ClickMergeCaptain);
  f("MergeRequireClick", &UIPopupMergeCaptain::MergeRequireClick);
  f("InfoClick", &UIPopupMergeCaptain::InfoClick)("OpenShopPackADN", &UIPopupMergeCaptain::OpenShopPackADN);
}

void UIPopupMergeCaptain::Show(ECaptain captain) {
  UIBase::Show();
  Messages::EVENT_SELECT_CAPTAIN_MERGE.Listen(&*captainInfoView, &CaptainInfoView::Select);
  lstCapMerge->OnSelect.Add(this, &UIPopupMergeCaptain::InitCaptain);
  lstCapMerge->Select(captain);
  Messages::EVENT_SELECT_CURRENT_CAPTAIN.Listen(this, &UIPopupMergeCaptain::InitCaptain);
  Messages::EVENT_UPGRADE_LEVEL_SKILL_CAPTAIN.Listen(this, &UIPopupMergeCaptain::InitCaptain);
}

ECaptain UIPopupMergeCaptain::Shown() const { return lstCapMerge->Selected().Captain(); }

void UIPopupMergeCaptain::InitCaptain() {
  const CaptainInventory& roster = CaptainInventory::Current();
  const CaptainMergeElement& recipe = *Tables::dataMergeCaptain->GetMergeCapInfo(Shown());
  slot1->InitCaptain(recipe);
  slot2->InitCaptain(recipe);
  const int souls = roster.GetQuantityCaptainResource(EResourceCaptain::Piece_of_Soul);
  quantityPieceOfSoul->SetMarkup(OwnedText(souls, recipe.PieceNeed));
  quantityADN->SetMarkup(OwnedText(MergeCaptainController::QuantityADN(), recipe.ADNNeed));

  const bool isOwned = roster.HasCaptain(Shown()), isReady = MergeCaptainController::CheckRequireCaptain(Shown());
  MergeButton->SetActive(!isOwned && isReady);
  btnXam->SetActive(!isOwned && !isReady);
  isOwned ? SelectCaptain->Init(CaptainWare(Shown())) : SelectCaptain->object.SetActive(false);
  Messages::EVENT_SELECT_CAPTAIN_MERGE.Send(Shown());
}

void UIPopupMergeCaptain::ClickMergeCaptain() {
  if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
  if (MergeCaptain(Shown())) Open<UIPopupNewCaptain>(Shown());
  InitCaptain();
}

void UIPopupMergeCaptain::MergeRequireClick() {
  const EMergeState state = MergeCaptainController::CheckRequire2Captain(Shown());
  if (state == EMergeState::LacksResources) ShowPopupNotEnoughCaptainResourceNew();
  if (state == EMergeState::LacksCaptains) AskPlayer(Translate("desc_require_Captain"));
}

void UIPopupMergeCaptain::InfoClick() {
  ShowInfoContentMini(" " + std::string(Translate("lb_desc_merge_captain_info")));
}

void UIPopupMergeCaptain::OpenShopPackADN() {
  UIManager::Current()->CloseAllPopup();
  OpenPageShopNew(true);
}

}  // namespace ZD
