/*
 * Answers each read from one of two sources, with the caller's default when the key is missing or
 * its text can't be read as the wanted type. The Get functions ask the remote configuration
 * service, and only once RemoteConfigFirebaseInit has run; the Playfab ones search the dictionary
 * kept in State. OnLoadConfig replaces that dictionary and saves it in CACHE, from which the next
 * start's init brings it back.
 */
#include "game/data/config/remote_config.h"

#include <algorithm>
#include <optional>

#include "engine/device/remote_config.h"
#include "engine/device/service.h"
#include "engine/time/format.h"
#include "game/core/saved_record.h"

namespace ZD::PembrinRemoteConfig {

namespace {

const SavedRecord<Dictionary> CACHE("CONFIG_CACHED");
constexpr double SIX_HOURS = 6 * 3600;

struct State {
  explicit State(engine::World&) {}
  bool isInit = false;
  Dictionary dictionary;
};
State& Current() { return engine::World::Current().Part<State>(); }

std::optional<std::string> OfService(const std::string& key) {
  if (!Current().isInit) return {};
  const engine::RemoteConfig& service = engine::Service<engine::RemoteConfig>();
  if (!service.Has(key)) return {};
  return service.GetText(key);
}
// Returns a copy, since OnLoadConfig may replace the dictionary that the pointer looks into.
std::optional<std::string> OfDictionary(const std::string& key) {
  const std::string* text = Current().dictionary.Find(key);
  if (!text) return {};
  return *text;
}

// Parsed in 64 bits, so "3000000000" yields the fallback instead of a wrapped number.
int IntIn(const std::optional<std::string>& text, int fallback) {
  const std::optional<int64_t> number = text ? engine::ParseInt(*text) : std::nullopt;
  return number && *number >= INT32_MIN && *number <= INT32_MAX ? static_cast<int>(*number) : fallback;
}
float FloatIn(const std::optional<std::string>& text, float fallback) {
  return text ? engine::ParseFloat(*text).value_or(fallback) : fallback;
}

}  // namespace

void RemoteConfigFirebaseInit() {
  State& state = Current();
  if (state.isInit) return;
  state.isInit = true;
  if (auto cached = CACHE.Find()) state.dictionary = std::move(*cached);
}

bool InitSuccess() { return Current().isInit; }

void FetchData(bool isTester) {
  // Activate follows only a fetch that worked; after a failed one the values stay as they were.
  engine::Service<engine::RemoteConfig>().Fetch(isTester ? 0 : SIX_HOURS, [](bool worked) {
    if (worked) engine::Service<engine::RemoteConfig>().Activate();
  });
}

void OnLoadConfig(const Dictionary* data) {
  if (!data) return;
  // Stored before the message goes out, so that whoever listens already reads the new values.
  Current().dictionary = *data;
  CACHE.Set(*data);
  Messages::EVENT_LOAD_CONFIG_SUCCESS.Send();
}

std::string GetStringConfig(const std::string& key, const std::string& fallback) {
  return OfService(key).value_or(fallback);
}
int GetIntConfig(const std::string& key, int fallback) { return IntIn(OfService(key), fallback); }
float GetFloatConfig(const std::string& key, float fallback) { return FloatIn(OfService(key), fallback); }

bool GetBoolConfig(const std::string& key, bool fallback) {
  const std::optional<std::string> text = OfService(key);
  if (!text) return fallback;
  // A false from GetBool doesn't tell a plain no from a text it can't read, so no must be spelled
  // out below: with fallback true, "OFF" gives false, an unknown word true.
  if (engine::Service<engine::RemoteConfig>().GetBool(key)) return true;
  std::string lower = *text;
  std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return std::tolower(c); });
  for (const char* no : {"0", "false", "f", "no", "n", "off"})
    if (lower == no) return false;
  return fallback;
}
int64_t GetLongConfig(const std::string& key, int64_t fallback) {
  const std::optional<std::string> text = OfService(key);
  return text ? engine::ParseInt(*text).value_or(fallback) : fallback;
}
double GetDoubleConfig(const std::string& key, double fallback) {
  const std::optional<std::string> text = OfService(key);
  // ParseFloat only checks that the text is a number; the value returned is GetDouble's.
  return text && engine::ParseFloat(*text) ? engine::Service<engine::RemoteConfig>().GetDouble(key) : fallback;
}

std::string PlayfabStringConfig(const std::string& key, const std::string& fallback) {
  return OfDictionary(key).value_or(fallback);
}
int PlayfabIntConfig(const std::string& key, int fallback) { return IntIn(OfDictionary(key), fallback); }
float PlayfabFloatConfig(const std::string& key, float fallback) { return FloatIn(OfDictionary(key), fallback); }
// The fallback travels as 1 or 0: when it is true, a missing key gives true, but "2" gives false.
bool PlayfabBoolConfig(const std::string& key, bool fallback) { return PlayfabIntConfig(key, fallback ? 1 : 0) == 1; }

}  // namespace ZD::PembrinRemoteConfig
