// Kinds and rarities of equipment. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

// Equipment, and the blueprints that raise it: one kind of each for every slot.
enum class EEquipment { Weapon, Armor, ModuleChip, DroneChip, Captain, Engine, Battery };
enum class EScroll { Weapon, Armor, ModuleChip, DroneChip, Captain, Engine, Battery };
// Equipment climbs to Transcended_3. What lies above is kept for later versions.
enum class ERarity {
  Common,
  Great,
  Rare,
  Epic,
  PerfectEpic,
  Legendary,
  Mythical,
  Transcended_0,
  Transcended_1,
  Transcended_2,
  Transcended_3,
  Rainbow_0,
  Rainbow_1,
  Rainbow_2,
  Rainbow_3,
  Rarity_0_0,
  Rarity_0_1,
  Rarity_0_2,
  Rarity_0_3,
  Rarity_1_0,
  Rarity_1_1,
  Rarity_1_2,
  Rarity_1_3,
  Rarity_2_0,
  Rarity_2_1,
  Rarity_2_2,
  Rarity_2_3,
  Rarity_3_0,
  Rarity_3_1,
  Rarity_3_2,
  Rarity_3_3,
  Rarity_4_0,
  Rarity_4_1,
  Rarity_4_2,
  Rarity_4_3,
  Rarity_5_0,
  Rarity_5_1,
  Rarity_5_2,
  Rarity_5_3
};

}  // namespace ZD
