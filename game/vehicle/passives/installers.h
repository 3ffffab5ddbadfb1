// Make substats install a passive:  {{"TYPE"}, NewPassive<ItsClass>}  in a list of SubstatEffects.
#pragma once

#include "game/vehicle/base_tank.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

// One more of its kind. Its Setup takes the record and the conditions; a record that it can't read installs nothing.
template <class Action, auto... conditions>
void NewPassive(const Helper::SubStats& record, const SubstatTarget& target) {
  Action& action = target.vehicle.object.Add<Action>();
  try {
    action.Setup(record, conditions...);
  } catch (...) {
    action.Release();
    throw;
  }
  dynamic_cast<BaseTank&>(target.vehicle).AddAction(action);
}

// The vehicle has one of its kind at most: a second substat replaces the numbers of the first.
template <class Action>
constexpr SubstatEffect::Replaces OnlyPassive{[](const Helper::SubStats& record, const SubstatTarget& target) {
  Action* action = target.vehicle.Get<Action>();
  action ? action->Setup(record) : NewPassive<Action>(record, target);
}};

}  // namespace ZD
