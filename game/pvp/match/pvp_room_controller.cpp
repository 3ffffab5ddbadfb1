/*
 * Holds the connection to one room and turns its messages into events, while deciding whether a
 * lost room should be sought again. _isHaveReconnect carries that decision: it is set once a match
 * is prepared, cleared when the match ends, and read in OnLeave. Results and an opponent's early
 * leaving are stored first and handed on when somebody listens. From the start of the game, the
 * watchdog leaves a silent room so that the state machine can rejoin it.
 */
#include "game/pvp/match/pvp_room_controller.h"

#include "game/core/game_manager.h"
#include "game/data/config/remote_config.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/ui/loading/waiting_canvas.h"

namespace ZD {

// The second value stands in when the remote config has none. The config is asked at each call, so
// a change counts from the next timer on.
float PVPConfig::Time_Out_Start_Game() { return PembrinRemoteConfig::GetFloatConfig("Time_Out_Start_Game", 35); }
float PVPConfig::Time_Out_Reconnect() { return PembrinRemoteConfig::GetFloatConfig("Time_Out_Reconnect", 20); }

PVPRoomController::PVPRoomController() { InitHandle(); }

// --- Coming and going

void PVPRoomController::JoinRoom(int type, const std::string& roomName, const ReadyPVPMessage& card,
                                 engine::Reply<> joined, engine::Reply<const ErrorMatching&> failed) {
  // What is left from an earlier room would otherwise end the new match as soon as it waits for
  // its start.
  _dataEndgame.reset();
  _otherPlayerLeft = hasLanded = false;
  const engine::Data::Members options{{"Version", PVPConfig::VersionPVP}, {"Atk", card.Atk}, {"Elo", card.Elo}};
  client.Join(MatchServer::JoinOfType(type), roomName, options,
              [joined, failed](bool isIn) { isIn ? joined() : failed(ErrorMatching::OfJoin()); });
}

void PVPRoomController::Reconnect(engine::Reply<> actionSuccess) {
  client.Rejoin([this, actionSuccess](bool isIn) {
    // A failed attempt is silent, because the state machine tries again each second until its time
    // is up.
    if (!isIn) return;
    _isHaveReconnect = true;
    actionSuccess();
  });
}

void PVPRoomController::LeaveRoom(bool keepReconnection, bool consented) {
  // Set before leaving, since OnLeave reads it to choose between reconnecting and stopping.
  _isHaveReconnect = keepReconnection;
  client.Leave(consented);
}

void PVPRoomController::OnLeave(int code) {
  // First of all, so that the watchdog doesn't leave a room that is already gone.
  watchdog.Dispose();
  if (!_isHaveReconnect || _otherPlayerLeft)
    PVPManager::Instance().StateMachine().Dispose();
  else if (OnReconnect)
    OnReconnect(code);
  if (GameManager::Instance && GameManager::Instance->IsWaiting) WaitingCanvas::Instance()->Hide();
}

// --- What the server says

void PVPRoomController::InitHandle() {
  client.OnLeave = [this](int code) { OnLeave(code); };
  client.On<PlayerLeftMessage>("PLAYER_LEFT", [this](const auto& left) {
    // State 1 is an opponent who left before the battle; from 2 on the message is ignored here.
    if (left.GameState >= PlayerLeftMessage::PLAYING) return;
    _otherPlayerLeft = true;
    SendOtherPlayerLeftGame();
  });
  client.On<ReadyPVPMessage>("ENERMY_READY_PVP", [this](const auto& card) { OnReadyPVP.Raise(card); });
  client.On<PreparePVPMessage>("PREPARE_PVP", [this](const auto& match) {
    OnPreparePVP.Raise(match.Playable());
    // From here on a lost room is worth getting back; before, its loss just ends the search.
    _isHaveReconnect = true;
  });
  client.On<StartGamePVPMessage>("GAME_START", [this](const auto& start) { OnStartGame(start); });
  client.On<NeedGameStartPVPMessage>("NEED_GAME_START", [this](const auto&) {
    if (hasLanded) SendStartGame();  // else the battle would begin while its map is still loading
  });
  client.On<GetScorePVPMessage>("GAME_SCORE_UPDATE", [this](const auto& scores) { OnUpdateScore(scores); });
  client.On<DestroyGate>("DESTROY_GATE", [this](const auto& gate) { OnDestroyGatePVP.Raise(gate); });
  client.On<EndGameMessage>("END_GAME", [this](const auto& result) {
    // A result that names this seat neither as winner nor as loser is dropped.
    if (result.WinnerData.SessionId != SessionId() && result.LoserData.SessionId != SessionId()) return;
    _dataEndgame = result;
    SendEndGame();
  });
}

void PVPRoomController::SendStartGame() {
  // Set even if the message can't go out: the server's NEED_GAME_START then has it sent again.
  hasLanded = true;
  client.Send("GAME_START", StartGamePVPMessage{});
}

void PVPRoomController::OnStartGame(const StartGamePVPMessage& start) {
  OnStartGamePVP.Raise(start);
  // Leaving with the wish to reconnect makes OnLeave call OnReconnect. OnLeave also stops the
  // watchdog, so the GAME_START after rejoining has to set it up anew.
  watchdog.SetUp([this] { LeaveRoom(true, false); });
}

void PVPRoomController::OnUpdateScore(const GetScorePVPMessage& scores) {
  // Counts as a sign of life before anything is looked up, even when the opponent is absent from
  // the report.
  watchdog.OnPong();
  const PVPManager& match = PVPManager::Instance();
  const GameScoreData* other = scores.GameScores.Find(match.DataOtherPlayer.SessionId);
  // Without the opponent's entry no event is raised, not even for the player's own score.
  if (!other) return;
  const GameScoreData* own = scores.GameScores.Find(match.DataPlayer.SessionId);
  OnScoreChange.Raise(other->Score, own ? own->Score : 0);
  OnEatSkill.Raise(other->Skill);
  OnHpChange.Raise(other->CurHP, other->MaxHP);
  OnPositionChange.Raise(other->Pos);
}

void PVPRoomController::SendEndGame() {
  if (!_dataEndgame) return;
  _isHaveReconnect = false;
  PVPManager::Instance().StateMachine().TriggerEndGame();
  watchdog.Dispose();
  // The store is emptied before the handlers run, so a result is handed out once. Without handlers
  // it stays for a later call. The reference they get lasts only as long as the event.
  if (OnEndGamePVP.HasHandlers()) OnEndGamePVP.Raise(*std::exchange(_dataEndgame, {}));
}

void PVPRoomController::SendOtherPlayerLeftGame() {
  if (!_otherPlayerLeft || !OnLeftPVP) return;
  // Cleared before the call, so that the leaving is told once.
  _otherPlayerLeft = false;
  OnLeftPVP();
  PVPManager::Instance().StateMachine().TriggerEndGame();
  LeaveRoom(false, true);
}

}  // namespace ZD
