// The kinds of things that tables, rewards, the profile and battles name. Numbers and names are stored and sent: they
// never change, odd spellings stay.
#pragma once

namespace ZD {

// Difficulties of the campaign; they index every table by difficulty.
enum class EModeCampaign { EASY, NORMAL, HARD };

enum class EMoney { Coin, Cash, PurchaseMoney };
enum class EKey { GoldenKey, SliverKey };
enum class EItem { Reviral, ATTACK_BOOSTER, ATK_SPEED_BOOSTER, HP_BOOSTER, EVASION_BOOSTER };
enum class EPoint { EXP, DAILY_QUEST_POINT, PVP_HONOR_POINT, Allies_Points, QUEST_7_DAYS_EXP };
enum class ECommon { Exp, Dice, ChipJP, Glory_Chest, Vip_Glory_Chest, Rubik_Chest, TicketWB, Vip_Point };
enum class EBonusCoinCampaign { X2_30, X2_60, X2_120, X3_30, X3_60, X3_120 };
enum class EItemEventGenerality {
  ItemEvent_1,
  ItemEvent_2,
  ItemShowel,
  Item_Beech_nuts,
  Item_Leter,
  Item_Pumpkin,
  Item_Event_Gen_Template
};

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

enum class ECaptain {
  Oren_Talvik,
  Mirela_Dostan,
  Kofa_Renbri,
  Dex_Vorhan,
  Pavo_Krendt,
  Holt_Beznik,
  Sariel_Vont,
  Tamsk_Orrel,
  Evrin_Mald,
  Iskra_Penn,
  Leska_Drom,
  Gorn_Vally,
  Neva_Strale,
  Ulla_Brenk,
  Zarek_Quill,
  Tova_Orrel,
  Bram_Vally,
  Dorin_Kasket,
  Trevane,
  Tavi_Mald
};
enum class ESkinCaptain { Skin_0, Skin_1, Skin_2, Skin_3, Skin_4, Skin_5, Skin_6, Skin_7, Skin_8 };
enum class EResourceCaptain { Dog_Tag, Medal, Piece_of_Soul };

// Skills picked up during a battle.
enum class IDSkill {
  Multishot,
  Front_Canon,
  Piercing_Shot,
  Diagonal_Canon,
  Poison_Strike,
  Thunder_Strike,
  Flame_Strike,
  Healing,
  Terrorist,
  Guardian,
  Berserker,
  Rage,
  IceStrike,
  ShockStrike,
  Attack_Boost_Minor,
  Attack_Spped_Boost_Minor,
  Crit_Master_Minor,
  HP_Boost,
  HP_Recover,
  Drone_Terrorist,
  Drone_Poison,
  Drone_Flame,
  Rage_2,
  Berserker_2,
  Drone_Ice_Strike
};

enum class ETalentType {
  Power,
  Strength,
  Agile,
  HeadShot,
  Glory,
  Recover,
  IronBulwalk,
  TimeReward,
  ItemAbsorption,
  BonusCoin,
  SKillPower,
  SkillCooldown
};

}  // namespace ZD
