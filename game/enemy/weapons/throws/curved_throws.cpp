/*
 * Throws bullets on three kinds of way: a path that leads off from the weapon, a hop onto the
 * target, and a boomerang's bend. Each attack spawns its bullet, works out the points and the
 * duration, starts a tween and says in OnComplete how the bullet ends. The first despawns it
 * there, while the other two call EndWay. Those two also mark the landing place, for which they
 * need the flight time before the tween starts.
 */
#include "game/enemy/weapons/throws/curved_throws.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/glide.h"

#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/bullets/explosives/fire_pattern_bullet.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FrontTakeOffSkill> registeredRun;
static const engine::Registered<WeaponBombNewStatic> registeredHop;
static const engine::Registered<TankSpawnerShotSkill2> registeredBow;

using engine::Vec2;

void FrontTakeOffSkill::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f("keepDirection", keepDirection)("deadPath", deadPath)("timeJump", timeJump)("colliderDelay", colliderDelay);
  f("moveSpeedCurve", moveSpeedCurve)("audioHumanBurn", audioHumanBurn);
}

engine::Waypoints FrontTakeOffSkill::GetListPositon() const {
  const Vec2 here = transform.Position();
  // Leads straight away from the target, as far as bulletSpeed covers in timeJump. With the target
  // at (0, -4), a weapon at (0, 0), speed 5 and 2 seconds, it ends at (0, 10).
  if (!keepDirection) return {here, here + (here - TargetPosition()).Normalized() * (bulletSpeed * timeJump)};
  std::vector<engine::Vec3> points;
  for (const Vec2 offset : deadPath)
    points.push_back(here + engine::Rotated(offset, (Owner ? Owner->transform : transform).Angle()));
  return points;
}

void FrontTakeOffSkill::Attack() {
  engine::PlayOnce(audioHumanBurn);
  Bullet& bullet = SpawnBullet(transform.Position(), (Owner ? Owner->transform : transform).Angle());
  if (auto* grenade = bullet.Get<ExplodeDelayBullet>()) grenade->CollideDelay(colliderDelay);
  const engine::Waypoints points = WithoutStart(GetListPositon(), bullet.transform);
  // The duration comes from the length of the curve, not from timeJump, which matters just for the
  // straight way.
  engine::MoveAlong(bullet.transform, points, engine::EPath::CatmullRom,
                    FlightTime(CurveLength(bullet, points), bulletSpeed))
      .Ease(moveSpeedCurve)
      .OnComplete({&bullet, [&bullet] { bullet.Despawn(); }});
}

void WeaponBombNewStatic::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  f.Required("HeadWeapon", HeadWeapon)("powerUnit", powerUnit)("TimeWaitBetweenBullet", TimeWaitBetweenBullet);
  f("animationCurveCrack", animationCurveCrack);
}

void WeaponBombNewStatic::Attack() {
  OnStartAttack.Raise(*this);
  auto& bomb = Spawn<ExplodeBulletV2New>(HeadWeapon->transform.Position());
  bomb.SetCountDown(TimeWaitBetweenBullet);
  // Read once, so that the mark, the toss and the jump agree even if the target moves.
  const Vec2 landing = TargetPosition();
  // Height and time are reckoned from the weapon, though the bomb itself appears at HeadWeapon.
  const Toss toss(transform.Position(), landing, powerUnit, bulletSpeed);
  MarkLanding(bomb, landing, toss.seconds);
  engine::JumpTo(bomb.transform, landing, toss.height, toss.seconds)
      .Ease(animationCurveCrack)
      .OnComplete({&bomb, [&bomb] { bomb.EndWay(); }});
}

void TankSpawnerShotSkill2::Fields(engine::FieldList& f) {
  BoomerangWeapon::Fields(f);
  f("animationCurve", animationCurve)("XExplode", XExplode)("CrossExplode", CrossExplode);
  f("CircleExplode", CircleExplode)("TimeCircleWait", TimeCircleWait)("timedelayFX", timedelayFX);
}

void TankSpawnerShotSkill2::Attack() {
  Bullet& bullet = SpawnBullet(transform.Position(), -90);
  // If several flags are set, the first in this order wins. With none the shape is 0, and the pot
  // is not set up at all.
  const int shape = XExplode ? 1 : CrossExplode ? 2 : CircleExplode ? 3 : 0;
  if (auto* pot = bullet.Get<ExplosionFireShapeQuorrCustom>(); pot && shape)
    pot->Setup(shape, TimeCircleWait, timedelayFX);
  // Asked for once and kept, because a random aim would give other points on a second call, and
  // the mark would miss the landing.
  const engine::Waypoints points = GetListPosition();
  // The length must come first: the speed depends on it, and the time on both.
  const float length = CurveLength(bullet, points), seconds = FlightTime(length, SpeedFor(length, minBulletSpeed));
  spin.Fit(bullet, seconds);
  MarkLanding(bullet, points.back(), seconds);
  auto land = [&bullet] {
    // Raised before EndWay, so listeners hear of the impact while the bullet has not yet ended its
    // way.
    bullet.OnImpact.Raise();
    bullet.EndWay();
  };
  FlyAlong(bullet, points, seconds, animationCurve).OnComplete({&bullet, land});
}

}  // namespace ZD
