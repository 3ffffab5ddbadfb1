// A player who does nothing: whoever fights must come to him, or shoot.
#pragma once

#include "engine/core/world.h"
#include "game/app/trial.h"
#include "game/battle/gameplay_manager.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Within 40 seconds of a battle that runs. The vehicle neither shoots nor dies.
inline bool HurtsWhoStandsStill(engine::World& world) {
  struct : engine::Referable {
    bool isHurt = false;
    void OnHurt(float, GameUnit&) { isHurt = true; }
  } player;
  BaseTank& vehicle = *GameplayManager::Instance->CurrenTank();
  vehicle.OnTakeDamage.Add(&player, &decltype(player)::OnHurt);
  vehicle.SetCanShoot(false);
  for (int frame = 0; frame < 40 * 60 && !player.isHurt; ++frame) {
    world.Frame(1.0 / 60);
    Trial::MendVehicle();
  }
  vehicle.SetCanShoot(true);
  return player.isHurt;
}

}  // namespace ZD
