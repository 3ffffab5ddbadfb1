/*
 * Draws a prize for each throw and afterwards makes up three faces to match it, so the faces never
 * decide what is won. GetRandomDice gives the top prize by the count of throws, and leaves the
 * others to a weighted draw in GetRandomDiceNo1st. Both rely on the top prize being first in
 * PrizeDiceGame.
 */
#include "game/events/dice/data_dice_event.h"

#include <algorithm>

#include "engine/time/format.h"
#include "engine/time/random.h"

namespace ZD {

using engine::RandomInt;

Table<DataDiceEvent> Tables::dataDiceEvent("events/dataDiceEvent");

static constexpr int TOP_PRIZE_FROM = 60, TOP_PRIZE_BY = 75;  // throws without it

void RewardDiceGame::Fields(engine::FieldList& f) { f("Type", Type)("Weight", Weight)("Reward", Reward); }
void RewardsBonusDice::Fields(engine::FieldList& f) { f("counterDice", counterDice)("rewards", rewards); }

void DiceCashPack::Fields(engine::FieldList& f) {
  f("Price", Price)("Amount", Amount)("MaxAmountCanBuy", MaxAmountCanBuy);
}

void DiceInAppPack::Fields(engine::FieldList& f) {
  f("ProductID", ProductID)("Amount", Amount)("MaxAmountCanBuy", MaxAmountCanBuy);
}

void DataDiceEvent::Fields(engine::FieldList& f) {
  f("PrizeDiceGame", PrizeDiceGame)("CashPack", CashPack)("InAppPack1", InAppPack1)("InAppPack2", InAppPack2);
  f("DailyFreeDice", DailyFreeDice)("MaxDiceReceiveFreeDice", MaxDiceReceiveFreeDice)("rewardsBonus", rewardsBonus);
}

static std::vector<int> Shuffled(std::vector<int> faces) {
  engine::RandomShuffle(faces);
  return faces;
}

static DiceFaces GetDouble() {
  // The faces are shuffled without repeats, so the third surely differs from the pair: an order
  // starting 4, 2 gives 4, 4, 2.
  const std::vector<int> faces = Shuffled({1, 2, 3, 4, 5, 6});
  return {faces[0], faces[0], faces[1]};
}

// Odd and even are mixed, or it would look like a better prize.
static DiceFaces GetIndependence() {
  const std::vector<int> odd = Shuffled({1, 3, 5}), even = Shuffled({2, 4, 6});
  // One face of one parity and two of the other, all different: 3 with 4 and 6, for example. That
  // can't be read as a pair, a triple or one of the consecutive kinds.
  return RandomInt(0, 2) ? DiceFaces{odd[0], even[1], even[2]} : DiceFaces{even[0], odd[1], odd[2]};
}

DiceFaces RewardDiceGame::GetResultDice() const {
  switch (Type) {
    case TypeResultDice::TripleSix:
      return {6, 6, 6};
    case TypeResultDice::Triple: {
      const int face = RandomInt(1, 6);
      return {face, face, face};
    }
    case TypeResultDice::ConsecutiveOdd:
      return {1, 3, 5};
    case TypeResultDice::ConsecutiveEven:
      return {2, 4, 6};
    case TypeResultDice::Double:
      return GetDouble();
    case TypeResultDice::NotSame:
      break;
  }
  return GetIndependence();
}

const RewardDiceGame& DataDiceEvent::GetRandomDice(int& totalRolled) const {
  // The limit is drawn anew for each throw. With a count of 60 or less the top prize can't come,
  // at 70 it comes if the limit is 69 or lower, and at 76 it surely comes.
  if (totalRolled <= RandomInt(TOP_PRIZE_FROM, TOP_PRIZE_BY)) return GetRandomDiceNo1st();
  totalRolled = 0;
  return PrizeDiceGame.at(0);
}

// The top prize's share counts as 1, and goes to the second.
const RewardDiceGame& DataDiceEvent::GetRandomDiceNo1st() const {
  // With weights 1, 29 and 70 the total is 100. The sum reaches 30 at the second prize, so a draw
  // below 30 gives that one and the rest give the third.
  float totalWeight = 0, sum = 1;
  for (const RewardDiceGame& prize : PrizeDiceGame) totalWeight += prize.Weight;
  const float drawn = engine::RandomFloat(0, totalWeight);
  for (size_t i = 1; i < PrizeDiceGame.size(); ++i)
    if ((sum += PrizeDiceGame[i].Weight) > drawn) return PrizeDiceGame[i];
  // Reached when the draw isn't below the final sum, as at the very end of the range. An empty
  // table throws here, because size() - 1 wraps round and at() refuses it.
  return PrizeDiceGame.at(PrizeDiceGame.size() - 1);
}

const RewardsBonusDice* DataDiceEvent::GetRewardsBonus(int numDice) const {
  const auto found = std::ranges::find(rewardsBonus, numDice, &RewardsBonusDice::counterDice);
  return found == rewardsBonus.end() ? nullptr : &*found;
}

std::string DataDiceEvent::TestRandom() const {
  engine::Map<TypeResultDice, int> tally;
  // The count goes up after each throw, even after the top prize has set it to 0. Starting from 0,
  // a hundred throws bring that prize by count exactly once: at a count from 61 to 76, with too
  // few throws left for another.
  for (int throws = 0, totalRolled = 0; throws < 100; ++throws, ++totalRolled) ++tally[GetRandomDice(totalRolled).Type];
  std::string text;
  for (const auto& prize : PrizeDiceGame)
    text += engine::Format("{0}: {1}\n", engine::NameOf(prize.Type), tally[prize.Type]);
  return text;
}

}  // namespace ZD
