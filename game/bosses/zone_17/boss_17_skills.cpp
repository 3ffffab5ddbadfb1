/*
 * Times the attacks of three guns. Play() starts the IEAttack routine of a gun, which waits out
 * startDelay, shoots, waits out endDelay and reports. Stop() cuts that routine off, so the report
 * at its end is not reached. The gatling and the minigun let gunAiming follow the target for as
 * long as they attack; the heavy gun switches it off, brings its barrel to rest and relies on the
 * boss to turn. It also hands the boss its turning speed and range, and tells it in each frame
 * with a target whether that is in range.
 */
#include "game/bosses/zone_17/boss_17_skills.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/bosses/zone_17/boss_17.h"
#include "game/bosses/zone_17/boss_17_weapons.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

using engine::DeltaTime;
using engine::Routine;
using engine::Seconds;

static const engine::Registered<Boss17GlatingGun> registeredGatling;
static const engine::Registered<Boss17MiniGunSkill> registeredMinigun;
static const engine::Registered<Boss17MuzzleBazoka> registeredHeavy;

void Boss17GunSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("anim", anim).Required("gunAiming", gunAiming)("startDelay", startDelay)("endDelay", endDelay);
}

// --- Gatling

void Boss17GlatingGun::Fields(engine::FieldList& f) {
  Boss17GunSkill::Fields(f);
  f.Required("glatingGun", glatingGun)("attackTrigger", attackTrigger)("attackDoneTrigger", attackDoneTrigger);
  f("randomAngle", randomAngle)("bulletNumb", bulletNumb)("bulletInterval", bulletInterval);
  f("startMaxDistance", startMaxDistance)("endMaxDistance", endMaxDistance);
  f("maxDistanceIncreaseSpeed", maxDistanceIncreaseSpeed);
}

// The spread and reach set on the skill replace those of the gun itself.
void Boss17GlatingGun::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  Arm(*glatingGun, stats, multiplier);
  glatingGun->randomAngle = randomAngle;
  glatingGun->MaxDistance = startMaxDistance;
}

Routine Boss17GlatingGun::IEAttack() {
  gunAiming->Active();
  // Local, so the reach begins anew with each attack.
  float maxDistance = startMaxDistance;
  co_await Seconds(startDelay);
  anim->Trigger(attackTrigger);
  for (int i = 0; i < bulletNumb; ++i) {
    co_await Seconds(bulletInterval);
    // Grows by the shot and not by the frame: with the defaults 3 * 0.2 = 0.6, so the first bullet
    // reaches 3.6 and the second 4.2. The test comes before the addition, so the reach can pass
    // endMaxDistance by up to one such step.
    if (maxDistance <= endMaxDistance) maxDistance += maxDistanceIncreaseSpeed * bulletInterval;
    glatingGun->MaxDistance = maxDistance;
    glatingGun->Shot();
  }
  anim->Trigger(attackDoneTrigger);
  co_await Seconds(endDelay);
  gunAiming->Deactivate();
  ReportDone();
}

// --- Minigun

void Boss17MiniGunSkill::Fields(engine::FieldList& f) {
  Boss17GunSkill::Fields(f);
  f.Required("miniGun", miniGun)("shotAnimationName", shotAnimationName);
  f("changeAttackDelay", changeAttackDelay)("attackIndex", attackIndex);
  f.Required("attack1BulletPrefabs", attack1BulletPrefabs)("attack1BulletSpeed", attack1BulletSpeed);
  f("attack1RandomAngle", attack1RandomAngle)("attack1MinRandomAngle", attack1MinRandomAngle);
  f("attack1BulletNumb", attack1BulletNumb)("attack1Interval", attack1Interval);
  f.Required("attack2BulletPrefabs", attack2BulletPrefabs)("attack2BulletSpeed", attack2BulletSpeed);
  f("attack2BulletInWave", attack2BulletInWave)("attack2WaveNumb", attack2WaveNumb);
  f("attack2BulletInterval", attack2BulletInterval)("attack2WaveInterval", attack2WaveInterval);
  f.Required("attack3BulletPrefabs", attack3BulletPrefabs)("attack3BulletSpeed", attack3BulletSpeed);
  f("attack3BulletNumb", attack3BulletNumb)("attack3BulletInterval", attack3BulletInterval);
  f("attack3GunRotateSpeed", attack3GunRotateSpeed)("attack3RotateAngle", attack3RotateAngle);
}

// Takes the resting values before a pattern changes them. The patterns set their offsets relative
// to these, and PlayAttack puts them back.
void Boss17MiniGunSkill::OnStarted() {
  savedOffsetRotation = gunAiming->OffsetRotation;
  savedRotationSpeed = gunAiming->RotationSpeed;
}

