/*
 * Starts a list of particle systems together and can destroy its object after them; a second
 * component copies an angle each frame.
 */
#include "game/effects/particle_effects.h"

#include <algorithm>

#include "engine/render/particles.h"

namespace ZD {

static const engine::Registered<PlayEffect> registered;
static const engine::Registered<EffectTrails> registeredTrails;

void PlayEffect::Fields(engine::FieldList& f) { f("lstParticle", lstParticle)("Play", &PlayEffect::Play); }

void PlayEffect::Play(bool canDespanw) {
  // Entries are used without a check, so the list must hold no empty reference.
  for (const auto& particles : lstParticle) particles->Play();
  if (canDespanw) Run(EndWithThem());
}

engine::Routine PlayEffect::EndWithThem() {
  // One system still playing keeps the object; an empty list lets it go at once.
  while (std::ranges::any_of(lstParticle, [](const auto& particles) { return particles->IsPlaying(); }))
    co_await engine::NextFrame();
  object.Destroy();
}

void EffectTrails::Fields(engine::FieldList& f) { f("objectFollow", objectFollow); }

void EffectTrails::OnFrame() {
  // Takes the world angle, so the trail need not be a child of what it follows.
  if (objectFollow) transform.SetAngle(objectFollow->transform.Angle());
}

}  // namespace ZD
