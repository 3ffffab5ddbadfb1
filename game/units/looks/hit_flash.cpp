/*
 * Flashes by fading a white cover over the sprites up to the set brightness and back to nothing.
 * The strength reached so far is kept in lit, from which each fade starts.
 */
#include "game/units/looks/hit_flash.h"

#include "engine/core/object.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<SpriteGetHitFlashEffect> registered;
static const engine::Registered<MultipleSpriteGetHitFlashEffect> registeredMultiple;

void SpriteGetHitFlashEffect::Fields(engine::FieldList& f) {
  f("lightnessEffect", lightnessEffect)("timeFlash", timeFlash)("brightness", brightness);
  f("Flash", &SpriteGetHitFlashEffect::Flash);
}

void SpriteGetHitFlashEffect::OnCreated() {
  if (!lightnessEffect.empty()) return;
  std::vector<engine::SpriteRenderer*> all;
  object.Collect(all, true);
  lightnessEffect.assign(all.begin(), all.end());
}

void SpriteGetHitFlashEffect::Flash() {
  // A hit during a flash starts over from the present strength, without a jump to dark.
  engine::KillTweens(*this);
  auto fade = [this](float to) {
    // Each way takes half the time: 0.05 s up and 0.05 s down for 0.1.
    return engine::Vary(
        this, [this] { return lit; }, to, timeFlash / 2, [this](float strength) { Light(strength); });
  };
  // The lambda is copied into the callback because the local one is gone by then.
  fade(brightness).OnComplete({this, [fade] { fade(0); }});
}

void SpriteGetHitFlashEffect::Light(float strength) {
  lit = strength;
  for (const auto& sprite : lightnessEffect)
    if (sprite) sprite->cover = {1, 1, 1, strength};
}

}  // namespace ZD
