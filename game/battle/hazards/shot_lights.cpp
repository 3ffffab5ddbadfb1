/*
 * Draws a glow over each of the player's shots in reach, as strong as the darkness and weaker
 * close to its own place. Draw asks Darkness first, and paints nothing without shade or picture.
 */
#include "game/battle/hazards/shot_lights.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/painter.h"
#include "engine/render/sprite.h"
#include "game/core/utils/constant.h"

namespace ZD {

static const engine::Registered<ShotLights> registered;

void ShotLights::Fields(engine::FieldList& f) {
  Drawable::Fields(f);
  f.Required("picture", picture).Required("dark", dark);
  f("size", size)("headlights", headlights)("reach", reach);
}

// The shades don't add up: the most opaque enabled one counts, and with none it is 0.
float ShotLights::Darkness() const {
  float most = 0;
  for (const auto& shade : dark)
    if (shade && shade->IsEnabled()) most = std::max(most, shade->color.a);
  return most;
}

void ShotLights::Draw(engine::Painter& painter) {
  static const engine::LayerMask shots{Constant::LAYER_PLAYER_BULLET};
  const engine::Picture* light = engine::Picture::Shown(picture);
  const float strength = Darkness();
  if (!light || strength == 0) return;
  painter.UseWorld();
  painter.SetGlow(true);
  const engine::Vec2 half(size / 2, size / 2);
  for (const engine::Collider* shot : engine::InCircle(transform.Position(), reach, shots)) {
    const engine::Vec2 place = engine::DrawnPosition(shot->transform);
    // Squared below: with headlights 4, a shot 2 units away gets 0.5 * 0.5, a quarter of the
    // light, and from 4 units on all of it.
    const float far = std::min((place - engine::Vec2(transform.Position())).Length() / headlights, 1.0f);
    painter.Draw(*light, {place - half, place + half}, color.WithAlpha(color.a * strength * far * far));
  }
}

}  // namespace ZD
