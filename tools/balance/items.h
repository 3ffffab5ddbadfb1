// What there is to wear and to drive, in the terms of the balance: first values, and how items differ.
#pragma once

#include <iterator>

namespace balance {

// Substats come with the rarities: the palette's first with Great, its last with Transcended_3.
struct Substat {
  const char* type;
  const char* amount;  // the parameter that grows
  float first, last;
  const char* rest = "";  // more parameters, which stay
};

struct Item {
  const char* table;  // its kind, by the table's name
  const char* id;
  float value;                           // attack, or hit points, at level 1
  float speed = 0, rate = 0, range = 0;  // of guns and drones: bullets, shots a second, reach
  Substat substats[5];
};

inline constexpr Substat ATK{"INCREASE_ATK", "Percent", 2, 12}, HP{"INCREASE_MAX_HP", "Percent", 3, 15},
    RATE{"INCREASE_ATTACKSPEED", "Percent", 2, 10}, CRIT{"INCREASE_CRIT_RATE", "Value", 2, 10},
    CRIT_DAMAGE{"INCREASE_CRIT_DAMAGE", "Value", 10, 50}, EVASION{"INCREASE_EVASION", "Value", 1, 6},
    SHIELD{"INCREASE_REDUCE_DAMAGE", "Percent", 3, 15}, COINS{"COIN_BONUS", "Percent", 3, 15},
    REFLECT{"DAMAGE_REFLECT_RECEIVE_DAMAGE", "PercentDamage", 5, 25},
    FRESH{"INCREASE_DAMAGE_CONDITIONAL_ENEMY_FULL_HP", "PercentDamage", 8, 40},
    MEND{"ADD_HP_CONDITIONAL_KILL_ENEMY", "Percent", 1, 3, "{PercentRate:15}"},
    RAGE{"INCREASE_ATK_CONDITIONAL_HP_LESSER_PERCENT", "Percent", 6, 30, "{PercentConditional:40}"},
    CALM{"INCREASE_ATK_CONDITIONAL_ANIMATION_IDLE", "Percent", 4, 20, "{Time:1}"},
    RUSH{"INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_MOVE", "Percent", 4, 20, "{Time:1}"},
    SPREE{"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY", "Percent", 4, 20, "{PercentRate:25}{Time:4}"},
    FOCUS{"DAMAGE_OVERRIDE_SAME_TARGET_PERSHOT", "PerDamageIncrease", 1, 4, "{MaxPercentDamage:40}"},
    WAVE{"SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY_1", "PercentDamage", 25, 60,
         "{PercentRate:6}{AngleBettwenBullet:12}{NumberBullet:5}{BulletSpeed:8}{Count:1}"},
    NEEDLES{"FIRE_PIERCING_CONDITIONAL_ATTACK_ENEMY", "DamagePercent", 25, 70,
            "{PercentRate:30}{NumberBullet:6}{BulletSpeed:9}"},
    ROCKETS{"FIRE_ROCKET_TO_ENEMY_CONDITIONAL_KILL_ENEMY", "DamagePercent", 40, 90,
            "{PercentRate:25}{NumberBullet:2}{AttackSpeed:6}{BulletSpeed:8}"},
    BATTERY{"FIRE_ROCKET_BATTERY_CONDITIONAL_ATTACK_ENEMY", "DamagePercent", 50, 140,
            "{TimeInterval:12}{NumberBullet:3}{BulletSpeed:8}"},
    // Each of these belongs to one gun.
    BLAST{"INCREASE_BAZOKA_STATS", "PercentDamage", 10, 50, "{PercentRange:15}"},
    BACK{"BULLET_COME_BACK", "Percent", 40, 80},
    JUMPS{"ZIGZAG_MAX_JUMP", "CounterJump", 2, 5,
          "{FirstBulletReduceDamage:50}{BulletReduceDamageAfterJump:90}{ReduceRangeAfterJump:10}"},
    HANDFUL{"MACHINE_GUN_NUMBER_BULLET", "PercentDamage", 30, 42, "{Value:5}{AngleBetweenBullet:8}"},
    DRONE_ATK{"INCREASE_DRONE_ATK", "Percent", 5, 30}, DRONE_RATE{"INCREASE_DRONE_ATTACKSPEED", "Percent", 4, 20},
    DRONE_CRIT{"INCREASE_DRONE_CRITRATE", "Value", 3, 15}, DRONE_HARD{"INCREASE_DRONE_CRITDAMAGE", "Value", 10, 60};

inline constexpr Item ITEMS[] = {
    {"Weapon", "Stapler", 20, 7, 5, 5, {ATK, CRIT, FOCUS, RATE, SPREE}},
    {"Weapon", "PeaSprayer", 11, 7.5f, 6, 4.4f, {RATE, ATK, RUSH, CRIT, WAVE}},
    {"Weapon", "StampPress", 37, 6, 3.8f, 4.8f, {ATK, CRIT_DAMAGE, FRESH, CRIT, RAGE}},
    {"Weapon", "LetterOpener", 25, 9, 4.4f, 6.3f, {CRIT, ATK, CALM, CRIT_DAMAGE, NEEDLES}},
    {"Weapon", "ConfettiCannon", 12, 6.5f, 4.4f, 5, {HANDFUL, ATK, RATE, RUSH, CRIT}},
    {"Weapon", "PressureCooker", 70, 5, 2.4f, 5, {BLAST, ATK, CRIT_DAMAGE, FRESH, ATK}},
    {"Weapon", "RecordPlayer", 33, 6, 3.6f, 4.6f, {BACK, ATK, CRIT, RATE, RAGE}},
    {"Weapon", "Telegraph", 20, 8, 3.8f, 4.8f, {JUMPS, CRIT, ATK, RATE, CRIT_DAMAGE}},
    {"Weapon", "SlideProjector", 8, 10, 5.4f, 4.8f, {ATK, FOCUS, RATE, CRIT, CALM}},
    {"Weapon", "FireworkBox", 52, 4, 3.4f, 5.6f, {ATK, ROCKETS, CRIT_DAMAGE, CRIT, RATE}},
    {"Armor", "BarnDoor", 160, 0, 0, 0, {HP, SHIELD, REFLECT, MEND, SHIELD}},
    {"Armor", "QuiltedCoat", 140, 0, 0, 0, {HP, EVASION, MEND, SHIELD, EVASION}},
    {"Armor", "TramPlating", 185, 0, 0, 0, {SHIELD, HP, REFLECT, RAGE, HP}},
    {"ModuleChip", "MusicBox", 8, 0, 0, 0, {ATK, RATE, SPREE, CRIT, RATE}},
    {"ModuleChip", "Abacus", 8, 0, 0, 0, {CRIT, ATK, COINS, CRIT_DAMAGE, FOCUS}},
    {"ModuleChip", "CuckooClock", 9, 0, 0, 0, {RATE, ATK, BATTERY, RUSH, ATK}},
    {"databaseDrones",
     "Light  Gun Drone ship",
     14,
     6,
     3,
     3.5f,
     {DRONE_ATK, DRONE_RATE, DRONE_CRIT, DRONE_HARD, DRONE_ATK}},
    {"databaseDrones", "SingingKettle", 11, 6.5f, 4, 3.5f, {DRONE_RATE, DRONE_ATK, DRONE_HARD, DRONE_CRIT, DRONE_RATE}},
    {"databaseDrones", "PaperPigeon", 22, 8, 1.8f, 4.5f, {DRONE_CRIT, DRONE_ATK, DRONE_HARD, DRONE_RATE, DRONE_CRIT}},
    {"databaseDrones", "Beehive", 13, 6, 3.6f, 3.2f, {DRONE_RATE, DRONE_ATK, DRONE_CRIT, DRONE_HARD, DRONE_RATE}},
    {"databaseDrones", "WeatherBalloon", 30, 4.5f, 1.4f, 4, {DRONE_ATK, DRONE_HARD, DRONE_RATE, DRONE_CRIT, DRONE_ATK}},
    {"databaseDrones", "TinOwl", 15, 7, 2.4f, 4, {DRONE_CRIT, DRONE_ATK, DRONE_RATE, DRONE_HARD, DRONE_CRIT}},
    {"Enegine", "MopedEngine", 8, 0, 0, 0, {ATK, RUSH, RATE, SPREE, ATK}},
    {"Enegine", "ThreshingEngine", 9, 0, 0, 0, {ATK, RAGE, CRIT_DAMAGE, CALM, ATK}},
    {"Battery", "JamJarBattery", 70, 0, 0, 0, {HP, MEND, EVASION, SHIELD, HP}},
    {"Battery", "LemonBattery", 62, 0, 0, 0, {HP, COINS, MEND, REFLECT, HP}},
    {"Captains", "PostalCap", 60, 0, 0, 0, {HP, ATK, SHIELD, MEND, ATK}},
};

struct Vehicle {
  const char* id;
  float hp, atk, speed;
  const char* currency;  // that buys it, if any
  int price;
  int fragments;
  int zone;                 // whose end unlocks it, if any
  const char* substats[4];  // each stands for two steps of twenty levels, the second stronger
};

inline constexpr Vehicle VEHICLES[] = {
    {"JEEP",
     500,
     60,
     3.2f,
     "Coin",
     0,
     10,
     0,
     {"INCREASE_MAX_HP", "INCREASE_ATK", "INCREASE_ATTACKSPEED", "ALLHERO_INCREASE_ATK"}},
    {"TANK_575",
     640,
     66,
     2.9f,
     "Coin",
     30000,
     30,
     0,
     {"INCREASE_MAX_HP", "INCREASE_ATK", "INCREASE_CRIT_RATE", "ALLHERO_INCREASE_MAX_HP"}},
    {"TRUCK_137",
     760,
     64,
     2.8f,
     "Coin",
     90000,
     40,
     0,
     {"INCREASE_MAX_HP", "INCREASE_REDUCE_DAMAGE", "INCREASE_ATK", "ALLHERO_INCREASE_MAX_HP"}},
    {"COMBAT_AGRIMOTOR",
     700,
     76,
     2.9f,
     "Cash",
     600,
     40,
     0,
     {"INCREASE_ATK", "INCREASE_MAX_HP", "INCREASE_CRIT_DAMAGE", "ALLHERO_INCREASE_ATK"}},
    {"CONTAINER_AUTOBOT",
     860,
     80,
     2.9f,
     "Cash",
     1500,
     60,
     0,
     {"INCREASE_MAX_HP", "INCREASE_ATK", "INCREASE_EVASION", "ALLHERO_INCREASE_MAX_HP"}},
    {"ARMORED_CAR",
     980,
     78,
     2.8f,
     "Cash",
     2400,
     60,
     0,
     {"INCREASE_REDUCE_DAMAGE", "INCREASE_MAX_HP", "INCREASE_ATK", "ALLHERO_INCREASE_MAX_HP"}},
    {"BATMOBILE",
     760,
     96,
     3.6f,
     "Cash",
     3200,
     80,
     0,
     {"INCREASE_ATK", "INCREASE_EVASION", "INCREASE_CRIT_RATE", "ALLHERO_INCREASE_ATK"}},
    {"BASHER",
     1040,
     88,
     3,
     "Cash",
     3600,
     80,
     0,
     {"INCREASE_MAX_HP", "INCREASE_ATK", "INCREASE_REDUCE_DAMAGE", "ALLHERO_INCREASE_ATK"}},
    {"FROSTBITE",
     900,
     98,
     3.1f,
     "Cash",
     4200,
     80,
     0,
     {"INCREASE_ATK", "INCREASE_ATTACKSPEED", "INCREASE_MAX_HP", "ALLHERO_INCREASE_ATK"}},
    {"DESERT_PATROL_VEHICLE",
     820,
     90,
     3.4f,
     "Cash",
     2800,
     60,
     0,
     {"INCREASE_ATTACKSPEED", "INCREASE_ATK", "INCREASE_MAX_HP", "ALLHERO_INCREASE_ATK"}},
    {"Protector",
     1250,
     92,
     2.8f,
     "Cash",
     5200,
     100,
     12,
     {"INCREASE_MAX_HP", "INCREASE_REDUCE_DAMAGE", "INCREASE_ATK", "ALLHERO_INCREASE_MAX_HP"}},
    {"Berserker",
     960,
     112,
     3.2f,
     "Cash",
     5800,
     100,
     0,
     {"INCREASE_ATK", "INCREASE_CRIT_DAMAGE", "INCREASE_ATTACKSPEED", "ALLHERO_INCREASE_ATK"}},
    {"Furry",
     1100,
     108,
     3.3f,
     "Cash",
     6500,
     120,
     0,
     {"INCREASE_ATK", "INCREASE_MAX_HP", "INCREASE_CRIT_RATE", "ALLHERO_INCREASE_ATK"}},
};
inline constexpr float VEHICLE_GROWTH = 0.07f;  // of the first values, with each level

}  // namespace balance
