#include "engine/ui/interface.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layouts.h"

namespace engine {

Interface::Interface(World& world) {
  world.Part<Language>().Changed.Add(this, &Interface::CountTranslation);
  world.At(EPhase::EndOfFrame, [this] {
    FollowCamera();
    LayOut();
  });
}

Interface::~Interface() = default;

void Interface::Add(Canvas& canvas) { canvases.push_back(canvas); }
void Interface::Add(Layout& changed) { layouts.push_back(changed); }

Interface& Interface::Current() { return World::Current().Part<Interface>(); }

// A layout that changes its own size sets off the one around it, so this goes on until all are at rest.
void Interface::LayOut() {
  for (int round = 0; round < 20 && !layouts.empty(); ++round) {
    std::vector<Ref<Layout>> changed;
    changed.swap(layouts);
    for (const Ref<Layout>& layout : changed)
      if (layout) layout->LayOut();
  }
}

void Interface::FollowCamera() {
  std::erase(canvases, nullptr);
  for (const Ref<Canvas>& canvas : canvases)
    if (canvas->IsRunning()) canvas->FollowCamera();
}

}  // namespace engine
