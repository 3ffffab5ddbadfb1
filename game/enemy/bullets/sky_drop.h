// The way of a shot that goes up out of sight, and comes straight down on a mark.
#pragma once

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

struct SkyDrop {
  float distanceToSky = 15, speedToSky = 2, distanceDrop = 12, speedDrop = 12;
  engine::Curve AnimationCurveSky, AnimationCurveDrop;

  float Seconds() const { return FlightTime(distanceToSky, speedToSky) + FlightTime(distanceDrop, speedDrop); }
  // The flight is the shot's own: it comes down also when its weapon is gone. The mark goes with it.
  void Send(Bullet& shot, engine::Vec2 landing, Mark warning) const;

  void Fields(engine::FieldList& f);
};

}  // namespace ZD
