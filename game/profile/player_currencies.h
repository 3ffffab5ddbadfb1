// The player's money and counters. They live in the store: each change is kept at once.
#pragma once

#include "game/data/placement_log.h"
#include "game/profile/user_resources.h"

namespace ZD {

class PlayerCurrencies {
 public:
  // Adding a negative amount spends it; what would be less than nothing is nothing. Each change is told on the bus, as
  // "Coin", "Cash", "RareMaterial", "Golden_Key", "Sliver_Key" and "Gas" with the new amount.
  int Coin() const;
  void AddCoin(int coinBonus, PlacementLog placement);
  int Cash() const;
  void AddCash(int cashBonus, PlacementLog placement);
  int TitaniumMaterial() const;
  void AddTitaniumMaterial(int titaniumBonus, PlacementLog placement);
  int GoldenKey() const;
  void AddGoldenKey(int goldenKeyBonus, PlacementLog placement);
  int SliverKey() const;
  void AddSliverKey(int sliverKeyBonus, PlacementLog placement);
  int Gas() const;  // what a battle of the campaign costs
  void SetGas(int value);

  // For effects that show the new amount later: the next change isn't told, and they tell it themselves.
  bool IsHideUpdateUICoinNow = false;
  bool IsHideUpdateUICashNow = false;
  void UpdateUICoinNow() const;
  void UpdateUICashNow() const;

  int Dice() const;
  void SetDice(int value);
  int ChipJP() const;  // of the jackpot
  void SetChipJP(int value);
  int Glory_Chest() const;
  void SetGlory_Chest(int value);
  int Vip_Glory_Chest() const;
  void SetVip_Glory_Chest(int value);
  int TicketWB() const;  // of the world boss
  void SetTicketWB(int value);
  int RubikChest() const;
  void SetRubikChest(int value);

  PlayerResources playerResources;

 protected:
  ~PlayerCurrencies() = default;
};

}  // namespace ZD
