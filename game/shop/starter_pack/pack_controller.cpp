/*
 * Decides when the starter pack is offered and when its window may open by itself, from flags kept
 * in the save and an offer time. Lost campaign battles and purchases reach it through the two
 * listeners registered below. An automatic showing is marked in ShowStarterPack and counted only
 * when the window reports its closing.
 */
#include "game/shop/starter_pack/pack_controller.h"

#include "game/core/clock/timed_controllers.h"
#include "game/modes/campaign/campaign_news.h"
#include "game/shop/starter_pack/popup_starter_pack.h"
#include "game/shop/store/product_grant.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

constexpr int DAYS_SHOWN = 2, LEVELS_BEFORE = 2;

const Saved<bool> PURCHASED("PURCHASED_STARTER_PACK");
const Saved<bool> HAS_LOST("PLAYER_FIRST_DIE");
const Saved<bool> HAS_PLAYED_SURVIVAL("PLAYER_FIRST_SURVIVAL");
const Saved<bool> SHOWN_TODAY("SHOW_STARTER_PACK_TODAY");
const Saved<int> COUNT_SHOWN("COUNT_SHOW_STARTER_PACK_TODAY");

const Timed<PackController> registered;

const CampaignEnded defeat([](const QuestBattle& battle) {
  if (!battle.isWin) PackController::SetPlayerFistDie();
});

// The purchase is noted before the message goes out, so listeners already find the pack bought.
const ProductGrant grant("starter_pack", [](const BoughtProduct& bought) {
  PackController::SetPurchasedStarterPack(true);
  bought.ClaimRewardBase();
  Messages::EVENT_PURCHASE_SUCCESS_STARTERPACK.Send();
});

}  // namespace

PackController& PackController::Current() { return TimedControllers::Get<PackController>(); }

void PackController::LoadData() {
  isAutoShow = false;
  time.Load();
}

bool PackController::IsPurchaseStarterPack() { return PURCHASED.Get(); }
void PackController::SetPurchasedStarterPack(bool isPurchased) { PURCHASED.Set(isPurchased); }

// Needs a defeat, a level count of at least 3, and fewer than two days counted so far.
bool PackController::CheckCanShowPack() const {
  return IsOnOffer() && HAS_LOST.Get() && !SHOWN_TODAY.Get() && COUNT_SHOWN.Get() < DAYS_SHOWN &&
         LevelsReached() > LEVELS_BEFORE;
}

void PackController::ShowStarterPack() {
  Open<PopupStarterPack>();
  isAutoShow = true;
}

void PackController::SetShowStarterPackToDay(bool isShow) {
  // Taking the mark also clears it, so a window opened by hand, or a second closing, counts
  // nothing. Two automatic showings on different days raise the count from 0 to 2, which ends
  // them.
  if (isShow && !std::exchange(isAutoShow, false)) return;
  if (isShow && !SHOWN_TODAY.Get()) COUNT_SHOWN.Set(COUNT_SHOWN.Get() + 1);
  SHOWN_TODAY.Set(isShow);
}

void PackController::SetPlayerFistDie() { HAS_LOST.Set(true); }
void PackController::SetPlayerFirstPlaySurvival() { HAS_PLAYED_SURVIVAL.Set(true); }
bool PackController::IsSmuggleShopActive() { return HAS_PLAYED_SURVIVAL.Get(); }

}  // namespace ZD
