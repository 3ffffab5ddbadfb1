// The player's seat in the room "pvp": sends the game's messages, turns the server's into events, and watches that the
// room still speaks. Each search for an opponent has its own.
#pragma once

#include <functional>
#include <optional>

#include "engine/core/event.h"
#include "game/online/ping_pong.h"
#include "game/pvp/match/pvp_messages.h"
#include "game/pvp/rooms.h"

namespace ZD {

namespace PVPConfig {
inline constexpr const char* ROOM_NAME = "pvp";
inline constexpr const char* URL_HTTP = "/api/match";  // on the MatchServer
inline constexpr int VersionPVP = 101517;
inline constexpr int Time_Out_Ping = 5;  // silent seconds
float Time_Out_Start_Game();
float Time_Out_Reconnect();
}  // namespace PVPConfig

class PVPRoomController : public engine::Referable {
 public:
  PVPRoomController();

  void JoinRoom(int type, const std::string& roomName, const ReadyPVPMessage& card, engine::Reply<> joined,
                engine::Reply<const ErrorMatching&> failed);
  void Reconnect(engine::Reply<> actionSuccess);  // one attempt at a time
  void LeaveRoom(bool keepReconnection, bool consented);
  bool InRoom() const { return client.IsJoined(); }
  const std::string& SessionId() const { return client.SessionId(); }

  // Outside the room they do nothing.
  void SendReadyPVP(const ReadyPVPMessage& card) { client.Send("READY_PVP", card); }
  void SendStartGame();
  void SendScore(const SendScorePVPMessage& report) { client.Send("SEND_GAME_SCORE", report); }
  void SendDestroyGate() { client.Send("DESTROY_GATE", DestroyGate{}); }
  void SendPlayerDie() { client.Send("PLAYER_DIE"); }
  void Ping(engine::Reply<int> answered) { client.Ping(std::move(answered)); }

  // A result, or an opponent's leaving, that comes before anybody listens waits for these.
  void SendEndGame();
  void SendOtherPlayerLeftGame();
  const std::optional<EndGameMessage>& DataEndGame() const { return _dataEndgame; }
  bool OtherPlayerLeft() const { return _otherPlayerLeft; }

  engine::Event<const ReadyPVPMessage&> OnReadyPVP;  // the opponent's card
  engine::Event<const PreparePVPMessage&> OnPreparePVP;
  engine::Event<const StartGamePVPMessage&> OnStartGamePVP;  // again after each reconnection
  engine::Event<const EndGameMessage&> OnEndGamePVP;
  engine::Event<> OnEndGamePVPByDisconnect;
  engine::Event<const DestroyGate&> OnDestroyGatePVP;
  engine::Event<int, int> OnScoreChange;  // the opponent's, and the player's as the server has it
  engine::Event<const std::vector<int>&> OnEatSkill;
  engine::Event<float, float> OnHpChange;
  engine::Event<float> OnPositionChange;
  std::function<void()> OnLeftPVP;            // the opponent, before the start
  std::function<void(int code)> OnReconnect;  // the room is lost, and worth getting back

 private:
  void InitHandle();
  void OnStartGame(const StartGamePVPMessage& start);
  void OnUpdateScore(const GetScorePVPMessage& scores);
  void OnLeave(int code);

  engine::RoomClient client{MatchServer::SocketOptions};
  PingPongHandle watchdog{1, PVPConfig::Time_Out_Ping};
  std::optional<EndGameMessage> _dataEndgame;
  bool _isHaveReconnect = false, _otherPlayerLeft = false;
  bool hasLanded = false;
};

}  // namespace ZD
