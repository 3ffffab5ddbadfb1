// The page from which all large tables of numbers are made. Levels of the campaign are counted through, 1 to 260; `n`
// is such a number, zone 1 level 1 being 1. Change a curve, run tools/balance/run, and read its report.
#pragma once

#include <algorithm>
#include <cmath>

namespace balance {

inline constexpr int ZONES = 26, LEVELS = 10, ALL = ZONES * LEVELS;
inline constexpr int RARITIES = 11;
inline constexpr const char* RARITY_NAMES[RARITIES] = {
    "Common",   "Great",         "Rare",          "Epic",          "PerfectEpic",  "Legendary",
    "Mythical", "Transcended_0", "Transcended_1", "Transcended_2", "Transcended_3"};

inline int NumberOf(int zone, int level) { return (zone - 1) * LEVELS + level; }
inline int Zone(int n) { return (n - 1) / LEVELS + 1; }
inline int Level(int n) { return (n - 1) % LEVELS + 1; }

// ---- Enemies. The tables of units hold what they have on the first level; these multiply it.

// A zone begins a little below where the last one ended and ends in a wall that upgrades pass.
inline float Wall(int level) {
  static constexpr float WALL[] = {0.92f, 0.93f, 0.95f, 0.97f, 1.02f, 0.97f, 1, 1.04f, 1.08f, 1.15f};
  return WALL[level - 1];
}
// The first levels follow the player's first equipment; then it grows with all that coins buy.
inline float Strength(int n) {
  const float past = static_cast<float>(n - 1);
  return 1 + 1.6f * (1 - std::exp(-past / 4)) + 0.07f * past + 0.00053f * past * past;
}
// The guns that the campaign hands out deal a quarter more than the first one.
inline float Handed(int n) { return 1 + 0.25f * std::min(1.0f, static_cast<float>(n - 1) / LEVELS); }
inline float EnemyHp(int n) { return n == 1 ? 1 : Handed(n) * Strength(n) * Wall(Level(n)); }
inline float EnemyDamage(int n) { return n == 1 ? 1 : (1 + 0.8f * (Strength(n) - 1)) * Wall(Level(n)); }

// Harder difficulties are played with what is worn by then on later levels that are as strong on easy. The last zones
// have no such levels, so there a difficulty adds less, by the part of that strength which the last boss asks for.
inline constexpr float MODE_HP[] = {1, 1.7f, 2.4f};
inline constexpr float MODE_DAMAGE[] = {1, 1.13f, 1.45f};
inline float Reach(int n, int mode) { return std::min(1.0f, Strength(ALL) / (Strength(n) * MODE_HP[mode])); }
inline float ModeHp(int n, int mode) { return MODE_HP[mode] * std::pow(Reach(n, mode), 0.9f); }
inline float ModeDamage(int n, int mode) { return 1 + (MODE_DAMAGE[mode] - 1) * Reach(n, mode); }

// ---- What a level gives

inline float Coins(int n) { return 300 * std::pow(static_cast<float>(n), 0.62f) * (Level(n) % 5 ? 1 : 1.5f); }
inline constexpr float MODE_COINS[] = {1, 1.35f, 1.8f};
inline float Experience(int n) { return 40 + 9 * static_cast<float>(n); }
inline constexpr float MODE_EXPERIENCE[] = {1, 1.4f, 1.9f};

// Chances in percent of a whole level, and how many there are at most.
inline float TitaniumRate(int n) { return n < 6 ? 0 : std::min(300.0f, 60 + 1.2f * static_cast<float>(n)); }
inline float BlueprintRate(int n) { return n < 2 ? 0 : 150 + 0.75f * static_cast<float>(n); }
inline float EquipmentRate(int n) { return n < 3 ? 0 : std::min(60.0f, 25 + 0.2f * static_cast<float>(n)); }
inline float DogTagRate(int n) { return n <= LEVELS ? 0 : std::min(400.0f, 100 + 0.5f * static_cast<float>(n)); }
inline float MedalRate(int n) { return n <= LEVELS ? 0 : std::min(150.0f, 30 + 0.2f * static_cast<float>(n)); }
inline constexpr float MODE_DROPS[] = {1, 1.3f, 1.7f};
inline int MostDrops(float rate) { return rate > 0 ? 1 + static_cast<int>(std::ceil(rate / 100)) : 0; }

// ---- What upgrades cost

// Who clears the harder difficulties too earns far more than the last boss asks for. It goes into the steps beyond
// those that he asks for, each of which costs `more` on top.
inline float Late(int step, int last, float more) { return 1 + more * static_cast<float>(std::max(0, step - last)); }
inline constexpr int LAST_EQUIPMENT_LEVEL = 80, LAST_TALENT = 100;  // before the last boss

inline constexpr int PLAYER_LEVELS = 100;
inline float ExperienceNeeded(int level) { return 60 * std::pow(static_cast<float>(level), 1.45f); }
inline constexpr int VEHICLE_LEVELS = 120;
inline float VehicleCoins(int level) { return 120 * std::pow(static_cast<float>(level), 1.28f); }
inline int VehicleTitanium(int level) { return level < 10 ? 0 : 1 + level * level / 30; }
inline constexpr int EQUIPMENT_LEVELS = 120;  // of the highest rarity
inline int EquipmentLevels(int rarity) { return 20 + 10 * rarity; }
inline constexpr int LAST_LEVEL_WITHOUT_SCROLLS = 10;  // else a first hat would wait: only sold hats bring its own
inline float EquipmentCoins(int level) {
  return 60 * std::pow(static_cast<float>(level), 1.25f) * Late(level, LAST_EQUIPMENT_LEVEL, 0.15f);
}
inline int EquipmentScrolls(int level) {
  if (level < LAST_LEVEL_WITHOUT_SCROLLS) return 0;
  return static_cast<int>(static_cast<float>(1 + level / 4) * Late(level, LAST_EQUIPMENT_LEVEL, 0.3f));
}
inline float TalentCoins(int upgrade) {
  return 150 * std::pow(static_cast<float>(upgrade), 1.1f) * Late(upgrade, LAST_TALENT, 0.015f);
}
inline int TalentPlayerLevel(int upgrade) { return 1 + (upgrade - 1) * 2 / 5; }

// ---- What makes the player strong

// The part of an item's first value that it has at a rarity and level.
inline float EquipmentValue(int level, int rarity) {
  return std::pow(1.42f, static_cast<float>(rarity)) * (1 + 0.05f * static_cast<float>(level - 1));
}

}  // namespace balance
