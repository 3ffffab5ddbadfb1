// What the core needs of its neighbours until their own code is here; theirs replaces it by itself.
#include "engine/core/component.h"
#include "engine/physics/layers.h"

namespace engine {

[[gnu::weak]] int LayerNumber(std::string_view) { return 0; }
[[gnu::weak]] int TagNumber(std::string_view) { return 0; }
[[gnu::weak]] std::string_view TagName(int) { return {}; }
[[gnu::weak]] void Component::StopRoutines() {}

}  // namespace engine
