/*
 * Keeps the last few looks at a battle and paints them as discs in a small picture. Look turns
 * threats, foes, missiles and the vehicle into dots in world coordinates and appends them as one
 * look; Draw lays the kept looks over freshly painted walls, the older ones smaller and paler.
 * Screen box and walls are read when drawing, so a trail stays right while the view moves. Look
 * needs a battle with a current vehicle.
 */
#include "tools/survey/dots.h"

#include <algorithm>
#include <cmath>

#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/robot/robot_ground.h"
#include "game/battle/robot/robot_sight.h"
#include "game/battle/robot/volley.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/flying_enemy.h"
#include "game/units/game_unit.h"
#include "game/vehicle/base_tank.h"

namespace survey {

namespace {

using engine::Vec2;

// The lowest byte is red: SHOT is ff red, b8 green and 40 blue, a yellow.
constexpr uint32_t GROUND = 0xff2a2622, WALL = 0xff4e4a46, VEHICLE = 0xfffff0b0, ENEMY = 0xff4a4ae8, SHOT = 0xff40b8ff,
                   MARK = 0xff7a4a6a, SHADOW = 0xff000000;
constexpr int WIDTH = 270, HEIGHT = 480;
// The newest look is one of them, so at most six lie behind it.
constexpr size_t TRAIL = 7;        // looks
constexpr float SMALLEST = 0.09f;  // shot, as large as its picture
constexpr float TRAIL_BREADTH = 0.4f;

// The geometric mean of both halves, rim included: 0.5 by 2 without a rim gives 1.
float RadiusOf(const ZD::Threat& shape) { return std::sqrt((shape.half.x + shape.rim) * (shape.half.y + shape.rim)); }

// A share of 0 gives GROUND, 1 the color itself; each channel is mixed alone, and alpha stays
// full.
uint32_t Faded(uint32_t color, float share) {
  uint32_t mixed = 0xff000000;
  for (int shift = 0; shift < 24; shift += 8) {
    const auto part = [shift](uint32_t of) { return static_cast<float>(of >> shift & 255); };
    mixed |= static_cast<uint32_t>(engine::Lerp(part(GROUND), part(color), share)) << shift;
  }
  return mixed;
}

// The world's y goes up and the picture's down, hence the flip. One scale serves both axes, taken
// from the width. The bounds are clamped, so a disc half outside writes only inside, and a tiny
// one still reaches one pixel.
void Fill(engine::Pixels& picture, const engine::Box& view, Vec2 place, float radius, uint32_t color) {
  const float scale = static_cast<float>(picture.width) / view.Size().x;
  const Vec2 center{(place.x - view.min.x) * scale, (view.max.y - place.y) * scale};
  const float reach = std::max(1.0f, radius * scale);
  const auto bound = [](float pixel, int size) { return std::clamp(static_cast<int>(pixel), 0, size); };
  for (int y = bound(center.y - reach, picture.height); y < bound(center.y + reach + 1, picture.height); ++y)
    for (int x = bound(center.x - reach, picture.width); x < bound(center.x + reach + 1, picture.width); ++x)
      if ((Vec2{static_cast<float>(x), static_cast<float>(y)} - center).Length() <= reach) picture.At(x, y) = color;
}

// Where no vehicle gets through.
void PaintWalls(engine::Pixels& picture, const engine::Box& view) {
  const ZD::RobotGround ground(view, 0.1f);
  const float scale = view.Size().x / static_cast<float>(picture.width);
  for (int y = 0; y < picture.height; ++y)
    for (int x = 0; x < picture.width; ++x)
      if (!ground.IsFree({view.min.x + static_cast<float>(x) * scale, view.max.y - static_cast<float>(y) * scale}))
        picture.At(x, y) = WALL;
}

}  // namespace

void Dots::Look() {
  const engine::Box view = ZD::Utils::ScreenBox();
  const ZD::BaseTank& vehicle = *ZD::GameplayManager::Instance->CurrenTank();
  std::vector<Dot> dots;
  for (const ZD::Threat& threat : ZD::ThreatsIn(view)) {
    // Missiles get their own dots below.
    if (threat.isTouch || ZD::IsMissile(*threat.object)) continue;
    // One that is long is a row of dots.
    const bool isWide = threat.half.x > threat.half.y;
    const Vec2 up{-threat.right.y, threat.right.x}, along = isWide ? threat.right : up;
    const float radius = threat.rim + std::min(threat.half.x, threat.half.y);
    // Halves 2 and 0.5 with a rim of 0.1 give radius 0.6, half 1.5 and two steps: five dots from
    // -1.5 to 1.5, whose ends reach 2.1, just as the shape with its rim does. With no steps a
    // single dot sits in the center.
    const float half = std::max(threat.half.x, threat.half.y) + threat.rim - radius;
    const int steps = static_cast<int>(half / std::max(radius, 0.1f));
    for (int i = -steps; i <= steps; ++i)
      dots.push_back({threat.center + along * (steps ? half * static_cast<float>(i) / static_cast<float>(steps) : 0),
                      radius, MARK, true});
  }
  for (const ZD::GameUnit* foe : ZD::FoesIn(view))
    dots.push_back({foe->HitCenter(), RadiusOf(ZD::BodyOf(*foe)), ENEMY, false,
                    dynamic_cast<const ZD::FlyingEnemy*>(foe) != nullptr});
  for (const engine::Object* missile : ZD::MissilesOf(vehicle.object.world))
    dots.push_back({missile->transform.Position(), std::max(SMALLEST, ZD::BreadthOf(*missile) / 2), SHOT});
  dots.push_back({vehicle.transform.Position(), 0.4f, VEHICLE});
  looks.push_back(std::move(dots));
  if (looks.size() > TRAIL) looks.pop_front();
}

engine::Pixels Dots::Draw() const {
  engine::Pixels picture(WIDTH, HEIGHT);
  std::ranges::fill(picture.colors, GROUND);
  const engine::Box view = ZD::Utils::ScreenBox();
  PaintWalls(picture, view);
  // Called twice, since marks must lie under everything else.
  const auto paint = [&](bool marks) {
    for (size_t i = 0; i < looks.size(); ++i) {
      const bool isNow = i + 1 == looks.size();
      // Of seven looks the oldest keeps a tenth of its color, the last but one 0.6.
      const float share = static_cast<float>(i + 1) / static_cast<float>(looks.size());
      for (const Dot& dot : looks[i])
        if (dot.isMark == marks)
          Fill(picture, view, dot.place, isNow ? dot.radius : TRAIL_BREADTH * dot.radius,
               Faded(dot.color, isNow ? 1 : 0.7f * share));
    }
  };
  paint(true);
  // Shadows come between both passes: over the marks, but under the units. Only the newest look
  // casts them.
  if (!looks.empty())
    for (const Dot& dot : looks.back())
      if (dot.isFlying) Fill(picture, view, dot.place + Vec2{0.6f, -0.8f}, dot.radius, SHADOW);
  paint(false);
  return picture;
}

}  // namespace survey
