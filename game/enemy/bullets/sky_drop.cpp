/*
 * Sends a shot up, moves it over its landing place and brings it down, all in one routine that
 * runs on the shot. Fly takes the mark and the settings by value, so it needs nothing from the
 * caller once it has started.
 */
#include "game/enemy/bullets/sky_drop.h"

#include <utility>

namespace ZD {

void SkyDrop::Fields(engine::FieldList& f) {
  f("distanceToSky", distanceToSky)("speedToSky", speedToSky)("AnimationCurveSky", AnimationCurveSky);
  f("distanceDrop", distanceDrop)("speedDrop", speedDrop)("AnimationCurveDrop", AnimationCurveDrop);
}

static engine::Routine Fly(engine::Ref<Bullet> shot, engine::Vec2 landing, Mark warning, SkyDrop way) {
  engine::Transform& place = shot->transform;
  const float rise = FlightTime(way.distanceToSky, way.speedToSky), fall = FlightTime(way.distanceDrop, way.speedDrop);
  co_await engine::MoveYTo(place, place.Position().y + way.distanceToSky, rise).Ease(way.AnimationCurveSky);
  // The jump between the two legs: for a landing at (4, 1) and a distanceDrop of 12, the fall
  // starts at (4, 13).
  place.SetPosition(landing + engine::Vec2(0, way.distanceDrop));
  place.SetAngle(180);
  co_await engine::MoveTo(place, landing, fall).Ease(way.AnimationCurveDrop);
  warning.Hide();
  shot->OnImpact.Raise();
  shot->EndWay();
}

void SkyDrop::Send(Bullet& shot, engine::Vec2 landing, Mark warning) const {
  shot.Run(Fly(shot, landing, std::move(warning), *this));
}

}  // namespace ZD
