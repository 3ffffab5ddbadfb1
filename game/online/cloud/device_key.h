// Keys of the store that belong to this device: they are never uploaded, and the server's copy never writes them.
//   const Saved<int> SERVER_INDEX(DeviceKey("SERVER_INDEX"));
#pragma once

#include <string>
#include <string_view>

namespace ZD {

// Declares the key and all that begin with it, before the game starts. Those with a "." in them need no declaration.
std::string DeviceKey(std::string key);
bool IsCloudKey(std::string_view key);

}  // namespace ZD
