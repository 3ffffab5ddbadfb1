/*
 * Seats the player for a match and counts down the season. A match runs through MatchMaking, which
 * asks the match server for a room's name, then InitClient, which makes a new room controller, and
 * then JoinRoom, which enters that room. The room and the state machine are replaced separately,
 * and each reaches the other through this single instance. The countdown is independent of them:
 * InitTimeRemain starts it and MinusTimeRemain takes the passed time off.
 */
#include "game/pvp/match/pvp_manager.h"

#include "engine/core/log.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/remote_config.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"
#include "game/pvp/match/pvp_context.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

static const Timed<PVPManager> registered;

PVPManager& PVPManager::Instance() { return TimedControllers::Get<PVPManager>(); }

// --- The match

void PVPManager::InitClient() {
  // This destroys the former room with its events, so handlers have to be added after it.
  room = std::make_unique<PVPRoomController>();
  // The machine is looked up when the room is lost, so one that InitStateMachine has put in place
  // since then is the one triggered.
  room->OnReconnect = [this](int) { stateMachine->TriggerReconnect(); };
}

void PVPManager::MatchMaking(engine::Reply<const MatchMakingPVPResponse&> success,
                             engine::Reply<const std::string&> error) {
  // Each call takes the next number. After two quick searches the first holds 1 while requests is
  // 2, so its late answer is dropped and neither of its replies is called.
  auto read = [this, request = ++requests, success, error](const engine::WebAnswer& web) {
    if (request != requests) return;
    if (!web.IsGood()) return error(web.error);
    MatchMakingPVPResponse answer;
    // An answer that can be read but names no room is an error too.
    ReadMessage(web.body, answer) && !answer.roomName.empty() ? success(answer) : error("Error");
  };
  MatchServer::Post(PVPConfig::URL_HTTP,
                    {{"room", PVPConfig::ROOM_NAME},
                     {"Count", std::to_string(CountMatching)},
                     {"Elo", std::to_string(PvpContext::Instance().GetBattlePoint())},
                     {"Version", std::to_string(PVPConfig::VersionPVP)},
                     {"Atk", engine::Format("{0}", Player::Instance->TotalAtk)}},
                    {this, read});
}

void PVPManager::JoinRoom(int type, const std::string& roomName, const ReadyPVPMessage& card, engine::Reply<> joined,
                          engine::Reply<const ErrorMatching&> failed) {
  DataPlayer = card;
  auto onJoined = [this, joined] {
    // The seat is known only once the room is joined. It is set before the reply because IsOwnSeat
    // and the room's search for the player's score compare with it.
    DataPlayer.SessionId = room->SessionId();
    joined();
  };
  room->JoinRoom(type, roomName, card, onJoined, std::move(failed));
}

bool PVPManager::IsInRoom() const { return InRoom() && PembrinIO::IntenetAvaiable(); }

// --- The season

namespace {
struct RemoteConfigPVP {
  int status_pvp = 0;
  int version = 0;  // the lowest that may play
  void Fields(engine::FieldList& f) { f("status_pvp", status_pvp)("version", version); }
};
}  // namespace

StatusModePVP PVPManager::GetStatusModePVP(bool showDialogs) {
  using enum StatusModePVP;
  RemoteConfigPVP config;
  if (!ReadMessage(PembrinRemoteConfig::GetStringConfig("RemoteConfigPVP", "{}"), config)) {
    engine::LogError("RemoteConfigPVP can't be read");
    return ACTIVE;
  }
  // The version goes before the status: 101518 against the game's 101517 gives ERROR with the text
  // about updating, even when the status is MAINTENANCE.
  const bool isOutdated = config.version > PVPConfig::VersionPVP;
  const StatusModePVP status = isOutdated ? ERROR : StatusModePVP{config.status_pvp};
  const char* notice = isOutdated              ? "lb_update_version"
                       : status == ERROR       ? "txt_error_unknown"
                       : status == COMING_SOON ? "lb_coming_soon"
                       : status == MAINTENANCE ? "lb_maintenance"
                                               : nullptr;
  if (notice && showDialogs) TellWarning(notice);
  return status;
}

void PVPManager::GetLeaderBoard(OnAnswer<LeaderBoardPVP> success, OnError error) {
  PembrinIO::SendMessage(LeaderBoardPVP{}, std::move(success), std::move(error));
}

void PVPManager::ReceiveRewardsTopRankingPVP(int place) {
  Utils::ReceiveAndShowRewardBasePackage(RewardsOfSeason(place), PlacementLog::Season_PVP);
}

void PVPManager::InitTimeRemain(const std::string& endTime, const std::string& currentTime) {
  if (endTime.empty()) return;
  // Both times come from the caller, so the device's clock has no part in it.
  timeRemain = Helper::ParseDateTime(endTime) - Helper::ParseDateTime(currentTime);
  isCountingDown = true;
}

void PVPManager::MinusTimeRemain(float seconds) {
  if (!isCountingDown) return;
  timeRemain = timeRemain - engine::TimeSpan::FromSeconds(seconds);
  // The end comes a second late: at half a second left, a step of one second gives -0.5 and goes
  // on, and the next gives -1.5 and ends it.
  if (timeRemain.TotalSeconds() > -1) return;
  // Cleared before the event, so that it is raised once and a handler may start the next
  // countdown.
  isCountingDown = false;
  OnResetSeasonPVP.Raise();
}

}  // namespace ZD
