/*
 * Spins the boss's body and, after a delay, sends saws out from a hub and back, all from one loop
 * with two clocks: tboss for the body and t for the saws. Launch makes the saws under the hub,
 * Swing turns the hub and moves them in its space, and ScaleSaws grows or shrinks them. The goal
 * of the slide is taken when the attack starts, so a target that moves later isn't followed. Relax
 * clears away the saws and the whirlwind and sets the body's angle back.
 */
#include "game/enemy/weapons/spinners/timber_saw_weapon.h"

#include <algorithm>
#include <utility>

#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/bullet.h"
#include "game/units/boss/boss.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<TimberSawWeapon> registered;

void TimberSawWeapon::Fields(engine::FieldList& f) {
  PacingWeapon::Fields(f);
  f.Required("rotationBase", rotationBase).Required("parentBody", parentBody);
  f("sawNumb", sawNumb)("minScale", minScale)("maxScale", maxScale)("attackTime", attackTime);
  f("startDistance", startDistance)("inceaseRangeSpeed", inceaseRangeSpeed)("rotateSpeed", rotateSpeed);
  f("sawRotationCurve", sawRotationCurve)("isRevertRotation", isRevertRotation);
  f("bossRotationDelay", bossRotationDelay)("bossRotationTime", bossRotationTime);
  f("bossRotationCircleNum", bossRotationCircleNum)("bossRotationCure", bossRotationCure);
  f.Required("tonaldorParticle", tonaldorParticle)("startScale", startScale)("tonaldorScale", tonaldorScale);
}

engine::Routine TimberSawWeapon::Perform() {
  restAngle = parentBody->transform.LocalAngle();
  tonaldorParticle->SetActive(true);
  tonaldorParticle->transform.SetScale(startScale);
  engine::ScaleTo(tonaldorParticle->transform, tonaldorScale, bossRotationTime);
  // With the defaults this is max(10, 2 * 3) + 0.3 = 10.3 seconds.
  SetRest({0, 1, 2}, std::max(bossRotationTime, 2 * attackTime) + 0.3f);
  const Vec2 targetPos = SlideGoal();

  bool spawned = false, shrinks = false;
  // The loop goes on until both clocks have run out. The wait for the next frame is the loop's
  // step, so the `continue` below waits too instead of spinning within one frame.
  for (float tboss = 0, t = 0; tboss <= bossRotationTime || t <= 2 * attackTime; co_await engine::NextFrame()) {
    tboss += engine::DeltaTime();
    // Held at 1 once the spin is over, so the body keeps its last angle if the saws need longer.
    const float spun = tboss < bossRotationTime ? tboss / bossRotationTime : 1;
    parentBody->transform.SetLocalAngle(restAngle + bossRotationCure.At(spun) * bossRotationCircleNum * 360);
    if (tboss > bossRotationTime) tonaldorParticle->SetActive(false);
    if (tboss <= bossRotationDelay) continue;
    if (!std::exchange(spawned, true)) Launch(targetPos);
    t += engine::DeltaTime();
    Swing(t);
    // With an attackTime of 3, shrinking begins after 4.5 seconds and takes 1.5, so it ends about
    // when the saws are back at 6.
    if (t > 1.5f * attackTime && !std::exchange(shrinks, true)) ScaleSaws(minScale, attackTime / 2);
  }
}

Vec2 TimberSawWeapon::SlideGoal() const {
  // Without a target the goal is where the body already is.
  if (!parent || !parent->Target) return parentBody->transform.Position();
  const Vec2 target = parent->Target->transform.Position();
  const engine::Box& box = parent->PatrolBox;
  // A target at x = 12 with a box from -5 to 5 gives 5, so the slide doesn't leave the patrol box.
  return {std::clamp(target.x, box.min.x, box.max.x), std::clamp(target.y, box.min.y, box.max.y)};
}

Vec2 TimberSawWeapon::SawDirection(size_t saw) const {
  return engine::Direction(360.0f * static_cast<float>(saw) / static_cast<float>(sawNumb));
}

void TimberSawWeapon::Launch(Vec2 targetPos) {
  for (int i = 0; i < sawNumb; ++i) {
    Bullet& saw = SpawnBullet(transform.Position(), transform.Angle(), rotationBase.Get());
    // The offset is local to the hub, so turning the hub carries the saws around. Two saws start
    // at 0 and 180 degrees.
    saw.transform.SetLocalPosition(transform.LocalPosition() + engine::Vec3(SawDirection(i) * startDistance));
    saw.transform.SetScale(minScale);
    bullets.emplace_back(saw);
    OnShot.Raise(saw);
  }
  ScaleSaws(maxScale, attackTime / 1.2f);
  // The slide takes 1.8 * 3 = 5.4 of the saws' 6 seconds by default.
  if (parent && (parent->AttackIndex == 1 || parent->AttackIndex == 2))
    engine::MoveTo(parentBody->transform, targetPos, 1.8f * attackTime);
}

void TimberSawWeapon::Swing(float t) {
  if (attackTime <= 0) return;
  const bool outward = t < attackTime;
  // Without isRevertRotation the curve is read once over both halves and doubled. With it, the
  // curve is replayed from its start with the sign turned: at t = 4.5 and an attackTime of 3, the
  // first case reads it at 0.75, the second takes minus its value at 0.5.
  const float turned = !isRevertRotation ? 2 * sawRotationCurve.At(t / (2 * attackTime))
                       : outward         ? sawRotationCurve.At(t / attackTime)
                                         : -sawRotationCurve.At(t / attackTime - 1);
  rotationBase->transform.SetAngle(turned * rotateSpeed);
  const float step = engine::DeltaTime() * (outward ? inceaseRangeSpeed : -inceaseRangeSpeed);
  // A saw that is gone keeps its place in the list, because the index gives each of the others its
  // direction.
  for (size_t i = 0; i < bullets.size(); ++i)
    if (Bullet* saw = bullets[i].Get())
      saw->transform.SetLocalPosition(saw->transform.LocalPosition() + engine::Vec3(SawDirection(i) * step));
}

void TimberSawWeapon::ScaleSaws(float size, float seconds) {
  for (const auto& saw : bullets)
    if (saw) engine::ScaleTo(saw->transform, size, seconds);
}

// --- Its end

void TimberSawWeapon::RemoveSaws() {
  for (const auto& saw : std::exchange(bullets, {}))
    if (saw) Utils::Despawn(saw->object);
}

void TimberSawWeapon::StopGore() { engine::KillTweens(*parentBody); }

void TimberSawWeapon::AttackWarning(bool show) {
  if (show) return;
  RemoveSaws();
  StopGore();
}

void TimberSawWeapon::Relax() {
  RemoveSaws();
  if (tonaldorParticle) tonaldorParticle->SetActive(false);
  if (parentBody) parentBody->transform.SetLocalAngle(restAngle);
}

}  // namespace ZD
