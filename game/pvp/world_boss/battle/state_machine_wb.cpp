/*
 * Takes a world-boss battle from joining its room to its end. Entering a state starts its work,
 * and the room's answers fire the triggers that lead on. START_GAME and RECONNECT both use
 * KeepTrying, whose timers last until the next state clears them or GiveUp ends the battle.
 */
#include "game/pvp/world_boss/battle/state_machine_wb.h"

#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "game/core/game_manager.h"
#include "game/online/context.h"
#include "game/pvp/ui_text_alert.h"
#include "game/pvp/world_boss/battle/wb_room_controller.h"
#include "game/pvp/world_boss/season/world_boss_controller.h"

namespace ZD {

using engine::Translate;

static WBRoomController& Room() { return *WorldBossController::CurrentRoom(); }
static void ShowAlert() { UITextAlert::Instance()->Show(Translate("lb_waiting_reconnect")); }

static void HideAlert() {
  if (auto* alert = engine::World::Current().Find<UITextAlert>()) alert->Hide();
}

static void GoHome() {
  // GiveUp may have stopped time, and home would stand still without this.
  engine::SetTimeScale(1);
  GameManager::Instance->OpenHomeUI();
}

void StateMachineWB::InitStateMachine() {
  _fsm.In(WBSate::INIT).Enter([this] { JoinRoom(); }).On(WBTrigger::START_GAME, WBSate::START_GAME);
  _fsm.In(WBSate::START_GAME).Enter([this] { OnStartGame(); }).On(WBTrigger::PLAY, WBSate::PLAYING);
  _fsm.In(WBSate::PLAYING).Enter([this] { OnPlayGame(); }).On(WBTrigger::RECONNECT, WBSate::RECONNECT);
  _fsm.In(WBSate::RECONNECT).Enter([this] { OnReconnect(); }).On(WBTrigger::PLAY, WBSate::PLAYING);
  _fsm.In(WBSate::ENDGAME).Enter([this] { DeactiveFSM(); });
  // INIT isn't among them: a join that fails there offers a dialog and leaves the state as it is.
  for (const WBSate state : {WBSate::START_GAME, WBSate::PLAYING, WBSate::RECONNECT})
    _fsm.In(state).On(WBTrigger::ENDGAME, WBSate::ENDGAME);
}

void StateMachineWB::DeactiveFSM() {
  _fsm.Deactivate();
  _disposables.Clear();
  HideAlert();
}

void StateMachineWB::JoinRoom() {
  // Its first button calls JoinRoom again, so the player can retry as often as the join fails, or
  // go home.
  const auto offerAgain = [this] {
    GameManager::Instance->ShowDialog(Translate("title_warning"), Translate("lb_no_network_wb"),
                                      engine::Reply<>(this, [this] { JoinRoom(); }), GoHome, {}, {},
                                      TypeButtonPopup::Blue, TypeButtonPopup::Red);
  };
  WorldBossController::Current().JoinRoom({this, [this] { FireTriggerStartGame(); }}, {this, offerAgain});
}

void StateMachineWB::OnStartGame() { KeepTrying(&StateMachineWB::AskForStart, WBConfig::Time_Out_Start_Game(), false); }

void StateMachineWB::OnPlayGame() {
  _disposables.Clear();
  HideAlert();
}

void StateMachineWB::OnReconnect() {
  ShowAlert();
  KeepTrying(&StateMachineWB::Rejoin, WBConfig::Time_Out_Reconnect(), true);
}

// Each second behind the login, whose answer may come when the state is over.
void StateMachineWB::KeepTrying(void (StateMachineWB::*attempt)(), float seconds, bool freezes) {
  // The state is noted when the tries begin: a login sent in RECONNECT and answered in PLAYING
  // makes no attempt.
  const auto tryInTime = [this, attempt, state = _fsm.Current()] {
    if (_fsm.IsActive() && _fsm.Current() == state) (this->*attempt)();
  };
  // Drops the timers of the state before, whose time limit could otherwise end this one.
  _disposables.Clear();
  _disposables.Add(engine::Every(engine::RealSeconds(1), [this, tryInTime] {
    Context::LoginServer({this, tryInTime}, {}, false);
  }));
  // Real seconds, so the limit runs out even when game time is slowed or stopped.
  _disposables.Add(engine::After(engine::RealSeconds(seconds), [this, freezes] { GiveUp(freezes); }));
}

void StateMachineWB::AskForStart() {
  // While the room lives, this repeats the ready message each second until PLAY ends the state.
  if (Room().RoomIsAlive()) return WorldBossController::Current().ReadyWB();
  ShowAlert();
  Room().Reconnect({this, [] {
                      HideAlert();
                      WorldBossController::Current().ReadyWB();
                    }});
}

void StateMachineWB::Rejoin() {
  // Entering PLAYING then stops the tries and hides the alert.
  Room().Reconnect({this, [this] { FireTriggerPlayGame(); }});
}

void StateMachineWB::GiveUp(bool freezes) {
  Room().LeaveRoom(true);
  // Only a battle already under way is frozen, behind the dialog; GoHome lets time run again.
  if (freezes) engine::SetTimeScale(0);
  // Ending the machine clears both timers, so no further attempt follows while the dialog is open.
  FireTriggerEndGame();
  GameManager::Instance->ShowDialog(Translate("title_warning"), Translate("lb_disconnect_wb"), TypeButtonPopup::Blue,
                                    GoHome);
}

}  // namespace ZD
