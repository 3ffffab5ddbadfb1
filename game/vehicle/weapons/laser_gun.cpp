#include "game/vehicle/weapons/laser_gun.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/utils/constant.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<LaserGun> registered;

void LaserGun::Beam::Fields(engine::FieldList& f) { f("line", line)("end", end)("angle", angle); }

void LaserGun::Fields(engine::FieldList& f) {
  TankWeapon::Fields(f);
  f("beams", beams)("tankBullet", tankBullet)("distanceLaser", distanceLaser);
}

// Without a target there is no beam.
void LaserGun::ResetStatsWeapon_SameTarget(GameUnit*) { isShooting = false; }

// Nor after the battle, whose last shot may have won it.
size_t LaserGun::ActiveBeams() const {
  if (!isShooting || !GameplayManager::IsRunning()) return 0;
  return diagonalBullet > 0 ? beams.size() : 1;
}

engine::Vec2 LaserGun::Way(const Beam& beam) const { return engine::Direction(Angle + beam.angle + 90); }

engine::Collider* LaserGun::Reach(const Beam& beam, engine::Vec2& end) const {
  static const engine::LayerMask stops = engine::LayersMeeting(engine::LayerNumber(Constant::LAYER_PLAYER_BULLET));
  const engine::Vec2 from = transform.Position();
  for (const engine::Hit& hit : engine::CastRayAll(from, Way(beam), distanceLaser, stops)) {
    const engine::Object& struck = hit.collider->object;
    if (struck.HasTag(Constant::TAG_DAMAGE_OBSTACLE) || struck.HasTag(Constant::TAG_OBSTACLE_COVER)) continue;
    end = hit.point;
    return hit.collider;
  }
  end = from + Way(beam) * distanceLaser;
  return nullptr;
}

void LaserGun::Attack() {
  PlaySound();
  isShooting = true;
  tankBullet->SetSource(*tank);
  tankBullet->hasStats = true;
  for (size_t i = 0; i < ActiveBeams(); ++i) {
    engine::Vec2 end;
    const engine::Collider* struck = Reach(beams[i], end);
    tankBullet->Damage = Damage();
    if (struck) tankBullet->Strike(*struck);
  }
}

void LaserGun::OnLateFrame() {
  for (size_t i = 0; i < beams.size(); ++i) {
    const Beam& beam = beams[i];
    const bool on = i < ActiveBeams();
    beam.line->object.SetActive(on);
    if (beam.end) beam.end->SetActive(on);
    if (!on) continue;
    engine::Vec2 end;
    Reach(beam, end);
    beam.line->points = {engine::Vec2(transform.Position()), end};
    beam.line->offset -= 8 * engine::DeltaTime();
    if (beam.end) beam.end->transform.SetPosition(end);
  }
}

}  // namespace ZD
