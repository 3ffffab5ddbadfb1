/*
 * Holds a button back until a campaign level is complete on easy. The lock state is worked out
 * anew whenever the component is enabled or SetUnlock is called; it doesn't follow the campaign by
 * itself, so code that completes the level while the button is in view has to call SetUnlock.
 */
#include "game/home/buttons/unlock_button_config.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/tables/daily_quests.h"
#include "game/modes/campaign/map_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"

namespace ZD {

static const engine::Registered<UnlockButtonConfig> registered;

void UnlockButtonConfig::Fields(engine::FieldList& f) {
  f("btnTarget", btnTarget)("iconUnlock", iconUnlock)("iconNoti", iconNoti)("iconOff", iconOff);
  f("iconNormal", iconNormal)("zoneUnlock", lock.zone)("LevelUnlock", lock.level);
  f("CommingSoon", &UnlockButtonConfig::CommingSoon);
}

// With any value but 1, each LevelLock counts as open, whatever has been won.
static bool HasLocks() { return GameConfigManager::AB_TEST_PROGRESS_UI() == 1; }

bool LevelLock::IsCleared() const { return MapController::Current().IsCompleteLevel(level, zone, EModeCampaign::EASY); }
bool LevelLock::IsLocked() const { return HasLocks() && !IsCleared(); }

void LevelLock::Tell() const {
  AskPlayer(engine::Translate("desc_clear_zone_level_to_unlock", zone, level),
            [] { OpenMainPage(EQuestLinkOpen::PLAY_CAMPAIGN); });
}

void UnlockButtonConfig::SetUnlock() {
  const bool isLocked = lock.IsLocked();
  if (iconUnlock) iconUnlock->SetActive(isLocked);
  // Without locks only the lock picture is hidden; the button and the dot stay as they were set
  // up, so other code may still disable the button.
  if (!HasLocks()) return;
  if (btnTarget) btnTarget->SetInteractable(!isLocked);
  if (iconNoti) iconNoti->SetParent(isLocked ? iconOff.Get() : iconNormal.Get());
}

void UnlockButtonConfig::CommingSoon() {
  if (!lock.IsCleared()) lock.Tell();
}

}  // namespace ZD
