// How far a part stands from its rest at one moment of its clips.
#pragma once

#include <array>
#include <cstdint>

namespace engine {

// clang-format off
enum class EChannel : uint8_t {
  X, Y,            // added, in the parent's units
  Turn,            // added, in degrees
  ScaleX, ScaleY,  // times the rest's, as the colours
  Red, Green, Blue, Alpha,
  Picture,         // its number; below 0 the rest's own, as in On
  On               // whether the part is switched on
};
// clang-format on
inline constexpr int CHANNELS = 11;
constexpr bool ChangesInSteps(EChannel channel) { return channel >= EChannel::Picture; }

struct PartPose {
  std::array<float, CHANNELS> values{0, 0, 0, 1, 1, 1, 1, 1, 1, -1, -1};

  float& operator[](EChannel channel) { return values[static_cast<int>(channel)]; }
  float operator[](EChannel channel) const { return values[static_cast<int>(channel)]; }
  bool operator==(const PartPose&) const = default;

  // A share of the way to another pose. What changes in steps does at once.
  void MixIn(const PartPose& to, float share) {
    for (int i = 0; i < CHANNELS; ++i)
      values[i] =
          ChangesInSteps(static_cast<EChannel>(i)) ? to.values[i] : values[i] + (to.values[i] - values[i]) * share;
  }
};

}  // namespace engine
