/*
 * Draws a forked bolt between two places in three layers, from a wide glow to a white core.
 * Trigger makes bolt and fork in a space where x is the share of the way and y the stray beside
 * it; Draw lays them between the present ends, so they follow moving objects. OnFrame calls
 * Trigger again after `lastsFor` seconds, or not at all when that is 0.
 */
#include "engine/render/lightning_bolt.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/render/chance.h"
#include "engine/render/ribbon.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<LightningBolt> registered;

namespace {

float AnyShare() { return LookChance(-1, 1); }

constexpr float LONGEST_STRAY = 0.8f;  // world units, however far the ends are apart

}  // namespace

void LightningBolt::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("start", start)("end", end)("width", width)("strays", strays)("lastsFor", lastsFor);
}

// Halves each piece and moves its middle aside, less far at each round.
void LightningBolt::Roughen(Shape& shape, float most, int times) {
  for (; times > 0; --times, most *= 0.6f) {
    // Each round turns n points into 2n - 1, keeping the old ones, so the shape must have its
    // first point.
    Shape finer{shape[0]};
    for (size_t i = 1; i < shape.size(); ++i) {
      finer.push_back((shape[i - 1] + shape[i]) / 2 + Vec2{0, most * AnyShare()});
      finer.push_back(shape[i]);
    }
    shape = std::move(finer);
  }
}

void LightningBolt::Trigger() {
  age = 0;
  bolt = {{0, 0}, {1, 0}};
  Roughen(bolt, 1, 4);
  // Four rounds made 17 points. This picks one from 5 to 11, so the fork starts in the middle part
  // and, reaching 0.25 further, ends before the bolt does.
  Vec2 from = bolt[5 + static_cast<int>((AnyShare() + 1) * 3)];
  fork = {from, from + Vec2{0.25f, AnyShare() * 1.5f}};
  Roughen(fork, 0.4f, 3);
}

void LightningBolt::OnFrame() {
  age += DeltaTime();
  if (lastsFor > 0 && age >= lastsFor) Trigger();
}

void LightningBolt::Draw(Painter& painter) {
  painter.UseWorld();
  struct Layer {
    float width;
    Color color;
    bool glow;
  };
  const Layer layers[] = {
      {2.4f, color.WithAlpha(color.a * 0.25f), true}, {1, color, false}, {0.4f, {1, 1, 1, color.a}, false}};
  for (const Layer& layer : layers) {
    painter.SetGlow(layer.glow);
    // The fork goes first in each layer, so that the bolt covers its root.
    Draw(painter, fork, width / 2 * layer.width, 0, layer.color);
    Draw(painter, bolt, width * layer.width, width / 3 * layer.width, layer.color);
  }
}

void LightningBolt::Draw(Painter& painter, const Shape& shape, float thickness, float tip, Color shade) const {
  // A missing end is replaced by the object's own place. With both missing the length is 0 and
  // nothing is drawn.
  Vec2 from = DrawnPosition(start ? start->transform : transform), to = DrawnPosition(end ? end->transform : transform);
  Vec2 way = to - from;
  float length = way.Length();
  if (length <= 0) return;
  // `way` already has the length in it, so dividing by it caps the stray in world units: strays of
  // 0.5 give 0.5 on a bolt 1 long, but 0.8 instead of 1 on one 2 long.
  Vec2 aside = Vec2{-way.y, way.x} * std::min(strays, LONGEST_STRAY / length);
  Ribbon ribbon;
  for (size_t i = 0; i < shape.size(); ++i) {
    float share = static_cast<float>(i) / static_cast<float>(shape.size() - 1);
    ribbon.points.push_back({from + way * shape[i].x + aside * shape[i].y, Lerp(thickness, tip, share), shade, 0});
  }
  ribbon.Draw(painter, nullptr);
}

}  // namespace engine
