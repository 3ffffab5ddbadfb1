/*
 * When the shot reaches its maximum distance, it spawns a fan of child bullets where it is and
 * sets each gliding outward. The children take their damage from the shot, and are set up from its
 * weapon only if it still has one.
 */
#include "game/enemy/bullets/tower_z21_bullets.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<TowerZ21_BulletFarent> registered;
static const engine::Registered<TowerZ21_BulletChild> registeredChild;

void TowerZ21_BulletFarent::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f.Required("bulletChild", bulletChild)("miniBulletDamageMultiple", miniBulletDamageMultiple);
  f("directionNumb", directionNumb)("distance", distance)("speedBullet", speedBullet);
  f("bulletChildCurve", bulletChildCurve)("middle_angle", middle_angle)("step_angle", step_angle);
}

void TowerZ21_BulletFarent::OnEnabled() {
  if (!OnMaxDistanceReached) OnMaxDistanceReached = [this](Bullet&) { IEPhaseX(); };
}

void TowerZ21_BulletFarent::IEPhaseX() {
  const int middle = (directionNumb - 1) / 2;
  for (int i = 0; i < directionNumb; ++i) {
    // Three directions with the default angles give -45, 0 and 45. Four give -45, 0, 45 and 90,
    // since the middle index is rounded down to 1.
    const float angle = middle_angle + step_angle * static_cast<float>(i - middle);
    Bullet& child = Utils::Spawn(*bulletChild, transform.Position(), angle);
    if (weapon) child.Setup(*weapon, distance, transform.Position());
    // A shot of damage 100 gives each child 8 at the default 0.08.
    child.damage = miniBulletDamageMultiple * damage;
    Glide(child, engine::Direction(angle) * distance, speedBullet, bulletChildCurve);
  }
}

}  // namespace ZD
