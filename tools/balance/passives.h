// What gives each piece of equipment its character: passives of its own, besides the substats of items.h. What holds
// only at times has to be large, or nobody feels it.
#pragma once

namespace balance {

struct Character {
  const char* item;
  const char* passives[3];  // that Common, Mythical and Transcended_0 bring; none for one that brings nothing
};

inline constexpr Character CHARACTERS[] = {
    // Stay on one target
    {"Stapler",
     {"OVERRIDE_DAMAGE_SAME_TARGET{Percent:8}",
      "INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Value:15}{PercentRate:10}{Time:3}"}},
    // Never stand still
    {"PeaSprayer",
     {"INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE{Percent:20}{Time:0.5}",
      "STACK_ATTACKSPEED_PERSECOND_ANIMATION_MOVE{TimeCondition:0.5}{PercentInterval:5}{TimeInterval:0.5}"
      "{MaxPercent:30}"}},
    // One hit should do
    {"StampPress",
     {"ONE_KILL_CONDITIONAL_LESSER_HP{PercentEnemyHp:35}{PercentRate:95}",
      "INCREASE_ATK_WHEN_HP_GREATER_PERCENT{Percent:12}{PercentConditional:80}"}},
    // Stop to aim
    {"LetterOpener",
     {"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_IDLE{Value:25}{Time:0.2}",
      "INCREASE_ATTACKSPEED_CONDITIONAL_ANIMATION_IDLE{Percent:25}{Time:0.2}"}},
    // Drive into the crowd
    {"ConfettiCannon",
     {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:20}{PercentRate:20}{Time:3}",
      "INCREASE_ATK_EVASION_FOLLOWTIME_CONDITIONAL_KILL_ENEMY{PercentAtk:10}{PercentEvasion:15}{PercentRate:20}"
      "{Time:3}"}},
    // Like them close together
    {"PressureCooker",
     {"INCREASE_BAZOKA_STATS{PercentDamage:40}{PercentRange:10}",
      "INCREASE_EFFECT_BAZOKA{PercentRange:50}{PercentDamage:50}{PercentRate:25}"}},
    // Shoot along the row
    {"RecordPlayer",
     {"BLEEDING_HP_ENEMY{Rate:10}{Percent:2}", "ADD_HP_CONDITION_ATTACK_ENEMY{PercentHp:0.3}{PercentRate:5}"}},
    // Let news travel
    {"Telegraph",
     {"ZIGZAG_MAX_JUMP{CounterJump:1}{FirstBulletReduceDamage:50}{BulletReduceDamageAfterJump:90}"
      "{ReduceRangeAfterJump:10}",
      "ZIGZAG_SHOCKSTRIKE_FIRSTJUMP{Percent:15}", "ZIGZAG_CRITICAL_FIRSTJUMP"}},
    // Hold the picture still
    {"SlideProjector",
     {"INCREASE_ATK_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Percent:15}{PercentRate:5}{Time:3}",
      "STACK_ATTACKSPEED_PERSECOND_ANIMATION_IDLE{TimeCondition:0.2}{PercentInterval:10}{TimeInterval:0.2}"
      "{MaxPercent:40}"}},
    // Came for the boss
    {"FireworkBox",
     {"INCREASE_DAMAGE_WITH_ENEMY_TYPE{EnemyType:Boss}{Percent:15}",
      "FIRE_ROCKET_CONDITIONAL_ATTACK_ENEMY{PercentRate:6}{DamagePercent:60}{BulletSpeed:8}"}},

    // Answer back
    {"BarnDoor",
     {"REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Percent:20}{PercentRate:30}{Time:3}",
      "FIRE_ROCKET_TO_ENEMY_CONDITIONAL_RECEIVEAMAGE{PercentRate:50}{DamagePercent:100}{BulletSpeed:8}"}},
    // Would rather be missed
    {"QuiltedCoat",
     {"INCREASE_EVASION_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Value:25}{PercentRate:50}{Time:3}",
      "INCREASE_EVASION_CONDITIONAL_HP_LESSER_PERCENT{Value:20}{PercentConditional:60}",
      "REDUCE_ENEMY_DEBUFF_EFFECT{EnemyDebuffType:Poision}{Percent:50}"}},
    // Ride to the last stop
    {"TramPlating",
     {"REDUCE_DAMAGE_CONDITIONAL_HP_LESSER_PERCENT{Percent:20}{PercentConditional:60}",
      "ADD_HP_CONDITIONAL_HP_LESSER_AND_RECEIVE_DAMAGE{PercentHp:60}{PercentHpAdded:4}{PercentRate:6}"}},

