// Draws and shuffles of lists and maps.
#pragma once

#include <utility>
#include <vector>

#include "engine/core/map.h"
#include "engine/time/random.h"
#include "game/core/utils/weighted_random.h"

namespace ZD::Utils {

// Any element; throws when there is none.
template <class List>
auto& Random(List& list) {
  return list.at(engine::RandomInt(0, static_cast<int>(list.size())));
}

// An index, another than last time if there is another.
inline int AnotherIndex(int last, int count) { return count > 1 ? (last + engine::RandomInt(1, count)) % count : 0; }

// Pauses between two bounds that together last at least so long.
std::vector<float> PausesFor(float seconds, float least, float most);

// A key, with a chance in proportion to its value. An empty one when nothing has a weight.
template <class T>
T GetRandomByPercent(const engine::Map<T, float>& percents) {
  WeightedRandomBag<T> bag;
  for (const auto& [item, percent] : percents) bag.AddEntry(item, percent);
  return bag.GetRandom();
}

// True with a chance of valueTrue in the sum of both.
inline bool Random_Conditional(float valueFalse, float valueTrue) {
  return valueTrue > 0 && engine::RandomFloat(0, valueFalse + valueTrue) >= valueFalse;
}
// True in that fraction of all cases.
inline bool Chance(float fraction) { return Random_Conditional(1 - fraction, fraction); }

template <class T>
void Shuffle(std::vector<T>& list) {
  engine::RandomShuffle(list);
}
template <class K, class V>
engine::Map<K, V> Shuffle(const engine::Map<K, V>& source) {
  std::vector<std::pair<K, V>> entries(source.begin(), source.end());
  engine::RandomShuffle(entries);
  engine::Map<K, V> shuffled;
  for (auto& [key, value] : entries) shuffled.Set(key, std::move(value));
  return shuffled;
}

template <class T>
std::vector<T>& Swap(std::vector<T>& list, int indexA, int indexB) {
  std::swap(list.at(indexA), list.at(indexB));
  return list;
}

// A total in so many parts, none larger than an even share rounded up.
std::vector<int> GetNumbers(int count, int totalSum);
// The same without the empty parts.
std::vector<int> GetNumbersNot0(int count, int totalSum);

}  // namespace ZD::Utils
