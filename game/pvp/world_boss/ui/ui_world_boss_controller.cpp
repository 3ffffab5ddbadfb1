#include "game/pvp/world_boss/ui/ui_world_boss_controller.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/home/page_mode.h"
#include "game/modes/campaign/map_controller.h"
#include "game/modes/ranking/icon_mode.h"
#include "game/online/name/change_name_controller.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"
#include "game/pvp/world_boss/ui/ui_play_world_boss.h"
#include "game/pvp/world_boss/ui/ui_ranking_world_boss.h"
#include "game/pvp/world_boss/ui/ui_shop_ticket_wb.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/arrival.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/openers.h"
#include "game/ui/ui_manager.h"
#include "game/ui/window.h"

namespace ZD::UIWorldBossController {

using engine::Translate;
using GameConfigManager::ZONE_UNLOCK_WB;

static engine::Routine Reopen() {
  if (GameManager::Instance->CurrentPageMainUI != HomePage::EVENT) Openers::BottomBarTabChanged(HomePage::EVENT);
  co_await engine::NextFrame();
  if (auto* page = engine::World::Current().Find<PageMode>()) page->SnapTo_WB(false);
  OpenUIPlayWorldBoss();
}
static const HomeReturn toPlayScreen{EUIReturnHome::PopupWBSelect, Reopen};

bool IsUnlocked() { return MapController::Current().IsUnlockedBy(ZONE_UNLOCK_WB); }
void AddTicket() { Open<UIShopTicketWB>(); }

static void OfferBattle(float bossHp) {
  WaitingCanvas::Instance()->Hide();
  if (!UIManager::IsAtHome()) return;  // the answer was late, and the player has gone to another battle
  if (bossHp <= 0) return TellWarning("lb_noti_wb_die");
  if (WorldBossController::Current().IsRestingSeason()) return TellWarning("lb_resting_season");
  if (WorldBossController::GetCountPlayReal() < 1)
    return GameManager::Instance->ShowDialog(Translate("txt_title_notice"), Translate("notify_end_times_play"));
  if (WorldBossController::GetCountTicket() < 1)
    AskPlayer(Translate("notify_not_ticket"), AddTicket);
  else if (!FindOpen<UIPlayWorldBoss>())
    Open<UIPlayWorldBoss>(bossHp);
}

static void CheckPlayer() {
  if (!IsUnlocked())
    IconMode::TellLocked(ZONE_UNLOCK_WB);
  else if (!ChangeNameController::ShowPopupChangeNameBeforeOpenModeOnline({OpenUIPlayWorldBoss}))
    return WorldBossController::Current().GetHpRequest(OfferBattle);
  WaitingCanvas::Instance()->Hide();
}

void OpenUIPlayWorldBoss() { WorldBossController::Current().GetInfoRequest(CheckPlayer, true); }

static void GetRanking() {
  const auto show = [](const InfoTopScoreWorldBoss&) {
    if (UIManager::IsAtHome() && !FindOpen<UIRankingWorldBoss>()) Open<UIRankingWorldBoss>();
    WaitingCanvas::Instance()->Hide();
  };
  WorldBossController::Current().GetTopScoreRequest(show, 0, {}, true);
}

void OpenUIRankingWorldBoss() {
  WorldBossController& season = WorldBossController::Current();
  season.IsLoaded() ? GetRanking() : season.GetInfoRequest(GetRanking, true);
}

}  // namespace ZD::UIWorldBossController
