#include "game/units/set_pieces/gate.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<Gate> registered;

void Gate::Fields(engine::FieldList& f) {
  f("OpenConditions", OpenConditions)("Door", Door)("DestroyedDoor", DestroyedDoor);
  f("OnStart", OnStart)("OnConditionReached", OnConditionReached)("OnOpen", OnOpen);
  f("OnConditionRaiseHandler", &Gate::OnConditionRaiseHandler);
}

void Gate::OnStarted() {
  Show(false);
  OnStart.Raise();
}

void Gate::OnConditionRaiseHandler() {
  if (++condition < OpenConditions) return OnConditionReached.Raise();
  OnOpen.Raise();
  Show(true);
}

void Gate::Show(bool open) {
  if (Door) Door->SetActive(!open);
  if (DestroyedDoor) DestroyedDoor->SetActive(open);
}

}  // namespace ZD
