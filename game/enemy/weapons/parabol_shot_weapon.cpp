/*
 * Throws one bullet in an arc to a point a little beyond the owner's target, scattered by chance.
 * The landing place is settled first, then a jump carries the bullet there, and its end calls
 * OnFar on the bullet. Without an owner or a target nothing happens, and no event is raised.
 */
#include "game/enemy/weapons/parabol_shot_weapon.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ParabolShotWeapon> registered;

void ParabolShotWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("LayersIgnor", LayersIgnor)("animationCurve", animationCurve)("powerUnit", powerUnit);
  f("OffSetX", OffSetX)("OffSetY", OffSetY)("OffSetDistanceTarget", OffSetDistanceTarget);
}

void ParabolShotWeapon::Attack() {
  if (!Owner || !Owner->Target) return;
  OnStartAttack.Raise(*this);
  const engine::Vec2 here = transform.Position(), target = Owner->Target->transform.Position();
  const engine::Vec2 beyond = target + (target - here).Normalized() * OffSetDistanceTarget;
  engine::Vec2 landing =
      beyond + engine::Vec2(engine::RandomFloat(-OffSetX, OffSetX), engine::RandomFloat(-OffSetY, OffSetY));
  // A blocked place is swapped for the target's own position, which is not tested in turn.
  if (LayersIgnor.bits && engine::AtPoint(landing, LayersIgnor)) landing = target;

  Bullet& bullet = SpawnBullet(here, transform.Angle());
  // Measured without the scatter and held between 1 and 4, so a far throw goes no higher and takes
  // no longer than one of 4. At that length a powerUnit of 0.3 gives a height of 1.2, and a
  // bulletSpeed of 2 gives 2 seconds.
  const float way = std::clamp((beyond - here).Length(), 1.0f, 4.0f);
  engine::JumpTo(bullet.transform, landing, way * powerUnit, way / bulletSpeed)
      .Ease(animationCurve)
      .OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});  // its way ends there
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