    // Keep the beat
    {"MusicBox",
     {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_ATTACK_ENEMY{Percent:15}{PercentRate:5}{Time:3}",
      "INCREASE_ATTACKSPEED_CONDITIONAL_HP_GREATER_PERCENT{Percent:12}{PercentConditional:80}"}},
    // Count the fallen
    {"Abacus",
     {"INCREASE_CRITRATE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Value:15}{PercentRate:20}{Time:3}",
      "INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Value:50}{PercentRate:20}{Time:3}"}},
    // Keep the paint clean
    {"CuckooClock",
     {"INCREASE_CRITRATE_CONDITIONAL_HP_GREATER_PERCENT{Value:12}{PercentConditional:80}",
      "INCREASE_ATK_WHEN_HP_GREATER_PERCENT{Percent:12}{PercentConditional:80}"}},
    // Look for weak spots
    {"PocketCompass",
     {"INCREASE_DAMAGE_ENEMY_CONDITION_HP_ENEMY{PercentCondition:50}{PercentDamage:40}{PercentRate:50}",
      "INCREASE_DAMAGE_WITH_TWO_ENEMY_TYPE{EnemyType_1:Boss}{Percent_1:12}{EnemyType_2:Town}{Percent_2:20}"}},

    // Are gone already
    {"MopedEngine",
     {"INCREASE_CRITRATE_CONDITIONAL_ANIMATION_MOVE{Value:20}{Time:0.5}",
      "INCREASE_ATK_CONDITIONAL_ANIMATION_MOVE{Percent:20}{Time:0.5}"}},
    // Fight best half broken
    {"ThreshingEngine",
     {"INCREASE_ATTACKSPEED_AND_ATTACKDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentAttackSpeed:20}{PercentDamage:15}"
      "{PercentConditional:60}",
      "INCREASE_ATTACK_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentAtk:20}{PercentCritDamage:50}"
      "{PercentConditional:60}",
      "INCREASE_ATTACKSPEED_CONDITIONAL_HP_LESSER_PERCENT{Percent:30}{PercentConditional:60}"}},
    // Mow row after row
    {"SewingMachine",
     {"INCREASE_CRITDAMAGE_CRITRATE_FOLLOWTIME_CONDITIONAL_KILL_ENEMY{CritDamage:30}{CritRate:10}{PercentRate:20}"
      "{Time:3}",
      "INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:20}{PercentRate:20}{Time:3}"}},

    // Don't give up
    {"JamJarBattery",
     {"ADD_HP_CONDITIONAL_RECEIVE_DAMAGE{Percent:2}{PercentRate:20}",
      "REVIVAL_CONDITIONAL_DIE{PercentHP:30}{PercentRate:50}"}},
    // Turn sour when hit
    {"LemonBattery",
     {"INCREASE_ATTACKSPEED_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Percent:25}{PercentRate:50}{Time:4}",
      "INCREASE_CRITDAMAGE_CRITRATE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{CritDamage:40}{CritRate:15}"
      "{PercentRate:50}{Time:4}",
      "INCREASE_CRITDAMAGE_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Value:80}{PercentRate:50}{Time:4}"}},
    // Slip through
    {"BicycleDynamo",
     {"INCREASE_EVASION_CONDITIONAL_KILL_ENEMY{Value:12}{PercentRate:20}{Time:3}",
      "INCREASE_EVASION_FOLLOW_TIME_CONDITIONAL_RECEIVE_DAMAGE{Value:25}{PercentRate:50}{Time:3}"}},

    // Meet many soldiers
    {"PostalCap",
     {"REDUCE_DAMAGE_WITH_ENEMY_TYPE{EnemyType:Human}{Percent:15}",
      "REDUCE_DAMAGE_FOLLOW_TIME_CONDITIONAL_KILL_ENEMY{Percent:12}{PercentRate:20}{Time:3}"}},
    // Meet towers and bosses
    {"FireHelmet",
     {"REDUCE_DAMAGE_WITH_TWO_ENEMY_TYPE{EnemyType_1:Boss}{Percent_1:15}{EnemyType_2:Town}{Percent_2:15}",
      "INCREASE_EVASION_AND_REDUCEDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{PercentEvasion:10}{PercentReduceDamage:15}"
      "{PercentConditional:60}"}},
    // Like it hot
    {"BakersHat",
     {"INCREASE_CRITDAMAGE_CONDITIONAL_HP_LESSER_PERCENT{Percent:60}{PercentConditional:60}",
      "INCREASE_CRITRATE_CONDITIONAL_HP_LESSER_PERCENT{Value:25}{PercentConditional:60}"}},

    {"PaperPigeon",
     {"INCREASE_CRITDAMAGE_CRITRATE_DRONE{PercentCritRate:15}{PercentCritDamage:50}",
      "DRONE_ADD_SKILL{IdSkill:Front_Canon}"}},
    {"Light  Gun Drone ship", {"DRONE_ADD_SKILL{IdSkill:Multishot}", "DRONE_ADD_SKILL{IdSkill:Front_Canon}"}},
    {"SingingKettle", {"DRONE_ADD_SKILL{IdSkill:Diagonal_Canon}", "DRONE_ADD_SKILL{IdSkill:Multishot}"}},
    {"Beehive", {"DRONE_ADD_SKILL{IdSkill:Front_Canon}", "DRONE_ADD_SKILL{IdSkill:Diagonal_Canon}"}},
    {"WeatherBalloon", {"DRONE_ADD_SKILL{IdSkill:Drone_Terrorist}", "DRONE_ADD_SKILL{IdSkill:Multishot}"}},
    {"TinOwl", {"DRONE_ADD_SKILL{IdSkill:Front_Canon}", "DRONE_ADD_SKILL{IdSkill:Drone_Terrorist}"}},
};

}  // namespace balance
