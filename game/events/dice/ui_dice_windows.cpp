/*
 * Two windows of the dice event: one sells dice for cash or money, the other lists the gifts for
 * many throws. Neither keeps the day's counts or the gifts' states itself; they read them from the
 * controller and ask it to act. A purchase passes through WarnOfEnd, which may question the player
 * first, then goes to the controller or the store, and ends in Bought. Each gift row claims for
 * itself.
 */
#include "game/events/dice/ui_dice_windows.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/format.h"
#include "engine/ui/label.h"
#include "game/events/dice/dice_event_controller.h"
#include "game/profile/player.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/store/iap_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static DiceEventController& Dice() { return DiceEventController::Current(); }

// --- More dice

static const RegisteredWindow<UIBuyDice> registeredShop{"UI/MiniEvent/Dice/UI Buy Dice"};

void UIBuyDice::Fields(engine::FieldList& f) {
  TokenShop::Fields(f);
  f("BuyByCash", &UIBuyDice::BuyByCash);
}

void UIBuyDice::Show() {
  const DataDiceEvent& table = *Tables::dataDiceEvent;
  ShowCashPrice(table.CashPack.Price);
  cash.ShowQuantity(table.CashPack.Amount);
  money1.ShowQuantity(table.InAppPack1.Amount);
  money2.ShowQuantity(table.InAppPack2.Amount);
  money1.Product().Sell(table.InAppPack1.ProductID);
  money2.Product().Sell(table.InAppPack2.ProductID);
  // These take the place of the product buttons' own purchase, so that a money purchase also
  // passes the warning about the event's end.
  money1.Product().inPlaceOfBuy = [this] { BuyByMoney(Tables::dataDiceEvent->InAppPack1); };
  money2.Product().inPlaceOfBuy = [this] { BuyByMoney(Tables::dataDiceEvent->InAppPack2); };
  UpdateButtons();
  Dice().EventChangeState.Add(this, &UIBuyDice::OnChange);
  UIBase::Show();
}

// It may be over, or a new day has come.
void UIBuyDice::OnChange() { Dice().IsOpen() ? UpdateButtons() : Hide(); }

// Reads the table and the day's purchases afresh, so it serves the first show, a new day and a
// finished purchase alike.
void UIBuyDice::UpdateButtons() {
  const DataDiceEvent& table = *Tables::dataDiceEvent;
  const DiceEventInfo& today = Dice().GetDiceEventInfo();
  cash.ShowLimit(today.buyCashInDay, table.CashPack.MaxAmountCanBuy);
  money1.ShowLimit(today.buyMoney1InDay, table.InAppPack1.MaxAmountCanBuy);
  money2.ShowLimit(today.buyMoney2InDay, table.InAppPack2.MaxAmountCanBuy);
}

static void OfferCash() {
  AskPlayer(Translate("notify_not_enough_cash"), [] {
    // Popups are closed first so that they don't cover the shop, and the page is opened before it
    // is moved to its cash area.
    UIManager::Current()->CloseAllPopup();
    OpenPageShop();
    Openers::SnapShopTo(EShopArea::Cash, true);
  });
}

void UIBuyDice::BuyByCash() {
  // Comes before the warning, so a player who can't pay isn't first asked about the event's end.
  if (Player::Instance->Cash() < Tables::dataDiceEvent->CashPack.Price) return OfferCash();
  WarnOfEnd([this] {
    // The player may take a while to answer the warning, so the controller decides again, and
    // success is reported only if it really sold.
    if (Dice().BuyByCash()) Bought(Tables::dataDiceEvent->CashPack.Amount);
  });
}

void UIBuyDice::BuyByMoney(const DiceInAppPack& pack) {
  // The pack is captured by copy, because the warning and the store answer after this call has
  // returned. Bought only refreshes and reports; it adds no dice.
  WarnOfEnd([this, pack] { IAPManager::PurchaseNew(pack.ProductID, {this, [this, pack] { Bought(pack.Amount); }}); });
}

void UIBuyDice::WarnOfEnd(std::function<void()> buy) {
  // With enough time left the purchase runs at once. Otherwise it becomes the reply to the
  // question and is tied to this window.
  if (!Dice().CanTimeExpiresExchangeRewards()) return buy();
  AskPlayer(Translate("desc_warning_end_event_iap"), engine::Reply<>(this, buy));
}

void UIBuyDice::Bought(int amount) {
  UpdateButtons();
  ToastManager::ShowMessage(engine::Format("{0} {1}", Translate("lb_buy_success_bonus"), amount));
}

// --- Gifts

class ElementRewardsBonusDice : public engine::Component {
 public:
  // Here indexCounter is the number of throws that the gift takes, not the row's position: 30
  // throws towards a gift for 50 give a progress of 30 out of 50. If the table has no gift for
  // that number, the row's rewards are left unset.
  void Init(int indexCounter, EClaimState state, int totalCounter) {
    cachedCounterDice = indexCounter;
    labelQuest->SetKey("title_progress_lucky_dice", indexCounter);
    progressBar->SetProgress(totalCounter, indexCounter);
    buttonClaim->SetState(state);
    if (const auto* gift = Tables::dataDiceEvent->GetRewardsBonus(indexCounter)) lstUIResources->Show(gift->rewards);
  }

  void Fields(engine::FieldList& f) override {
    f("labelQuest", labelQuest)("progressBar", progressBar)("lstUIResources", lstUIResources);
    f("buttonClaim", buttonClaim)("ClaimRewards", &ElementRewardsBonusDice::ClaimRewards);
  }

 private:
  void ClaimRewards() {
    const PackageList given = Dice().ClaimRewardBonus(cachedCounterDice);
    // An empty list means that the controller refused, so the button keeps its state.
    if (given.empty()) return;
    buttonClaim->SetState(EClaimState::Claimed);
    Utils::ShowRewardBasePackage(given);
  }

  engine::Ref<engine::Label> labelQuest;
  engine::Ref<ProgressBar> progressBar;
  engine::Ref<RewardRow> lstUIResources;
  engine::Ref<ClaimButton> buttonClaim;
  int cachedCounterDice = 0;
};

static const engine::Registered<ElementRewardsBonusDice> registeredRow;
static const RegisteredWindow<UIRewardsBonusDice> registeredGifts{"UI/MiniEvent/Dice/UI Rewards Bonus Dice"};

void UIRewardsBonusDice::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("prefElementRewards", prefElementRewards)("parentContent", parentContent);
}

void UIRewardsBonusDice::Show() {
  UIBase::Show();
  const InfoBonusRewardsDice& progress = Dice().DataBonus();
  for (const auto& [counter, state] : progress.stateRewards) {
    engine::Object& row = object.world.Copy(*prefElementRewards, parentContent.Get());
    row.Need<ElementRewardsBonusDice>().Init(counter, state, progress.totalDice);
  }
}

}  // namespace ZD
