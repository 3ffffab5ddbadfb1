// Like FromJson, for texts whose faults are somebody else's to tell of: nothing goes into the log.
#pragma once

#include <string>

#include "engine/core/fields.h"

namespace ZD {

template <class T>
bool ReadQuietly(const std::string& json, T& into) {
  struct Reader : engine::FieldReader {
    Reader() : FieldReader("a profile", false) {}
    void Complain(const std::string&) override {}
  } reader;
  engine::Data data;
  if (!engine::ParseJson(json, data)) return false;
  engine::ReadValue(into, data, reader);
  return reader.Fits();
}

}  // namespace ZD
