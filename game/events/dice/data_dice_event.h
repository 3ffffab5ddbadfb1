// The dice event's table: what a throw wins, what dice cost, and the gifts for many throws.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class TypeResultDice { TripleSix, Triple, ConsecutiveOdd, ConsecutiveEven, Double, NotSame };

using DiceFaces = std::array<int, 3>;

struct RewardDiceGame {
  TypeResultDice Type = TypeResultDice::NotSame;
  float Weight = 0;
  Package Reward;

  DiceFaces GetResultDice() const;  // any faces of its kind
  void Fields(engine::FieldList& f);
};

struct RewardsBonusDice {
  int counterDice = 0;  // so many throws earn it
  Package rewards;
  void Fields(engine::FieldList& f);
};

struct DiceCashPack {
  int Price = 0, Amount = 0;
  int MaxAmountCanBuy = 0;  // a day
  void Fields(engine::FieldList& f);
};

struct DiceInAppPack {
  std::string ProductID;
  int Amount = 0, MaxAmountCanBuy = 0;
  void Fields(engine::FieldList& f);
};

struct DataDiceEvent {
  std::vector<RewardDiceGame> PrizeDiceGame;  // the first is never drawn: it comes by the count of throws
  DiceCashPack CashPack;
  DiceInAppPack InAppPack1, InAppPack2;
  int DailyFreeDice = 2;
  int MaxDiceReceiveFreeDice = 2;  // free ones fill up to so many
  std::vector<RewardsBonusDice> rewardsBonus;

  // `totalRolled` are the throws since the top prize, which sets them to 0.
  const RewardDiceGame& GetRandomDice(int& totalRolled) const;
  const RewardDiceGame& GetRandomDiceNo1st() const;
  const RewardsBonusDice* GetRewardsBonus(int numDice) const;  // none for a count without a gift
  std::string TestRandom() const;                              // for testers: what a hundred throws come to

  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataDiceEvent> dataDiceEvent;
}

}  // namespace ZD
