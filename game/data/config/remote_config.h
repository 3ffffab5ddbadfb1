// Values that servers may change without a new build, each with the default of who reads it. They come from two
// sources: the service for remote configuration, and a dictionary that the game server pushes after each login.
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/bus.h"
#include "engine/core/map.h"

namespace ZD::PembrinRemoteConfig {

using Dictionary = engine::Map<std::string, std::string>;

// Before this the service's values are the defaults. It also brings back the last dictionary.
void RemoteConfigFirebaseInit();
bool InitSuccess();
// Asks the service for new values, which count from the answer on. Testers always get fresh ones.
void FetchData(bool isTester = false);
// What the game server pushed takes the place of the whole dictionary; "EVENT_LOAD_CONFIG_SUCCESS" tells of it.
void OnLoadConfig(const Dictionary* data);

// Of the service. What can't be read is the default.
std::string GetStringConfig(const std::string& key, const std::string& fallback);
int GetIntConfig(const std::string& key, int fallback);
float GetFloatConfig(const std::string& key, float fallback);
bool GetBoolConfig(const std::string& key, bool fallback);
int64_t GetLongConfig(const std::string& key, int64_t fallback);
double GetDoubleConfig(const std::string& key, double fallback);

// Of the dictionary. Bools are numbers here, and only 1 is true.
std::string PlayfabStringConfig(const std::string& key, const std::string& fallback);
int PlayfabIntConfig(const std::string& key, int fallback);
float PlayfabFloatConfig(const std::string& key, float fallback);
bool PlayfabBoolConfig(const std::string& key, bool fallback);

}  // namespace ZD::PembrinRemoteConfig

namespace ZD::Messages {
inline constexpr engine::Message<> EVENT_LOAD_CONFIG_SUCCESS{"EVENT_LOAD_CONFIG_SUCCESS"};
}
