// Straight flights by a tween.
#pragma once

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

// Without a speed there is no flight.
inline float FlightTime(float distance, float speed) { return speed > 0 ? distance / speed : 0; }

// So far from where it is, and there its way ends.
inline void Glide(Bullet& bullet, engine::Vec2 way, float speed, const engine::Curve& ease = engine::EEase::Linear) {
  engine::MoveTo(bullet.transform, bullet.transform.Position() + way, FlightTime(way.Length(), speed))
      .Ease(ease)
      .OnComplete({&bullet, [&bullet] { bullet.EndWay(); }});
}

}  // namespace ZD
