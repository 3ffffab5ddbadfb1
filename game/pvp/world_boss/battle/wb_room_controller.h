// The player's seat in the room "worldboss", for one battle: the game reports its whole score each second, and the room
// what the boss has left. When the room falls silent, the seat counts as lost.
#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "game/online/ping_pong.h"
#include "game/pvp/rooms.h"

namespace ZD {

enum class CodeLeaveWB { boss_die = 1000, server_down = 1006, timeout = 4000, endgame = 4001, banned = 4002 };

struct StartGameWBMessage {
  std::string DisplayName;
  float Atk = 0;
  std::string AvatarUrl, PembrinId;
  void Fields(engine::FieldList& f);
};
struct ResponeWBStartGameMessage {
  int Time = 0;  // of the battle, in seconds
  void Fields(engine::FieldList& f);
};
struct SendScoreWBMessage {
  int Score = 0;
  void Fields(engine::FieldList& f);
};
struct GetWBHPMessage {
  float CurrentHP = 0;
  void Fields(engine::FieldList& f);
};

class WBRoomController : public engine::Referable {
 public:
  WBRoomController();

  engine::Event<> OnStartGame;
  engine::Event<float, float> OnChangeHP;  // current and full
  engine::Event<int> OnEndGame;            // with the code by which the server has closed the room
  engine::Event<> OnLost;                  // the seat waits for a Reconnect

  void JoinRoom(int type, const std::string& roomName, engine::Reply<> success,
                engine::Reply<const ErrorMatching&> actionError);
  void Reconnect(engine::Reply<> actionSuccess, engine::Reply<> actionError = {});
  void LeaveRoom(bool consented);
  bool RoomIsAlive() const { return _client.IsJoined(); }
  const std::string& IdRooom() const { return _client.RoomId(); }

  // Dropped while the room isn't alive.
  void SendStartGame(const StartGameWBMessage& message) { _client.Send("START_WORLDBOSS", message); }
  void SendScore(const SendScoreWBMessage& message) { _client.Send("SEND_GAME_SCORE", message); }
  void SendEndGame();

 private:
  void InitHandle();
  void Watch();
  void RemoveHandle() { _pingPongWB.reset(); }
  void TimeOutPing() { LeaveRoom(false); }
  void OnLeave(int code);

  engine::RoomClient _client{MatchServer::SocketOptions};
  std::optional<PingPongWB> _pingPongWB;
  bool hasStarted = false;
  bool _isLeaving = false;  // for good
};

}  // namespace ZD
