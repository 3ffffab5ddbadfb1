#include "game/battle_ui/modes/icon_mode.h"

#include <utility>

#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "game/battle_ui/modes/ui_game_mode_info_popup.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/network_checker.h"
#include "game/modes/ranking/ranking_messages.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home_pages.h"
#include "game/ui/openers.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

using engine::Translate;

static const engine::Registered<IconMode> registered;

void IconMode::Fields(engine::FieldList& f) {
  f("mode", mode)("buttonInfo", buttonInfo)("ComingSoon", &IconMode::ComingSoon);
}

void IconMode::OnCreated() { buttonInfo->OnClick.Add(this, &IconMode::ShowInfo); }

void IconMode::OnEnabled() {
  TimerSystem::Instance->OnChangeValueTimer.Add(this, &IconMode::OnSecond);
  GameManager::Instance->OnChangeLanguage.Add(this, &IconMode::OnChangeLanguage);
}

void IconMode::OnDisabled() {
  if (!GameManager::Instance || !TimerSystem::Instance) return;  // the game ends
  TimerSystem::Instance->OnChangeValueTimer.Remove(this, &IconMode::OnSecond);
  GameManager::Instance->OnChangeLanguage.Remove(this, &IconMode::OnChangeLanguage);
  Cover(false);
}

void IconMode::ShowInfo() { ShowUI_GameModeInfo(mode); }
void IconMode::ComingSoon() { OpenUIComingSoon(); }

void IconMode::TellLocked(int zone) {
  OpenAlertDialog(Translate("txt_title_notice"), Translate("desc_clear_zone_to_unlock", zone), [] {
    Openers::BottomBarTabChanged(HomePage::BATTLE);
    Openers::OpenUIProgresstionMap();
  });
}

bool IconMode::HasNetworkOrTell() {
  if (NetworkChecker::HasInternetAvaiableAndUserLogin()) return true;
  ToastManager::ShowMessage(Translate("lb_check_network"));
  return false;
}

void IconMode::StartBattle() {
  GameManager& game = *GameManager::Instance;
  game.CurrentPageMainUI = HomePage::EVENT;
  game.CurrentModeGameplay = mode;
  game.PlayBattle();
}

void IconMode::Cover(bool on) {
  if (std::exchange(isCovering, on) != on) GameManager::Instance->ActivePanelLoadingNetwork(on);
}

void IconMode::RequestRanking(const RankingRequest& request) {
  Cover(true);
  const auto done = [this, request] {
    failure.Stop();
    CloseUINotify();
    Cover(false);
    if (IsRunning()) request.open();
  };
  const auto fail = [this, request] {
    failure.Stop();
    failure = Run(TellFailure(request));
  };
  request.ask({this, done}, {this, fail});
}

engine::Routine IconMode::TellFailure(RankingRequest request) {
  co_await engine::Seconds(0.5);
  Cover(false);
  if (request.client->ErrorStatus == PembrinErrorCode::CheckInternet)
    ToastManager::ShowMessage(Translate("lb_check_network"));
  else
    ShowPopupRequestFalse(request.client->FailureText(), Reply(this, request.retry));
}

}  // namespace ZD
