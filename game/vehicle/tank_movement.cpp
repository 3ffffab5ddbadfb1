#include "game/vehicle/tank_movement.h"

#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<TankMovement> registered;

void TankMovement::Init(BaseTank& tank) {
  moveControl.Moving = [&tank] { tank.OnMoving(); };
  moveControl.EndMove = [&tank] { tank.OnIdle(); };
}

}  // namespace ZD
