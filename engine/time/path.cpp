/*
 * Turns a list of points into cubic curves and walks them by distance rather than by curve
 * parameter. The constructor builds the stretches and then calls Measure, which fills a running
 * table of lengths with equally many entries per stretch. At looks a distance up in that table and
 * Heading builds on At, while WaypointAt reads the entry that closes each stretch. Stretches and
 * table must therefore change together.
 */
#include "engine/time/path.h"

#include <algorithm>

namespace engine {

namespace {
constexpr size_t SAMPLES = 10;  // of a bent stretch
}

Vec3 Path::Stretch::At(float t) const {
  const float rest = 1 - t;
  return start * (rest * rest * rest) + leaving * (3 * rest * rest * t) + entering * (3 * rest * t * t) +
         end * (t * t * t);
}

Path::Path(const Vec3& start, Waypoints points, EPath kind, bool closed) {
  points.insert(points.begin(), start);
  *this = Path(std::move(points), kind, closed);
}

Path::Path(Waypoints places, EPath kind, bool closed) {
  if (places.empty()) return;
  start = places.front();
  if (closed) places.push_back(start);
  const size_t count = places.size();

  if (kind == EPath::Bezier) {
    // Each stretch shares its end with the next one's start. Points that do not fill a group of
    // three are dropped: six points give one stretch.
    for (size_t i = 0; i + 3 < count; i += 3)
      stretches.push_back({places[i], places[i + 1], places[i + 2], places[i + 3]});
  } else {
    for (size_t i = 0; i + 1 < count; ++i) {
      const Vec3 &from = places[i], &to = places[i + 1];
      Vec3 before = from, after = to;
      // In a closed path the start was added again at the back, so the neighbour before the first
      // point is places[count - 2].
      if (kind == EPath::CatmullRom) {
        // An open path begins as if it came from its second point, and ends as if it went straight on.
        before = i > 0 ? places[i - 1] : closed ? places[count - 2] : places[1];
        after = i + 2 < count ? places[i + 2] : closed ? places[1] : to + (to - from);
        // The tangent at a point is half the way between its neighbours and a Bézier handle is a
        // third of the tangent, hence the 6.
        stretches.push_back({from, from + (to - before) / 6, to - (after - from) / 6, to});
      } else {
        // Handles at the thirds make the curve linear in t, so a single sample measures it
        // exactly.
        stretches.push_back({from, from + (to - from) / 3, to - (to - from) / 3, to});
      }
    }
  }
  Measure(kind == EPath::Straight);
}

void Path::Measure(bool straight) {
  const size_t samples = straight ? 1 : SAMPLES;
  float length = 0;
  lengths.reserve(stretches.size() * samples);
  for (const Stretch& stretch : stretches) {
    Vec3 last = stretch.start;
    for (size_t i = 1; i <= samples; ++i) {
      const Vec3 next = i == samples ? stretch.end : stretch.At(static_cast<float>(i) / static_cast<float>(samples));
      length += (next - last).Length();
      lengths.push_back(length);
      last = next;
    }
  }
}

Vec3 Path::At(float share) const {
  // The negated comparisons also send NaN to the start.
  if (!(Length() > 0) || !(share > 0)) return start;
  if (share >= 1) return stretches.back().end;
  const float wanted = share * Length();
  // The first entry above the wanted length is taken, which skips samples of no length and keeps
  // the divisor below greater than 0.
  const size_t sample = std::ranges::upper_bound(lengths, wanted) - lengths.begin();
  if (sample == lengths.size()) return stretches.back().end;
  const float before = sample ? lengths[sample - 1] : 0;
  const float within = (wanted - before) / (lengths[sample] - before);
  const size_t samples = lengths.size() / stretches.size();
  // With 10 samples per stretch, sample 23 and within 0.5 give stretch 2 at t = 0.35.
  return stretches[sample / samples].At((static_cast<float>(sample % samples) + within) / static_cast<float>(samples));
}

Vec2 Path::Heading(float share, float lookAhead) const {
  const float ahead = std::clamp(share + std::max(lookAhead, 0.001f), 0.001f, 1.0f);
  const float from = std::min(share, ahead - 0.001f);  // at its end it looks the way that it came
  return Vec2(At(ahead) - At(from)).Normalized();
}

int Path::WaypointAt(float share) const {
  if (stretches.empty()) return 0;
  const size_t samples = lengths.size() / stretches.size();
  // The small addition lets a share that rounds to just below a waypoint still count as having
  // reached it.
  const float covered = share * Length() + 1e-5f * Length();
  int passed = 0;
  while (passed < static_cast<int>(stretches.size()) && lengths[(passed + 1) * samples - 1] <= covered) ++passed;
  return passed;
}

}  // namespace engine
