/*
 * Runs one difficulty's tab: its lock, its highlight and the choice of its mode. InitInfo has to
 * come first, because Select and OnClick reach the level screen through the owner that it stores.
 * A tap goes to that screen, which is told the mode and whether it is open.
 */
#include "game/modes/campaign/road/info_ui_mode_campaign.h"

#include "engine/anim/skeleton.h"
#include "engine/time/tween.h"
#include "engine/ui/image.h"
#include "game/core/sound/sound_manager.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/campaign/road/ui_level_map.h"
#include "game/profile/player.h"

namespace ZD {

static const engine::Registered<InfoUIModeCampaign> registered;

void InfoUIModeCampaign::Fields(engine::FieldList& f) {
  f("mode", mode)("gSelected", gSelected)("gLocked", gLocked)("skeletonGraphic", skeletonGraphic)("imgLock", imgLock);
  f("OnClick", &InfoUIModeCampaign::OnClick);
}

void InfoUIModeCampaign::InitInfo(UILevelMap& owner) { uILevelMap = owner; }

void InfoUIModeCampaign::SetLock(bool locked) {
  MapController& campaign = MapController::Current();
  // True for an open mode whose breaking hasn't been shown yet; the lock must then stay visible
  // for the animation.
  const bool breaks = !locked && !campaign.IsUnlockAnim(mode);
  isLocked = locked;
  gLocked->SetActive(locked || breaks);
  if (locked || breaks) skeletonGraphic->Play("Idle", true);
  if (!breaks) return;
  // Stored before the animation runs, so leaving the screen halfway doesn't bring it back.
  campaign.SetUnlockAnim(mode);
  Run(AnimUnlock());
}

engine::Routine InfoUIModeCampaign::AnimUnlock() {
  co_await engine::Seconds(0.4);
  // The fade ends 1.4 seconds after the start, just before the lock is switched off at 1.5.
  engine::FadeTo(*imgLock, 0, 1);
  skeletonGraphic->Play("Break2");
  SoundManager::PlaySoundFx("sounds/ui/break_level");
  co_await engine::Seconds(1.1);
  gLocked->SetActive(false);
}

void InfoUIModeCampaign::Select(bool isSelected) {
  gSelected->SetActive(isSelected);
  if (!isSelected) return;
  Player::Instance->SelectMode(mode);
  uILevelMap->ActiveMission(mode);
}

void InfoUIModeCampaign::OnClick() {
  uILevelMap->SelectMode(mode);
  uILevelMap->SetupLockMode(!isLocked, mode);
}

}  // namespace ZD
