// Leads a battle against the world boss into its room, and back in after a lost connection. What takes too long ends
// in a dialog that leads home. Its times are real ones.
#pragma once

#include "engine/ai/state_machine.h"
#include "engine/core/ref.h"
#include "engine/time/timer.h"

namespace ZD {

enum class WBSate { INIT, START_GAME, PLAYING, RECONNECT, ENDGAME };
enum class WBTrigger { INIT, START_GAME, RECONNECT, PLAY, ENDGAME };

class StateMachineWB : public engine::Referable {
 public:
  StateMachineWB() { InitStateMachine(); }

  void ActiveFSM() { _fsm.Activate(); }  // joins the room
  void DeactiveFSM();
  WBSate CurrentState() const { return _fsm.IsActive() ? _fsm.Current() : WBSate::START_GAME; }

  // One that the state doesn't know does nothing.
  void FireTrigger(WBTrigger trigger) { _fsm.Fire(trigger); }
  void FireTriggerStartGame() { FireTrigger(WBTrigger::START_GAME); }
  void FireTriggerReconnect() { FireTrigger(WBTrigger::RECONNECT); }
  void FireTriggerPlayGame() { FireTrigger(WBTrigger::PLAY); }
  void FireTriggerEndGame() { FireTrigger(WBTrigger::ENDGAME); }

 private:
  void InitStateMachine();
  void JoinRoom();
  void OnStartGame();
  void OnPlayGame();
  void OnReconnect();
  void KeepTrying(void (StateMachineWB::*attempt)(), float seconds, bool freezes);
  void AskForStart();
  void Rejoin();
  void GiveUp(bool freezes);

  engine::StateMachine<WBSate, WBTrigger> _fsm{WBSate::INIT};
  engine::TimerGroup _disposables;  // of the current state
};

}  // namespace ZD
