/*
 * Draws the first week's quests, chests and points from the controller and sends the player's
 * claims back to it, keeping no progress of its own. Show copies a row per quest, subscribes to
 * the controller's events, then fills the window once through the same methods those events call.
 * Rows and chests find their data by an index into the controller's lists, so a refresh reads the
 * current state again. Claims on rows and chests go through the login step first, and a claim with
 * a choice reaches the controller only when a piece is picked.
 */
#include "game/rewards/week/ui_quest_7_days_popup.h"

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/slider.h"
#include "engine/ui/tab_bar.h"
#include "game/core/game_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/online/context.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/rewards/week/quest_7_days_data.h"
#include "game/rewards/widgets/milestone_chest.h"
#include "game/rewards/widgets/quest_row.h"
#include "game/shop/equipment_pack/equipment_pack_controller.h"
#include "game/shop/equipment_pack/ui_select_equipment_pack.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

static Quest7DaysController& Week() { return Quest7DaysController::Current(); }

// Loads only when there are no quests yet, so a week that is already loaded keeps its state.
static void Sample() {
  if (Week().Quests().empty()) Week().LoadData();
  if (!Week().Quests().empty()) Open<UIQuest7DaysPopup>();  // not after the player's first week
}

static const engine::Registered<Quest7DaysToggle> registeredToggle;
static const engine::Registered<Quest7DaysUIQuestItem> registeredItem;
static const engine::Registered<Quest7DayMileStone> registeredMileStone;
static const RegisteredWindow<UIQuest7DaysPopup> registered{"UI/Quest 7 Days/UI Quest 7 Days", {.sample = Sample}};

// Nothing is claimed until the callback runs. It holds its own copy of the list because picked is
// an index into exactly the list that was shown.
static void OfferChoice(int mileStone, ERarity rarity) {
  const PackageList choice = EquipmentPackController::GetAllListReward(rarity);
  Open<UISelectEquipmentPack>(-1, choice, [mileStone, choice](int picked) {
    Utils::ShowRewardBasePackage(Week().RecivedMileStoneReward(mileStone, choice.at(picked).get()));
  });
}

// Each milestone has an equal part of the bar, however many points lie before it.
static float ShareOfTheBar(int exp) {
  // With milestones at 20, 50 and 100 and 35 points, the parts are 1, 15 / 30 = 0.5 and 0, so the
  // bar stands at 1.5 / 3 = 0.5.
  float parts = 0;
  int before = 0;
  for (const auto& mileStone : Week().MileStones()) {
    // At least 1, so that two milestones with equal points, or a first one at 0, cause no division
    // by zero.
    const float way = static_cast<float>(std::max(mileStone.unlockValue - before, 1));
    // Without the clamp, a milestone far behind would count for more than its part and one still
    // ahead would take away from the sum.
    parts += std::clamp(static_cast<float>(exp - before) / way, 0.0f, 1.0f);
    before = mileStone.unlockValue;
  }
  return parts / static_cast<float>(Week().MileStones().size());
}

// ---- A day's tab

void Quest7DaysToggle::Fields(engine::FieldList& f) { f("iconLock", iconLock)("txtDay", txtDay)("noti", noti); }

void Quest7DaysToggle::InitToggle(int day) {
  // Both sides count days from 1: on day 3 the tab of day 3 is open and that of day 4 is locked.
  iconLock->SetActive(Week().Config().CurrentDay() < day);
  txtDay->SetKey("daily_login_day_num", day);
  noti->Set(Week().IsWaitingOn(day));
}

// ---- A quest

void Quest7DaysUIQuestItem::Fields(engine::FieldList& f) { f("OnClicked", &Quest7DaysUIQuestItem::OnClicked); }

// The index is the quest's place in the controller's list, not its idInlist. It has to be set
// before InitUI, which would otherwise show quest 0.
void Quest7DaysUIQuestItem::SaveConfig(int questIndex) {
  index = questIndex;
  object.SetName(engine::Format("Quest{0}", index));
}

void Quest7DaysUIQuestItem::InitUI(int dayShown) {
  const Quest7DaysConfigElement& quest = Week().Quests().at(index);
  const Quest7DBaseConfig& config = *quest.configBase;
  // Rows of other days are switched off and left unfilled; they are filled when their own day is
  // shown.
  object.SetActive(config.dayId == dayShown);
  if (!object.IsActive()) return;
  // A completed quest gets a full bar whatever its count says. Otherwise 3 of 4 gives 0.75;
  // without the casts the integer division would give 0.
  object.Need<QuestRow>().Show(
      {.title = config.Description(),
       .progress = AmountsText(quest.currentValue, quest.targetValue),
       .share = quest.completed ? 1 : static_cast<float>(quest.currentValue) / static_cast<float>(quest.targetValue),
       .rewards = {std::make_shared<CurrencyPackage>(EMoney::Cash, config.cashReward)},
       .state = Week().QuestState(index),
       .points = config.xpReward});
}

void Quest7DaysUIQuestItem::OnClicked() {
  Context::LoginServer({this, [this] { Utils::ShowRewardBasePackage(Week().ReciveQuestReward(index)); }});
}

// ---- A chest

void Quest7DayMileStone::Fields(engine::FieldList& f) {
  f("CheckChoiReward", CheckChoiReward)("Claim", &Quest7DayMileStone::Claim);
}

void Quest7DayMileStone::UpdateData(int mileStoneIndex) {
  index = mileStoneIndex;
  const Quest7DaysConfigMileStoneElement& mileStone = Week().MileStones().at(index);
  object.Need<MilestoneChest>().Show(mileStone.unlockValue, mileStone.State(), *mileStone.reward);
}