Routine Boss17MiniGunSkill::IEAttack() {
  gunAiming->Active();
  co_await Seconds(startDelay);
  // Shuffles a copy, so the configured list keeps its order. A number that stands in it twice is
  // played twice.
  std::vector<int> patterns = attackIndex;
  engine::RandomShuffle(patterns);
  for (size_t i = 0; i < patterns.size(); ++i) {
    if (i > 0) co_await Seconds(changeAttackDelay);
    co_await PlayAttack(patterns[i]);
  }
  co_await Seconds(endDelay);
  gunAiming->Deactivate();
  ReportDone();
}

// A number other than 1 to 3 shoots nothing. The aiming is reset after the pattern, as the second
// one sets no speed or offset of its own and would inherit those of the one before.
Routine Boss17MiniGunSkill::PlayAttack(int pattern) {
  if (pattern == 1) co_await IEAttack1();
  if (pattern == 2) co_await IEAttack2();
  if (pattern == 3) co_await IEAttack3();
  gunAiming->RotationSpeed = savedRotationSpeed;
  gunAiming->OffsetRotation = savedOffsetRotation;
}

// Within a half width to both sides, and at least a gap away from the last where there is room for that.
static float DrawAside(float half, float last, float gap) {
  // Measures the free room on both sides of the last value, draws once over their sum and maps the
  // draw back. With half 15, last 0 and gap 5 both rooms are 10 wide: a draw of 4 gives -11, a
  // draw of 12 gives 13. With last 15 there is no room above, and the result lies between -15 and
  // 10. A side without room counts as 0, so it can't shrink the other.
  const float below = std::max(last - gap + half, 0.0f), above = std::max(half - last - gap, 0.0f);
  const float drawn = engine::RandomFloat(0, below + above);
  return drawn < below ? drawn - half : half - (drawn - below);
}

Routine Boss17MiniGunSkill::IEAttack1() {
  Load(attack1BulletPrefabs, attack1BulletSpeed);
  // Fast enough for the gun to reach its new aim before the shot: in an interval of 0.2 s it can
  // turn 144 degrees, while the whole spread is 30.
  gunAiming->RotationSpeed = 720;
  float aside = 0;
  for (int i = 0; i < attack1BulletNumb; ++i) {
    aside = DrawAside(attack1RandomAngle / 2, aside, attack1MinRandomAngle);
    gunAiming->OffsetRotation = savedOffsetRotation + aside;
    co_await Seconds(attack1Interval);
    ShotBullet();
  }
}

// The gap between two waves is both waits together, 0.2 + 0.3 = 0.5 s with the defaults. The last
// wave waits them out too.
Routine Boss17MiniGunSkill::IEAttack2() {
  Load(attack2BulletPrefabs, attack2BulletSpeed);
  for (int wave = 0; wave < attack2WaveNumb; ++wave) {
    for (int i = 0; i < attack2BulletInWave; ++i) {
      ShotBullet();
      co_await Seconds(attack2BulletInterval);
    }
    co_await Seconds(attack2WaveInterval);
  }
}

// Swings the aim from one side of the target to the other while a clock of its own fires. It ends
// by the number of shots and not by the swings: 50 bullets at 0.2 s take about 10 s. Without a
// target the aim stays on its side and the shooting goes on.
Routine Boss17MiniGunSkill::IEAttack3() {
  Load(attack3BulletPrefabs, attack3BulletSpeed);
  gunAiming->RotationSpeed = attack3GunRotateSpeed;
  float aside = attack3RotateAngle / 2, time = 0;
  gunAiming->OffsetRotation = savedOffsetRotation + aside;
  for (int shots = 0; shots < attack3BulletNumb; co_await engine::NextFrame()) {
    time += DeltaTime();
    if (time > attack3BulletInterval) {
      ShotBullet();
      // Subtracts rather than sets to 0, so what a frame ran over counts towards the next shot:
      // 0.21 leaves 0.01. A long frame still fires one bullet, and the rest follow in the next
      // frames.
      time -= attack3BulletInterval;
      ++shots;
    }
    if (!MeetRotate()) continue;
    aside = -aside;
    gunAiming->OffsetRotation = savedOffsetRotation + aside;
  }
}

// The patterns share one gun, so each has to load its own bullet and speed before it shoots.
void Boss17MiniGunSkill::Load(const engine::Ref<engine::Object>& bullet, float speed) {
  miniGun->bulletTemplate = bullet;
  miniGun->bulletSpeed = speed;
}

void Boss17MiniGunSkill::ShotBullet() {
  anim->Play(shotAnimationName);
  miniGun->Shot();
}

// The aiming rests within one step of its aim, which in a long frame is more than two degrees.
bool Boss17MiniGunSkill::MeetRotate() const {
  const engine::Object* target = OwnerTarget();
  if (!target) return false;
  const engine::Transform& gun = gunAiming->transform;
  const float way = engine::AngleOf(target->transform.Position() - gun.Position());
  // The offset is part of the sum, so the aim is met with the gun turned aside by it. For a target
  // at 90 degrees and an offset of 25 the error is 0 when the gun stands at -25.
  const float error = std::abs(engine::AngleBetween(gun.Angle() + 90 + gunAiming->OffsetRotation, way));
  return error < 2 || error <= gunAiming->RotationSpeed * DeltaTime();
}

