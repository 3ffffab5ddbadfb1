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
    items.push_back(std::move(item));
    weights.push_back(weight);
  }

  // An empty value when no item has a weight. One without a weight is never drawn.
  T GetRandom() const {
    const int drawn = engine::RandomByWeight(weights);
    return drawn < 0 ? T() : items[drawn];
  }

 private:
  std::vector<T> items;
  std::vector<float> weights;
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
