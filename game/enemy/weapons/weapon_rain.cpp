/*
 * Lets bullets fall on or around the place where the owner's target stands. One Attack makes all
 * numBullet drops in the same call, between the start and end events, so OnEndAttack comes while
 * they still fall. Each drop ties a tween, an optional mark on the ground and the bullet's end
 * together.
 */
#include "game/enemy/weapons/weapon_rain.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<WeaponRain> registered;

void WeaponRain::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("offset", offset)("distance", distance)("numBullet", numBullet)("isRandomPosition", isRandomPosition);
  f("radiusMin", radiusMin)("radiusMax", radiusMax)("prefabAttackWarning", prefabAttackWarning);
  f("animationCurve", animationCurve);
}

void WeaponRain::Attack() {
  // Drop reads the target without asking again.
  if (!Owner || !Owner->Target) return;
  OnStartAttack.Raise(*this);
  for (int i = 0; i < numBullet; ++i) Drop();
  OnEndAttack.Raise(*this);
}

void WeaponRain::Drop() {
  engine::Vec3 place = Owner->Target->transform.ToWorld(offset);
  if (isRandomPosition)
    place += engine::Direction(engine::RandomFloat(0, 360)) * engine::RandomFloat(radiusMin, radiusMax);
  // A distance of 6 at speed 3 takes 2 seconds; a mark whose state lasts 1 second then plays at
  // 0.5, to end with the fall.
  const float seconds = distance / bulletSpeed;
  engine::LifeRef<engine::Object> warning;
  if (prefabAttackWarning) {
    warning = Utils::Spawn(*prefabAttackWarning, place);
    if (auto* animator = warning->Get<engine::Animator>()) animator->speed = animator->StateLength() / seconds;
  }
  Bullet& bullet = SpawnBullet(place + engine::Vec3(0, distance), 180);
  engine::MoveTo(bullet.transform, place, seconds).Ease(animationCurve).OnComplete({&bullet, [&bullet] {
                                                                                      bullet.OnFar();
                                                                                    }});
  // Captured by value, since Drop has returned long before the bullet ends.
  bullet.OnDestroy = {this, [warning](Bullet&) { Utils::Despawn(warning.Get()); }};
  OnShot.Raise(bullet);
}

}  // namespace ZD
