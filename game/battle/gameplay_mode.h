// What one kind of battle does its own way: which map is played, what follows a death, how a level ends. The modes
// stand in folders of their own; the director adds the one of the battle to its object by its name
// (gameplay_manager.cpp).
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

class GameplayMode : public engine::Component {
 public:
  static bool IsBossLevel();  // the chosen level, 5 or 10, ends with its boss

  virtual void Init() {}  // the battle begins to load
  // Has the MapCreator build the map, and wires what is on it. Without a current map the battle is on its way home.
  virtual engine::Routine InitMap() = 0;
  virtual void InitRewards() {}  // the battle's rewards stand, and all else but the vehicle
  // The vehicle died a second ago, and the battle is still open: a defeat, a revival or an offer of one.
  virtual engine::Routine WaitForRevival(float time);

  // A unit whose death wins the level is gone.
  virtual void ConditionalNextWave_MissileStationDie(GameUnit& /*unit*/) {}
  virtual void CompleteZone() {}  // the vehicle drove out through the gate of the campaign or the tutorial

  virtual void ShowEscortEnd(bool /*isWin*/, float /*payloadHp*/) {}  // when the director's EscortEnd has waited

  // In a match with other players, whose room starts and ends the battle.
  virtual void WaitForMatch() {}  // the vehicle has landed
  virtual void LeaveToMatch() {}  // it has died
};

}  // namespace ZD
