/*
 * Computes the eased share of a change from one slow-starting formula per family. Eased clamps the
 * time, settles Linear and Step itself, and derives the Out and InOut forms by mirroring and
 * halving what In returns.
 */
#include "engine/time/ease.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/core/math.h"

namespace engine {

namespace {

// The curves that begin slowly. The others are these turned round, or put together of two halves.
float In(EEase curve, float t) {
  // Expects a slow-starting curve and a t from 0 to 1; InCirc would take the root of a negative
  // number beyond 1.
  switch (curve) {
    case EEase::InSine:
      return 1 - std::cos(t * PI / 2);
    case EEase::InQuad:
      return t * t;
    case EEase::InCubic:
      return t * t * t;
    case EEase::InQuart:
      return t * t * t * t;
    case EEase::InQuint:
      return t * t * t * t * t;
    case EEase::InExpo:
      // The formula alone would begin at 2^-10, about 0.001, instead of 0.
      return t <= 0 ? 0 : std::exp2(10 * (t - 1));
    case EEase::InCirc:
      return 1 - std::sqrt(1 - t * t);
    case EEase::InBack:
      return t * t * (2.70158f * t - 1.70158f);
    case EEase::InElastic:
      return t <= 0 ? 0 : t >= 1 ? 1 : -std::exp2(10 * (t - 1)) * std::sin((t - 1.075f) * 2 * PI / 0.3f);
    default: {  // InBounce
      // Four parabolas, from the last and largest bounce on.
      t = 1 - t;
      // 7.5625 is 2.75 squared, so neighbouring arcs meet at 1: the second reaches 0.5 / 2.75 to
      // either side of its middle, and 0.25 + 0.75 is 1.
      for (auto [end, middle, height] : {std::array{1 / 2.75f, 0.0f, 0.0f},
                                         {2 / 2.75f, 1.5f / 2.75f, 0.75f},
                                         {2.5f / 2.75f, 2.25f / 2.75f, 0.9375f}})
        if (t < end) return 1 - (7.5625f * (t - middle) * (t - middle) + height);
      return 1 - (7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f);
    }
  }
}

}  // namespace

float Eased(EEase ease, float share) {
  float t = std::clamp(share, 0.0f, 1.0f);
  if (ease == EEase::Linear) return t;
  if (ease == EEase::Step) return t >= 1 ? 1 : 0;
  // Relies on the enum's order: after Linear come groups of three. OutQuad is 5, so its place is 1
  // and its In form is 4, InQuad.
  int place = (static_cast<int>(ease) - 1) % 3;  // In, Out, InOut
  EEase in = static_cast<EEase>(static_cast<int>(ease) - place);
  if (place == 0) return In(in, t);
  // OutQuad at 0.5 is 1 - 0.25, or 0.75.
  if (place == 1) return 1 - In(in, 1 - t);
  return t < 0.5f ? In(in, 2 * t) / 2 : 1 - In(in, 2 - 2 * t) / 2;
}

}  // namespace engine
