// What is needed of neighbours until their own code is here; theirs replaces it by itself.
#include "engine/store/folder.h"

namespace engine {

[[gnu::weak]] const std::string& DataFolder() {
  static const std::string none;
  return none;
}

}  // namespace engine
