/*
 * Drives a turning dial and the rocket guns seated on it. While the dial is alive, a gun's
 * collider handed to CheckCollier makes the light swell and then that gun fire a wave. Stop raises
 * die, after which a dial that is still active no longer turns freely but winds on to its zero
 * position, and there the locks and then the gate open. The guns are placed on their seats in
 * every frame; a closed gun shares its seat's angle, while one armed through Open turns itself
 * upright.
 */
#include "game/bosses/zone_16/boss_16_dial.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/boss/boss_part.h"

namespace ZD {

static const engine::Registered<Boss16ClockRocketWeapon> registeredGun;
static const engine::Registered<Boss16RotatePlatform> registeredDial;
static const engine::Registered<Boss16ClockCheck> registeredCheck;

using engine::Routine;
using engine::Seconds;

// Limits the flight of randomly strayed rockets; those of an even fan are not capped.
static constexpr float LONGEST_CONE = 15;
static constexpr float RIGHTING_SPEED = 180;  // degrees a second
// Closer to zero than this counts as arrived, both for the dial and for an armed gun.
static constexpr float AT_REST = 1;           // degrees

// --- A gun

void Boss16ClockRocketWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate");
  f("rocketPos", rocketPos).Required("anim", anim).Required("thisCollider", thisCollider)("openDelay", openDelay);
  f("openTrigger", openTrigger)("closeTrigger", closeTrigger)("attackTrigger", attackTrigger);
  f("bulletCurve", bulletCurve)("realRandom", realRandom)("waveNumb", waveNumb)("waveInterval", waveInterval);
  f("randomAngle", randomAngle)("gunSfx", gunSfx)("fxGun", fxGun)("scaleFXGun", scaleFXGun)("angleFx", angleFx);
  f("Active", &Boss16ClockRocketWeapon::Active);
}

Routine Boss16ClockRocketWeapon::Open() {
  anim->Play(openTrigger);
  co_await Seconds(openDelay);
  // Set after the delay, so until the opening is over the gun ignores Attack and keeps turning
  // with its seat.
  actived = true;
  thisCollider->SetEnabled(true);
}

void Boss16ClockRocketWeapon::Attack() {
  if (actived && OwnerTarget()) Run(Wave());
}

void Boss16ClockRocketWeapon::Stop() {
  StopRoutines();
  if (anim) anim->Play(closeTrigger);
  if (thisCollider) thisCollider->SetEnabled(false);
  actived = isShooting = false;
}

Routine Boss16ClockRocketWeapon::Wave() {
  const auto wayToTarget = [this] { return engine::Vec2(OwnerTarget()->transform.Position() - transform.Position()); };
  // The aim is taken once for the whole wave, while the distance is measured anew for each shot. A
  // target that moves sideways is not followed, and one that vanishes ends the wave.
  const float aim = engine::AngleOf(wayToTarget());
  for (float k = 0; k < waveNumb && OwnerTarget(); ++k) {
    const float distance = wayToTarget().Length();
    // With a randomAngle of 60 a random shot strays by up to 30 degrees to either side. Otherwise
    // a wave of 3 goes out at -30, 0 and 30, and a wave of 1 straight ahead, which also avoids
    // dividing by zero. The extra length carries the rocket a little past the target.
    if (realRandom)
      _ShotBullet(aim + engine::RandomFloat(-randomAngle, randomAngle) / 2, std::min(distance + 0.5f, LONGEST_CONE));
    else
      _ShotBullet(waveNumb > 1 ? aim + randomAngle * (k / (waveNumb - 1) - 0.5f) : aim, distance + 1);
    co_await Seconds(waveInterval);
  }
}

void Boss16ClockRocketWeapon::_ShotBullet(float direction, float distance) {
  anim->Play(attackTrigger);
  MaxDistance = 0;
  for (const auto& tube : rocketPos) {
    PlayFX(tube->transform.Position());
    Bullet& rocket = SpawnBullet(tube->transform.Position(), direction - 90);
    // The way is given relative to the tube, so rockets from several tubes fly side by side and do
    // not meet at the target.
    Glide(rocket, engine::Direction(direction) * distance, bulletSpeed, bulletCurve);
  }
}

void Boss16ClockRocketWeapon::PlayFX(const engine::Vec3& position) {
  engine::PlayOnce(gunSfx);
  if (!fxGun) return;
  engine::Transform& flash = Utils::Spawn(*fxGun, position, 0, &object).transform;
  flash.SetLocalAngle(angleFx - angle);
  flash.SetLocalScale(scaleFXGun);
}

// --- The dial

void Boss16ClockCheck::Fields(engine::FieldList& f) { f.Required("boss16RotatePlatform", boss16RotatePlatform); }

void Winding::Fields(engine::FieldList& f) {
  f("clockWise", clockWise)("startRotateSpeed", startRotateSpeed)("maxRotatSpeed", maxRotatSpeed);
}

