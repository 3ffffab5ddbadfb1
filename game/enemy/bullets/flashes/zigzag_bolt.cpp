/*
 * Keeps a line of random points, and the box over it, in step with a bolt that lengthens and is
 * then eaten from its base. OnFrame drives two timers: one draws a new shape from the present
 * count and length, the other changes these by a step, so a step shows at the next shape and not
 * at once. Branches are bolts of the same class, seated on the points of the bolt that lists them.
 */
#include "game/enemy/bullets/flashes/zigzag_bolt.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<LineController> registeredLine;
static const engine::Registered<RandomPointCollider2D> registered;

constexpr float BOX_WIDTH = 0.5f;
constexpr int LOST_AT_A_WALL = 3, LEAST_BRANCH = 5;  // points

void LineController::Fields(engine::FieldList& f) {
  f.Required("LineRender", LineRender)("ColliderThis", ColliderThis);
}

void LineController::SetLine(const std::vector<engine::Vec2>& points) { LineRender->points = points; }

void LineController::SetCollider(float center, float size) {
  if (!ColliderThis) return;
  ColliderThis->SetOffset({0, center});
  ColliderThis->SetSize({BOX_WIDTH, size});
}

void RandomPointCollider2D::Fields(engine::FieldList& f) {
  f("QuantityEdgeOfLighting", QuantityEdgeOfLighting)("LengthLighting", LengthLighting)("OffsetRandom", OffsetRandom);
  f("WidthLighting", WidthLighting)("SpeedShot", SpeedShot)("fps", fps).Required("RenderFlash", RenderFlash);
  f("ListRandomFlash", ListRandomFlash)("PositionExtraFlash", PositionExtraFlash);
  f("RotateForExtraFlash", RotateForExtraFlash)("ThisFirstFlash", ThisFirstFlash)("parentObj", parentObj);
}

void RandomPointCollider2D::OnEnabled() {
  // Growth values not named here fall back to their defaults, so a bolt that is enabled again
  // starts short and growing.
  growth = {.fullQuantity = QuantityEdgeOfLighting,
            .fullLength = LengthLighting + engine::RandomFloat(0, OffsetRandom)};
  existThis = true;
  VaCham = false;
  RandomEdge();
}

void RandomPointCollider2D::OnStarted() {
  segment = growth.fullLength / static_cast<float>(std::max(QuantityEdgeOfLighting, 1));
  for (size_t i = 0; i < ListRandomFlash.size(); ++i) {
    ListRandomFlash[i]->transform.Turn(RotateForExtraFlash.at(i));
    ListRandomFlash[i]->growth.fullQuantity = engine::RandomInt(LEAST_BRANCH, growth.fullQuantity);
  }
}

void RandomPointCollider2D::OnFrame() {
  if (!existThis) return;
  // Lowering the full count too ends the growth: a bolt of 8 points becomes 5 of 5, and its next
  // step sheds.
  if (std::exchange(VaCham, false)) growth.fullQuantity = growth.tempQuantity -= LOST_AT_A_WALL;
  const auto isDue = [](float& since, float rate) {
    since += engine::DeltaTime();
    if (since * rate < 1) return false;
    since = 0;
    return true;
  };
  if (isDue(growth.sinceShape, fps)) RandomEdge();
  if (isDue(growth.sinceStep, SpeedShot)) raiseCount();
}

void RandomPointCollider2D::RandomEdge() {
  if (growth.tempQuantity < 1) growth.tempQuantity = 2;
  PointY.resize(growth.tempQuantity);
  // Shedding can carry the base past the tip, so the lower bound is capped to keep the range in
  // order.
  for (float& y : PointY) y = engine::RandomFloat(std::min(growth.offSetY, growth.tempLength), growth.tempLength);
  std::ranges::sort(PointY);
  const float half = WidthLighting / 2;
  float x = engine::RandomFloat(-half, half);
  RandomPoint.clear();
  for (const float y : PointY) {
    // Each point falls on the other side of the axis from the last, which makes the zigzag.
    x = x > 0 ? engine::RandomFloat(-half, 0) : engine::RandomFloat(0, half);
    RandomPoint.emplace_back(x, y);
  }
  RenderFlash->SetLine(RandomPoint);
  RenderFlash->SetCollider((PointY.front() + PointY.back()) / 2, PointY.back() - PointY.front());
  // A branch whose seat is beyond the present points stays where it was. The list of seats needs
  // an entry for each branch, or at() throws.
  for (size_t i = 0; i < ListRandomFlash.size(); ++i)
    if (const int seat = PositionExtraFlash.at(i); seat < growth.tempQuantity)
      ListRandomFlash[i]->transform.SetPosition(transform.ToWorld(RandomPoint.at(seat)));
}

// With 10 points over a length of 3, a step is 0.3: eight steps lead from 2 points to 10 with the
// tip at 2.4, and nine more leave one point.
void RandomPointCollider2D::raiseCount() {
  if (growth.isGrowing && growth.tempQuantity < growth.fullQuantity) {
    ++growth.tempQuantity;
    growth.tempLength += segment;
    return;
  }
  growth.isGrowing = false;
  growth.offSetY += segment;
  if (--growth.tempQuantity <= 1 && ThisFirstFlash) Utils::Despawn(parentObj.Get());
}

}  // namespace ZD
