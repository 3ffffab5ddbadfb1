// One battle against the world boss: it begins when the room says so, counts the clock down and the damage up, reports
// the score each second, and ends when the room is closed, or two seconds after that was due.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "game/core/sole.h"
#include "game/pvp/world_boss/battle/state_machine_wb.h"

namespace ZD {

class WorldBossIngameController : public engine::Component {
 public:
  static inline Sole<WorldBossIngameController> Instance;  // none in other battles
  static constexpr int ENDED_HERE = 9999;                  // in place of a CodeLeaveWB

  engine::Event<> OnUpdate;  // after each step of the clock

  void SendStartGame() { _stateMachine.ActiveFSM(); }  // the vehicle has landed
  void AddScore(float score);
  void CurrenTank_OnUnitDie();
  void RequestEndGame();
  void Quit();  // without the end's popup

  WBSate GetCurrentState() const { return _stateMachine.CurrentState(); }
  bool IsStartGame() const { return _isStartGame; }
  bool IsTimeOut() const { return _isTimeOut; }
  float TotalScore() const { return _totalScore; }
  int WholeScore() const;
  int TotalTimePlay() const { return static_cast<int>(_totalTimePlay); }  // seconds left
  float CurrentHP() const { return _currentHP; }                          // of the boss
  int CodeEndgame() const { return _codeEndgame; }
  int CoinPerSec() const { return coinPerSec; }

  void OnCreated() override;
  void OnDisabled() override;

 private:
  bool IsCounting() const { return _isStartGame && !_isEndGame && !_isTimeOut; }
  void OnStartGame();
  void AddSkillBonus();
  void AddATKBonus();
  void AddHPBonus();
  void OnChangeValueTimer();
  void Instance_OnChangeTimeFocusGame(float time);
  void MinusTime(float time);
  void SendDPS();
  void DropRubik(const engine::Vec3& posSpawn);
  void OnChangeHPBoss(float currentHp, float maxHp);
  void ProcessReconnect() { _stateMachine.FireTriggerReconnect(); }
  bool CanRevive() const;
  engine::Routine WaitForRevival(float time);
  void ForceEndGame();
  engine::Routine IEForceEndGame(float time);
  void OnEndGame(int code);
  void Dispose();

  StateMachineWB _stateMachine;
  bool _isStartGame = false, _isEndGame = false, _isTimeOut = false;
  float _totalScore = 0, _totalTimePlay = 0, _currentHP = 0;
  size_t _indexDropItemByHp = 0;  // the next score at which a chest may drop
  int coinPerSec = 0, _codeEndgame = 0;
  engine::RoutineHandle _ieForceEndGame;
};

}  // namespace ZD
