// A passive effect of the vehicle, mostly from a substat of something that the player owns. It stands on the vehicle's
// object, which updates it while the battle runs. The bases below say when it acts; Setup reads its substat.
#pragma once

#include "engine/time/routine.h"
#include "game/core/utils/brace_text.h"
#include "game/core/utils/comparisons.h"
#include "game/vehicle/passives/base_action.h"

namespace ZD {

class BaseTank;
class GameUnit;
enum class EAnimationState;

class BaseTankAction : public BaseAction {
 public:
  using Record = Helper::SubStats;
  using BaseAction::Install;
  void Install(BaseTank& vehicle);

  void OnDisabled() override;  // it hears the vehicle no more

 protected:
  bool HpShareIs(ECompare compare, float share) const;
  engine::Ref<BaseTank> tank;
};

// --- After an event, with some luck

class ConditionalEvent : public BaseTankAction {
 public:
  void Setup(const Record& record);

 protected:
  virtual bool Checked() const;
  virtual void ExecuteOn(GameUnit* unit) = 0;  // who was hit, fell, or dealt the wound, if anybody did
  void OnEvent(GameUnit* unit);
  static bool IsFoe(const GameUnit* unit);  // an enemy or a boss

  float percentRate = 0;
};

class ConditionalAttackUnit : public ConditionalEvent {
 public:
  void OnInit() override;
};

class ConditionalKillEnemy : public ConditionalEvent {
 public:
  void OnInit() override;
};

// Its chance must come up twice: 50 % makes a quarter of the kills.
class TwiceLuckyKill : public ConditionalKillEnemy {
 protected:
  bool Checked() const override { return ConditionalKillEnemy::Checked() && ConditionalKillEnemy::Checked(); }
};

class ConditionalReceiveDamage : public ConditionalEvent {
 public:
  void OnInit() override;
};

// Only for wounds that leave it with so few hit points.
class Conditional_HpLesser_And_ReceiveDamage : public ConditionalReceiveDamage {
 public:
  void Setup(const Record& record, ECompare how);
  bool CanCheck() const override { return HpShareIs(compare, percentHPConditional); }

 protected:
  bool Checked() const override { return CanCheck() && ConditionalReceiveDamage::Checked(); }

 private:
  float percentHPConditional = 0;
  ECompare compare = ECompare::Lesser_Or_Equal;
};

// --- As long as something is so

class ConditionalState : public BaseTankAction {
 protected:
  void SetExecute(bool on);  // each way once at most
  virtual void ExcuteAttribute() = 0;
  virtual void RemoveAttribute() = 0;

 private:
  bool isExcute = false;
};

// While the vehicle stands or drives, from some time on.
class ConditionalAnimationState : public ConditionalState {
 public:
  void Setup(EAnimationState state, float seconds);
  void OnInit() override;

 private:
  void Tank_EventChangeStateAnimation(EAnimationState state);
  engine::Routine WaitForExcuteAttribute();

  EAnimationState stateConditional{};
  float timeExcute = 0;
  engine::RoutineHandle waiting;
};

// While its share of hit points is that low or high.
class ConditionalHpPercent : public ConditionalState {
 public:
  void Setup(const Record& record, ECompare how);
  bool CanCheck() const override { return HpShareIs(compare, hpPercent); }
  void OnUpdate() override { SetExecute(CanCheck()); }
  void ResetAction() override { SetExecute(false); }

 private:
  float hpPercent = 0;
  ECompare compare = ECompare::Lesser_Or_Equal;
};

// --- By the clock of the running battle

class ConditionalSkillTime : public BaseTankAction {
 public:
  void OnUpdate() override;

 protected:
  void SetupTimeExcute(float seconds);

 private:
  float timeExcute = 20, timeCount = 0;
  bool excute = false;
};

}  // namespace ZD
