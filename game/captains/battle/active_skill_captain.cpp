/*
 * Runs the captain's skill button through a battle. Init loads the chosen captain's skill;
 * SelectSkill spends one use, starts the wait, shows the banner and casts at the tank's position;
 * OnFrame counts the wait down and opens or masks the button again. IsReady rules over both, from
 * the number of uses and the waiting flag. A saved flag, WAS_USED, tells the first use ever from
 * later ones.
 */
#include "game/captains/battle/active_skill_captain.h"

#include <cmath>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/format.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/saved.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<ActiveSkillCaptain> registered;
static const Saved<bool> WAS_USED("FIRST_USE_SKILL_CAPTAIN");

// Needs a real captain. Init checks for that, and without one maxActiveSkill keeps its 0, so
// IsReady stops SelectSkill before it gets here.
static const SkillCaptainStats& SkillOf(ECaptain captain) { return CaptainInventory::GetBaseCaptain(captain).Skill(); }

void ActiveSkillCaptain::Fields(engine::FieldList& f) {
  f("avatarCaptain", avatarCaptain)("lbNameCaptain", lbNameCaptain)("backGroundActive", backGroundActive);
  f("btnActiveSkill", btnActiveSkill)("imgSprite", imgSprite)("imgFillCooldown", imgFillCooldown);
  f("lbValueCoolDown", lbValueCoolDown)("lbCounterSkill", lbCounterSkill)("objectCooldown", objectCooldown);
  f("objectProgressCounter", objectProgressCounter)("maskButton", maskButton)("handHint", handHint);
  f("lbHint", lbHint)("AllTut1stUse", AllTut1stUse)("SelectSkill", &ActiveSkillCaptain::SelectSkill);
}

void ActiveSkillCaptain::Init() {
  maskButton->SetActive(false);
  captainSelect = CaptainInventory::Current().CurrentCaptain();
  if (captainSelect != NO_CAPTAIN) LoadInfoSkill();
  check1stTut = !WAS_USED.Get();
  handHint->SetActive(check1stTut);
  AllTut1stUse->SetActive(!check1stTut);
  // A player who is already past that step of the tutorial sees the held-back parts at once;
  // otherwise they wait for a call of ActiveTut1St.
  const TutorialController& guide = TutorialController::Current();
  if (guide.IsDoneAllTutorials || guide.IsDoneStep(TutStep::SELECTMAP_LEVEL_1)) ActiveTut1St();
}

void ActiveSkillCaptain::LoadInfoSkill() {
  numberActiveSkill = 0;
  maxActiveSkill = SkillOf(captainSelect).maxExcuteBattle;
  imgSprite->picture = SkillOf(captainSelect).iconSkill;
  lbHint->SetText(SkillOf(captainSelect).Name());
  ShowCounter();
  btnActiveSkill->object.SetActive(true);
}

void ActiveSkillCaptain::ActiveTut1St() {
  if (std::exchange(check1stTut, false)) AllTut1stUse->SetActive(true);
}

void ActiveSkillCaptain::SelectSkill() {
  if (!IsReady()) return;
  const engine::Ref<BaseTank> tank = GameplayManager::Instance->CurrenTank();
  if (!tank || !tank->IsAlive()) return;
  // Counted before StartCooldown, which compares the number with the maximum to recognise the last
  // use.
  ++numberActiveSkill;
  btnActiveSkill->SetInteractable(false);
  StartCooldown();
  // Must come after StartCooldown, which still has to find the flag unset to waive the first wait.
  WAS_USED.Set(true);
  handHint->SetActive(false);
  // The banner's routine takes 4 seconds. One left running from an earlier use would hide the new
  // banner too soon.
  banner.Stop();
  banner = Run(ActiveBGCaptain());
  BaseActiveSkill::Cast(SkillOf(captainSelect).eSkill, tank->transform.Position());
}

void ActiveSkillCaptain::StartCooldown() {
  isWaitingCooldown = true;
  timeCooldown = 0;
  // After the last use there is nothing to wait for. The time stays 0, so the next OnFrame ends
  // the waiting and puts the mask on.
  if (numberActiveSkill == maxActiveSkill) return ShowCounter();

  const float shorter = GameplayManager::Instance->CurrenTank()->tankStats.SkillCaptainCooldown();
  // The tank's stat is a share taken off: with 0.5 and a coolDown of 20 the wait is 10 seconds.
  timeCooldown = (1 - shorter) * SkillOf(captainSelect).coolDown;
  engine::KillTweens(*imgFillCooldown);
  imgFillCooldown->fill = 1;
  engine::FillTo(*imgFillCooldown, 0, timeCooldown).Ease(engine::EEase::Linear);
  objectCooldown->SetActive(true);
  objectProgressCounter->SetActive(false);
  ShowSeconds();
  // On the first use ever the wait is dropped after it was set up, and the next OnFrame clears it
  // away and frees the button.
  if (!WAS_USED.Get()) timeCooldown = 0;
}

void ActiveSkillCaptain::OnFrame() {
  if (!isWaitingCooldown) return;
  timeCooldown -= engine::DeltaTime();
  if (timeCooldown > 0) return ShowSeconds();
  isWaitingCooldown = false;
  ShowCounter();
  btnActiveSkill->SetInteractable(IsReady());
  maskButton->SetActive(!IsReady());
}

void ActiveSkillCaptain::ShowCounter() {
  objectCooldown->SetActive(false);
  objectProgressCounter->SetActive(true);
  lbCounterSkill->SetText(engine::Format("{0}/{1}", numberActiveSkill, maxActiveSkill));
}

// Rounds to the nearest whole second, so the last half second shows 0.
void ActiveSkillCaptain::ShowSeconds() { lbValueCoolDown->SetText(std::to_string(std::lrint(timeCooldown))); }

engine::Routine ActiveSkillCaptain::ActiveBGCaptain() {
  lbNameCaptain->SetText(CaptainInventory::GetBaseCaptain(captainSelect).Name());
  avatarCaptain->picture = CaptainInventory::Current().GetAvatarCaptain(captainSelect);
  backGroundActive->object.SetActive(true);
  backGroundActive->Play("Open");
  co_await engine::Seconds(1);
  backGroundActive->Play("Close");
  co_await engine::Seconds(3);
  backGroundActive->object.SetActive(false);
}

}  // namespace ZD
