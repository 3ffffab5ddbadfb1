/*
 * Plays the crew's attacks as routines: a burst, aimed shots, thrown smoke and the captain's
 * volley. The first two climb and warn through Climbing before they fire, and CrewGun::Shoot sends
 * off the bullets of the three that shoot. The burst, the captain and the splinter gun draw angle
 * and speed for each shot from Scatter. An aimed bullet can lead back to its shooter: AttackAround
 * finds the splinter gun on the parent's weapon and has it fire from where the bullet is.
 */
#include "game/bosses/zone_15/mini_boss_15_guns.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_15/mini_boss_15_crew.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/explosives/area_bullets.h"
#include "game/enemy/weapons/step_spread.h"
#include "game/enemy/zones/smoke_blind.h"

namespace ZD {

static const engine::Registered<MiniBoss15MainEnemySkill1> registeredBurst;
static const engine::Registered<MiniBoss15MainEnemySkill2> registeredAimed;
static const engine::Registered<MiniBoss15MainEnemySkill3> registeredSmoke;
static const engine::Registered<MiniBoss15LastEnemySkill4> registeredCaptain;
static const engine::Registered<MiniBoss15MiniBullet> registeredSplinters;
static const engine::Registered<MiniBoss15MainEnemyBulletSkill2> registeredShot;

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

void CrewGun::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  // The skills below use HeadWeapon without a null check, so it is demanded here.
  f.Require("HeadWeapon")("testShot", testShot)("QuantityBullet", QuantityBullet)("anim", anim);
}

void CrewGun::OnStarted() {
  if (testShot) Attack();
}

void CrewGun::Shoot(const engine::Vec3& from, float speed, float aside) {
  PlayFx();
  // Listeners hear of the attack before the bullet exists.
  OnStartAttack.Raise(*this);
  // The sideways angle counts just for guns that turn with their parent; the others fire straight
  // along FiringAngle.
  Fire(from, speed, FiringAngle() + (useParentRotation ? aside : 0));
}

// The width goes by different names in different guns' data, so the caller passes the name in; the
// other three are shared.
void Scatter::Fields(engine::FieldList& f, const char* widthName) {
  f(widthName, width)("StepRandom", steps)("SpeedMinRandom", leastSpeed)("SpeedMaxRandom", mostSpeed);
}

float Scatter::DrawAngle() const { return DrawStepSpread(width, steps); }

// With bounds of 5 and 8 the draw runs from 5 up to 9.
float Scatter::DrawSpeed() const { return engine::RandomFloat(leastSpeed, mostSpeed + 1); }

void Climbing::Fields(engine::FieldList& f) {
  f("moveRandom", moveRandom)("timeMove", timeMove)("fxWaitShot", fxWaitShot)("offsetAngleFix", offsetAngleFix);
}

Routine Climbing::Climb(int frames) const {
  if (moveRandom) moveRandom->MoveRandom();
  // This timeMove is separate from the climber's own and should cover it, since the climber brings
  // its gun out at the end of its move. A time of 1 with 3 frames of 0.02 waits 1.06 seconds, and
  // the half second below makes 1.56. The waits run even without a climber.
  co_await Seconds(timeMove + static_cast<float>(frames) * engine::DeltaTime());
  co_await Seconds(0.5f);
}

void Climbing::Warn(engine::Object& muzzle) const {
  // Without an effect there is nothing to see, but the callers wait just as long.
  if (!fxWaitShot) return;
  Utils::Spawn(*fxWaitShot, muzzle.transform.Position(), 0, &muzzle).transform.SetLocalAngle(offsetAngleFix);
}

// --- The burst

void MiniBoss15MainEnemySkill1::Fields(engine::FieldList& f) {
  CrewGun::Fields(f);
  scatter.Fields(f, "offSetAngleRandom");
  climbing.Fields(f);
  // CrewGun leaves anim optional, but this burst plays it unchecked.
  f.Require("anim").Required("anim1", anim1)("TimeShot", TimeShot)("TimeWaitShotFx", TimeWaitShotFx);
  f("iconGun", iconGun)("WarningAnimOrFX", WarningAnimOrFX);
}

