#include "game/vehicle/weapons/laser_group.h"

#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<LaserGroup> registered;

void LaserGroup::Fields(engine::FieldList& f) {
  f.Required("laserBeam", laserBeam);
  f("laserStart", laserStart)("laserEnd", laserEnd);
}

void LaserGroup::Show(engine::Vec2 from, engine::Vec2 to) {
  constexpr float RUN = 8;  // units a second
  if (laserStart) laserStart->transform.SetPosition(from);
  if (laserEnd) laserEnd->transform.SetPosition(to);
  laserBeam->points = {from, to};
  laserBeam->offset -= RUN * engine::DeltaTime();
  object.SetActive(true);
}

void LaserGroup::Despawn() { Utils::Despawn(object); }

}  // namespace ZD
