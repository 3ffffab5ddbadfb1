/*
 * Lists the three steps of one page's quest and pays out their rewards. Show keeps the page, and
 * SetupQuestEnemy fills every line from the table and from the state that InforEnemyController
 * holds. Claiming changes that state through the controller and then fills the lines again.
 */
#include "game/garage/collections/encyclopedia/ui_popup_infor_quest.h"

#include "engine/ui/label.h"
#include "game/garage/collections/encyclopedia/infor_enemy_controller.h"
#include "game/modes/campaign/road/ui_progression_map.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIPopupInforQuest>(Tables::dataInforEnemy->Boss(0)); }
static const RegisteredWindow<UIPopupInforQuest> registered{"UI/InforEnemy/UI Popup Quest Enemy Infor",
                                                            {.sample = Sample}};

void UIPopupInforQuest::Line::Fields(engine::FieldList& f) {
  f("reward", reward)("text", text)("progress", progress)("button", button);
}

void UIPopupInforQuest::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lines", lines)("GotoMap", &UIPopupInforQuest::GotoMap)("GetClaimReward", &UIPopupInforQuest::GetClaimReward);
}

void UIPopupInforQuest::Show(const InforBase& newPage) {
  // Set before the lines are filled, since SetupQuestEnemy reads through it. Only the address is
  // kept, so the page must outlive its use here.
  page = &newPage;
  UIBase::Show();
  SetupQuestEnemy();
}

void UIPopupInforQuest::SetupQuestEnemy() {
  const InforEnemyController& book = InforEnemyController::Current();
  for (int step = 0; step < INFOR_STEPS; ++step) {
    // The layout must give at least INFOR_STEPS lines, or at throws.
    const Line& line = lines.at(step);
    const EClaimState state = book.State(*page, step);
    line.reward->Show(PackageList{page->RewardClaim(step)});
    line.button->SetState(state, true);
    if (page->group == EInforTypeChoice::BOSS) {
      const InforBoss& boss = Tables::dataInforEnemy->Boss(page->id);
      // The first mission's text takes the boss's minutes, and the two after it both take
      // hpRemaining. Keys count from 1, so step 0 reads if_quest_boss_1.
      line.text->SetKey("if_quest_boss_" + std::to_string(step + 1), step == 0 ? boss.minuteKill : boss.hpRemaining);
      // A mission has no count to show, only 0 of 1 or 1 of 1. A reward already taken still counts
      // as done.
      line.progress->SetProgress(state != EClaimState::Unavaiable, 1);
    } else {
      line.text->SetKey("txt_kill_enemy_mode_campain");
      line.progress->SetProgress(book.EnemyQuest(page->id), Tables::dataInforEnemy->Enemy(page->id).quest.at(step));
    }
  }
}

void UIPopupInforQuest::GotoMap() {
  // Zones count from 1 but the map wants an index, so zone 3 is passed as 2. Without an open map
  // the popup just closes.
  if (auto* map = GetUI<UIProgressionMap>()) map->ShowWithIndexZone(page->ZoneAppear - 1, page->LevelAppear);
  Hide();
}

void UIPopupInforQuest::GetClaimReward(int step) {
  const auto reward = InforEnemyController::Current().ClaimReward(*page, step);
  // Comes before the reward is shown, so the button already has its new state behind it. An empty
  // result from the controller shows nothing.
  SetupQuestEnemy();
  if (reward) Utils::ShowRewardBasePackage({reward});
}

}  // namespace ZD
