/*
 * Each attack picks a point in front of the target and starts a rocket there, already turned
 * towards the target. PlaceAhead finds the point, and Attack hands the weapon's flight and warning
 * settings to the rocket before Init. AttackWarning merely sets a flag, which the next rocket
 * takes over.
 */
#include "game/enemy/weapons/launchers/rocket_around_player.h"

#include "engine/physics/query.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<RocketAroundPlayer> registered;

void RocketAroundPlayer::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("Distance2Player", Distance2Player)("LayersIgnor", LayersIgnor)("FollowTarget", FollowTarget);
  f("RocketFollowTime", RocketFollowTime)("CanRotate", CanRotate)("UseAttackWarning", UseAttackWarning);
  f("HideAttackWarningTime", HideAttackWarningTime);
}

engine::Vec2 RocketAroundPlayer::PlaceAhead(const engine::Object& target) const {
  const auto* tank = target.Get<BaseTank>();
  // A tank's front is that of its bodyGround, where it has one; other targets use their own. With
  // the defaults, a body at (0, 0) that faces up gives (0, 4.5).
  const engine::Object& body = tank && tank->bodyGround ? *tank->bodyGround : target;
  const engine::Vec2 place = engine::Vec2(target.transform.Position()) + body.transform.Up() * Distance2Player;
  // An empty mask skips the query, so then no place counts as blocked.
  return LayersIgnor.bits && engine::AtPoint(place, LayersIgnor) ? engine::Vec2(transform.Position()) : place;
}

void RocketAroundPlayer::Attack() {
  engine::Object* target = OwnerTarget();
  if (!target) return;
  const engine::Vec2 place = PlaceAhead(*target);
  // The angle is measured from the chosen place, so it also holds when the rocket starts at the
  // launcher.
  Rocket& rocket = Spawn<Rocket>(place, engine::AngleTo(place, target->transform.Position()));
  rocket.bulletSpeed = bulletSpeed;
  rocket.target = target;
  rocket.FollowTarget = FollowTarget;
  rocket.FollowTime = RocketFollowTime;
  rocket.CanRotate = CanRotate;
  rocket.UseAttackWarning = UseAttackWarning;
  rocket.HideAttackWarningTime = HideAttackWarningTime;
  rocket.Init();
}

}  // namespace ZD
