/*
 * Offers the players' group and the makers' mail, and pays cash once for a visit to the group.
 * OnClickLinkFB only notes in checkClick that the link was opened; the payment follows in OnFocus,
 * when the player returns to the game. The saved CLAIMED flag decides both whether a trade goes
 * through and how CheckClaimed draws the window.
 */
#include "game/home/menu/ui_feed_back_claim_cash.h"

#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/graphic.h"
#include "game/core/game_manager.h"
#include "game/core/network_checker.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/pembrin_config.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/trade.h"
#include "game/services/help/contact.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static const Saved<int> CLAIMED("LikeFB");

static bool IsUnclaimed() { return CLAIMED.Get() == 0; }
static CurrencyPackage Reward() { return {EMoney::Cash, GameConfigManager::CashLikeFB}; }

static const RegisteredWindow<UIFeedBackClaimCash> registered{"UI/Menu/Community"};
// The entry appears only while the config holds a group link, and counts as waiting until the
// reward is claimed.
static const HomeEntry entry{{.name = "Community",
                              .place = EHomePlace::Menu,
                              .order = 70,
                              .icon = "home/community",
                              .title = "title_community",
                              .open = [] { Open<UIFeedBackClaimCash>(); },
                              .isShown = [] { return PembrinConfig::LinkGroupWeb[0] != '\0'; },
                              .isWaiting = IsUnclaimed}};

void UIFeedBackClaimCash::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("reward", reward)("turnOffObject", turnOffObject)("claimedObj", claimedObj)("vipButton", vipButton);
  f("ClaimButtonDisable", ClaimButtonDisable)("OnClickLinkFB", &UIFeedBackClaimCash::OnClickLinkFB);
  f("OnClickMail", &UIFeedBackClaimCash::OnClickMail)("ResetTest", &UIFeedBackClaimCash::ResetTest);
}

// The state is read anew at each opening, before the base class shows the window.
void UIFeedBackClaimCash::Show() {
  reward->Init(Reward());
  CheckClaimed();
  vipButton->SetActive(GameManager::IsTesterVarlok());
  UIBase::Show();
}

void UIFeedBackClaimCash::CheckClaimed() {
  const bool isOpen = IsUnclaimed();
  for (const auto& part : turnOffObject) part->SetActive(isOpen);
  engine::SetLookOfWidgets(reward->object, isOpen ? engine::ELook::Normal : engine::ELook::Grey);
  claimedObj->SetActive(!isOpen);
  ClaimButtonDisable->SetInteractable(isOpen);
}

void UIFeedBackClaimCash::OnClickLinkFB() {
  // A click without internet also clears the mark of an earlier one, so coming back then pays
  // nothing.
  checkClick = NetworkChecker::HasInternet();
  if (checkClick)
    Contact::ShowLinkGroup();
  else
    ShowNotify(engine::Translate("lb_check_network"));
}

void UIFeedBackClaimCash::OnClickMail() { Contact::ContactToEmail(); }

void UIFeedBackClaimCash::OnFocus(bool focused) {
  if (focused && checkClick) ClaimCashSaveData();
}

void UIFeedBackClaimCash::ClaimCashSaveData() {
  Trade trade(PlacementLog::LikeFB);
  // Require turns the trade down once the reward is claimed. That matters because checkClick stays
  // set after paying: a second return to the game gets this far again and must end here.
  if (!trade.Require(IsUnclaimed()).Give(Reward()).Then([] { CLAIMED.Set(1); }).Make()) return;
  Utils::ShowRewardBasePackage(trade.Given());
  CheckClaimed();
}

void UIFeedBackClaimCash::ResetTest() {
  // Hiding is enough to refresh the look, as the next Show runs CheckClaimed.
  CLAIMED.Set(0);
  Hide();
}

}  // namespace ZD