void Boss16RotatePlatform::Fields(engine::FieldList& f) {
  WeaponSkill::Fields(f);
  winding.Fields(f);
  f.Required("clockPart", clockPart)("gunBaseTransform", gunBaseTransform)("rocketGun", rocketGun);
  f("bulletSpeed", bulletSpeed).Required("glowRenderer", glowRenderer)("anglePerGun", anglePerGun);
  f("flashTime", flashTime).Required("leftLockAnim", leftLockAnim).Required("rightLockAnim", rightLockAnim);
  f("unlockTrigger", unlockTrigger)("unlockDelay", unlockDelay).Required("anim", anim)("openTrigger", openTrigger);
  f("OnHpChangedHandler", &Boss16RotatePlatform::OnHpChangedHandler);
}

void Boss16RotatePlatform::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  WeaponSkill::Init(stats, multiplier);
  ChangeOwner(Owner.Get());
  // The dial's own speed replaces whatever the guns were set up with.
  for (const auto& weapon : Weapons) weapon->bulletSpeed = bulletSpeed;
}

// White with no alpha, so the fades need to change nothing but the alpha.
void Boss16RotatePlatform::OnStarted() { glowRenderer->color = {1, 1, 1, 0}; }

void Boss16RotatePlatform::Stop() {
  StopRoutines();
  // The flag active is left alone here: a dial that was turning must go on to its zero position
  // and open.
  die = true;
  for (const auto& gun : rocketGun) gun->Stop();
  engine::KillTweens(*glowRenderer);
  glowRenderer->color.a = 0;
}

void Boss16RotatePlatform::Kill() {
  WeaponSkill::Kill();
  // Has to come before Stop, which sets die. Once die is set this line can no longer switch the
  // dial on, so a gate that has opened is not opened again.
  active = active || !die;  // also one that never turned opens its gates
  Stop();
}

void Boss16RotatePlatform::OnFrame() {
  if (active) Turn();
  // After the turn, so that the guns take the places their seats have reached in this frame.
  CarryGuns();
}

void Boss16RotatePlatform::Turn() {
  const float step = winding.Speed() * engine::DeltaTime();
  const float off = std::abs(Utils::Get180Anlge(transform.LocalAngle()));
  if (!die) {
    if (clockPart->IsAlive()) transform.Turn(winding.Sign() * step);
  } else if (off > AT_REST) {
    // It keeps to its winding direction even when the other way is shorter. Winding upwards from
    // 350 in steps of 3 it passes 353, 356 and 359, then the branch below sets it to 0. The
    // smaller of the two values keeps it from overshooting.
    transform.Turn(winding.Sign() * std::min(off, step));
  } else {
    // Cleared first, so that the opening is started once and not again in the next frame.
    active = false;
    transform.SetLocalAngle(0);
    Run(IEOpen());
  }
}

// A closed gun turns with its seat, an armed one rights itself.
void Boss16RotatePlatform::CarryGuns() {
  // The most a gun may turn in one frame: 3 degrees at 60 frames a second. One that is 20 degrees
  // off gets upright over several frames instead of jumping.
  const float most = RIGHTING_SPEED * engine::DeltaTime();
  for (size_t i = 0; i < std::min(gunBaseTransform.size(), rocketGun.size()); ++i) {
    const engine::Transform& seat = gunBaseTransform[i]->transform;
    engine::Transform& gun = rocketGun[i]->transform;
    gun.SetPosition(seat.Position());
    if (!rocketGun[i]->IsActived())
      gun.SetAngle(seat.Angle());
    else if (const float off = Utils::Get180Anlge(gun.LocalAngle()); std::abs(off) > AT_REST)
      gun.Turn(-std::clamp(off, -most, most));
  }
}

void Boss16RotatePlatform::CheckCollier(engine::Collider& collider) {
  auto* gun = collider.Get<Boss16ClockRocketWeapon>();
  if (!gun || !active || !clockPart->IsAlive()) return;
  // A new gun takes the light over, and if the one before has not fired yet, its shot is dropped.
  // The tweens are ended separately because the last fade runs on after its routine is over.
  glow.Stop();
  engine::KillTweens(*glowRenderer);
  glow = Run(GlowAndFire(gun));
}

Routine Boss16RotatePlatform::GlowAndFire(engine::Ref<Boss16ClockRocketWeapon> gun) {
  // The light swells for as long as the dial needs to turn by anglePerGun, so a faster dial also
  // glows up faster.
  co_await engine::FadeTo(*glowRenderer, 0.8f, FlightTime(anglePerGun, winding.Speed()));
  co_await engine::FadeTo(*glowRenderer, 1, flashTime / 2);
  // Not awaited, so the gun fires at the brightest moment, just as the light begins to fade.
  engine::FadeTo(*glowRenderer, 0, flashTime / 2);
  gun->Shot();
}

Routine Boss16RotatePlatform::IEOpen() {
  leftLockAnim->Trigger(unlockTrigger);
  rightLockAnim->Trigger(unlockTrigger);
  co_await Seconds(unlockDelay);
  anim->Trigger(openTrigger);
}

}  // namespace ZD
