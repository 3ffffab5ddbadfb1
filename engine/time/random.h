// Chance, from one generator that a test can seed.
#pragma once

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

#include "engine/core/math.h"

namespace engine {

void SeedRandom(uint64_t seed);
int RandomInt(int from, int end);         // without the end; `from` when there is nothing between
float RandomFloat(float from, float to);  // with both
// An index, with a chance in proportion to its weight. One without a weight is never drawn; below 0 when none has any.
int RandomByWeight(std::span<const float> weights);
Vec2 RandomInCircle(float radius = 1);
Vec3 RandomInSphere(float radius = 1);

template <class T>
void RandomShuffle(std::vector<T>& list) {
  for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[RandomInt(0, i + 1)]);
}

}  // namespace engine
