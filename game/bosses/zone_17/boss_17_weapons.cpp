/*
 * Fires the rockets of two salvo weapons and the single bullets of a gun. Salvo() holds the timing
 * that both salvos share: it shows the warning, has FireNextTube choose a tube for each rocket,
 * and at the end tells the boss through AttackDone, which frees the wait in its IEAttack. The
 * subclasses decide how a rocket flies in ShotBullet. The homing weapon has no tubes of its own
 * but takes those of the barrage part when it starts.
 */
#include "game/bosses/zone_17/boss_17_weapons.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/bosses/zone_17/boss_17.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

using engine::Seconds;
using engine::Vec3;

static const engine::Registered<Boss17AreaRocketPart> registeredArea;
static const engine::Registered<Boss17HomingWeapon> registeredHoming;
static const engine::Registered<RandomSingleShot> registeredSingle;

void Boss17Salvo::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate");
  f.Required("groundBase", groundBase)("startDelay", startDelay)("endDelay", endDelay);
  f("rocketNumb", rocketNumb)("rocketInterval", rocketInterval);
}

// The routine is cut before its end, so the warning has to be hidden here and AttackDone is not
// called.
void Boss17Salvo::Stop() {
  StopRoutines();
  ShowWarning(false);
}

engine::Routine Boss17Salvo::Salvo() {
  co_await Seconds(startDelay);
  // Raised before the warning shows, as the circle of the barrage follows the target only while
  // this is set.
  attacking = true;
  co_await engine::NextFrame();
  ShowWarning(true);
  for (int i = 0; i < rocketNumb; ++i) {
    FireNextTube();
    co_await Seconds(rocketInterval);
  }
  ShowWarning(false);
  co_await Seconds(endDelay);
  boss->AttackDone();
}

// There must be at least one tube, or at() throws. gunAnims may be shorter than firePos: with 4
// tubes and 2 animators, tubes 2 and 3 fire without an animation.
void Boss17Salvo::FireNextTube() {
  const int tubes = static_cast<int>(firePos.size());
  lastIndex = lastIndex < 0 ? engine::RandomInt(0, tubes) : Utils::AnotherIndex(lastIndex, tubes);
  if (lastIndex < std::ssize(gunAnims)) gunAnims[lastIndex]->Trigger(attackTrigger);
  const Vec3 mouth = firePos.at(lastIndex)->transform.Position();
  // The second argument points from the middle of the base, moved by startPos, out through the
  // mouth.
  ShotBullet(mouth, mouth - (groundBase->transform.Position() + startPos));
}

// --- The barrage

void Boss17AreaRocketPart::Fields(engine::FieldList& f) {
  Boss17Salvo::Fields(f);
  f.Required("boss", boss)("startPos", startPos).Required("firePos", firePos)("gunAnims", gunAnims);
  f("attackTrigger", attackTrigger).Required("warningObj", warningObj)("rocketSpeed", rocketSpeed);
  f("bulletMoveCurve", bulletMoveCurve)("targetAreaRadius", targetAreaRadius)("warningChaseSpeed", warningChaseSpeed);
}

void Boss17AreaRocketPart::OnStarted() {
  warningObj->SetParent(nullptr);
  warningObj->SetActive(false);
  // Set after the parent is gone, so the local scale is the size in the world. Twice the radius is
  // the width: a radius of 3 gives a scale of 6.
  warningObj->transform.SetLocalScale(Vec3(2, 2, 2) * targetAreaRadius);
}

void Boss17AreaRocketPart::ShowWarning(bool show) {
  if (warningObj) warningObj->SetActive(show);
}

void Boss17AreaRocketPart::OnFrame() {
  const engine::Object* target = OwnerTarget();
  if (!attacking || !target) return;
  engine::Transform& circle = warningObj->transform;
  const Vec3 way = target->transform.Position() - circle.Position();
  // The smaller of step and remaining way keeps the circle from shooting past the target.
  circle.SetPosition(circle.Position() +
                     way.Normalized() * std::min(warningChaseSpeed * engine::DeltaTime(), way.Length()));
}

// The goal is drawn around the circle at launch, so a rocket in flight doesn't follow it any more.
// It first flies outwards to the bend, then curves in: with the goal 9 away the bend lies 5 out
// from the mouth. The speed is fixed, so far goals take longer.
void Boss17AreaRocketPart::ShotBullet(const Vec3& mouth, const Vec3& outwards) {
  Bullet& rocket = SpawnBullet(mouth);
  const Vec3 goal = warningObj->transform.Position() + engine::RandomInCircle(targetAreaRadius);
  const Vec3 bend = mouth + outwards.Normalized() * ((goal - mouth).Length() / 1.8f);
  engine::MoveAlong(rocket.transform, {bend, goal}, engine::EPath::CatmullRom, engine::AtSpeed(rocketSpeed))
      .Ease(bulletMoveCurve)
      .Facing()
      .OnComplete({&rocket, [&rocket] { rocket.OnFar(); }});
  OnShot.Raise(rocket);
}

// --- The homing salvo

void Boss17HomingWeapon::Fields(engine::FieldList& f) {
  Boss17Salvo::Fields(f);
  f.Required("areaRocketPart", areaRocketPart);
  course.Fields(f);
}

// Copies once, so later changes to the barrage part don't reach this weapon.
void Boss17HomingWeapon::OnStarted() {
  startPos = areaRocketPart->startPos;
  boss = areaRocketPart->boss;
  gunAnims = areaRocketPart->gunAnims;
  attackTrigger = areaRocketPart->attackTrigger;
  firePos = areaRocketPart->firePos;
}

// The joystick's heading knows only left and right here, so from either side they leave straight down.
void Boss17HomingWeapon::ShotBullet(const Vec3& mouth, const Vec3& outwards) {
  const float heading = Utils::Get360Angle(Utils::GetAngle(outwards));
  // A heading below 180 is turned by half a circle and others stay: 90 becomes -90, which is the
  // same direction as 270.
  auto& rocket = Spawn<Boss17HomingRocket>(mouth, heading < 180 ? heading - 180 : heading);
  rocket.SetUp(*this, damage, course);
  OnShot.Raise(rocket);
}

// --- The gatling's gun

void RandomSingleShot::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate");
  f("firePosOffset", firePosOffset)("offsetBulletAngle", offsetBulletAngle)("randomAngle", randomAngle);
  f("gunFx", gunFx)("fxOffset", fxOffset)("fxAngleOffset", fxAngleOffset)("fxScale", fxScale);
}

// A randomAngle of 30 strays up to 15 to either side. offsetBulletAngle goes into the flight but
// not into the angle the bullet is spawned with: drawn at 100 with an offset of 90, it flies at
// 190. firePosOffset is added as it is and doesn't turn with the gun, unlike fxOffset.
void RandomSingleShot::Attack() {
  const float direction = transform.Angle() + angle + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  Bullet& bullet = SpawnBullet(transform.Position() + firePosOffset, direction);
  BulletService::ShotBullet(*this, bullet, bulletSpeed, direction + offsetBulletAngle);
  OnShot.Raise(bullet);
}

void RandomSingleShot::PlayFx() {
  if (!gunFx) return;
  engine::Object& flash = Utils::Spawn(*gunFx, transform.ToWorld(fxOffset), fxAngleOffset - angle);
  flash.transform.SetLocalScale({fxScale, fxScale, fxScale});
}

}  // namespace ZD
