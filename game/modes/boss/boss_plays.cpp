/*
 * Decides whether the next battle is free, costs a video or can't be had, and words that choice.
 * The text asks NextBossPlay itself, so the two can't disagree.
 */
#include "game/modes/boss/boss_plays.h"

#include "engine/language/language.h"
#include "game/data/config/ads_config_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/ranking/icon_mode.h"

namespace ZD {

EBossPlay NextBossPlay() {
  const ModeBossController& mode = ModeBossController::Current();
  if (mode.CanPlayFree()) return EBossPlay::Free;
  // Videos come only after the free plays, and the config can switch them off even while some are
  // left.
  return mode.CanPlayByAds() && GameConfigManager::IS_ADS_MODE_BOSS() ? EBossPlay::Ads : EBossPlay::None;
}

std::string BossPlaysText() {
  const ModeBossController& mode = ModeBossController::Current();
  switch (NextBossPlay()) {
    case EBossPlay::Free:
      return PlaysText("lb_play_boss_mode_free", mode.GetCounterPlayFree(),
                       GameConfigManager::MAX_FREE_PLAY_MODE_BOSS());
    case EBossPlay::Ads:
      return PlaysText("lb_play_boss_mode_ads", mode.GetCounterPlayByAds(), AdsConfigManager::MAX_ADS_PLAY_MODE_BOSS);
    case EBossPlay::None:
      return engine::Translate("notify_end_times_play");
  }
}

}  // namespace ZD
