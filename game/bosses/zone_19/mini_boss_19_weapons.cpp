/*
 * Three guns: a mortar, a turret and a spray. The mortar and the turret answer Attack by starting
 * a loop that goes on firing, and the loop's handle keeps a second Attack from starting another
 * beside it. The spray keeps no loop and fires one bullet for each Attack.
 */
#include "game/bosses/zone_19/mini_boss_19_weapons.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<MiniBoss19_Skill1> registeredMortar;
static const engine::Registered<MiniBoss19_Skill2> registeredTurret;
static const engine::Registered<RandomSkill2> registeredSpray;

// --- The mortar

void MiniBoss19_Skill1::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("Anim", Anim)("warningObj", warningObj)("DelayAttack", DelayAttack);
  way.Fields(f);
}

void MiniBoss19_Skill1::Attack() {
  if (loop.IsDone()) loop = Run(IEAttack());
}

engine::Routine MiniBoss19_Skill1::IEAttack() {
  while (true) {
    // Runs beside the loop, so the wind-up isn't added to DelayAttack. With a delay of 3 the first
    // shell leaves at 0.6 s, the second at 3.2 and later ones 3 s apart.
    Run(ShotToSky());
    co_await engine::Seconds(DelayAttack);
  }
}

engine::Routine MiniBoss19_Skill1::ShotToSky() {
  Anim->Trigger("Attack");
  PlayFx();
  co_await engine::Seconds(playFxCheck ? 0.2f : 0.6f);
  playFxCheck = true;
  if (!OwnerTarget()) co_return;
  // Read after the wind-up and copied, so the warning and the shell share one fixed place however
  // the vehicle moves on.
  const engine::Vec2 targetPos = OwnerTarget()->transform.Position();
  way.Send(SpawnBullet(transform.Position()), targetPos, Mark(warningObj, targetPos));
}

// --- The turret

void MiniBoss19_Skill2::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("gunTransform", gunTransform).Required("posToFire", posToFire)("speedRotate", speedRotate);
  f("InterBulletDelay", InterBulletDelay)("delayRotate", delayRotate);
  f("numbFirePos", numbFirePos)("numbBulletInWave", numbBulletInWave);
}

void MiniBoss19_Skill2::Attack() {
  // The test for numbFirePos also guards the division in IEAttack.
  if (numbFirePos > 0 && loop.IsDone()) loop = Run(IEAttack());
}

engine::Routine MiniBoss19_Skill2::IEAttack() {
  const int angleStep = 360 / numbFirePos;
  engine::Transform& gun = gunTransform->transform;
  while (Owner && Owner->IsAlive()) {
    const engine::RoutineHandle wave = Run(AttackNWave());
    // Waits in whole turns of delayRotate, at least one, until the wave is over: a wave of 3 s and
    // a delay of 2 start the turn at 4 s.
    do co_await engine::Seconds(delayRotate);
    while (!wave.IsDone());
    co_await engine::TurnTo(gun, gun.Angle() + static_cast<float>(angleStep), engine::AtSpeed(speedRotate),
                            engine::ETurn::Shortest);
  }
}

engine::Routine MiniBoss19_Skill2::AttackNWave() {
  for (int i = 0; i < numbBulletInWave; ++i) {
    co_await engine::Seconds(InterBulletDelay);
    engine::PlayOnce(gunSfx);
    Fire(posToFire->transform.Position(), bulletSpeed, gunTransform->transform.Angle() + 180);
  }
}

// --- The spray

void RandomSkill2::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("firePosOffset", firePosOffset)("offsetBulletAngle", offsetBulletAngle)("randomAngle", randomAngle);
}

void RandomSkill2::Attack() {
  // A randomAngle of 30 strays up to 15 degrees to either side. The bullet is spawned at this
  // heading, and offsetBulletAngle is added only for the shot.
  const float heading = transform.Angle() + angle + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  Bullet& bullet = SpawnBullet(transform.Position() + firePosOffset, heading);
  BulletService::ShotBullet(*this, bullet, bulletSpeed, heading + offsetBulletAngle);
}

}  // namespace ZD
