/*
 * Holds three firing patterns: rings that turn, bullets that scatter from a shared point, and a
 * swinging stream. Each Attack starts a routine that spawns bullets and waits between them. The
 * first two choose between two sets of numbers by the boss's phase, while the third runs on a
 * timer that OnLateFrame advances. isShooting keeps the ring gun from starting twice and tells the
 * stream when to end.
 */
#include "game/bosses/zone_14/mini_boss_14_guns.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/render/particles.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_14/mini_boss_14.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<CoalShot> registeredCoal;
static const engine::Registered<MiniBoss14BulletGun> registeredBullets;
static const engine::Registered<MiniBoss14FlameGun> registeredFlame;

using engine::Routine;
using engine::Seconds;
using engine::Vec3;

void MiniBoss14Gun::Fields(engine::FieldList& f) {
  EndlessGun::Fields(f);
  f("fxGun", effectGun)("scaleFXGun", scale)("angleFx", rotateFx);
}

// --- Coal

void CoalShot::Fields(engine::FieldList& f) {
  MiniBoss14Gun::Fields(f);
  f("boss", boss)("debugSkill", debugSkill)("currenPhase", currenPhase);
  f("phase1WaveNumb", phase1.waves)("phase1DirNumb", phase1.directions)("phase1BulletNumb", phase1.volleys);
  f("phase2WaveNumb", phase2.waves)("phase2DirNumb", phase2.directions)("phase2BulletNumb", phase2.volleys);
  f("phase1BulletAngle", phase1.step)("phase2BulletAngle", phase2.step);
  f("animDelay", animDelay)("bulletRate", bulletRate)("waveRate", waveRate)("attackDelay", attackDelay);
  f.Required("baseGunTransform", baseGunTransform)("lockRotation", lockRotation);
  f("useCurveSpeed", useCurveSpeed)("curveSpeed", curveSpeed);
  f.Required("anim", anim)("animBoolTrigger", animBoolTrigger);
  f("maxAnimSpeed", maxAnimSpeed)("animIncreaseSpeed", animIncreaseSpeed);
}

// Nothing else here lowers the animator's speed once OnFrame has raised it, so a cannon taken
// again gets the original's speed back and waits for its next wind-up.
void CoalShot::OnTaken(const engine::Component& original) {
  animPreparing = false;
  anim->speed = static_cast<const CoalShot&>(original).anim->speed;
}

void CoalShot::Attack() {
  // Cycle has no end of its own, so a second Attack while one runs must not start another beside
  // it.
  if (!std::exchange(isShooting, true)) Run(Cycle());
}

void CoalShot::OnFrame() {
  if (animPreparing && anim->speed < maxAnimSpeed) anim->speed += animIncreaseSpeed * engine::DeltaTime();
}

Routine CoalShot::Cycle() {
  animPreparing = true;
  while (true) {
    anim->Set(animBoolTrigger, true);
    co_await Seconds(animDelay);
    // The phase is read once a cycle, after the wind-up, so a change during the waves shows only
    // in the next cycle.
    if (boss && !debugSkill) currenPhase = boss->currentPhase == 1 ? ECoalType::Phase1 : ECoalType::Phase2;
    const Rings rings = currenPhase == ECoalType::Phase1 ? phase1 : phase2;
    for (int i = 0; i < rings.waves; ++i) co_await Wave(rings);
    co_await Seconds(attackDelay);
  }
}

Routine CoalShot::Wave(Rings rings) {
  const engine::Transform& barrel = baseGunTransform->transform;
  PlayFxAt(barrel.Position());
  anim->Set(animBoolTrigger, false);
  float turned = 0;
  for (int volley = 0; volley < rings.volleys; ++volley) {
    // turned grows with each bullet and carries over between volleys: two directions with a step
    // of 3 give 0 and 183, then 6 and 189.
    for (int k = 0; k < rings.directions; ++k, turned += rings.step) {
      // This is whole-number division: 7 directions lie 51 degrees apart, and with no step the
      // last is at 306, which leaves a gap of 54.
      const int around = 360 / rings.directions * k;
      ShotBullet((lockRotation ? 0 : barrel.Angle()) + turned + static_cast<float>(around), barrel.Position());
    }
    co_await Seconds(bulletRate);
  }
  co_await Seconds(waveRate);
  anim->Set(animBoolTrigger, true);
}

void CoalShot::ShotBullet(float direction, const Vec3& from) {
  Bullet& bullet = SpawnBullet(from);
  if (useCurveSpeed)
    Glide(bullet, engine::Direction(direction) * MaxDistance, bulletSpeed, curveSpeed);
  else
    bullet.Launch(MakeFlight(bulletSpeed, direction));
  OnShot.Raise(bullet);
}

