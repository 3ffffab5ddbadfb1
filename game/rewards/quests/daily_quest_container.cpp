#include "game/rewards/quests/daily_quest_container.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/slider.h"
#include "game/core/clock/timer_system.h"
#include "game/data/tables/daily_quests.h"
#include "game/online/context.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/quests/quest_progress_reward_config.h"
#include "game/rewards/widgets/milestone_chest.h"
#include "game/rewards/widgets/quest_row.h"
#include "game/ui/home_pages.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/ui_base.h"

namespace ZD {

static const engine::Registered<DailyQuestItem> registeredItem;
static const engine::Registered<DailyQuestMilestone> registeredMilestone;
static const engine::Registered<DailyQuestContainer> registered;

static DailyQuestManager& Quests() { return DailyQuestManager::Current(); }

void DailyQuestItem::Fields(engine::FieldList& f) {
  f("BtnClaimClicked", &DailyQuestItem::BtnClaimClicked)("BtnGoClicked", &DailyQuestItem::BtnGoClicked);
}

void DailyQuestItem::Init(const DailyQuestItemConfig& quest) {
  config = &quest;
  object.SetName(std::string(engine::NameOf(quest.questId)));
}

EClaimState DailyQuestItem::State() const { return DailyQuestManager::QuestState(config->questId); }

void DailyQuestItem::UpdateState() {
  const int progress = DailyQuestManager::GetDailyRecord(config->questId).progress;
  const EClaimState state = State();
  const std::string why = config->WhyLocked();
  object.Need<QuestRow>().Show(
      {.title = config->GetTitle() + (why.empty() ? "" : "\n<color=#ffb35c>" + why + "</color>"),
       .progress = config->GetDescProgress(progress),
       .share = config->GetPercentProgress(progress),
       .rewards = config->packages.GetAvaiablePackages(),
       .state = state,
       .points = config->dailyPoints,
       .canGo = true});
  if (state == EClaimState::Avaiable) object.SetSiblingIndex(0);
  if (state == EClaimState::Claimed) object.SetSiblingIndex(static_cast<int>(object.Parent()->Children().size()) - 1);
}

void DailyQuestItem::BtnClaimClicked() {
  Context::LoginServer({this, [this] { Claim(); }});
}

void DailyQuestItem::Claim() {
  const PackageList given = Quests().ClaimDailyQuest(config->questId);
  for (const auto& reward : given) Utils::ShowFXReward(*reward, transform.Position());
  UpdateState();
  object.GetInParents<DailyQuestContainer>()->UpdateTotalPoint(!given.empty());
}

void DailyQuestItem::BtnGoClicked() {
  object.GetInParents<DailyQuestContainer>()->ClosePopup();
  config->WhyLocked().empty() ? config->OpenLink() : OpenMainPage(EQuestLinkOpen::PLAY_CAMPAIGN);
}

void DailyQuestMilestone::Fields(engine::FieldList& f) {
  f("ButtonMilestonesClicked", &DailyQuestMilestone::ButtonMilestonesClicked);
}

void DailyQuestMilestone::UpdateData(const QuestProgressReward& newMilestone) {
  milestone = &newMilestone;
  object.SetName(engine::Format("Chest{0}", milestone->point));
}

void DailyQuestMilestone::Refresh() {
  const int point = milestone->point;
  object.Need<MilestoneChest>().Show(point, DailyQuestManager::MilestoneState(point), milestone->reward);
}

void DailyQuestMilestone::ButtonMilestonesClicked() {
  const PackageList given = Quests().UpdateMilestoneProgress(milestone->point);
  Refresh();
  Utils::ShowRewardBasePackage(given, {.isShowAnim = false});
}

void DailyQuestContainer::Fields(engine::FieldList& f) {
  f("fxPoint", fxPoint)("txtTime", txtTime)("txtTotalPoint", txtTotalPoint)("bar", bar)("scroll", scroll);
  f("itemTemplate", itemTemplate)("milestoneTemplate", milestoneTemplate);
}

void DailyQuestContainer::LoadData() {
  if (items.empty()) Build();
  scroll->Stop();
  scroll->SetOffset({});
}

void DailyQuestContainer::Build() {
  for (const DailyQuestItemConfig& quest : Tables::dailyQuestconfig->quests) {
    engine::Object& row = object.world.Copy(itemTemplate->object, &scroll->Content().object);
    items.emplace_back(row.Need<DailyQuestItem>())->Init(quest);
  }
  maxPoint = std::max(GetDataQuestRewardsConfig().GetMaxPoint(), 1);
  for (const QuestProgressReward& milestone : GetDataQuestRewardsConfig().rewards) {
    engine::Object& chest = object.world.Copy(milestoneTemplate->object, &bar->object);
    chest.Need<MilestoneChest>().StandAt(static_cast<float>(milestone.point) / static_cast<float>(maxPoint));
    milestones.emplace_back(chest.Need<DailyQuestMilestone>())->UpdateData(milestone);
  }
  Quests().OnChangeValuetimer.Add(this, &DailyQuestContainer::ShowTime);
  Quests().OnResetDailyQuest.Add(this, &DailyQuestContainer::Refresh);
  TimerSystem::Instance->OnLoginSuccess.Add(this, &DailyQuestContainer::Refresh);  // it may be another day
  ShowTime();
  Refresh();
}

void DailyQuestContainer::Refresh() {
  for (const auto& item : items) item->UpdateState();
  for (const auto& milestone : milestones) milestone->Refresh();
  UpdateTotalPoint(false);
}

void DailyQuestContainer::ShowTime() {
  txtTime->SetText(engine::Format("{0}: {1}", engine::Translate("lb_next_day"), Quests().ConvertTimeCoolDown()));
}

void DailyQuestContainer::UpdateTotalPoint(bool checkMilestone) {
  const int total = DailyQuestManager::TotalDailyPoint();
  txtTotalPoint->SetText(engine::NumberText(total));
  bar->SetValue(std::min(static_cast<float>(total) / static_cast<float>(maxPoint), 1.0f));
  Messages::EVENT_UPDATE_DAILY_POINT.Send();
  if (!checkMilestone) return;
  for (const auto& milestone : milestones) milestone->Refresh();
  fxPoint->SetActive(false);
  fxPoint->SetActive(true);
}

void DailyQuestContainer::ClosePopup() { object.GetInParents<UIBase>()->Hide(); }

void DailyQuestContainer::OnDisabled() {
  if (fxPoint) fxPoint->SetActive(false);
}

}  // namespace ZD