Routine MiniBoss15MainEnemySkill1::Perform() {
  co_await climbing.Climb(3);
  co_await Warn();
  anim1->Play("Attack");
  anim1->Trigger("Attack");
  // A TimeShot of 2 over 5 bullets gives pauses of 0.4. One more follows the last shot, so the
  // attack animation is left after 2.4 seconds.
  const float pause = TimeShot / QuantityBullet;
  for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
    co_await Seconds(pause);
    bulletSpeed = scatter.DrawSpeed();
    Shoot(Muzzle(), bulletSpeed, scatter.DrawAngle());
    anim->Play("Attack");
  }
  co_await Seconds(pause);
  anim1->Play("Idle");
}

Routine MiniBoss15MainEnemySkill1::Warn() {
  // Settled once before the waits, so the gun that was hidden is the one shown again.
  const bool hidesGun = WarningAnimOrFX && iconGun;
  if (hidesGun) iconGun->SetActive(false);
  if (WarningAnimOrFX)
    anim->Trigger("Warning");
  else
    climbing.Warn(*HeadWeapon);
  co_await Seconds(TimeWaitShotFx);
  if (hidesGun) iconGun->SetActive(true);
  anim->Trigger("IDLE");
  anim1->Trigger("IDLE");
  // The warning lasts 1.6 times TimeWaitShotFx in all: a setting of 0.5 holds the burst back by
  // 0.8 seconds.
  co_await Seconds(0.6f * TimeWaitShotFx);
}

// --- The aimed shots

void MiniBoss15MainEnemySkill2::Fields(engine::FieldList& f) {
  CrewGun::Fields(f);
  climbing.Fields(f);
  f("anim2", anim2)("TimeBetween", TimeBetween)("SpeedBullet", SpeedBullet);
}

Routine MiniBoss15MainEnemySkill2::Perform() {
  co_await climbing.Climb(5);
  for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
    climbing.Warn(*HeadWeapon);
    co_await Seconds(TimeBetween);
    // Looked up after the wait, as the target may have gone meanwhile. That shot is skipped,
    // though its warning and its pause have been spent.
    if (!OwnerTarget()) continue;
    // The reach is set anew for each shot to where the target is now: 3 across and 4 up give 5. It
    // is measured from the gun's own place, not from the muzzle.
    MaxDistance = Vec2(OwnerTarget()->transform.Position() - transform.Position()).Length();
    Shoot(Muzzle(), SpeedBullet);
    if (anim && anim2) anim->Play("Attack");
  }
}

void MiniBoss15MainEnemyBulletSkill2::Fields(engine::FieldList& f) {
  f("Parent", Parent)("AttackAround", &MiniBoss15MainEnemyBulletSkill2::AttackAround);
}

void MiniBoss15MainEnemyBulletSkill2::AttackAround() {
  auto* splinters = Parent && Parent->weapon ? Parent->weapon->Get<MiniBoss15MiniBullet>() : nullptr;
  // Burst is a routine on the splinter gun, so that gun has to be running to play it.
  if (splinters && splinters->IsRunning()) splinters->AttackAround(transform.Position());
}

void MiniBoss15MiniBullet::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  scatter.Fields(f, "AngleRandom");
  f("QuantityBulet", QuantityBulet)("TimeBetween", TimeBetween);
}

void MiniBoss15MiniBullet::AttackAround(Vec2 Pos) {
  // The place is kept by value, because the bullet may be gone before the burst is over.
  firstPos = Pos;
  Run(Burst());
}

Routine MiniBoss15MiniBullet::Burst() {
  for (int i = 0; static_cast<float>(i) < QuantityBulet; ++i) {
    co_await Seconds(TimeBetween);
    PlayFx();
    OnStartAttack.Raise(*this);
    bulletSpeed = scatter.DrawSpeed();
    Fire(firstPos, bulletSpeed, FiringAngle() + (useParentRotation ? scatter.DrawAngle() : 0));
  }
}

// --- The smoke

