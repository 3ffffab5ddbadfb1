/*
 * Turns the joystick's touch messages into two flags; a new touch clears the drag flag, and a
 * release clears both.
 */
#include "game/battle/input_controller.h"

#include "game/vehicle/move_control.h"

namespace ZD {

static const engine::Registered<InputController> registered;

void InputController::OnStarted() {
  Messages::On_JoyTouchStart.Listen(this, &InputController::OnDown);
  Messages::On_JoyTouching.Listen(this, &InputController::OnDrag);
  Messages::On_JoyTouchEnd.Listen(this, &InputController::OnUp);
}

}  // namespace ZD
