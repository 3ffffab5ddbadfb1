// A player who pays nothing: plays each level a little more than once and spends all on what helps most for its price.
#pragma once

#include <array>
#include <vector>

#include "tools/balance/items.h"

namespace balance {

class FreePlayer {
 public:
  // What it upgrades. It finds the items in this order, and the first three as the first levels' gifts.
  enum { VEHICLE, GUN, ARMOR, CHIP, CHIP2, ENGINE, BATTERY, COUNT };
  static const Item& ItemAt(int slot);
  static std::vector<FreePlayer> BeforeEachLevel();

  float Atk() const;
  float Hp() const;
  float DamageASecond() const;
  float Earned() const { return earned; }
  int Rarity() const { return rarity; }
  int LevelOf(int slot) const { return Owns(slot) ? levels[slot] : 0; }

 private:
  void Earn(int n);
  FreePlayer Guided() const;
  void Spend();
  bool Owns(int slot) const { return slot <= played && static_cast<float>(slot) <= pieces; }
  float CoinsFor(int slot) const;
  float MaterialFor(int slot) const;
  bool CanRaise(int slot) const;
  float Vehicle(float first) const;
  float Value(int slot) const;

  std::array<int, COUNT> levels{1, 1, 1, 1, 1, 1, 1};
  int rarity = 0, played = 0;
  float coins = 0, earned = 0, scrolls = 0, titanium = 0, pieces = 0;
};

}  // namespace balance
