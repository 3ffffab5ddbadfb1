/*
 * Draws a stage's missions as plain lines, as lines with a chest, and as blocks over their
 * rewards. Whether a mission is passed comes from ModeBossController, its text and rewards from
 * dataConfigModeBoss, so drawing again is enough to bring a view up to date. A chest hands its
 * place and its first reward to the popup of the map, and the bubble remembers which line it
 * belongs to.
 */
#include "game/modes/boss/boss_missions.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/modes/boss/boss_stages.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/boss/popup_progress_mode_boss.h"
#include "game/modes/campaign/info_ui_reward_level_campaign.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

static const engine::Registered<TitleMissionModeBoss_Home> registeredLine;
static const engine::Registered<BossMissions> registered;
static const engine::Registered<UIToolTipBossMode> registeredTip;
static const engine::Registered<ElementRewardMissionModeBoss> registeredCell;
static const engine::Registered<UITitleMissionModeBoss> registeredTitle;

// --- Lines

void TitleMissionModeBoss_Home::Fields(engine::FieldList& f) {
  f("buttonOpenRewards", buttonOpenRewards)("iconStar", iconStar)("iconCheck", iconCheck)("starLock", starLock);
  f("starComplete", starComplete)("textMission", textMission)("colorCompleteMission", colorCompleteMission);
  f("colorDefault", colorDefault)("OpenChest", &TitleMissionModeBoss_Home::OpenChest);
}

void TitleMissionModeBoss_Home::Init(PopupProgressModeBoss& popup, int level, int index) {
  // This hides both the chest and the tick; the last line then shows one of them. BossMissions
  // stops after this step, so its lines show neither.
  InitUILevel(level, index);
  cachedPopup = popup;
  cachedLevel = level;
  cachedIndex = index;
  (ModeBossController::IsPassMission(level, index) ? iconCheck : buttonOpenRewards)->SetActive(true);
}

void TitleMissionModeBoss_Home::InitUILevel(int level, int index) {
  const bool isPassed = ModeBossController::IsPassMission(level, index);
  buttonOpenRewards->SetActive(false);
  iconCheck->SetActive(false);
  iconStar->picture = isPassed ? starComplete : starLock;
  textMission->SetText(Tables::dataConfigModeBoss->GetDescriptionMissionLevel(level, index));
  textMission->color = isPassed ? colorCompleteMission : colorDefault;
}

void TitleMissionModeBoss_Home::OpenChest() {
  const engine::Vec2 chest = buttonOpenRewards->transform.Position();
  // Needs Init first, for the popup and the mission. The reward is a temporary that lives only
  // until the call returns.
  cachedPopup->ShowTooltip(chest.x, chest.y, *this, *Tables::dataConfigModeBoss->FirstReward(cachedLevel, cachedIndex));
}

void BossMissions::Fields(engine::FieldList& f) { f("missions", missions)("lstRewards", lstRewards); }

void BossMissions::Show(int level) {
  for (int i = 0; i < StageModeBossData::MISSIONS; ++i) {
    // at() throws if the layout has fewer lines or rewards than there are missions.
    missions.at(i)->InitUILevel(level, i);
    lstRewards.at(i)->InitMissioModeBoss(level, i);
  }
}

// --- The bubble

void UIToolTipBossMode::Fields(engine::FieldList& f) {
  f("uiIcon", uiIcon)("arrowTop", arrowTop)("arrowDown", arrowDown)("bubble", bubble);
}

void UIToolTipBossMode::Show(float x, float y, TitleMissionModeBoss_Home& mission, const BasePackage& reward) {
  // Hide disables the object, and OnDisabled forgets the mission: a third tap on the same chest
  // therefore opens the bubble again.
  if (cachedMission == &mission) return Hide();
  cachedMission = mission;
  // Under a high chest the bubble hangs below, with its arrow on top. A chest at y 4 puts it at
  // 2.8, one at y 2 leaves it at 2.
  const bool hangsBelow = y > 3;
  arrowTop->SetActive(hangsBelow);
  arrowDown->SetActive(!hangsBelow);
  object.SetActive(true);
  transform.SetPosition({x - 1.6f, hangsBelow ? y - 1.2f : y});
  bubble->SetPosition({bubble->Position().x, hangsBelow ? 28.0f : 94.0f});  // at its arrow
  uiIcon->Init(reward);
}

// --- A mission over its rewards

void ElementRewardMissionModeBoss::Fields(engine::FieldList& f) { f("reward", reward)("claimed", claimed); }
void ElementRewardMissionModeBoss::SetPackage(const BasePackage& package) { reward->Init(package); }

void UITitleMissionModeBoss::Fields(engine::FieldList& f) {
  f("missionOn", missionOn)("missionOff", missionOff)("lbMission", lbMission)("rewards", rewards);
}

void UITitleMissionModeBoss::Init(int level, int index) {
  const DataConfigModeBoss& table = *Tables::dataConfigModeBoss;
  const bool isPassed = ModeBossController::IsPassMission(level, index);
  missionOn->SetActive(!isPassed);
  missionOff->SetActive(isPassed);
  // All labels get the same text, so it is right whichever of the two looks is on.
  for (const auto& label : lbMission) label->SetText(table.GetDescriptionMissionLevel(level, index));
  const PackageList all = table.GetPackageMission(level, index).GetAvaiablePackages();
  // The layout has a fixed number of cells. With two cells and one reward, the second is switched
  // off and must not be filled, as all[1] doesn't exist.
  for (size_t i = 0; i < rewards.size(); ++i) {
    rewards[i]->object.SetActive(i < all.size());
    rewards[i]->SetClaim(isPassed);
    if (i < all.size()) rewards[i]->SetPackage(*all[i]);
  }
}

}  // namespace ZD
