// The window of the battle pass, with a row for each tier, and its button at home.
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/config/lever.h"
#include "game/data/offer_states.h"
#include "game/data/tables/battle_pass.h"
#include "game/data/tables/data_zone.h"
#include "game/modes/campaign/map_controller.h"
#include "game/online/context.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/battle_pass/api_battle_pass.h"
#include "game/shop/battle_pass/battle_pass.h"
#include "game/shop/battle_pass/ui_purchase_battle_pass.h"
#include "game/shop/offers/product_button.h"
#include "game/shop/offers/track_reward.h"
#include "game/ui/dialog/confirm_dialog.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/widgets/price_button.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

// One reward in a tier's row. Its track is a field set from outside, while the tier comes with
// InitInfo, so one class serves all three tracks.
class UIBattlePassReward : public TrackReward {
 public:
  void InitInfo(int id) {
    // Asked anew with each call, so filling the row again is enough to show a claim or a purchase.
    const EClaimState state = BattlePass::State(track, id);
    Show(BattlePass::RewardOf(track, id), state, state == EClaimState::Unavaiable);
    item->ActiveButton(state != EClaimState::Avaiable);
    // Set in every state. A click on a reward that can't be taken is turned down by
    // BattlePass::Claim, which then gives an empty list.
    actionClick = [this, id] { OnCickClaim(id); };
  }

  void Fields(engine::FieldList& f) override {
    TrackReward::Fields(f);
    f("track", track);
  }

 private:
  void OnCickClaim(int id) const {
    // Checked before the claim, so that nothing is given or marked while offline.
    if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
    Utils::ShowRewardBasePackage(BattlePass::Claim(track, id));
  }

  EPassTrack track = EPassTrack::Free;
};

// Sells the points that the next tier lacks.
class UIUnlockRewardBattlePassNext : public engine::Component {
 public:
  // The price falls as points come in: with 100 points to a tier, 250 points leave 50 to pay for,
  // and 290 leave 10.
  void InitInfo() { object.Need<PriceButton>().SetPrice(EMoney::Cash, BattlePass::UnlockPrice()); }
  void Fields(engine::FieldList& f) override { f("OnClick", &UIUnlockRewardBattlePassNext::OnClick); }

 private:
  void OnClick() {
    // Taken once and carried through the dialog: it is the price the player sees, and the most
    // that Unlock may take.
    const int price = BattlePass::UnlockPrice();
    // Without enough cash the dialog doesn't open.
    if (!HasEnoughOrOffer(EMoney::Cash, price)) return;
    Open<ConfirmDialog>(
        Translate("lb_confirm_unlock_battlepass_next"), Translate("tit_unlock_reward"), [price] { Unlock(price); },
        std::to_string(price), Utils::Icon("cash"));
  }

  static void Unlock(int agreedPrice) {
    // Built after the player has confirmed, because points may have changed while the dialog was
    // open.
    Trade trade = BattlePass::UnlockNext();
    // A lower price goes through and takes the lower sum. A higher one is refused: if 10 was
    // agreed for the last 10 points and the tier was then reached by play, the next may cost 95,
    // and 95 <= 10 fails.
    if (MakeOrOffer(trade.Require(BattlePass::UnlockPrice() <= agreedPrice)))
      ToastManager::ShowKey("notify_purchase_success");
  }
};

// One tier's row. InitInfo switches each part on or off explicitly, so the same row can be filled
// again after the tier or the claims have changed.
class ElementUIBattlePass : public engine::Component {
 public:
  void InitInfo(int id) {
    const int tier = BattlePass::GetProgress().tier;
    // Ids count from 0 and names from 1, so id 3 is found as "Tier4".
    object.SetName(engine::Format("Tier{0}", id + 1));
    txtLevel->SetText(std::to_string(id + 1));
    // At tier 3 the ids 0 to 2 are reached, and id 3 is the next one, which offers the unlock.
    gReached->SetActive(id < tier);
    // The last row has nothing to link to: with 30 tiers, id 29 gives 30 < 30.
    gChainMid->SetActive(id + 1 < Tables::dataBattlePass->CountReward());
    for (const auto& reward : rewards) reward->InitInfo(id);
    // At most one row offers this. Once all tiers are reached, no id equals the tier and the offer
    // is gone.
    unlockRewardBattlePassNext->object.SetActive(id == tier);
    if (id == tier) unlockRewardBattlePassNext->InitInfo();
  }

  void Fields(engine::FieldList& f) override {
    f("txtLevel", txtLevel)("gReached", gReached)("gChainMid", gChainMid)("rewards", rewards);
    f("unlockRewardBattlePassNext", unlockRewardBattlePassNext);
  }

 private:
  engine::Ref<engine::Label> txtLevel;
  engine::Ref<engine::Object> gReached, gChainMid;
  std::vector<engine::Ref<UIBattlePassReward>> rewards;
  engine::Ref<UIUnlockRewardBattlePassNext> unlockRewardBattlePassNext;
};

