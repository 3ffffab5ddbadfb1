/*
 * Sets a light's alpha in each frame by whether the part's collider is enabled: a pulse if so,
 * otherwise 0.
 */
#include "game/bosses/part_glow.h"

#include <cmath>

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "game/units/boss/boss_part.h"

namespace ZD {

static const engine::Registered<PartGlow> registered;

void PartGlow::Fields(engine::FieldList& f) { f("part", part)("light", light); }

void PartGlow::OnCreated() {
  if (!part) part = object.GetInParents<BossPart>();
  if (!light) light = Get<engine::SpriteRenderer>();
  // Kept before the alpha is cleared, because OnFrame scales it.
  strongest = light->color.a;
  light->color.a = 0;
}

void PartGlow::OnFrame() {
  const bool canBeHit = part->Collider && part->Collider->IsEnabled();
  // The factor swings between 0.2 and 1, so an alpha of 0.5 pulses from 0.1 to 0.5.
  light->color.a = canBeHit ? strongest * (0.6f + 0.4f * static_cast<float>(std::sin(engine::GameTime() * 5))) : 0;
}

}  // namespace ZD
