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
  f("iconNormal", iconNormal)("zoneUnlock", zoneUnlock)("LevelUnlock", LevelUnlock);
  f("CommingSoon", &UnlockButtonConfig::CommingSoon);
}

bool UnlockButtonConfig::IsCleared() const {
  return MapController::Current().IsCompleteLevel(LevelUnlock, zoneUnlock, EModeCampaign::EASY);
}

void UnlockButtonConfig::SetUnlock() {
  const bool hasLocks = GameConfigManager::AB_TEST_PROGRESS_UI() == 1;
  const bool isLocked = hasLocks && !IsCleared();
  if (iconUnlock) iconUnlock->SetActive(isLocked);
  if (!hasLocks) return;
  if (btnTarget) btnTarget->SetInteractable(!isLocked);
  if (iconNoti) iconNoti->SetParent(isLocked ? iconOff.Get() : iconNormal.Get());
}

void UnlockButtonConfig::CommingSoon() {
  if (IsCleared()) return;
  OpenAlertDialog(engine::Translate("txt_title_notice"),
                  engine::Translate("desc_clear_zone_level_to_unlock", zoneUnlock, LevelUnlock),
                  [] { OpenMainPage(EQuestLinkOpen::PLAY_CAMPAIGN); });
}

}  // namespace ZD