// The player's tier, and the points towards the next: in the window and on the button at home.
class BattlePassProgress : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("txtLevel", txtLevel)("bar", bar)("dot", dot); }

  void OnCreated() override {
    Messages::EVENT_ADD_POINT_BATTLEPASS.Listen(this, &BattlePassProgress::UpdateInfoBattlePass);
    // The dot gets the function itself, not its present result, so it can ask again later.
    if (dot) dot->Watch(BattlePass::HasRewardWaiting);
  }
  // Draws the first values without waiting for a message about points.
  void OnStarted() override { UpdateInfoBattlePass(); }

 private:
  void UpdateInfoBattlePass() {
    const BattlePass::Progress progress = BattlePass::GetProgress();
    txtLevel->SetText(std::to_string(progress.tier));
    // At the last tier both numbers are the same, which keeps the bar full.
    bar->SetProgress(progress.points, progress.needed);
  }

  engine::Ref<engine::Label> txtLevel;
  engine::Ref<ProgressBar> bar;
  engine::Ref<NotifyDot> dot;  // may be left out
};

// Each message redraws as much as it has to: a claim refreshes the offers and rows, the timer only
// the season's texts, and a new season closes the window. Show fills everything once, without
// waiting for a message.
class UIBattlePass : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    // The answer may come later or, offline, not yet; until then the window works with the season
    // known so far.
    APIBattlePass::Current().GetDataBattlePass();
    // A new season swaps the paid rewards and clears the claims, so the rows on screen would be
    // out of date.
    Messages::Gameplay_ChangeWave.Listen(this, &UIBase::Hide);
    // BattlePass::Claim sends this after a successful claim, which is how the tapped reward
    // changes its look.
    Messages::EVENT_CHECK_NOTI_BATTLEPASS.Listen(this, &UIBattlePass::InitInfo);
    Messages::EVENT_UPDATE_REMAIN_TIME_BATTLE_PASS.Listen(this, &UIBattlePass::ShowSeason);
    content->Show<ElementUIBattlePass>(Tables::dataBattlePass->CountReward(),
                                       [](ElementUIBattlePass& row, int id) { row.InitInfo(id); });
    InitInfo();
    ShowSeason();
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("content", content)("btnBattlePass", btnBattlePass)("btnBattlePassVip", btnBattlePassVip);
    f("txtSeason", txtSeason)("txtTimeEnd", txtTimeEnd);
  }

 private:
  void InitInfo() {
    Offer(*btnBattlePass, EPassTrack::Normal);
    Offer(*btnBattlePassVip, EPassTrack::Vip);
    content->Refresh();
  }

  static void Offer(ProductButton& button, EPassTrack track) {
    button.object.SetActive(!BattlePass::Owns(track));
    button.Sell(BattlePass::ProductOf(track));
    // The button opens the purchase window for its track. The track is captured by value, since
    // the click comes long after this call has returned.
    button.inPlaceOfBuy = [track] { Open<UIPurchaseBattlePass>(track); };
  }

  void ShowSeason() {
    const APIBattlePass& api = APIBattlePass::Current();
    // Before the first answer there is no number to show, and the label keeps its text.
    if (api.data) txtSeason->SetKey("tit_season_battlepass", api.data->Season);
    // Zero without an active season, and also between the end and the next answer, when remainTime
    // is negative.
    const engine::TimeSpan left(0, 0, 0, api.IsActive() ? std::max(api.remainTime(), 0) : 0);
    // 1799 seconds show as 29 minutes and 59 seconds, 90000 as 1 day and 1 hour.
    if (left.TotalHours() < 1)
      txtTimeEnd->SetKey("lb_remaining_time_ms", left.Minutes(), left.Seconds());
    else
      txtTimeEnd->SetKey("lb_remaining_time_dh", left.Days(), left.Hours());
  }

  engine::Ref<engine::List> content;
  engine::Ref<ProductButton> btnBattlePass, btnBattlePassVip;  // each covers the word that it is owned
  engine::Ref<engine::Label> txtSeason, txtTimeEnd;
};

static bool IsUnlocked() {
  constexpr Lever<int> FROM_LEVEL{ESource::Service, "lv_unlock_battlepass", 0};
  // Zone and level are turned into one total, which a single threshold can be compared with.
  return Tables::zone->GetWaveCountTotal(Player::Instance->CurrentZone, Player::Instance->CurrentLevel) >= FROM_LEVEL();
}

static bool IsShown() {
  // Without an active season from the server there is no button, however far the player has come.
  if (!APIBattlePass::Current().IsActive() || !IsUnlocked()) return false;
  // With the value 1 the button also waits for the campaign level named here; with any other value
  // it doesn't.
  return GameConfigManager::AB_TEST_PROGRESS_UI() != 1 ||
         MapController::Current().IsCompleteLevel(1, 5, EModeCampaign::EASY);
}

static void CheckShowBattlePass() {
  // A player who hasn't unlocked the pass causes no request from here. The button can follow only
  // when the answer has brought an active season.
  if (IsUnlocked()) APIBattlePass::Current().GetDataBattlePass();
}

// Nothing refers to these objects by name: their constructors do the work when the program starts.
static const RegisteredWindow<UIBattlePass> registered{"UI/BattlePass/Window"};
static const engine::Registered<UIBattlePassReward> rewardType;
static const engine::Registered<UIUnlockRewardBattlePassNext> unlockType;
static const engine::Registered<ElementUIBattlePass> rowType;
static const engine::Registered<BattlePassProgress> progressType;
static const HomeStep step{EHomeStep::LoadBattlePass, CheckShowBattlePass};
// IsShown is handed over as a function because the season isn't known yet when this object is
// made.
static const HomeEntry entry{{.name = "BattlePass",
                              .place = EHomePlace::Header,
                              .order = 0,
                              .isShown = IsShown,
                              .look = "UI/BattlePass/HomeButton"}};

}  // namespace ZD
