/*
 * Draws a beam between two world points: the lower follows StartPos each frame, while the tip
 * keeps its x and climbs at its own speed.
 */
#include "game/enemy/bullets/laser_bullet.h"

#include "engine/render/line.h"
#include "engine/time/clock.h"

namespace ZD {

static const engine::Registered<LaserBullet> registered;

void LaserBullet::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f.Required("line", line)("speed", speed)("InitBullet", &LaserBullet::InitHere);
}

void LaserBullet::InitBullet(const engine::Vec3& start, float tipSpeed) {
  line->inWorld = true;
  line->points = {start, start};
  LimitDistance(start, 0);
  speed = tipSpeed;
  isStart = true;
}

void LaserBullet::OnFrame() {
  // OnFrame indexes both points, which exist only between InitBullet and OnDisabled.
  if (!isStart) return;
  line->points[0] = StartPos();
  line->points[1].y += speed * engine::DeltaTime();
}

void LaserBullet::OnDisabled() {
  Bullet::OnDisabled();
  isStart = false;
  if (line) line->points.clear();
}

}  // namespace ZD
