// Records that servers send as JSON.
#pragma once

#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "engine/time/format.h"
#include "game/data/config/remote_config.h"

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

namespace PembrinRemoteConfig {

// A record of the service that has no built-in one. False, with an empty record, when there is none to read.
template <class T>
bool GetJsonConfig(const std::string& key, T& result) {
  result = {};
  const std::string text = GetStringConfig(key, "");
  if (text.empty() || engine::FromJson(text, result)) return !text.empty();
  engine::LogOnce(engine::ELog::Error, engine::Format("GetJsonConfig {0} , key {1}, exception: {2}",
                                                      engine::ClassName<T>(), key, "no such record"));
  return false;
}

}  // namespace PembrinRemoteConfig

}  // namespace ZD
