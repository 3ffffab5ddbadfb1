// A piece of a larger effect: it fades in the second half of its time and is switched off, perhaps with all the rest.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class EffectFadeDontDespawn : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> Renderer;  // on its own object unless said
  float TimeToDestroy = 3;
  engine::Ref<engine::Object> ParentObj;  // goes back to its pool then
  bool DespawnParent = true;

  void Last(float seconds);  // from now on

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Run(Fade()); }

 private:
  engine::Routine Fade();
};

}  // namespace ZD
