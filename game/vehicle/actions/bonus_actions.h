// Passives that raise the vehicle's numbers: for a time after something has happened, or as long as something is so.
#pragma once

#include <vector>

#include "engine/time/timer.h"
#include "game/core/utils/comparisons.h"
#include "game/vehicle/actions/base_tank_action.h"
#include "game/vehicle/actions/stat_bonus.h"

namespace ZD {

enum class EAnimationState;

enum class ETankEvent { AttackEnemy, KillEnemy, ReceiveDamage };

class BonusAction : public BaseTankAction {
 public:
  std::vector<StatBonus> bonuses;

 protected:
  void SetExcute(bool on);  // given once at most

 private:
  bool isExcute = false;
};

// After a hit, a kill or a wound, with some luck. The next one begins its time anew.
class BonusFollowTime : public BonusAction {
 public:
  ETankEvent trigger = ETankEvent::KillEnemy;
  float percentRate = 0, timeExcute = 0;
  void OnInit() override;

 private:
  void OnEvent();
  engine::Timer ending;
};

// While the vehicle stands or drives, from some time on.
class BonusInAnimationState : public BonusAction {
 public:
  EAnimationState stateConditional{};
  float timeExcute = 0;
  void OnInit() override;

 private:
  void OnChange(EAnimationState state);
  engine::Timer beginning;
};

// While its share of hit points is that low or high.
class BonusAtHp : public BonusAction {
 public:
  float hpPercent = 0;
  ECompare compare = ECompare::Lesser_Or_Equal;
  void OnUpdate() override;
};

// Ever faster while it stands or drives.
class StackingAttackSpeed : public BaseTankAction {
 public:
  EAnimationState stateConditional{};
  float timeExcute = 0, percentInterval = 0, timeInterval = 1, maxPercentIncrease = 0;
  void OnInit() override;

 private:
  void OnChange(EAnimationState state);
  void Step();
  engine::Timer next;
  float current = 0;
};

}  // namespace ZD
