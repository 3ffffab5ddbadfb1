/*
 * Shows a milestone's chest and decides what a tap on it does. Show stores the state and the first
 * reward, and the later taps and animation go by these, so it must be called again when the state
 * changes.
 */
#include "game/rewards/widgets/milestone_chest.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/data/rewards/package.h"
#include "game/ui/rewards/reward_look.h"
#include "game/ui/rewards/tool_tip_reward.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<MilestoneChest> registered;

void MilestoneChest::Fields(engine::FieldList& f) {
  f("isDownInfo", isDownInfo)("animIdle", animIdle)("animShake", animShake)("animator", animator);
  f("txtPoint", txtPoint)("imgChest", imgChest)("iconNotify", iconNotify);
  f("OnClaim", OnClaim)("Tap", &MilestoneChest::Tap);
}

void MilestoneChest::Show(int point, EClaimState newState, const Package& rewards) {
  state = newState;
  // The tooltip shows this one only; the reward needs at least one package.
  firstReward = rewards.GetAvaiablePackages().at(0);
  txtPoint->SetText(engine::NumberText(point));
  imgChest->picture = Utils::GetSpriteChest(state == EClaimState::Claimed);
  iconNotify->Set(state == EClaimState::Avaiable);
  Animate();
}

void MilestoneChest::Animate() {
  const std::string& wanted = state == EClaimState::Avaiable ? animShake : animIdle;
  // A repeated Show with the same state must not start the running animation over.
  if (!animator->IsIn(wanted)) animator->Play(wanted);
}

void MilestoneChest::StandAt(float share) {
  engine::Rect& rect = object.Need<engine::Rect>();
  // Both anchors are the same point, so the chest keeps its size and moves with the bar's width.
  rect.SetAnchors(engine::Anchors{{share, 0.5f}, {share, 0.5f}});
}

void MilestoneChest::Tap() { state == EClaimState::Avaiable ? OnClaim.Raise() : ShowInfo(); }

void MilestoneChest::ShowInfo() {
  animator->Play("Pressed");
  // There is no reward to show before the first call of Show.
  if (firstReward) ToolTipReward::Toggle(object, *firstReward, state == EClaimState::Claimed, isDownInfo);
}

}  // namespace ZD
