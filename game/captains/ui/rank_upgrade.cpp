#include "game/captains/ui/rank_upgrade.h"

#include <algorithm>

#include "engine/anim/skeleton.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/captain_trades.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/ui/captain_looks.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/window.h"

namespace ZD {

static void SampleInfo() { Open<UIInfoUpgradeRankSuccess>(ECaptain::Holt_Beznik); }
static void SampleRaised() { Open<UIPopupUpgradeRankCaptain>(InfoCaptain::AtStart(ECaptain::Holt_Beznik)); }
static const RegisteredWindow<UIInfoUpgradeRankSuccess> registeredInfo{"UI/Captain/UI Info Upgrade Rank",
                                                                       {.sample = SampleInfo}};
static const RegisteredWindow<UIPopupUpgradeRankCaptain> registeredRaised{"UI/Captain/UI Popup Upgrade Rank Captain",
                                                                          {.sample = SampleRaised}};
static const engine::Registered<InfoUpgradeRankCaptain> registeredOffer;

void InfoUpgradeRankCaptain::Fields(engine::FieldList& f) {
  f("uiCaptainPiece", uiCaptainPiece)("uiSoulItems", uiSoulItems)("imgCurrentRank", imgCurrentRank);
  f("imgNextRank", imgNextRank)("bgFillCaptainPiece", bgFillCaptainPiece)("bgFillSoulItems", bgFillSoulItems);
  f("lbTextQuality", lbTextQuality)("btnUpgradeRank", btnUpgradeRank);
  f("OpenPageShop", &InfoUpgradeRankCaptain::OpenPageShop);
  f("ShowInfoUpgradeRank", &InfoUpgradeRankCaptain::ShowInfoUpgradeRank);
}

void InfoUpgradeRankCaptain::Init(const InfoCaptain& info) {
  captainSelect = info.IDCaptain;
  const CaptainInventory& roster = CaptainInventory::Current();
  const int pieces = roster.GetQuantityCaptainPiece(captainSelect), total = roster.PiecesAndSouls(captainSelect);
  uiCaptainPiece->Init(CaptainPiecePackage(captainSelect, pieces));
  uiSoulItems->Init(ResourceCaptainPackage(EResourceCaptain::Piece_of_Soul, total - pieces));
  ShowRank(*imgCurrentRank, info.IDRank);
  ShowRank(*imgNextRank, info.IDRank + 1);

  const RankOffer offer(info);
  const int needed = offer.quantityRequire;
  const auto share = [&](int count) { return std::min(1.0f, static_cast<float>(count) / static_cast<float>(needed)); };
  btnUpgradeRank->SetPrice(offer.isBuyCash ? EMoney::Cash : EMoney::Coin, offer.price);
  bgFillCaptainPiece->SetValue(share(total > needed ? total : pieces));
  bgFillSoulItems->SetValue(share(total));
  lbTextQuality->SetMarkup(OwnedText(std::min(total, needed), needed));
}

void InfoUpgradeRankCaptain::OpenPageShop() {
  UIManager::Current()->CloseAllPopup();
  OpenPageShopNew();
  Openers::SnapShopTo(EShopArea::Pack, false);
}

void InfoUpgradeRankCaptain::ShowInfoUpgradeRank() { Open<UIInfoUpgradeRankSuccess>(captainSelect); }

void UIInfoUpgradeRankSuccess::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("iconCaptainPiece", iconCaptainPiece);
}

void UIInfoUpgradeRankSuccess::Show(ECaptain captain) {
  iconCaptainPiece->picture = CaptainInventory::GetBaseCaptain(captain).iconPiece;
  UIBase::Show();
}

void UIPopupUpgradeRankCaptain::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("spineCaptain", spineCaptain)("iconRank", iconRank)("lbCaptainName", lbCaptainName);
  f("lbAtkBonus", lbAtkBonus)("lbHpBonus", lbHpBonus)("txtTapToClose", txtTapToClose);
  f("lbLevelCaptainPrevious", lbLevelCaptainPrevious)("lbLvelCaptainCurrent", lbLvelCaptainCurrent);
  f("lbLevelSkillPrevious", lbLevelSkillPrevious)("lbLevelSkillCurrent", lbLevelSkillCurrent);
}

void UIPopupUpgradeRankCaptain::Show(const InfoCaptain& raised) {
  UIBase::Show();
  SoundManager::PlaySoundFx("sounds/shop/fanfare");
  const BaseCaptainCharacter& base = raised.Base();
  const ERankCaptain now = raised.IDRank, before = now - 1;
  ShowCaptain(*spineCaptain, raised.IDCaptain);
  ShowRank(*iconRank, now);
  lbCaptainName->SetText(base.Name());
  lbLevelCaptainPrevious->SetText(std::to_string(base.MaxLevelCaptainFollowRank(before)));
  lbLvelCaptainCurrent->SetText(std::to_string(base.MaxLevelCaptainFollowRank(now)));
  lbLevelSkillPrevious->SetText(std::to_string(base.MaxLevelSkillFollowRank(before)));
  lbLevelSkillCurrent->SetText(std::to_string(base.MaxLevelSkillFollowRank(now)));
  lbAtkBonus->SetText(base.GetDescAtkUpgradeRank(before));
  lbHpBonus->SetText(base.GetDescHpUpgradeRank(before));
  Run(AllowClosing());
}

engine::Routine UIPopupUpgradeRankCaptain::AllowClosing() {
  ButtonClose()->SetInteractable(false);
  co_await engine::Seconds(1);
  ButtonClose()->SetInteractable(true);
  txtTapToClose->SetActive(true);
}

}  // namespace ZD
