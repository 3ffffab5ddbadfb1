#include <array>
#include <cstdio>

#include "tools/balance/curves.h"
#include "tools/balance/items.h"
#include "tools/balance/makers.h"

namespace balance {

namespace {

// A player who pays nothing: plays each level a little more than once and spends all on what helps most for its price.
class FreePlayer {
 public:
  void Earn(int n) {
    const float later = 1 + 0.25f * static_cast<float>(Zone(n) - 1);
    coins += PLAYS * Coins(n) + 560 * later + BESIDES;
    earned += PLAYS * Coins(n) + 560 * later + BESIDES;
    scrolls += 4.2f * later + PLAYS * BlueprintRate(n) / 100;
    titanium += 1.6f * later + PLAYS * TitaniumRate(n) / 100;
    pieces += PLAYS * EquipmentRate(n) / 100 + CHESTS * (1 + static_cast<float>(Zone(n)) / 3);
  }

  void Spend() {
    // Three pieces of a rarity make one of the next.
    rarity = std::min(RARITIES - 1, static_cast<int>(std::log(1 + pieces / 7) / std::log(3.0f)));
    for (;;) {
      int best = -1;
      float bestGain = 0;
      for (int i = 0; i < static_cast<int>(levels.size()); ++i) {
        if (!CanRaise(i)) continue;
        FreePlayer raised = *this;
        ++raised.levels[i];
        const float gain = (raised.Atk() / Atk() + raised.Hp() / Hp() - 2) / CoinsFor(i);
        if (gain > bestGain) bestGain = gain, best = i;
      }
      if (best < 0) return;
      coins -= CoinsFor(best);
      (best == VEHICLE ? titanium : scrolls) -= MaterialFor(best);
      ++levels[best];
    }
  }

  float Atk() const {
    return Vehicle(VEHICLES[0].atk) + Item(GUN, 20) + Item(CHIP, 8) + Item(CHIP2, 8) + Item(ENGINE, 8);
  }
  float Hp() const { return Vehicle(VEHICLES[0].hp) + Item(ARMOR, 160) + Item(BATTERY, 70); }
  float Earned() const { return earned; }
  int Rarity() const { return rarity; }
  int VehicleLevel() const { return levels[VEHICLE]; }
  int GunLevel() const { return levels[GUN]; }

 private:
  static constexpr float PLAYS = 1.3f, BESIDES = 400, CHESTS = 3.5f;
  enum { VEHICLE, GUN, ARMOR, CHIP, CHIP2, ENGINE, BATTERY, COUNT };

  float CoinsFor(int i) const { return i == VEHICLE ? VehicleCoins(levels[i]) : EquipmentCoins(levels[i]); }
  float MaterialFor(int i) const {
    return static_cast<float>(i == VEHICLE ? VehicleTitanium(levels[i]) : EquipmentScrolls(levels[i]));
  }
  bool CanRaise(int i) const {
    const int most = i == VEHICLE ? VEHICLE_LEVELS : EquipmentLevels(rarity);
    return levels[i] < most && coins >= CoinsFor(i) && (i == VEHICLE ? titanium : scrolls) >= MaterialFor(i);
  }
  float Vehicle(float first) const { return first * (1 + VEHICLE_GROWTH * static_cast<float>(levels[VEHICLE] - 1)); }
  float Item(int i, float first) const {
    return pieces < static_cast<float>(i) ? 0 : first * EquipmentValue(levels[i], rarity);
  }

  std::array<int, COUNT> levels{1, 1, 1, 1, 1, 1, 1};
  int rarity = 0;
  float coins = 0, earned = 0, scrolls = 0, titanium = 0, pieces = 0;
};

}  // namespace

void Report() {
  std::puts("Who pays nothing, before each level. Times are for a rifleman; hits are those of its bullets.\n");
  std::puts("        coins:             next vehicle                                   seconds");
  std::puts(" level    so far  a level  level costs    vehicle  gun  rarity   ATK     HP  to kill  hits to die");
  FreePlayer player;
  for (int n = 1; n <= ALL; ++n) {
    player.Spend();
    const bool isShown = n <= 20 || Level(n) == 1 || Level(n) == 5 || Level(n) == 10;
    if (isShown)
      std::printf("%3d-%-3d %9.0f %8.0f %12.0f %10d %4d %7d %5.0f %6.0f %8.2f %12.0f\n", Zone(n), Level(n),
                  player.Earned(), Coins(n), VehicleCoins(player.VehicleLevel()), player.VehicleLevel(),
                  player.GunLevel(), player.Rarity(), player.Atk(), player.Hp(),
                  100 * EnemyHp(n) / (player.Atk() * 4.5f), player.Hp() / (5 * EnemyDamage(n)));
    player.Earn(n);
  }
}

}  // namespace balance