void MiniBoss15MainEnemySkill3::Fields(engine::FieldList& f) {
  CrewGun::Fields(f);
  f("TimeBetween", TimeBetween)("TimeExistSmoke", TimeExistSmoke)("TimeWaitAttack", TimeWaitAttack);
  f("TimeAnim", TimeAnim)("BulletSpeedNew", BulletSpeedNew)("_powerUnit", _powerUnit)("animationCurve", animationCurve);
  f.Required("SmokePrefab", SmokePrefab)("fxExplode", fxExplode)("iconGun", iconGun);
}

Routine MiniBoss15MainEnemySkill3::Perform() {
  if (iconGun) iconGun->SetActive(false);
  for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
    PlayFx();
    // Each throw is its own routine, so TimeBetween alone spaces them. With 0.5 between and a
    // TimeWaitAttack of 0.8, the second throw starts before the first bomb has left.
    Run(Throw());
    if (anim) anim->Play("Attack Throw");
    co_await Seconds(TimeBetween);
  }
  if (iconGun) iconGun->SetActive(true);
}

Routine MiniBoss15MainEnemySkill3::Throw() {
  co_await Seconds(TimeWaitAttack);
  // Checked after the wind-up, since the target may be lost during it; then no bomb is made.
  if (!OwnerTarget()) co_return;
  auto& bomb = Spawn<MiniBoss15BombSkill3>(HeadWeapon->transform.Position());
  bomb.SetupTime(TimeExistSmoke);
  // Fixed at the moment of the throw, so a target that drives on can leave the spot before the
  // bomb lands.
  const Vec2 place = OwnerTarget()->transform.Position();
  const Toss toss(transform.Position(), place, _powerUnit, BulletSpeedNew);
  // The gun may vanish while the bomb is in the air. The callback holds it by Ref to notice this,
  // and then just ends the bomb's way, with no smoke.
  engine::JumpTo(bomb.transform, place, toss.height, toss.seconds)
      .Ease(animationCurve)
      .OnComplete({&bomb, [gun = engine::Ref<MiniBoss15MainEnemySkill3>(this), &bomb] {
                     gun ? gun->Land(bomb) : bomb.EndWay();
                   }});
}

void MiniBoss15MainEnemySkill3::Land(Bullet& bomb) {
  // Read before EndWay, after which the bomb may no longer be there to ask.
  const Vec2 place = bomb.transform.Position();
  if (fxExplode) Utils::Spawn(*fxExplode, place);
  bomb.EndWay();
  Run(Smoke(place));
}

Routine MiniBoss15MainEnemySkill3::Smoke(Vec2 place) {
  co_await Seconds(TimeAnim);
  SmokeBlindController::Spawn(*SmokePrefab, place, TimeExistSmoke);
}

// --- The captain

void MiniBoss15LastEnemySkill4::Fields(engine::FieldList& f) {
  CrewGun::Fields(f);
  scatter.Fields(f, "offSetAngleRandom");
  f("TimeShot", TimeShot)("anim2", anim2)("Gun", Gun);
}

void MiniBoss15LastEnemySkill4::OnEnabled() {
  // Without an animator nothing here shows the gun again; it stays hidden until Perform.
  ShowGun(false);
  if (anim) Run(Appear());
}

Routine MiniBoss15LastEnemySkill4::Appear() {
  anim->Play("Show");
  co_await Seconds(0.5f);
  ShowGun(true);
}

void MiniBoss15LastEnemySkill4::ShowGun(bool show) {
  if (Gun) Gun->SetEnabled(show);
}

Routine MiniBoss15LastEnemySkill4::Perform() {
  // Covers a captain with no animator, and an attack that starts within the half second of Appear.
  ShowGun(true);
  for (int i = 0; static_cast<float>(i) < QuantityBullet; ++i) {
    // The pause comes before each shot, so the last bullet leaves as TimeShot runs out: 6 bullets
    // in 3 seconds go every 0.5.
    co_await Seconds(TimeShot / QuantityBullet);
    bulletSpeed = scatter.DrawSpeed();
    Shoot(Muzzle(), bulletSpeed, scatter.DrawAngle());
    // The shot has already gone, so a missing animator costs the animations and no bullets.
    if (!anim || !anim2) continue;
    anim->Play("Attack");
    anim2->Play("Attack");
  }
}

}  // namespace ZD