// A chest with a choice leaves the claim to OfferChoice; the others claim at once and show what
// the controller answers.
void Quest7DayMileStone::Claim() {
  Context::LoginServer({this, [this] {
                          CheckChoiReward ? OfferChoice(index, ERarity::Rare)
                                          : Utils::ShowRewardBasePackage(Week().RecivedMileStoneReward(index));
                        }});
}

// ---- The popup

void UIQuest7DaysPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("itemTemplate", itemTemplate)("toggles", toggles)("listMileStone", listMileStone)("tabs", tabs)("scroll", scroll);
  f("progressBar", progressBar)("txtTime", txtTime)("txtExp", txtExp)("txtLastExp", txtLastExp);
  f("lastReward", lastReward)("blackMask", blackMask)("btnLastReward", btnLastReward);
  f("tickLastReward", tickLastReward)("testerPanel", testerPanel);
  f("SelectTab", &UIQuest7DaysPopup::SelectTab)("ReceiveLastReward", &UIQuest7DaysPopup::ReceiveLastReward);
  f("HackDays", &UIQuest7DaysPopup::HackDays)("HackKill", &UIQuest7DaysPopup::HackKill);
}

void UIQuest7DaysPopup::Show() {
  UIBase::Show();
  Quest7DaysController& week = Week();
  // Comes before the first fill, so that whatever it changes is already in what the player sees.
  week.CheckProgress();
  testerPanel->SetActive(GameManager::IsTesterVarlok());
  // Rows are made for the quests of all days at once, so changing the tab only switches them on
  // and off.
  for (int i = 0; i < std::ssize(week.Quests()); ++i) {
    engine::Object& row = object.world.Copy(itemTemplate->object, &scroll->Content().object);
    items.emplace_back(row.Need<Quest7DaysUIQuestItem>())->SaveConfig(i);
  }
  week.OnChangeDays.Add(this, &UIQuest7DaysPopup::ShowTabs);
  week.OnNotiDays.Add(this, &UIQuest7DaysPopup::ShowTabs);
  week.OnQuestChange.Add(this, &UIQuest7DaysPopup::ShowQuests);
  week.OnMileStoneChange.Add(this, &UIQuest7DaysPopup::OnMileStioneChange);
  week.OnExpChange.Add(this, &UIQuest7DaysPopup::OnXpChange);
  week.OnChangeTime.Add(this, &UIQuest7DaysPopup::OnTimerChange);
  week.OnCloseEvent.Add(this, &UIQuest7DaysPopup::Hide);

  CalculateMilestonePos();
  OnMileStioneChange();
  OnXpChange();
  OnTimerChange();
  ShowTabs();
  // The current day can run past the last tab, hence the cap. Days count from 1 and tabs from 0,
  // so day 3 selects tab 2.
  currentTab = std::min(week.Config().CurrentDay(), Quest7DaysControllerConfig::DAYS);
  tabs->Select(currentTab - 1);
  ShowQuests();
}

void UIQuest7DaysPopup::OnPause(bool paused) {
  if (paused) Hide();
}

void UIQuest7DaysPopup::SelectTab(int index) {
  currentTab = index + 1;
  scroll->SetOffset({});
  ShowQuests();
}

void UIQuest7DaysPopup::ShowQuests() {
  // A day still to come can be looked at: its rows are filled as usual, with the mask switched on.
  blackMask->SetActive(Week().Config().CurrentDay() < currentTab);
  for (const auto& item : items) item->InitUI(currentTab);
}

void UIQuest7DaysPopup::ShowTabs() {
  for (int day = 1; const auto& toggle : toggles) toggle->InitToggle(day++);
}

// Chests stand where ShareOfTheBar puts their milestones: with five milestones, four chests stand
// at 0.2, 0.4, 0.6 and 0.8, and the end of the bar is left to the last prize.
void UIQuest7DaysPopup::CalculateMilestonePos() {
  const float count = static_cast<float>(Week().MileStones().size());
  for (float place = 1; const auto& chest : listMileStone)
    chest->object.Need<MilestoneChest>().StandAt(place++ / count);
}

void UIQuest7DaysPopup::OnMileStioneChange() {
  for (int i = 0; const auto& chest : listMileStone) chest->UpdateData(i++);
  // The chests take the first places in the list, so their number is the index of the milestone
  // after them. The list must therefore be longer than listMileStone.
  const Quest7DaysConfigMileStoneElement& last = Week().MileStones().at(listMileStone.size());
  // Only the first package is pictured, so the reward must hold at least one.
  lastReward->Init(*last.reward->GetAvaiablePackages().at(0));
  txtLastExp->SetText(engine::NumberText(last.unlockValue));
  btnLastReward->SetActive(last.State() == EClaimState::Avaiable);
  tickLastReward->SetActive(last.recived);
}

void UIQuest7DaysPopup::OnXpChange() {
  txtExp->SetText(engine::NumberText(Week().Config().currentExp));
  progressBar->SetValue(ShareOfTheBar(Week().Config().currentExp));
}

void UIQuest7DaysPopup::OnTimerChange() {
  txtTime->SetKey("lb_time_end", Helper::TimeToString_HMS_TWO(Week().Config().CountDown7Days()));
}

// This takes the end of the list, while OnMileStioneChange draws the one after the chests. They
// are the same milestone only while there is exactly one more milestone than chests.
void UIQuest7DaysPopup::ReceiveLastReward() { OfferChoice(Week().MileStones().back().idInList, ERarity::Epic); }

void UIQuest7DaysPopup::HackDays() { Week().HackDays(); }
void UIQuest7DaysPopup::HackKill() { Week().HackKill(); }

}  // namespace ZD
