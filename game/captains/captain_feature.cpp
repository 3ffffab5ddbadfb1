#include "game/captains/captain_feature.h"

#include "game/data/config/game_config_manager.h"
#include "game/modes/campaign/map_controller.h"

namespace ZD {

bool IsCaptainFeatureOpen() {
  using namespace GameConfigManager;
  return MapController::Current().IsCompleteLevel(LEVEL_UNLOCK_FEATURE_CAPTAIN, ZONE_UNLOCK_FEATURE_CAPTAIN,
                                                  EModeCampaign::EASY);
}

}  // namespace ZD
