// The first week's quests: a tab for each day, and above them the bar of points with its chests and the last prize.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Scroll;
class Slider;
class TabBar;
}  // namespace engine

namespace ZD {

class NotifyDot;
class UIResourceItem;

class Quest7DaysToggle : public engine::Component {
 public:
  void InitToggle(int day);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> iconLock;
  engine::Ref<engine::Label> txtDay;
  engine::Ref<NotifyDot> noti;
};

class Quest7DaysUIQuestItem : public engine::Component {
 public:
  void SaveConfig(int questIndex);
  void InitUI(int dayShown);

  void Fields(engine::FieldList& f) override;

 private:
  void OnClicked();

  int index = 0;
};

class Quest7DayMileStone : public engine::Component {
 public:
  void UpdateData(int mileStoneIndex);

  void Fields(engine::FieldList& f) override;

 private:
  void Claim();

  int index = 0;
  bool CheckChoiReward = false;  // the player picks a rare piece in place of its reward
};

class UIQuest7DaysPopup : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;
  void OnPause(bool paused) override;

 private:
  void SelectTab(int index);
  void ShowQuests();
  void ShowTabs();
  void CalculateMilestonePos();
  void OnMileStioneChange();
  void OnXpChange();
  void OnTimerChange();
  void ReceiveLastReward();
  void HackDays();
  void HackKill();

  int currentTab = 1;  // the day that is shown
  engine::Ref<Quest7DaysUIQuestItem> itemTemplate;
  std::vector<engine::Ref<Quest7DaysUIQuestItem>> items;
  std::vector<engine::Ref<Quest7DaysToggle>> toggles;
  std::vector<engine::Ref<Quest7DayMileStone>> listMileStone;  // all but the last
  engine::Ref<engine::TabBar> tabs;
  engine::Ref<engine::Scroll> scroll;
  engine::Ref<engine::Slider> progressBar;
  engine::Ref<engine::Label> txtTime, txtExp, txtLastExp;
  engine::Ref<UIResourceItem> lastReward;
  engine::Ref<engine::Object> blackMask, btnLastReward, tickLastReward, testerPanel;
};

}  // namespace ZD
