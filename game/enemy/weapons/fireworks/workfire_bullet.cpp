/*
 * Fires a burst of shells at random intervals, each from a tube picked at random. Attack starts
 * the Burst routine, which hands each shell to LobShell or SendMissile. A lobbed shell follows an
 * arc to a marked landing place and is told there that it has arrived, while a missile is shot in
 * a random direction and then steered by its own flight settings. Both get their damage, radius,
 * layers and owner from the rack when they are spawned.
 */
#include "game/enemy/weapons/fireworks/workfire_bullet.h"

#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/q_shot_new.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<WorkfireBullet> registered;

void WorkfireBullet::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("listFxPos", listFxPos)("QuantityBullet", QuantityBullet)("TimeWaitBulletShot", TimeWaitBulletShot);
  f("maxRadius", maxRadius)("MultiTakeDamageEnemy", MultiTakeDamageEnemy)("Layers", Layers);
  f("TestSkill", TestSkill)("indexPlay", indexPlay);
  f.Required("BulletPrefab2", BulletPrefab2)("RadiusFire", RadiusFire)("TimeWaitBullet", TimeWaitBullet);
  f("OffsetHeightMin", OffsetHeightMin)("OffsetHeightMax", OffsetHeightMax);
  f("animationCurveCrack", animationCurveCrack)("fxAlert", fxAlert)("offsetSpeed", flight.speed);
  flight.Fields(f);
}

void WorkfireBullet::Attack() { Run(Burst()); }

engine::Routine WorkfireBullet::Burst() {
  // Positions are copied before the first wait, so the burst keeps its starting places even if the
  // rack moves meanwhile.
  std::vector<Vec2> tubes;
  for (const auto& tube : listFxPos) tubes.push_back(tube->transform.Position());
  for (int shell = 0; shell < QuantityBullet; ++shell) {
    const bool isMissile = (TestSkill ? indexPlay : engine::RandomInt(0, 2)) == 0;
    isMissile ? SendMissile(Utils::Random(tubes)) : LobShell(Utils::Random(tubes));
    co_await engine::Seconds(engine::RandomFloat(0, TimeWaitBulletShot));
  }
}

void WorkfireBullet::LobShell(Vec2 fxPos) {
  ExplodeBulletV2New& shell = Utils::Spawn(*BulletPrefab2, fxPos);
  shell.SetCountDown(TimeWaitBullet);
  shell.SetUp(maxRadius, Layers, MultiTakeDamageEnemy);
  shell.damage = damage;
  shell.OwnerBase = Owner;
  const Vec2 landing = fxPos + engine::RandomInCircle(RadiusFire);
  // The arc's top is the midpoint raised by a random height: from (0, 0) to (2, 0) with a draw of
  // 4 it is (1, 4).
  const Vec2 top = (fxPos + landing) / 2 + Vec2{0, engine::RandomFloat(OffsetHeightMin, OffsetHeightMax)};
  const engine::Waypoints arc{top, landing};
  // Timed by the length of the curve and not the straight distance, so a higher arc takes longer
  // at the same speed. The mark is given the same time.
  const float seconds = FlightTime(engine::Path(fxPos, arc, engine::EPath::CatmullRom).Length(), bulletSpeed);
  Mark(fxAlert, landing, maxRadius, seconds).LeaveTo(shell, seconds);
  engine::MoveAlong(shell.transform, arc, engine::EPath::CatmullRom, seconds)
      .Ease(animationCurveCrack)
      .Facing(0.3f)
      .OnComplete({&shell, [&shell] { shell.Arrive(); }});
}

void WorkfireBullet::SendMissile(Vec2 fxPos) {
  Bullet& missile = SpawnBullet(fxPos);
  BulletService::ShotBullet(*this, missile, bulletSpeed, static_cast<float>(engine::RandomInt(0, 360)));
  auto& loop = missile.object.Need<QShotNew>();
  loop.SetUp(damage, maxRadius, Layers, MultiTakeDamageEnemy, Owner.Get());
  loop.SetupInfor(flight);
  // Raised last, so listeners get a missile that is already set up.
  OnShot.Raise(missile);
}

}  // namespace ZD