// --- Heavy gun

void Boss17MuzzleBazoka::Fields(engine::FieldList& f) {
  Boss17GunSkill::Fields(f);
  f.Required("boss", boss).Required("gunPos", gunPos).Required("warningObj", warningObj);
  f("attackAnimation", attackAnimation)("aimingRotateSpeed", aimingRotateSpeed)("detectRange", detectRange);
  f("waveNumb", waveNumb)("waveInterval", waveInterval)("warningTime", warningTime)("channelingTime", channelingTime);
  f("damageRadius", damageRadius)("channelingSfx", channelingSfx)("exploseSfx", exploseSfx);
  f("muzzleFx", muzzleFx)("gunFxScale", gunFxScale)("gunFxOffset", gunFxOffset);
  f("exploseFx", exploseFx)("exploseFxScale", exploseFxScale)("groundent", groundent);
}

void Boss17MuzzleBazoka::OnStarted() {
  boss->rotateSpeedWhileAiming = aimingRotateSpeed;
  // Hidden until a wave shows it, and taken off its parent so that it doesn't move or turn along;
  // OnFrame places it in the world.
  warningObj->SetActive(false);
  warningObj->SetParent(nullptr);
}

void Boss17MuzzleBazoka::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  boss->detecRange = detectRange;
  BaseSkillAction::Init(stats, multiplier);
}

void Boss17MuzzleBazoka::Stop() {
  Boss17GunSkill::Stop();
  // The mark no longer hangs from the boss, so it may be gone before the gun is stopped.
  if (warningObj) warningObj->SetActive(false);
}

// With the defaults a blast comes 5 s after its mark appears and the next mark 1.5 s later. The
// mark goes on moving while the gun charges, so the blast falls where it lies at that moment.
// BackAway, started once before the waves, runs beside them until the attack of the boss is over.
Routine Boss17MuzzleBazoka::IEAttack() {
  attacking = true;
  gunAiming->Deactivate();
  co_await Seconds(startDelay);
  boss->GetPosGoBackSkill();
  for (int wave = 0; wave < waveNumb; ++wave) {
    co_await engine::NextFrame();
    warningObj->SetActive(true);
    co_await Seconds(warningTime);
    PlayGunFx();
    co_await Seconds(channelingTime);
    DealDamageAoe();
    warningObj->SetActive(false);
    co_await Seconds(waveInterval);
  }
  co_await Seconds(endDelay);
  attacking = false;
  ReportDone();
}

void Boss17MuzzleBazoka::OnFrame() {
  if (!attacking) return;
  engine::Transform& gun = gunAiming->transform;
  // The aiming is off, so the barrel is turned back here until it lines up with the boss, at twice
  // the aiming's speed. The last degree is left.
  const float toRest = engine::AngleBetween(gun.LocalAngle(), 0), step = 2 * gunAiming->RotationSpeed * DeltaTime();
  if (std::abs(toRest) > 1) gun.Turn(std::clamp(toRest, -step, step));
  const engine::Object* target = OwnerTarget();
  // Without a target the mark and targetInRange keep their last values.
  if (!target) return;
  const float distance = (target->transform.Position() - transform.Position()).Length();
  boss->targetInRange = distance < detectRange;
  // Takes the distance from the target but the direction from the boss, so turning slowly makes it
  // miss. With the target 3 away and the nose 30 degrees off, the mark lies about 1.55 beside it,
  // still within a damageRadius of 2.
  warningObj->transform.SetPosition(transform.Position() + transform.Up() * distance);
}

void Boss17MuzzleBazoka::PlayGunFx() {
  engine::PlayOnce(channelingSfx);
  if (!muzzleFx) return;
  engine::Transform& effect = Utils::Spawn(*muzzleFx, gunPos->transform.Position(), 0, gunPos.Get()).transform;
  effect.SetLocalAngle(gunFxOffset);
  effect.SetLocalScale({gunFxScale, gunFxScale, gunFxScale});
}

void Boss17MuzzleBazoka::PlayExploseFx() {
  engine::PlayOnce(exploseSfx);
  const engine::Vec3 place = warningObj->transform.Position();
  if (exploseFx) Utils::Spawn(*exploseFx, place).transform.SetLocalScale(engine::Vec3(1, 1, 1) * exploseFxScale);
  if (groundent) Utils::Spawn(*groundent, place);
}

void Boss17MuzzleBazoka::DealDamageAoe() {
  anim->Play(attackAnimation);
  PlayExploseFx();
  BlastVehicle(warningObj->transform.Position(), damageRadius, Damage, Owner.Get());
}

}  // namespace ZD
