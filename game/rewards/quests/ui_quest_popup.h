// Today's quests and the achievements, a tab each.
#pragma once

#include "game/ui/ui_base.h"

namespace ZD {

class AchievementContainer;
class DailyQuestContainer;

class UIQuestPopup : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;

 private:
  void ButtonTabClicked(int index);

  engine::Ref<DailyQuestContainer> dailyQuest;
  engine::Ref<AchievementContainer> achievement;
};

void OpenUIQuestPopup();  // behind the login gate

}  // namespace ZD
