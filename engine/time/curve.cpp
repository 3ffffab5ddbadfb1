/*
 * Evaluates a course through keys, or an ease where there are none, and converts it from and to
 * content. The constructor sorts the keys and fills in each missing slope, so At and Write can
 * rely on both.
 */
#include "engine/time/curve.h"

#include <algorithm>

#include "engine/core/fields.h"

namespace engine {

namespace {

// Level at the peaks, between the slopes to both neighbours elsewhere: such a course never overshoots its keys.
float NaturalSlope(const std::vector<Curve::Key>& keys, size_t at) {
  auto slopeTo = [&](size_t end) {
    const float seconds = keys[end].time - keys[end - 1].time;
    return seconds > 0 ? (keys[end].value - keys[end - 1].value) / seconds : 0;
  };
  if (keys.size() < 2) return 0;
  if (at == 0) return slopeTo(1);
  if (at == keys.size() - 1) return slopeTo(at);
  const float before = slopeTo(at), after = slopeTo(at + 1);
  // The harmonic mean leans to the flatter side: slopes 1 and 3 give 1.5. Opposite signs mean a
  // peak or a dip, and a level neighbour also gives 0.
  return before * after > 0 ? 2 * before * after / (before + after) : 0;
}

}  // namespace

Curve::Curve(std::vector<Key> given) {
  // Without keys the curve stays the straight line, also for an empty list in content.
  if (given.empty()) return;
  std::ranges::stable_sort(given, {}, &Key::time);
  for (size_t i = 0; i < given.size(); ++i)
    if (!given[i].slope) given[i].slope = NaturalSlope(given, i);
  // The keys never change from here on, so copies of a curve can share them.
  keys = std::make_shared<const std::vector<Key>>(std::move(given));
}

float Curve::At(float time) const {
  if (!keys) return Eased(ease, time);
  // Finds the first key later than time. Thus a.time <= time < b.time below, and length can't be 0
  // even where two keys share a time.
  auto next = std::ranges::upper_bound(*keys, time, {}, &Key::time);
  if (next == keys->begin()) return next->value;
  if (next == keys->end()) return keys->back().value;
  const Key &a = next[-1], &b = *next;
  const float length = b.time - a.time, t = (time - a.time) / length, rest = 1 - t;
  // Cubic Hermite: halfway it is the mean of both values plus length / 8 times the difference of
  // the slopes.
  return a.value * rest * rest * (1 + 2 * t) + b.value * t * t * (3 - 2 * t) +
         length * t * rest * (*a.slope * rest - *b.slope * t);
}

// --- Content

void FieldFormat<Curve>::Read(Curve& curve, const Data& from, FieldReader& reader) {
  if (!from.IsList()) {
    EEase ease = EEase::Linear;
    if (!from.IsNull()) ReadValue(ease, from, reader);
    curve = ease;
    return;
  }
  std::vector<Curve::Key> keys;
  for (const Data& key : from.AsList()) {
    reader.Enter(keys.size());
    float numbers[3];
    const bool isRead = detail::ReadNumbers(key, reader, numbers, 2, 3);
    reader.Leave();
    // One unreadable key leaves the curve as it was.
    if (!isRead) return;
    keys.push_back({numbers[0], numbers[1]});
    if (key.AsList().size() == 3) keys.back().slope = numbers[2];
  }
  curve = Curve(std::move(keys));
}

Data FieldFormat<Curve>::Write(const Curve& curve) {
  if (!curve.keys) return WriteValue(curve.ease);
  Data keys(Data::List{});
  // Slopes that were worked out are written too, so each key comes out with three numbers.
  for (const Curve::Key& key : *curve.keys)
    keys.Add(Data::List{detail::RealData(key.time), detail::RealData(key.value), detail::RealData(*key.slope)});
  return keys;
}

Data FieldFormat<Curve>::Schema(Data& definitions) {
  const Data keys = detail::SchemaOfList(detail::SchemaOfList(detail::SchemaOf("number")));
  return Data::Members{{"anyOf", Data::List{SchemaValue<EEase>(definitions), keys}}};
}

}  // namespace engine
