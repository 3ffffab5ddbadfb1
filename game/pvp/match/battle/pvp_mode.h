// The rules of a battle against another player. Each plays the map alone: this counts the points and the time, reports
// to the room, and hands what the room says of the other to the display. The server judges.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class PVPRoomController;
struct DestroyGate;
struct EndGameMessage;
struct StartGamePVPMessage;
enum class IDSkill;

class PVPMode : public engine::Component {
 public:
  static inline Sole<PVPMode> Instance;  // none in all other battles

  void SetTimeBattle(int seconds) { timeBattle = static_cast<float>(seconds); }
  void WaitForStart();  // the vehicle has landed
  void SetStarGame();
  void UpdateCurrentScore(int points);  // count only while the battle runs and the vehicle lives
  void PlayerAddskill(IDSkill skill);
  static void GiveUp();  // leaves the room for good

  bool IsStartGame() const { return isStartGame; }
  int PlayerScore() const { return playerScore; }
  float TimeBattle() const { return timeBattle; }  // seconds left
  int GetPing() const { return pingMS; }           // -1 without an answer

  engine::Event<> OnChangeTimerBattle, EventEndBattle, OnUpdatePing;

  void OnCreated() override;
  void OnStarted() override { Run(IEGetPing()); }
  void OnStep() override;
  void OnDisabled() override { Instance = nullptr; }

 private:
  void Listen();
  void OnStartGamePVP(const StartGamePVPMessage& start);
  void MinusTime(float seconds);
  void SendScore();
  engine::Routine SendLastScores();
  void Opponents_ChangeScore(int opponent, int own);
  void PlayerDestroyGate();
  engine::Routine WaitForCheckDestroyGate();
  void OnDestroyGate(const DestroyGate& gate);
  void CurrenTank_OnChangeHP();
  void CurrenTank_OnUnitDie();
  void EndBattle();
  void OnEndGame_PVP(const EndGameMessage& result);
  void OnEndGameByDisconnect();
  engine::Routine IEGetPing();

  engine::Ref<PVPRoomController> room;  // of this battle: the search for the next one has another
  float timeBattle = 0;
  int playerScore = 0, oppenentsScore = 0, pingMS = -1;
  bool hasBegun = false, isStartGame = false, isDestroyGate = false, isEndGame = false;
  bool isSendInUpdate = false, isPingAnswered = false;
};

}  // namespace ZD
