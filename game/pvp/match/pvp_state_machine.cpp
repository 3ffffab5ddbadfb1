#include "game/pvp/match/pvp_state_machine.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/online/context.h"
#include "game/pvp/match/pvp_context.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/pvp/ui_text_alert.h"

namespace ZD {

namespace {

using enum PVPSate;
using enum PVPTrigger;

constexpr struct Transition {
  PVPSate from;
  PVPTrigger by;
  PVPSate to;
} TRANSITIONS[] = {{INIT_ROOM, Inited, PREPARE},
                   {PREPARE, Ready, START_GAME},
                   {START_GAME, Play, PLAYING},
                   {START_GAME, EndGame, ENDGAME},
                   {START_GAME, Reconnect, RECONNECT_STARTGAME},
                   {PLAYING, Reconnect, RECONNECT},
                   {PLAYING, EndGame, ENDGAME},
                   {RECONNECT, Play, PLAYING},
                   {RECONNECT, TimeOutReconnect, ENDGAME},
                   {RECONNECT, EndGame, ENDGAME},
                   {RECONNECT_STARTGAME, Play, PLAYING},
                   {RECONNECT_STARTGAME, Ready, START_GAME},
                   {RECONNECT_STARTGAME, TimeOutReconnect, ENDGAME},
                   {RECONNECT_STARTGAME, EndGame, ENDGAME}};

PVPRoomController& Room() { return PVPManager::Instance().Room(); }

void TellOpponentLeft() {
  PvpContext::Instance().RefundUnplayed();
  GameManager::Instance->ShowDialog(engine::Translate("title_warning"), engine::Translate("lb_otherplayer_left"),
                                    TypeButtonPopup::Blue, [] { GameManager::Instance->OpenHomeUI(); });
}

}  // namespace

void PVPStateMachine::ActiveFSM() {
  if (state == INIT_ROOM && OnInitRoom) OnInitRoom();
}

void PVPStateMachine::Dispose() {
  for (engine::Timer* timer : {&reconnectTimeOut, &startTimeOut, &reconnectLoop, &networkCheck}) timer->Stop();
}

void PVPStateMachine::Fire(PVPTrigger trigger) {
  const auto way =
      std::ranges::find_if(TRANSITIONS, [&](const auto& one) { return one.from == state && one.by == trigger; });
  if (way == std::end(TRANSITIONS)) return;
  switch (state = way->to) {
    case START_GAME:
      return EnterStartGame();
    case RECONNECT:
      return EnterReconnect();
    case RECONNECT_STARTGAME:  // the time-out of the start runs on
      return ProccessReconnect(Ready);
    case PLAYING:
    case ENDGAME:
      StopReconnecting();
      return Dispose();
    default:
      return;
  }
}

// --- Waiting for the start

void PVPStateMachine::EnterStartGame() {
  StopReconnecting();
  Dispose();
  Room().OnLeftPVP = TellOpponentLeft;
  if (Room().DataEndGame()) return Room().SendEndGame();
  if (Room().OtherPlayerLeft()) return Room().SendOtherPlayerLeftGame();
  startTimeOut = engine::After(PVPConfig::Time_Out_Start_Game(), {this, [this] { GiveUp(EndGame); }});
  networkCheck = engine::Every(1, {this, [this] { CheckNetwork(); }});
}

void PVPStateMachine::CheckNetwork() {
  if (PVPManager::Instance().IsInRoom() || ++numCheckNetWorkStartGame < 2) return;
  networkCheck.Stop();
  TriggerReconnect();
  Room().LeaveRoom(true, false);  // one that only seems to be there can't be joined again
}

// --- A lost room

void PVPStateMachine::EnterReconnect() {
  reconnectTimeOut = engine::After(PVPConfig::Time_Out_Reconnect(), {this, [this] { GiveUp(TimeOutReconnect); }});
  ProccessReconnect(Play);
}

void PVPStateMachine::ProccessReconnect(PVPTrigger onSuccess) {
  isReconnecting = true;
  UITextAlert::Instance()->Show(engine::Translate("lb_waiting_reconnect"));
  auto rejoin = [this, onSuccess] {
    if (isReconnecting) Room().Reconnect({this, [this, onSuccess] { Fire(onSuccess); }});
  };
  reconnectLoop = engine::Every(1, {this, [this, rejoin] { Context::LoginServer({this, rejoin}, {}, false); }});
}

void PVPStateMachine::StopReconnecting() {
  reconnectLoop.Stop();
  if (std::exchange(isReconnecting, false)) UITextAlert::Instance()->Hide();
}

void PVPStateMachine::GiveUp(PVPTrigger trigger) {
  Fire(trigger);
  Room().LeaveRoom(false, true);
  PvpContext::Instance().RefundUnplayed();
  Room().OnEndGamePVPByDisconnect.Raise();
}

}  // namespace ZD
