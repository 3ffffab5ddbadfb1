// Boxes in content: [left, bottom, right, top].
#pragma once

#include "engine/core/field_types.h"

namespace engine {

template <>
struct FieldFormat<Box> {
  static void Read(Box& value, const Data& from, FieldReader& reader) {
    float sides[4];
    // [1, 2, 5, 4] becomes min (1, 2) and max (5, 4). The value keeps what it had when ReadNumbers
    // refuses the list.
    if (detail::ReadNumbers(from, reader, sides, 4, 4)) value = {{sides[0], sides[1]}, {sides[2], sides[3]}};
  }
  static Data Write(const Box& box) {
    return Data::List{detail::RealData(box.min.x), detail::RealData(box.min.y), detail::RealData(box.max.x),
                      detail::RealData(box.max.y)};
  }
  static Data Schema(Data&) { return detail::SchemaOfList(detail::SchemaOf("number")); }
};

}  // namespace engine
