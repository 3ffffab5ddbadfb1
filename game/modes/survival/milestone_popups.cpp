#include "game/modes/survival/milestone_popups.h"

#include <algorithm>

#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/scroll.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/modes/ranking/ui_leaderboard.h"
#include "game/modes/survival/mode_survival_controller.h"
#include "game/modes/survival/survival_tables.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/window.h"

namespace ZD {

static const engine::Registered<SurvivalRewardItem> registeredRow;
static const RegisteredWindow<UISurvivalRewardPopup> registeredSurvival{"Survival/Milestones"};
static const RegisteredWindow<UIEscortRewardPopup> registeredEscort{"UI/Escort/UIEscortReward",
                                                                    {.sample = [] { Open<UIEscortRewardPopup>(50); }}};

static ModeSurvivalController& Survival() { return ModeSurvivalController::Current(); }

// --- A row

void SurvivalRewardItem::Fields(engine::FieldList& f) {
  f("listGiftItems", listGiftItems)("listCheckers", listCheckers)("txtScore", txtScore)("txtClaimed", txtClaimed);
  f("btnClaim", btnClaim);
}

void SurvivalRewardItem::UpdateState(EClaimState state, int index, const RewardsModeSurvival& milestone,
                                     std::function<void(int)> claim) {
  const bool isClaimed = state == EClaimState::Claimed;
  txtScore->SetText(AmountText(milestone.Score()));
  txtScore->color = state == EClaimState::Avaiable ? engine::Color{0, 1, 0} : engine::Color{1, 1, 1};
  const PackageList rewards = milestone.AllRewards();
  for (size_t i = 0; i < listGiftItems.size(); ++i) {
    const bool isUsed = i < rewards.size();
    listGiftItems[i]->object.SetActive(isUsed);
    listCheckers.at(i)->SetActive(isUsed && isClaimed);
    if (isUsed) listGiftItems[i]->Init(*rewards[i]);
  }
  txtClaimed->SetText(isClaimed ? engine::Translate("daily_login_status_claimed") : "");
  btnClaim->SetState(state);
  btnClaim->OnClaim.Clear();
  btnClaim->OnClaim.Add(this, [claim, index] { claim(index); });
}

// --- What both popups do

void MilestonePopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("scroller", scroller)("labelTimeRemain", labelTimeRemain);
  f("Cheat_ResetDailyRewards", &MilestonePopup::Cheat_ResetDailyRewards);
}

void MilestonePopup::Show() {
  Messages::EVENT_UPDATE_NEW_ROUND_SURVIVAL.Listen(this, &MilestonePopup::Hide);
  Messages::EVENT_RESET_DAILY_REWARDS_SURVIVAL.Listen(this, &MilestonePopup::Hide);
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &MilestonePopup::ShowTimeLeft);
  UIBase::Show();
  LoadData();
  ShowTimeLeft();
}

void MilestonePopup::LoadData() {
  const int count = static_cast<int>(config.size());
  scroller->Show<SurvivalRewardItem>(count, [this](SurvivalRewardItem& row, int i) {
    row.UpdateState(Claims().State(config[i].Score()), i, config[i], [this](int index) { OnItemClaimClick(index); });
  });
  int lastOpen = count - 1;
  for (int i = 0; i < count; ++i)
    if (Claims().State(config[i].Score()) != EClaimState::Claimed) lastOpen = i;
  if (count > 0) scroller->object.Need<engine::Scroll>().SetPart({0, static_cast<float>(lastOpen) / count});
}

void MilestonePopup::Refresh() { scroller->Refresh(); }
void MilestonePopup::ShowTimeLeft() { labelTimeRemain->SetText(EndsInText(Survival().TimeRemainDailyRewards)); }
void MilestonePopup::Cheat_ResetDailyRewards() { Survival().TimeRemainDailyRewards = {}; }

// The last of the blueprints among them gets a window of its own, if chance has chosen their kinds.
static void ShowDrawnBlueprints(const PackageList& given) {
  const ScrollPackage* last = nullptr;
  for (const auto& reward : given)
    if (const auto* scrolls = dynamic_cast<const ScrollPackage*>(reward.get())) last = scrolls;
  if (last && !last->scrollRandom.Empty()) Utils::GetUIReceiveBasePackage(last);
}

void MilestonePopup::OnItemClaimClick(int index) {
  const PackageList given = Claims().Claim(config.at(index));
  Refresh();
  if (given.empty()) return;
  Present(given);
  ShowDrawnBlueprints(given);
}

// --- Survival

void UISurvivalRewardPopup::Fields(engine::FieldList& f) {
  MilestonePopup::Fields(f);
  f("btnClaimAll", btnClaimAll)("btnHack", btnHack);
  f("ClaimAllReward", &UISurvivalRewardPopup::ClaimAllReward)("HACKREWARD", &UISurvivalRewardPopup::HACKREWARD);
}

MilestoneClaims& UISurvivalRewardPopup::Claims() const { return Survival().dictRewardsSurvival; }

void UISurvivalRewardPopup::Show() {
  const DataNewSurvival change = GameConfigManager::NewDataSurvival();
  const bool isNew = change.Active && change.VersionCheck < GameConfigManager::FirstVersionInstall();
  config = (isNew ? Tables::dataNewRewardsModeSurvival : Tables::dataRewardsModeSurvival)->rewardsWeek;
  btnHack->SetActive(GameManager::IsTesterVarlok());
  MilestonePopup::Show();
  SetButtonClaimAll();
}

void UISurvivalRewardPopup::Present(const PackageList& given) {
  Utils::ShowRewardBasePackage(given, {.isShowAnim = false});
}

void UISurvivalRewardPopup::Refresh() {
  MilestonePopup::Refresh();
  SetButtonClaimAll();
}

void UISurvivalRewardPopup::SetButtonClaimAll() {
  const auto isReached = [this](const auto& row) { return Claims().State(row.Score()) == EClaimState::Avaiable; };
  btnClaimAll->SetActive(std::ranges::count_if(config, isReached) > 1);
}

void UISurvivalRewardPopup::ClaimAllReward() {
  WaitingCanvas::Instance()->Show(1);
  const PackageList given = Claims().ClaimAll(config);
  Refresh();
  if (!given.empty()) Utils::ShowRewardBasePackage(given, {.isShowAnim = false, .mainThreadIgnoreTimeScale = false});
}

void UISurvivalRewardPopup::HACKREWARD() {
  for (const RewardsModeSurvival& row : config) Claims().SetState(row.Score(), EClaimState::Avaiable);
  Refresh();
}

// --- Escort

void UIEscortRewardPopup::Fields(engine::FieldList& f) {
  MilestonePopup::Fields(f);
  f("config", config);
}

MilestoneClaims& UIEscortRewardPopup::Claims() const { return Survival().dictRewardsEscort; }

void UIEscortRewardPopup::Show(int playerScore) {
  Claims().Include(config);
  Claims().Reach(playerScore);
  MilestonePopup::Show();
}

void UIEscortRewardPopup::Present(const PackageList& given) {
  PackageList rest;
  for (const auto& reward : given) {
    if (reward->Kind() == EPackage::Currency || reward->Kind() == EPackage::Gas)
      Utils::ShowFXReward(*reward, {});
    else
      rest.push_back(reward);
  }
  if (!rest.empty()) Utils::ShowRewardBasePackage(rest, {.isShowAnim = false});
}

}  // namespace ZD
