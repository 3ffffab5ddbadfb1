/*
 * Shows a sprite in full for half of its time, fades it over the other half and then switches its
 * object off.
 */
#include "game/effects/effect_fade_dont_despawn.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<EffectFadeDontDespawn> registered;

void EffectFadeDontDespawn::Fields(engine::FieldList& f) {
  f("Renderer", Renderer)("TimeToDestroy", TimeToDestroy)("ParentObj", ParentObj)("DespawnParent", DespawnParent);
}

void EffectFadeDontDespawn::Last(float seconds) {
  TimeToDestroy = seconds;
  // The fade begun earlier would otherwise still switch the object off at its old time.
  StopRoutines();
  Run(Fade());
}

engine::Routine EffectFadeDontDespawn::Fade() {
  if (!Renderer) Renderer = object.Need<engine::SpriteRenderer>();
  // A tween left from an earlier run would work against the colour reset below.
  engine::KillTweens(*Renderer);
  Renderer->color = {};
  co_await engine::Seconds(TimeToDestroy / 2);
  // With 3 seconds the fade starts at 1.5, and the easing leaves most of the change to the end.
  co_await engine::FadeTo(*Renderer, 0.1f, TimeToDestroy / 2).Ease(engine::EEase::InQuart);
  object.SetActive(false);
  if (DespawnParent) Utils::Despawn(ParentObj.Get());
}

}  // namespace ZD
