#include "game/pvp/world_boss/battle/wb_room_controller.h"

#include "game/pvp/world_boss/season/world_boss_controller.h"

namespace ZD {

void StartGameWBMessage::Fields(engine::FieldList& f) {
  f("DisplayName", DisplayName)("Atk", Atk)("AvatarUrl", AvatarUrl)("PembrinId", PembrinId);
}
void ResponeWBStartGameMessage::Fields(engine::FieldList& f) { f("Time", Time); }
void SendScoreWBMessage::Fields(engine::FieldList& f) { f("Score", Score); }
void GetWBHPMessage::Fields(engine::FieldList& f) { f("CurrentHP", CurrentHP); }

WBRoomController::WBRoomController() { InitHandle(); }

void WBRoomController::InitHandle() {
  _client.OnLeave = [this](int code) { OnLeave(code); };
  _client.On<GetWBHPMessage>("WORLDBOSS_HP", [this](const GetWBHPMessage& message) {
    if (_pingPongWB) _pingPongWB->OnPong();
    OnChangeHP.Raise(message.CurrentHP, WorldBossController::Current().MaxHP());
  });
  _client.On<ResponeWBStartGameMessage>("START_WORLDBOSS", [this](const ResponeWBStartGameMessage& message) {
    WorldBossController::Current().WBTimer = message.Time;
    hasStarted = true;
    Watch();
    OnStartGame.Raise();
  });
}

void WBRoomController::Watch() {
  _pingPongWB.emplace(1, WBConfig::Time_Out_Ping);
  _pingPongWB->OnTimeOut = [this] { TimeOutPing(); };
  _pingPongWB->SetUp([this] { return RoomIsAlive(); });
}

void WBRoomController::JoinRoom(int type, const std::string& roomName, engine::Reply<> success,
                                engine::Reply<const ErrorMatching&> actionError) {
  LeaveRoom(true);
  _client.Join(MatchServer::JoinOfType(type), roomName, engine::Data::Members{},
               [success, actionError](bool isIn) { isIn ? success() : actionError(ErrorMatching::OfJoin()); });
}

void WBRoomController::Reconnect(engine::Reply<> actionSuccess, engine::Reply<> actionError) {
  _client.Rejoin({this, [this, actionSuccess, actionError](bool isIn) {
                    if (!isIn) return actionError();
                    if (hasStarted) Watch();
                    actionSuccess();
                  }});
}

void WBRoomController::LeaveRoom(bool consented) {
  _isLeaving = consented;
  _client.Leave(consented);
  _isLeaving = false;
}

void WBRoomController::SendEndGame() {
  if (!RoomIsAlive()) return;
  RemoveHandle();
  _client.Send("END_GAME");
}

void WBRoomController::OnLeave(int code) {
  RemoveHandle();
  switch (static_cast<CodeLeaveWB>(code)) {
    case CodeLeaveWB::boss_die:
    case CodeLeaveWB::timeout:
    case CodeLeaveWB::endgame:
    case CodeLeaveWB::banned:
      return OnEndGame.Raise(code);
    default:
      if (!_isLeaving) OnLost.Raise();
  }
}

}  // namespace ZD
