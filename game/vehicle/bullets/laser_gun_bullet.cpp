#include "game/vehicle/bullets/laser_gun_bullet.h"

#include "game/core/pool/spawn.h"
#include "game/vehicle/weapons/laser_group.h"

namespace ZD {

static const engine::Registered<LaserGunBullet> registered;

void LaserGunBullet::Fields(engine::FieldList& f) {
  TankBullet::Fields(f);
  f("laserBeam", laserBeam);
}

// The thread hangs on it, and so goes back to the pool with it.
void LaserGunBullet::OnLateFrame() {
  if (!thread) thread = Utils::Spawn(*laserBeam, StartPosition(), 0, &object);
  thread->Show(StartPosition(), transform.Position());
}

void LaserGunBullet::OnDisabled() {
  TankBullet::OnDisabled();
  if (thread) thread->Despawn();
}

}  // namespace ZD
