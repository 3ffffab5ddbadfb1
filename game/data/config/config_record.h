// Records that servers send as JSON.
#pragma once

#include "engine/core/fields.h"
#include "engine/core/log.h"

namespace ZD {

// Members that the text lacks keep their initial values. In place of a broken text comes the built-in one.
template <class T>
T ConfigRecord(const std::string& text, const char* builtIn = "{}") {
  T record{};
  if (text.empty() || !engine::FromJson(text, record)) {
    if (!text.empty()) engine::LogOnce(engine::ELog::Warning, "configuration that is no JSON: " + text);
    engine::FromJson(builtIn, record);
  }
  return record;
}

}  // namespace ZD
