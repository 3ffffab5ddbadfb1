// A course over time that designers draw. In content the name of an ease ("OutBack") or a list of keys, each
// [time, value] and, where the bend matters, the slope there: [[0, 0], [0.3, 1.2], [1, 1, 0]]. Where no slope is given
// it runs smoothly from key to key and never beyond them. An empty one is a straight line from 0 to 1.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/time/ease.h"

namespace engine {

class Data;
class FieldReader;
template <class T>
struct FieldFormat;

class Curve {
 public:
  struct Key {
    float time = 0, value = 0;
    std::optional<float> slope;
  };

  Curve() = default;
  Curve(EEase ease) : ease(ease) {}
  explicit Curve(std::vector<Key> keys);  // sorted by their times

  bool IsEmpty() const { return !keys && ease == EEase::Linear; }
  float At(float time) const;
  float EndTime() const { return keys ? keys->back().time : 1; }  // of the last key

 private:
  friend struct FieldFormat<Curve>;
  EEase ease = EEase::Linear;
  std::shared_ptr<const std::vector<Key>> keys;
};
template <>
struct FieldFormat<Curve> {
  static void Read(Curve& curve, const Data& from, FieldReader& reader);
  static Data Write(const Curve& curve);
  static Data Schema(Data& definitions);
};

}  // namespace engine
