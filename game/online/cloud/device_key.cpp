#include "game/online/cloud/device_key.h"

#include <algorithm>
#include <vector>

namespace ZD {

static constexpr size_t LONGEST_KEY = 200;  // that the server takes

static std::vector<std::string>& DeviceKeys() {
  static std::vector<std::string> keys{"CONFIG_CACHED", "Test_Time_Varlok"};  // of folders below this one
  return keys;
}

std::string DeviceKey(std::string key) { return DeviceKeys().emplace_back(std::move(key)); }

bool IsCloudKey(std::string_view key) {
  return !key.empty() && key.size() <= LONGEST_KEY && key.find('.') == key.npos &&
         std::ranges::none_of(DeviceKeys(), [&](const std::string& own) { return key.starts_with(own); });
}

}  // namespace ZD
