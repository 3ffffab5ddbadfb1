/*
 * Draws lightning between two points from a bolt, a straight line and a glow, which ShowLine
 * places together. The bolt's two end objects also hold the current ends, from which Fade reads
 * them again each frame. Every way of hiding ends in HideLine, which gives the object back to its
 * pool.
 */
#include "game/effects/lightning_fx_raylight.h"

#include "engine/render/lightning_bolt.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<LightningFXRaylight> registered;

void LightningFXRaylight::Fields(engine::FieldList& f) {
  f.Required("line", line).Required("fx", fx).Required("glow", glow);
}

void LightningFXRaylight::Show(bool on) {
  // The glow is left as it is; SetActiveGlow switches it apart from these two.
  line->SetEnabled(on);
  fx->SetEnabled(on);
}

void LightningFXRaylight::ShowLine(Vec2 from, Vec2 to) {
  fx->start->transform.SetPosition(from);
  fx->end->transform.SetPosition(to);
  line->points = {from, to};
  // The glow is centred between the ends and stretched along them: 5 units apart give it a length
  // scale of 4.
  glow->transform.SetPosition((from + to) / 2);
  glow->transform.SetLocalScale({0.8f * (to - from).Length(), 0.2f, 0.2f});
  glow->transform.SetRight(from - to);
  Show(true);
}

void LightningFXRaylight::ShowLine(Vec2 from, Vec2 to, float seconds) {
  ShowLine(from, to);
  fx->Trigger();
  HideLine(seconds);
}

void LightningFXRaylight::ShowEffect() {
  fx->Trigger();
  Show(true);
}

void LightningFXRaylight::HideLine() {
  Show(false);
  Utils::Despawn(object);
}

void LightningFXRaylight::HideLine(float seconds) { Run(HideLater(seconds)); }
// A speed of 0 or less counts as 1, which keeps the division in Fade valid.
void LightningFXRaylight::HideLineFade(float speed) { Run(Fade(speed > 0 ? speed : 1)); }

engine::Routine LightningFXRaylight::HideLater(float seconds) {
  co_await engine::Seconds(seconds);
  HideLine();
}

// Each frame takes a growing share of what is left.
engine::Routine LightningFXRaylight::Fade(float speed) {
  const engine::Transform &start = fx->start->transform, &end = fx->end->transform;
  // Ends at the same place give 0, so the loop is skipped and it hides at once.
  const float duration = (end.Position() - start.Position()).Length() / speed;
  for (float elapsed = 0; elapsed < duration; elapsed += engine::DeltaTime()) {
    co_await engine::NextFrame();
    // ShowLine moves the end object, so the next step starts from the shortened bolt. With a
    // duration of 1 and frames of 0.25, what remains is 1, 0.75, 0.375 and about 0.09 of the
    // length.
    ShowLine(start.Position(), engine::Lerp(end.Position(), start.Position(), elapsed / duration));
  }
  HideLine();
}

}  // namespace ZD
