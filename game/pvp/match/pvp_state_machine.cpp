/*
 * Steers a match from finding a room to its end, and brings the player back into a lost room. The
 * way leads from INIT_ROOM over PREPARE and START_GAME to PLAYING, with one state of reconnecting
 * for each of the last two, and closes in ENDGAME. Entering a state starts or stops the four
 * timers, whose callbacks fire the next trigger or act on the room.
 */
#include "game/pvp/match/pvp_state_machine.h"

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

// Asked for anew each time, because every search replaces the room.
PVPRoomController& Room() { return PVPManager::Instance().Room(); }

void TellOpponentLeft() {
  PvpContext::Instance().RefundUnplayed();
  GameManager::Instance->ShowDialog(engine::Translate("title_warning"), engine::Translate("lb_otherplayer_left"),
                                    TypeButtonPopup::Blue, [] { GameManager::Instance->OpenHomeUI(); });
}

}  // namespace

PVPStateMachine::PVPStateMachine() {
  const auto settle = [this] {
    StopReconnecting();
    Dispose();
  };
  fsm.In(INIT_ROOM).Enter([this] { OnInitRoom(); }).On(Inited, PREPARE);
  fsm.In(PREPARE).On(Ready, START_GAME);
  fsm.In(START_GAME).Enter([this] { EnterStartGame(); }).On(Play, PLAYING).On(Reconnect, RECONNECT_STARTGAME);
  fsm.In(PLAYING).Enter(settle).On(Reconnect, RECONNECT);
  fsm.In(RECONNECT).Enter([this] { EnterReconnect(); }).On(Play, PLAYING);
  // The time-out of the start runs on.
  fsm.In(RECONNECT_STARTGAME).Enter([this] { ProccessReconnect(Ready); }).On(Play, PLAYING).On(Ready, START_GAME);
  fsm.In(ENDGAME).Enter(settle);
  // INIT_ROOM and PREPARE don't take EndGame. A result that nobody has heard by then waits in the
  // room until START_GAME is entered.
  for (const PVPSate state : {START_GAME, PLAYING, RECONNECT, RECONNECT_STARTGAME}) fsm.In(state).On(EndGame, ENDGAME);
  for (const PVPSate state : {RECONNECT, RECONNECT_STARTGAME}) fsm.In(state).On(TimeOutReconnect, ENDGAME);
}

void PVPStateMachine::Dispose() {
  // Only the timers stop: the state stays, and the reconnecting text is taken away by
  // StopReconnecting.
  for (engine::Timer* timer : {&reconnectTimeOut, &startTimeOut, &reconnectLoop, &networkCheck}) timer->Stop();
}

// --- Waiting for the start

void PVPStateMachine::EnterStartGame() {
  StopReconnecting();
  Dispose();
  // Set before the checks below, since SendOtherPlayerLeftGame does nothing without it.
  Room().OnLeftPVP = TellOpponentLeft;
  if (Room().DataEndGame()) return Room().SendEndGame();
  if (Room().OtherPlayerLeft()) return Room().SendOtherPlayerLeftGame();
  // Begins anew with each entry, so after rejoining the whole wait, 35 seconds by default, is
  // granted again.
  startTimeOut = engine::After(PVPConfig::Time_Out_Start_Game(), {this, [this] { GiveUp(EndGame); }});
  networkCheck = engine::Every(1, {this, [this] { CheckNetwork(); }});
}

void PVPStateMachine::CheckNetwork() {
  // Counting from 0, the first failed check makes 1 and is let pass; the second makes 2 and gives
  // up the room.
  if (PVPManager::Instance().IsInRoom() || ++numCheckNetWorkStartGame < 2) return;
  // Stopped by hand, because entering RECONNECT_STARTGAME stops no timer.
  networkCheck.Stop();
  TriggerReconnect();
  Room().LeaveRoom(true, false);  // one that only seems to be there can't be joined again
}

// --- A lost room

void PVPStateMachine::EnterReconnect() {
  // Runs over all attempts together, 20 seconds by default, and isn't renewed by any of them.
  reconnectTimeOut = engine::After(PVPConfig::Time_Out_Reconnect(), {this, [this] { GiveUp(TimeOutReconnect); }});
  ProccessReconnect(Play);
}

void PVPStateMachine::ProccessReconnect(PVPTrigger onSuccess) {
  isReconnecting = true;
  UITextAlert::Instance()->Show(engine::Translate("lb_waiting_reconnect"));
  auto rejoin = [this, onSuccess] {
    // The login may answer after reconnecting was stopped, and must not rejoin then.
    if (isReconnecting) Room().Reconnect({this, [this, onSuccess] { fsm.Fire(onSuccess); }});
  };
  reconnectLoop = engine::Every(1, {this, [this, rejoin] { Context::LoginServer({this, rejoin}, {}, false); }});
}

void PVPStateMachine::StopReconnecting() {
  reconnectLoop.Stop();
  // The text is hidden only if reconnecting was under way, so calling this twice does no harm.
  if (std::exchange(isReconnecting, false)) UITextAlert::Instance()->Hide();
}

void PVPStateMachine::GiveUp(PVPTrigger trigger) {
  // Fired first: entering ENDGAME stops the timers and the attempts to rejoin before the room is
  // left for good.
  fsm.Fire(trigger);
  Room().LeaveRoom(false, true);
  PvpContext::Instance().RefundUnplayed();
  Room().OnEndGamePVPByDisconnect.Raise();
}

}  // namespace ZD
