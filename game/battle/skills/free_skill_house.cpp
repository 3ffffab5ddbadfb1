/*
 * Counts how long the vehicle stays in the zone without a break and, once the configured wait is
 * reached, hides the invitation and opens the offer of a skill.
 */
#include "game/battle/skills/free_skill_house.h"

#include "engine/time/clock.h"
#include "game/battle_ui/skills/ui_ads_skill_campaign.h"
#include "game/data/config/game_config_manager.h"
#include "game/effects/circle_loading_controller.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FreeSkillHouse> registered;

void FreeSkillHouse::Fields(engine::FieldList& f) {
  f.Required("detectZone", detectZone).Required("loadingObj", loadingObj).Required("invitation", invitation);
}

void FreeSkillHouse::OnStarted() { timeLoad = GameConfigManager::ADS_SKILL_CAMPAIGN_CONFIG().timeWaitShowPopup; }

void FreeSkillHouse::OnFrame() {
  if (popUpShowed) return;
  const bool waits = detectZone->detected;
  tLoad = waits ? tLoad + engine::DeltaTime() : 0;
  popUpShowed = waits && tLoad >= timeLoad;
  loadingObj->object.SetActive(waits && !popUpShowed);
  // The ring shows the share of the wait: 1.5 of 3 seconds is 180 degrees. A wait of zero is kept
  // out of the division.
  if (!popUpShowed) return loadingObj->SetArc(timeLoad > 0 ? tLoad * 360 / timeLoad : 0);
  invitation->SetActive(false);
  ShowUIAdsSkillCampaign();
}

}  // namespace ZD
