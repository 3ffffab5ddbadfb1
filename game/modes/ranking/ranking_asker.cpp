#include "game/modes/ranking/ranking_asker.h"

#include <utility>

#include "game/core/game_manager.h"
#include "game/modes/ranking/ranking_messages.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD {

void RankingAsker::OnDisabled() {
  if (GameManager::Instance) Cover(false);
}

void RankingAsker::Cover(bool on) {
  if (std::exchange(isCovering, on) != on) GameManager::Instance->ActivePanelLoadingNetwork(on);
}

void RankingAsker::RequestRanking(const RankingRequest& request) {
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

engine::Routine RankingAsker::TellFailure(RankingRequest request) {
  co_await engine::Seconds(0.5);
  Cover(false);
  if (request.client->ErrorStatus == PembrinErrorCode::CheckInternet)
    ToastManager::ShowKey("lb_check_network");
  else
    ShowPopupRequestFalse(request.client->FailureText(), Reply(this, request.retry));
}

}  // namespace ZD