// --- Bullets

void MiniBoss14BulletGun::Settings::Fields(engine::FieldList& f) {
  f("boss", boss)("waveDelay", waveDelay)("bulletRate", bulletRate);
  f("waveNumbPhase1", phase1.count)("bulletInWavePhase1", phase1.bullets);
  f("straightDistancePhase1", phase1.straightDistance)("randomAnglePhase1", phase1.randomAngle);
  f("firstBulletSpeedPhase1", phase1.firstSpeed)("secondBulletSpeedPhase1", phase1.secondSpeed);
  f("waveNumbPhase2", phase2.count)("bulletInWavePhase2", phase2.bullets);
  f("straightDistancePhase2", phase2.straightDistance)("randomAnglePhase2", phase2.randomAngle);
  f("firstBulletSpeedPhase2", phase2.firstSpeed)("secondBulletSpeedPhase2", phase2.secondSpeed);
}

void MiniBoss14BulletGun::Fields(engine::FieldList& f) {
  MiniBoss14Gun::Fields(f);
  settings.Fields(f);
}

void MiniBoss14BulletGun::Attack() {
  Run(Fire(settings.boss && settings.boss->currentPhase != 1 ? settings.phase2 : settings.phase1));
}

Routine MiniBoss14BulletGun::Fire(Waves waves) {
  for (int wave = 0; wave < waves.count; ++wave) {
    // Both points are fixed for the whole wave, so its bullets follow one line even if the gun
    // turns meanwhile.
    const Vec3 from = transform.Position(), to = from + transform.Up() * waves.straightDistance;
    for (int i = 0; i < waves.bullets; ++i) {
      Slide(from, to, waves);
      co_await Seconds(settings.bulletRate);
    }
    co_await Seconds(settings.waveDelay);
  }
}

void MiniBoss14BulletGun::Slide(const Vec3& from, const Vec3& to, const Waves& waves) {
  PlayFxAt(transform.Position());
  Bullet& bullet = SpawnBullet(from);
  // randomAngle is the whole spread: 30 gives -15 to 15 degrees around the gun's angle when the
  // bullet starts, not when it reaches the point.
  const float aside = engine::RandomFloat(-waves.randomAngle / 2, waves.randomAngle / 2);
  const engine::Flight flight = MakeFlight(waves.secondSpeed, transform.Angle() + aside);
  // firstSpeed times the slide, and secondSpeed is for the flight after it. The flight is captured
  // by value because the callback runs after this method has returned.
  engine::MoveTo(bullet.transform, to, FlightTime(waves.straightDistance, waves.firstSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({&bullet, [&bullet, flight] { bullet.Launch(flight); }});
}

// --- Flame

void MiniBoss14FlameGun::Fields(engine::FieldList& f) {
  MiniBoss14Gun::Fields(f);
  f.Required("childFx", childFx)("bulletRate", bulletRate)("shotTime", shotTime);
  f("waveAngle", waveAngle)("rotateSpeed", rotateSpeed)("multiple", multiple);
}

void MiniBoss14FlameGun::Attack() {
  // An earlier Stream that is still waiting would find isShooting true again and fire beside the
  // new one.
  StopRoutines();
  t = 0;
  isShooting = true;
  childFx->SetActive(true);
  childFx->Need<engine::ParticleSystem>().Play();
  Run(Stream());
}

void MiniBoss14FlameGun::Stop() {
  MiniBoss14Gun::Stop();
  if (childFx) childFx->Need<engine::ParticleSystem>().Stop();
}

void MiniBoss14FlameGun::OnLateFrame() {
  if (!isShooting) return;
  // The flame turns back once it is past half of waveAngle on the side it is heading for. The
  // product is then negative, so it can't flip again before the other side. With 30 and 15 it
  // moves 225 degrees a second between about -15 and 15.
  if (swing * multiple > waveAngle / 2) multiple = -multiple;
  swing += rotateSpeed * engine::DeltaTime() * waveAngle * multiple / 2;
  childFx->transform.SetLocalAngle(swing);
  t += engine::DeltaTime();
  // Stream notices this at its next check, after its current wait, and then levels the flame and
  // stops the particles.
  if (t > shotTime) isShooting = false;
}

Routine MiniBoss14FlameGun::Stream() {
  while (isShooting) {
    PlayFxAt(transform.Position());
    Glide(SpawnBullet(transform.Position()), childFx->transform.Up() * MaxDistance, bulletSpeed);
    co_await Seconds(bulletRate);
  }
  childFx->transform.SetLocalAngle(0);
  childFx->Need<engine::ParticleSystem>().Stop();
}

}  // namespace ZD
