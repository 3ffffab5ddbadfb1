// Passives that raise the vehicle's numbers: for a time after something has happened, or as long as something is so.
// Each kind names its occasion, and the functions that read its bonuses from the substat.
#pragma once

#include <vector>

#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/passives/stat_bonus.h"

namespace ZD {

using ReadBonus = StatBonus (*)(const Helper::SubStats& record);

// Bonuses that are given together, once at most.
class Buff {
 public:
  std::vector<StatBonus> bonuses;
  void Set(BaseTank& tank, bool on);
  engine::Routine WaitForCompleteTiming(engine::Ref<BaseTank> tank, float seconds);  // on now, off after them

 private:
  bool isExcute = false;
};

// Each further event begins its time anew.
template <class Trigger, ReadBonus... read>
class FollowTime : public Trigger {
 public:
  void Setup(const Helper::SubStats& record) {
    Trigger::Setup(record);
    timeExcute = Helper::ParseFloat(record.At("Time"));
    buff.bonuses = {read(record)...};
  }
  void OnDisabled() override {
    Trigger::OnDisabled();
    if (this->tank) buff.Set(*this->tank, false);
  }

 protected:
  void ExecuteOn(GameUnit* /*unit*/) override {
    this->StopRoutines();
    this->Run(buff.WaitForCompleteTiming(this->tank, timeExcute));
  }

 private:
  Buff buff;
  float timeExcute = 0;
};

template <class Condition>
class BuffWhile : public Condition {
 protected:
  void ExcuteAttribute() override { buff.Set(*this->tank, true); }
  void RemoveAttribute() override { buff.Set(*this->tank, false); }
  Buff buff;
};

template <ReadBonus... read>
class InAnimationState : public BuffWhile<ConditionalAnimationState> {
 public:
  void Setup(const Record& record, EAnimationState state) {
    ConditionalAnimationState::Setup(state, Helper::ParseFloat(record.At("Time")));
    buff.bonuses = {read(record)...};
  }
};

template <ReadBonus... read>
class AtHp : public BuffWhile<ConditionalHpPercent> {
 public:
  void Setup(const Record& record, ECompare how) {
    ConditionalHpPercent::Setup(record, how);
    buff.bonuses = {read(record)...};
  }
};

}  // namespace ZD
