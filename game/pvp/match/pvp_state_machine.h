// Follows one match from the search for an opponent to its result. It has the time-outs, and gets a lost room back.
// They count game time; a trigger that the state doesn't permit changes nothing.
#pragma once

#include <functional>

#include "engine/ai/state_machine.h"
#include "engine/core/ref.h"
#include "engine/time/timer.h"

namespace ZD {

enum class PVPSate { INIT_ROOM = 1, PREPARE, START_GAME, PLAYING, RECONNECT, ENDGAME, RECONNECT_STARTGAME };
enum class PVPTrigger { Inited = 1, Ready, TimeOutReconnect, Reconnect, Play, EndGame };

class PVPStateMachine : public engine::Referable {
 public:
  PVPStateMachine();
  ~PVPStateMachine() { Dispose(); }

  std::function<void()> OnInitRoom;
  void ActiveFSM() { fsm.Activate(); }  // runs it
  void Dispose();                       // stops all timers
  PVPSate CurrentState() const { return fsm.Current(); }

  void TriggerPrepare() { fsm.Fire(PVPTrigger::Inited); }   // the opponent's card is here
  void TriggerStartGame() { fsm.Fire(PVPTrigger::Ready); }  // the vehicle has landed
  void TriggerPlaying() { fsm.Fire(PVPTrigger::Play); }
  void TriggerReconnect() { fsm.Fire(PVPTrigger::Reconnect); }
  void TriggerEndGameByTimeOut() { fsm.Fire(PVPTrigger::TimeOutReconnect); }
  void TriggerEndGame() { fsm.Fire(PVPTrigger::EndGame); }

 private:
  void EnterStartGame();
  void EnterReconnect();
  void CheckNetwork();
  void ProccessReconnect(PVPTrigger onSuccess);
  void StopReconnecting();
  void GiveUp(PVPTrigger trigger);

  engine::StateMachine<PVPSate, PVPTrigger> fsm{PVPSate::INIT_ROOM};
  engine::Timer reconnectTimeOut, startTimeOut, reconnectLoop, networkCheck;
  int numCheckNetWorkStartGame = 0;
  bool isReconnecting = false;
};

}  // namespace ZD
