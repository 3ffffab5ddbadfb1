#include "game/rewards/quests/ui_quest_popup.h"

#include "game/online/context.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/rewards/achievements/achievement_container.h"
#include "game/rewards/quests/daily_quest_container.h"
#include "game/ui/window.h"

namespace ZD {

static const RegisteredWindow<UIQuestPopup> registered{"UI/Quests", {.opener = OpenUIQuestPopup}};

void OpenUIQuestPopup() {
  Context::LoginServer([] {
    if (DailyQuestManager::Current().CanAvaiable()) Open<UIQuestPopup>();
  });
}

void UIQuestPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("dailyQuest", dailyQuest)("achievement", achievement)("ButtonTabClicked", &UIQuestPopup::ButtonTabClicked);
}

void UIQuestPopup::Show() {
  UIBase::Show();
  ButtonTabClicked(0);
}

void UIQuestPopup::ButtonTabClicked(int index) { index == 0 ? dailyQuest->LoadData() : achievement->LoadData(); }

}  // namespace ZD
