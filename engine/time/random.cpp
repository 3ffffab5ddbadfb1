/*
 * Draws numbers, indices and points from one generator shared by all callers. A seed therefore
 * repeats results only when the same calls follow in the same order.
 */
#include "engine/time/random.h"

#include <random>

namespace engine {

static std::mt19937_64 generator{std::random_device{}()};

void SeedRandom(uint64_t seed) { generator.seed(seed); }

int RandomInt(int from, int end) {
  if (end <= from) return from;
  // Widened first, because the distance between two ints may not fit an int.
  uint64_t span = static_cast<uint64_t>(static_cast<int64_t>(end) - from);
  // Scales the upper 32 bits to the span: a draw of half their range with span 4 gives 2.
  return static_cast<int>(from + static_cast<int64_t>((generator() >> 32) * span >> 32));
}

float RandomFloat(float from, float to) {
  return from + (to - from) * static_cast<float>(static_cast<double>(generator() >> 11) / ((1ull << 53) - 1));
}

int RandomByWeight(std::span<const float> weights) {
  float sum = 0;
  for (float weight : weights) sum += std::max(weight, 0.0f);
  float rest = RandomFloat(0, sum);
  int drawn = -1;  // stays the last one with a weight when the very top is drawn
  for (size_t i = 0; i < weights.size(); ++i) {
    if (!(weights[i] > 0)) continue;
    drawn = static_cast<int>(i);
    if (rest < weights[i]) break;
    rest -= weights[i];
  }
  return drawn;
}

// Area grows with the square of the radius, so the root spreads the points evenly.
Vec2 RandomInCircle(float radius) { return Direction(RandomFloat(0, 360)) * radius * std::sqrt(RandomFloat(0, 1)); }

Vec3 RandomInSphere(float radius) {
  for (;;) {
    const Vec3 point(RandomFloat(-1, 1), RandomFloat(-1, 1), RandomFloat(-1, 1));
    if (point.Length() <= 1) return point * radius;
  }
}

}  // namespace engine
