// Cutting an outline into convex pieces: triangles are cut off at corners that hold no other corner, then
// neighbours are joined again as long as the result stays convex.
#include <algorithm>
#include <cmath>

#include "engine/physics/shape.h"

namespace engine {

namespace {

using Outline = std::vector<Vec2>;
// Serves as a bound for lengths, turns and areas alike. It is absolute and does not grow with the
// outline.
constexpr float TINY = 1e-6f;

// Above 0 for a left turn: (0,0), (1,0), (1,1) gives 1. Below 0 for a right turn, 0 when straight.
float Turn(Vec2 a, Vec2 b, Vec2 c) { return (b - a).Cross(c - b); }

// Signed: positive when the corners run counterclockwise, which AddPolygon uses to find the
// direction.
float Area(const Outline& corners) {
  float twice = 0;
  for (size_t i = 0; i < corners.size(); ++i) twice += corners[i].Cross(corners[(i + 1) % corners.size()]);
  return twice / 2;
}

// Strict on both sides, so sides that merely touch at an end don't count as crossing.
bool Cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
  return Turn(a, b, c) * Turn(a, b, d) < 0 && Turn(c, d, a) * Turn(c, d, b) < 0;
}

bool CrossesItself(const Outline& corners) {
  // Neighbouring sides are skipped by starting at i + 2. The last side still meets the first at
  // corner 0, but a shared corner gives a turn of 0 and so no crossing.
  size_t n = corners.size();
  for (size_t i = 0; i < n; ++i)
    for (size_t j = i + 2; j < n; ++j)
      if (Cross(corners[i], corners[i + 1], corners[j], corners[(j + 1) % n])) return true;
  return false;
}

bool IsConvex(const Outline& corners) {
  size_t n = corners.size();
  for (size_t i = 0; i < n; ++i)
    if (Turn(corners[i], corners[(i + 1) % n], corners[(i + 2) % n]) < -TINY) return false;
  return true;
}

// Without corners that repeat or lie on a straight side.
Outline Cleaned(std::span<const Vec2> corners) {
  Outline clean;
  size_t n = corners.size();
  for (size_t i = 0; i < n; ++i) {
    // The first corner is compared with the last one given, so an outline that repeats its start
    // at the end loses the repeat.
    Vec2 before = clean.empty() ? corners[n - 1] : clean.back();
    if ((corners[i] - before).Length() > TINY) clean.push_back(corners[i]);
  }
  // After an erase the next corner slides into place i, so i stays. Three corners are kept even
  // when flat; the caller's test of the area catches those.
  for (size_t i = 0; clean.size() > 3 && i < clean.size();) {
    size_t count = clean.size();
    bool straight = std::abs(Turn(clean[(i + count - 1) % count], clean[i], clean[(i + 1) % count])) <= TINY;
    if (straight)
      clean.erase(clean.begin() + i);
    else
      ++i;
  }
  return clean;
}

bool IsEar(const Outline& corners, size_t at) {
  size_t n = corners.size();
  Vec2 a = corners[(at + n - 1) % n], b = corners[at], c = corners[(at + 1) % n];
  if (Turn(a, b, c) <= 0) return false;
  // Corners are compared by place, so another corner at the same spot as a, b or c does not block
  // the ear. One on the triangle's edge does.
  return std::ranges::none_of(corners, [&](Vec2 p) {
    return p != a && p != b && p != c && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 && Turn(c, a, p) >= 0;
  });
}

std::vector<Outline> Triangles(Outline rest) {
  std::vector<Outline> triangles;
  while (rest.size() > 3) {
    size_t n = rest.size(), at = 0;
    while (at < n && !IsEar(rest, at)) ++at;
    if (at == n) break;  // rounding left a sliver
    triangles.push_back({rest[(at + n - 1) % n], rest[at], rest[(at + 1) % n]});
    rest.erase(rest.begin() + at);
  }
  if (rest.size() == 3) triangles.push_back(rest);
  return triangles;
}

// Two pieces as one when they share a side and stay convex.
bool Join(const Outline& a, const Outline& b, Outline& joined) {
  for (size_t i = 0; i < a.size(); ++i)
    for (size_t j = 0; j < b.size(); ++j) {
      // Both pieces run counterclockwise, so a shared side runs in opposite directions in them.
      if (a[i] != b[(j + 1) % b.size()] || a[(i + 1) % a.size()] != b[j]) continue;
      joined.clear();
      // Takes all of `a`, starting behind the shared side, then `b` without its two shared
      // corners. Two triangles give 3 + 1 = 4 corners.
      for (size_t k = 1; k <= a.size(); ++k) joined.push_back(a[(i + k) % a.size()]);
      for (size_t k = 2; k < b.size(); ++k) joined.push_back(b[(j + k) % b.size()]);
      joined = Cleaned(joined);
      return joined.size() <= Convex::MOST_CORNERS && IsConvex(joined);
    }
  return false;
}

void JoinAll(std::vector<Outline>& pieces) {
  Outline joined;
  for (size_t i = 0; i < pieces.size(); ++i)
    for (size_t j = i + 1; j < pieces.size();) {
      if (!Join(pieces[i], pieces[j], joined)) {
        ++j;
        continue;
      }
      pieces[i] = joined;
      pieces.erase(pieces.begin() + j);
      // The grown piece may now fit one that was refused before, so the search starts again behind
      // it.
      j = i + 1;
    }
}

}  // namespace

bool AddPolygon(std::span<const Vec2> outline, Shape& into, std::string* mistake) {
  auto refuse = [&](const char* what) {
    if (mistake) *mistake = what;
    return false;
  };
  // Has to come before Cleaned, where a NaN distance compares as false and the corner would vanish
  // without a word.
  if (!std::ranges::all_of(outline, [](Vec2 p) { return IsFinite(p); })) return refuse("a corner is not finite");
  Outline corners = Cleaned(outline);
  if (corners.size() < 3 || std::abs(Area(corners)) <= TINY) return refuse("the outline has no area");
  if (CrossesItself(corners)) return refuse("the outline crosses itself");
  // IsEar, IsConvex and Join all expect counterclockwise corners.
  if (Area(corners) < 0) std::ranges::reverse(corners);

  std::vector<Outline> pieces{corners};
  // A convex outline with too many corners is cut as well, because a Convex has room for
  // MOST_CORNERS only.
  if (corners.size() > Convex::MOST_CORNERS || !IsConvex(corners)) {
    pieces = Triangles(corners);
    JoinAll(pieces);
  }
  for (const Outline& piece : pieces) {
    Convex part;
    part.count = static_cast<int>(piece.size());
    std::ranges::copy(piece, part.corners.begin());
    into.Add(part);
  }
  return true;
}

}  // namespace engine
