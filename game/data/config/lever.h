// A value that servers can move without a new build. A feature declares its own in its own .cpp, and calls it:
//   constexpr Lever<int> MAX_ENEMIES{ESource::Service, "MAX_ENEMY_IN_MAP_SURVIVAL", 70};    ... < MAX_ENEMIES()
// A record comes as text: ConfigRecord<T>(TEXT(), TEXT.shipped), of config_record.h.
#pragma once

#include <string>
#include <type_traits>

#include "game/data/config/remote_config.h"

namespace ZD {

enum class ESource {
  Service,    // for remote configuration
  Dictionary  // that the game server pushes after each login
};

// T is int, float, bool or std::string.
template <class T>
struct Lever {
  ESource source;
  const char* key;
  std::conditional_t<std::is_same_v<T, std::string>, const char*, T> shipped;

  // Read anew with each call: not for every frame.
  T operator()() const {
    using namespace PembrinRemoteConfig;
    const bool pushed = source == ESource::Dictionary;
    if constexpr (std::is_same_v<T, int>)
      return (pushed ? PlayfabIntConfig : GetIntConfig)(key, shipped);
    else if constexpr (std::is_same_v<T, float>)
      return (pushed ? PlayfabFloatConfig : GetFloatConfig)(key, shipped);
    else if constexpr (std::is_same_v<T, bool>)
      return (pushed ? PlayfabBoolConfig : GetBoolConfig)(key, shipped);
    else
      return (pushed ? PlayfabStringConfig : GetStringConfig)(key, shipped);
  }
};

}  // namespace ZD
