// Pickers that draw an item with a chance in proportion to its weight.
#pragma once

#include <stdexcept>
#include <vector>

#include "engine/core/map.h"
#include "engine/time/random.h"

namespace ZD::Utils {

template <class T>
class WeightedRandomBag {
 public:
  void AddEntry(T item, float weight) {
    entries.push_back({weight, std::move(item)});
    accumulatedWeight += weight;
  }

  // An empty value when no item has a weight. One without a weight is never drawn.
  T GetRandom() const {
    float r = engine::RandomFloat(0, accumulatedWeight);
    const Entry* last = nullptr;  // drawn also when r reaches the very top
    for (const Entry& entry : entries) {
      if (!(entry.weight > 0)) continue;
      last = &entry;
      if (r < entry.weight) break;
      r -= entry.weight;
    }
    return last ? last->item : T();
  }

 private:
  struct Entry {
    float weight;
    T item;
  };
  std::vector<Entry> entries;
  float accumulatedWeight = 0;
};

// The same with whole weights, over a map.
template <class T>
class WeightedRandomizer {
 public:
  explicit WeightedRandomizer(engine::Map<T, int> weights) : weights(std::move(weights)) {}

  // Throws when there is nothing to take. Without any weight it is the last one.
  const T& TakeOne() const {
    if (weights.Empty()) throw std::out_of_range("nothing to draw from");
    int total = 0;
    for (const auto& [item, weight] : weights) total += weight;
    int roll = engine::RandomInt(0, total);
    for (const auto& [item, weight] : weights) {
      if (roll < weight) return item;
      roll -= weight;
    }
    return (weights.end() - 1)->first;
  }

 private:
  engine::Map<T, int> weights;
};

}  // namespace ZD::Utils
