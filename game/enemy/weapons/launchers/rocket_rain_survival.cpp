/*
 * Both launchers bring a rocket down on the place where the target stands when PlaceAbove is
 * called. That method does the shared part and leaves the fuse and Init to its caller. The plain
 * launcher does it all at once; ShotRocketNew spreads it over a routine, with an animation and a
 * rocket going up before the one that comes down. Its flag playAnimFirst tells the first shot
 * since it was enabled from later ones.
 */
#include "game/enemy/weapons/launchers/rocket_rain_survival.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket_dim.h"
#include "game/enemy/bullets/rockets/rocket_sky_up.h"

namespace ZD {

static const engine::Registered<RocketRainSurvival> registered;
static const engine::Registered<ShotRocketNew> registeredNew;

constexpr float OPENING = 0.3f, FIRST_WAIT = 0.6f, LATER_WAIT = 0.2f, FX_PER_RADIUS = 1.5f;

void RocketRainSurvival::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("StartOffsetY", StartOffsetY)("delayExplose", delayExplose)("exploseRadius", exploseRadius);
  f("ExploseDamage", ExploseDamage)("totalExploseDamage", totalExploseDamage).Required("parentAnim", parentAnim);
}

void RocketRainSurvival::PlayFx() { parentAnim->Trigger("Attack"); }

void RocketRainSurvival::Attack() {
  // Without a target the animation does not play either.
  if (!OwnerTarget()) return;
  PlayFx();
  RocketDimSurvival& rocket = PlaceAbove(*OwnerTarget(), totalExploseDamage);
  rocket.timeTriggerRocket = delayExplose;
  rocket.Init();
}

RocketDimSurvival& RocketRainSurvival::PlaceAbove(const engine::Object& target, float blastDamage) {
  const engine::Vec2 place = target.transform.Position();
  // For a target at (2, 1) and the default offset it begins at (2, 13), turned to face down.
  auto& rocket = Spawn<RocketDimSurvival>(place + engine::Vec2{0, StartOffsetY}, 180);
  rocket.SetBlast(exploseRadius, blastDamage);
  rocket.SetDestination(place);
  rocket.bulletSpeed = bulletSpeed;
  rocket.tenLuaSoMay = 0;
  return rocket;
}

void ShotRocketNew::Fields(engine::FieldList& f) {
  RocketRainSurvival::Fields(f);
  f("OffSetWaitSkyToPlant", OffSetWaitSkyToPlant)("timeDelayForBomb", timeDelayForBomb);
  f.Required("BulletUpSky", BulletUpSky)("SpeedBombUp", SpeedBombUp)("thisAttack", thisAttack);
}

void ShotRocketNew::PlayFx() {
  // The flag is read and set in one step, so only the first call goes on to the opening. OnEnabled
  // clears it, and the launcher opens again.
  if (std::exchange(playAnimFirst, true)) return parentAnim->Play("Shot");
  parentAnim->Play("Open");
  if (thisAttack) engine::After(OPENING, {this, [this] { thisAttack->SetEnabled(true); }});
}

engine::Routine ShotRocketNew::Launch() {
  // This must be read before PlayFx, which sets the flag; otherwise the first shot would get the
  // short wait and leave before the opening is done.
  const float wait = playAnimFirst ? LATER_WAIT : FIRST_WAIT;
  PlayFx();
  co_await engine::Seconds(wait);
  Utils::Spawn(*BulletUpSky, transform.Position()).SpeedBullet = SpeedBombUp;
  co_await engine::Seconds(OffSetWaitSkyToPlant);
  // The target is looked up only now, so the rocket comes down where it has moved to. If it is
  // gone, the one sent up has no successor.
  if (!OwnerTarget()) co_return;
  // The template must hold a RocketSkyBullet, since a cast to a reference throws for another type.
  // The blast takes the weapon's damage here, not totalExploseDamage.
  auto& rocket = dynamic_cast<RocketSkyBullet&>(PlaceAbove(*OwnerTarget(), damage));
  rocket.ScaleFx = exploseRadius * FX_PER_RADIUS;
  rocket.timeTriggerRocket = rocket.AlertTime = timeDelayForBomb;
  rocket.Init();
}

}  // namespace ZD
