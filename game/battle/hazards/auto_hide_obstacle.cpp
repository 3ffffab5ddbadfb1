/*
 * Fades its sprites to another colour while something is inside, and back when the last visitor
 * has left. Enter and exit share a count, so a second visitor starts no new fade.
 */
#include "game/battle/hazards/auto_hide_obstacle.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"

namespace ZD {

static const engine::Registered<AutoHideObstacle> registered;

void AutoHideObstacle::Fields(engine::FieldList& f) {
  f("renderers", renderers)("NormalColor", NormalColor)("HideColor", HideColor);
}

void AutoHideObstacle::OnEnter(engine::Collider& /*other*/) {
  if (++inside == 1) Show(HideColor);
}
void AutoHideObstacle::OnExit(engine::Collider& /*other*/) {
  if (--inside == 0) Show(NormalColor);
}

void AutoHideObstacle::Show(const engine::Color& color) {
  for (const auto& picture : renderers) {
    if (!picture) continue;  // a part that has fallen off
    // Whoever leaves within 0.2 seconds would otherwise have two fades pulling at the same colour.
    engine::KillTweens(*picture);
    engine::ColorTo(*picture, color, 0.2);
  }
}

}  // namespace ZD
