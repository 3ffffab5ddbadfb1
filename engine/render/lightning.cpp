/*
 * Draws a jagged line between two objects as a coloured ribbon with a thinner white one on top.
 * The shape is stored as sideways offsets alone, so a bolt keeps its form while its ends move.
 * Draw makes a new shape when the time set by `every` has run out or the length calls for another
 * number of corners.
 */
#include "engine/render/lightning.h"

#include <algorithm>
#include <cmath>

#include "engine/render/chance.h"
#include "engine/render/ribbon.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<LightningBolt> registered;

void LightningBolt::OnFrame() { left -= DeltaTime(); }

// Halves the way again and again and moves each new middle aside, less far every time.
void LightningBolt::Shape(size_t corners) {
  left = every;
  shape.assign(corners, 0);
  float reach = 1;
  // Needs a power of two plus one. With 5 corners, step 4 sets corner 2, then step 2 sets 1 and 3;
  // the ends stay at 0.
  for (size_t step = corners - 1; step > 1; step /= 2, reach *= 0.6f)
    for (size_t from = 0; from + step < corners; from += step)
      shape[from + step / 2] = (shape[from] + shape[from + step]) / 2 + LookChance(-reach, reach);
}

void LightningBolt::Draw(Painter& painter) {
  if (!start || !end) return;
  Vec2 from = DrawnPosition(start->transform), way = DrawnPosition(end->transform) - from;
  float length = way.Length();
  if (length < 0.01f) return;
  // Doubles the pieces until they are fine enough: a length of 2 at a fineness of 0.3 gives 9
  // corners, as 8 * 0.3 passes 2. It stops at 65 for long bolts.
  size_t corners = 3;  // one more than a power of two
  while (float(corners - 1) * fineness < length && corners < 65) corners = corners * 2 - 1;
  if (left <= 0 || shape.size() != corners) Shape(corners);

  painter.UseWorld();
  Vec2 aside = Vec2{-way.y, way.x} * swing;
  Ribbon rim, core;
  for (size_t i = 0; i < corners; ++i) {
    float along = float(i) / float(corners - 1);
    Vec2 at = from + way * along + aside * shape[i];
    rim.points.push_back({at, width, color, along});
    core.points.push_back({at, width / 3, {1, 1, 1, color.a}, along});
  }
  rim.Draw(painter, nullptr);
  core.Draw(painter, nullptr);
}

void LightningBolt::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("start", start)("end", end)("width", width)("swing", swing)("every", every)("fineness", fineness);
  f("Trigger", &LightningBolt::Trigger);
}

}  // namespace engine
