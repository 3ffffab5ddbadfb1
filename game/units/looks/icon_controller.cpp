/*
 * Turns a status number into the name of an animator state and plays it. Requests just set
 * ResetAnim, and OnFrame answers them, so several within one frame play only the last status.
 */
#include "game/units/looks/icon_controller.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<IconControllerByQuorr> registered;

void IconControllerByQuorr::Fields(engine::FieldList& f) {
  f.Required("ListNameStatus", ListNameStatus).Required("AnimatorControl", AnimatorControl);
  f("StatusAnim", StatusAnim)("StatusDirection", StatusDirection)("CheckFrontBack", CheckFrontBack);
  f("SpeedAnim", SpeedAnim)("Show", &IconControllerByQuorr::Show);
}

void IconControllerByQuorr::Show(int status) {
  StatusAnim = status;
  ResetAnim = true;
}

void IconControllerByQuorr::OnFrame() {
  if (!std::exchange(ResetAnim, false)) return;
  // An index outside the list throws.
  std::string state = ListNameStatus.at(StatusAnim);
  // Trimmed before the suffix is added: " Run " becomes "Run FRONT". A direction other than 0 or 1
  // adds nothing.
  state.erase(state.find_last_not_of(' ') + 1).erase(0, state.find_first_not_of(' '));
  if (CheckFrontBack) state += StatusDirection == 1 ? " FRONT" : StatusDirection == 0 ? " BACK" : "";
  AnimatorControl->Play(state);
  AnimatorControl->speed = SpeedAnim;
}

}  // namespace ZD
