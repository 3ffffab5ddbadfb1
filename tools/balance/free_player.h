// A player who pays nothing: plays each level a little more than once and spends all on what helps most for its price.
#pragma once

#include <array>
#include <vector>

#include "tools/balance/hand_outs.h"

namespace balance {

class FreePlayer {
 public:
  // What it upgrades: the vehicle and an outfit.
  enum { VEHICLE, GUN, ARMOR, CHIP, CHIP2, ENGINE, BATTERY, DRONE, DRONE2, HAT, COUNT };
  static std::vector<FreePlayer> BeforeEachLevel();

  float Atk() const;
  float Hp() const;
  float DamageASecond() const;
  float Earned() const { return earned; }
  int Rarity() const { return rarity; }
  const Outfit& Worn() const { return outfit; }
  int LevelOf(int slot) const { return Owns(slot) ? levels[slot] : 0; }

 private:
  void Earn(int n);
  FreePlayer Guided() const;
  void Spend();
  bool Owns(int slot) const { return slot == VEHICLE || outfit[slot - GUN]; }
  float Worth() const;
  float CoinsFor(int slot) const;
  float MaterialFor(int slot) const;
  bool CanRaise(int slot) const;
  float Vehicle(float first) const;
  float Value(int slot) const;

  Outfit outfit{};
  std::array<int, COUNT> levels{1, 1, 1, 1, 1, 1, 1, 1, 1, 1};
  int rarity = 0;
  float coins = 0, earned = 0, scrolls = 0, titanium = 0, pieces = 0;
};

}  // namespace balance
