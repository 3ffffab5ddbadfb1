// The key of a text, in content: one that has no text is a mistake there.
#pragma once

#include <string>

#include "engine/core/fields.h"

namespace engine {

struct TextKey : std::string {
  using std::string::string;
};

template <>
struct FieldFormat<TextKey> {
  static void Read(TextKey& key, const Data& from, FieldReader& reader);
  static Data Write(const TextKey& key) { return std::string(key); }
  static Data Schema(Data& definitions) { return SchemaValue<std::string>(definitions); }
};

}  // namespace engine
