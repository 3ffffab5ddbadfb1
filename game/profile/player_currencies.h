// The player's money and counters. They live in the store: each change is kept at once.
#pragma once

#include "game/profile/currency.h"
#include "game/profile/user_resources.h"

namespace ZD {

class PlayerCurrencies {
 public:
  // Adding a negative amount spends it, and what would be less than nothing is nothing: to buy something, make a Trade.
  int Amount(ECurrency kind) const;
  void AddCurrency(ECurrency kind, int amount, PlacementLog placement);

  int Coin() const { return Amount(ECurrency::Coin); }
  void AddCoin(int amount, PlacementLog placement) { AddCurrency(ECurrency::Coin, amount, placement); }
  int Cash() const { return Amount(ECurrency::Cash); }
  void AddCash(int amount, PlacementLog placement) { AddCurrency(ECurrency::Cash, amount, placement); }
  int TitaniumMaterial() const { return Amount(ECurrency::Titanium); }
  void AddTitaniumMaterial(int amount, PlacementLog placement) { AddCurrency(ECurrency::Titanium, amount, placement); }
  int GoldenKey() const { return Amount(ECurrency::GoldenKey); }
  void AddGoldenKey(int amount, PlacementLog placement) { AddCurrency(ECurrency::GoldenKey, amount, placement); }
  int SliverKey() const { return Amount(ECurrency::SilverKey); }
  void AddSliverKey(int amount, PlacementLog placement) { AddCurrency(ECurrency::SilverKey, amount, placement); }
  int Gas() const { return Amount(ECurrency::Gas); }  // what a battle costs
  void SetGas(int value);
  void CorrectGas(int value);  // the difference counts neither as earned nor as spent

  // For effects that show the new amount later: counters aren't told of the next change, until UpdateUI...Now.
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
  void LoadCurrencies();
};

}  // namespace ZD
