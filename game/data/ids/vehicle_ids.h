// The vehicles and their skins. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

// The names are the vehicles' base ids.
enum class EVehicleId {
  JEEP,
  TANK_575,
  TRUCK_137,
  COMBAT_AGRIMOTOR,
  CONTAINER_AUTOBOT,
  ARMORED_CAR,
  BATMOBILE,
  BASHER,
  FROSTBITE,
  DESERT_PATROL_VEHICLE,
  Protector,
  Berserker,
  Drone_Poison_Strike,
  Drone_Frame_Strike,
  Furry,
  Support_Drone_Ice_Strike
};
enum class ESkinVehicle { Skin_0, Skin_1, Skin_2, Skin_3 };

}  // namespace ZD
