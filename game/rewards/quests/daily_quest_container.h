// The daily page of the quest popup: today's points with their chests, and a row for each quest.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "game/data/offer_states.h"

namespace engine {
class Label;
class Scroll;
class Slider;
}  // namespace engine

namespace ZD {

struct DailyQuestItemConfig;
struct QuestProgressReward;

class DailyQuestItem : public engine::Component {
 public:
  void Init(const DailyQuestItemConfig& quest);
  void UpdateState();  // what can be claimed moves to the top, what is claimed to the bottom
  EClaimState State() const;

  void Fields(engine::FieldList& f) override;

 private:
  void BtnClaimClicked();
  void BtnGoClicked();
  void Claim();

  const DailyQuestItemConfig* config = nullptr;
};

class DailyQuestMilestone : public engine::Component {
 public:
  void UpdateData(const QuestProgressReward& newMilestone);
  void Refresh();

  void Fields(engine::FieldList& f) override;

 private:
  void ButtonMilestonesClicked();

  const QuestProgressReward* milestone = nullptr;
};

class DailyQuestContainer : public engine::Component {
 public:
  void LoadData();  // its tab is chosen
  void UpdateTotalPoint(bool checkMilestone);
  void ClosePopup();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void Build();
  void Refresh();
  void ShowTime();

  engine::Ref<engine::Object> fxPoint;
  engine::Ref<engine::Label> txtTime, txtTotalPoint;
  engine::Ref<engine::Slider> bar;
  engine::Ref<engine::Scroll> scroll;
  engine::Ref<DailyQuestItem> itemTemplate;
  engine::Ref<DailyQuestMilestone> milestoneTemplate;
  std::vector<engine::Ref<DailyQuestItem>> items;
  std::vector<engine::Ref<DailyQuestMilestone>> milestones;
  int maxPoint = 1;
};

}  // namespace ZD
