// What the core needs of its neighbours until their own code is here; theirs replaces it by itself.
#include "engine/core/component.h"

namespace engine {

[[gnu::weak]] void Component::StopRoutines() {}

}  // namespace engine
