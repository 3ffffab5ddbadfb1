/*
 * Raises and lowers an obstacle by timers. Show and Hide only queue a Rise or a Sink, which tell
 * the listeners, switch the collider and trigger the animation. The collider is switched through
 * Block, so that path finding hears of each change.
 */
#include "game/battle/hazards/auto_obstacle.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "game/units/set_pieces/path_blocks.h"

namespace ZD {

static const engine::Registered<CampaignAutoObstacle> registered;

void BaseAutoObstacle::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("OnShow", OnShow)("OnHide", OnHide)("Show", &BaseAutoObstacle::Show)("Hide", &BaseAutoObstacle::Hide);
}

void CampaignAutoObstacle::Fields(engine::FieldList& f) {
  BaseAutoObstacle::Fields(f);
  f("Collider", Collider)("Anim", Anim)("ShowAnim", ShowAnim)("HideAnim", HideAnim)("sortingGroup", sortingGroup);
  f("deactivateSortingLayer", deactivateSortingLayer)("deactivateSortingOrder", deactivateSortingOrder);
  f("AutoShow", AutoShow)("AutoShowDelay", AutoShowDelay)("AutoHideDelay", AutoHideDelay);
}

void CampaignAutoObstacle::Block(bool on) {
  if (!Collider) return;
  Collider->SetEnabled(on);
  // Comes after the switch, so that the paths are updated with the collider already in its new
  // state.
  UpdatePaths(Collider->Bounds());
}

void CampaignAutoObstacle::OnEnabled() {
  // It starts out passable, also when it is enabled again after having been up.
  Block(false);
  if (AutoShow) Show(AutoShowDelay);
}
void CampaignAutoObstacle::OnDisabled() {
  BaseAutoObstacle::OnDisabled();
  // Timers still waiting would otherwise move an obstacle that is disabled.
  pending.Clear();
}

void CampaignAutoObstacle::Show(float delay) {
  pending.Add(engine::After(delay, {this, [this] { Rise(); }}));
}

void CampaignAutoObstacle::Hide(float delay) {
  pending.Add(engine::After(delay, {this, [this] { Sink(); }}));
}

void CampaignAutoObstacle::Rise() {
  OnShow.Raise(*this);
  Block(true);
  if (Anim) Anim->Trigger(ShowAnim);
  // With AutoShow, a show delay of 1 and a hide delay of 2, it rises after 1 second and sinks
  // after 3.
  if (AutoHideDelay > 0) Hide(AutoHideDelay);
}

void CampaignAutoObstacle::Sink() {
  OnHide.Raise(*this);
  Block(false);
  if (Anim) Anim->Trigger(HideAnim);
  if (sortingGroup) sortingGroup->sorting = {deactivateSortingLayer, deactivateSortingOrder};
}

}  // namespace ZD
