// One yes or no for each day, quest or milestone of a saved record. Those that an older save lacks are no.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/fields.h"

namespace ZD {

class Flags {
 public:
  Flags() = default;
  explicit Flags(size_t count) : flags(count) {}

  bool operator[](size_t index) const { return index < flags.size() && flags[index]; }
  void Set(size_t index) {
    Extend(index + 1);
    flags[index] = true;
  }
  void Extend(size_t count) { flags.resize(std::max(flags.size(), count)); }

 private:
  friend struct engine::FieldFormat<Flags>;
  std::vector<bool> flags;
};

}  // namespace ZD

template <>
struct engine::FieldFormat<ZD::Flags> {
  static void Read(ZD::Flags& value, const Data& from, FieldReader& reader);
  static Data Write(const ZD::Flags& value);
  static Data Schema(Data& definitions);
};
