/*
 * Works out the curved way of a blade as two waypoints, a bend off to one side and then the end,
 * and lets it come to rest there. The single thrower supplies these points and finishes the tween
 * it is handed in SendOff. The block thrower runs a routine over rows and columns and builds each
 * flight itself, with a start, bend, end, duration and delay for every blade. Both measure sides
 * with GetOffset, fit the animation through BladeSpin and end in RestAtEnd.
 */
#include "game/enemy/weapons/throws/boomerang_weapon.h"

#include <algorithm>
#include <cmath>

#include "engine/time/random.h"
#include "game/enemy/bullets/base_bullet_animation.h"
#include "game/enemy/bullets/bullet.h"

namespace ZD {

static const engine::Registered<BoomerangWeapon> registered;
static const engine::Registered<NBoomerangWeapon> registeredBlock;

using engine::Vec2;

// For a throw straight up, (0, 1), isLeft gives (1, 0) and otherwise the result is (-1, 0).
Vec2 BoomerangWeapon::GetOffset(Vec2 start, Vec2 end, bool isLeft) {
  return LeftOf((end - start).Normalized()) * (isLeft ? -1 : 1);
}

static void RestAtEnd(Bullet& blade, engine::Tween flight) {
  auto rest = [life = engine::LifeRef<Bullet>(blade)] {
    life->OnImpact.Raise();
    // Whoever listens to OnImpact may have removed the blade, so it is looked up again before it
    // arrives.
    if (life) life->Arrive();
  };
  flight.OnComplete({&blade, rest});
}

void BladeSpin::Fields(engine::FieldList& f) {
  f("isFixAnimatorSpeedBulletTime", isFixAnimatorSpeedBulletTime)("timeBase", timeBase);
}

// With a timeBase of 1.3, a flight of 2.6 seconds plays the animation at half speed. A flight of
// no length leaves the speed alone, which also avoids a division by zero.
void BladeSpin::Fit(Bullet& blade, float seconds) const {
  auto* animation = isFixAnimatorSpeedBulletTime ? blade.Get<BaseBulletAnimation>() : nullptr;
  if (animation && seconds > 0) animation->SetSpeed(timeBase / seconds);
}

void BoomerangWeapon::Fields(engine::FieldList& f) {
  PathShotWeapon::Fields(f);
  spin.Fields(f);
  f("offsetMidX", offsetMidX)("offsetMidY", offsetMidY)("offsetEndX", offsetEndX)("offsetEndY", offsetEndY);
  f("isLeft", isLeft)("isRandomAreaTarget", isRandomAreaTarget)("offsetRandomTarget", offsetRandomTarget);
}

std::vector<engine::Vec3> BoomerangWeapon::GetListPosition() const {
  const Vec2 here = transform.Position(), most = offsetRandomTarget;
  Vec2 target = TargetPosition();
  // Shifted before anything else is derived, so that the end offsets follow the direction of the
  // shifted aim.
  if (isRandomAreaTarget) target += {engine::RandomFloat(-most.x, most.x), engine::RandomFloat(-most.y, most.y)};
  const Vec2 end = target + GetOffset(here, target, isLeft) * offsetEndX + (target - here).Normalized() * offsetEndY;
  // The bend is measured along the line to the end, not to the target. From (0, 0) to an end at
  // (0, 10), with offsetMidY 0.5, offsetMidX 2 and isLeft, it lies at (2, 5).
  return {here + (end - here) * offsetMidY + GetOffset(here, end, isLeft) * offsetMidX, end};
}

void BoomerangWeapon::SendOff(Bullet& bullet, engine::Tween flight, float seconds) {
  spin.Fit(bullet, seconds);
  RestAtEnd(bullet, flight);
}

void NBoomerangWeapon::Fields(engine::FieldList& f) {
  ThrowWeapon::Fields(f);
  spin.Fields(f);
  f("row", row)("column", column)("distance_row", distance_row)("distance_column", distance_column);
  f("offsetMidX", offsetMidX)("offsetMidY", offsetMidY)("offsetEndY", offsetEndY)("isShottingLeft", isShottingLeft);
  f("isFollowTarget", isFollowTarget)("timeDelayColumn", timeDelayColumn)("timeDelayRow", timeDelayRow);
  f("timeDelayRow_Outside_Inside", timeDelayRow_Outside_Inside)("timeDelayEndRow", timeDelayEndRow);
  f("animationCurves", animationCurves)("isUsePrefabBulletCustom", isUsePrefabBulletCustom);
  f("PrefabBulletCustom", PrefabBulletCustom)("isUsePosCustom", isUsePosCustom)("posShot", posShot);
}

void NBoomerangWeapon::Attack() {
  if (volley.IsDone()) volley = Run(Volley());
}

engine::Routine NBoomerangWeapon::Volley() {
  OnStartAttack.Raise(*this);
  // Read once for the whole volley; blades share this aim unless isFollowTarget is set.
  const Vec2 target = TargetPosition();
  for (int i = 0; i < row; ++i) {
    // This replaces the weapon's own template and is not undone. With three rows and two custom
    // prefabs, the third row throws the second prefab again.
    if (isUsePrefabBulletCustom && i < std::ssize(PrefabBulletCustom)) bulletTemplate = PrefabBulletCustom[i];
    for (int j = 0; j < column; ++j) {
      Throw(isFollowTarget ? TargetPosition() : target, i, j);
      if (timeDelayColumn > 0) co_await engine::Seconds(timeDelayColumn);
    }
    // Also waits after the last row, so the end of the attack is told that much later, and until
    // then a new attack is ignored.
    co_await engine::Seconds(timeDelayRow);
  }
  OnEndAttack.Raise(*this);
}

void NBoomerangWeapon::Throw(Vec2 target, int inRow, int inColumn) {
  const Vec2 start = GetPositionStart(inRow, inColumn), end = GetPositionEnd(target, inRow, inColumn);
  const engine::Waypoints points{GetPositionMid(start, end, inColumn), end};
  Bullet& blade = SpawnBullet(start);
  // The first blade must be thrown first, since the others take their time from it, whatever their
  // own length. A way of 12 at speed 6 gives 2 seconds; with timeDelayEndRow 0.3 the third row
  // then takes 2.6.
  if (inRow == 0 && inColumn == 0) timeMove = CurveLength(blade, points) / bulletSpeed;
  const float seconds = timeMove + timeDelayEndRow * static_cast<float>(inRow);
  // Five columns lie 2, 1, 0, 1 and 2 from the middle. With timeDelayRow_Outside_Inside 0.4 they
  // wait 0.2, 0.4, 0, 0.4 and 0.2 seconds; the middle one is left out of the division.
  const float aside = std::abs(FromMiddle(inColumn)), delay = aside > 0 ? timeDelayRow_Outside_Inside / aside : 0;
  const auto curves = static_cast<int>(animationCurves.size());
  const engine::Curve ease = curves > 0 ? animationCurves[std::min(inRow, curves - 1)] : engine::Curve();
  spin.Fit(blade, seconds);
  MarkLanding(blade, end, delay + seconds);
  RestAtEnd(blade, FlyAlong(blade, points, seconds, ease).Delay(delay));
  OnShot.Raise(blade);
}

Vec2 NBoomerangWeapon::GetPositionStart(int inRow, int inColumn) const {
  // With three columns, row 1 and column 2 give index 5. A blade past the end of posShot starts at
  // the weapon itself.
  const int index = inColumn + inRow * column;
  return (isUsePosCustom && index < std::ssize(posShot) ? posShot[index]->transform : transform).Position();
}

Vec2 NBoomerangWeapon::GetPositionEnd(Vec2 target, int inRow, int inColumn) const {
  const Vec2 here = transform.Position(), middle = target + (target - here).Normalized() * offsetEndY;
  // Centres the rows on the middle of the block: three rows at a distance_row of 2 end at -2, 0
  // and 2 along the throw.
  const float ahead = distance_row * static_cast<float>(2 * inRow - row + 1) / 2;
  return middle + (middle - here).Normalized() * ahead +
         BoomerangWeapon::GetOffset(here, middle, isShottingLeft) * (distance_column * FromMiddle(inColumn));
}

Vec2 NBoomerangWeapon::GetPositionMid(Vec2 start, Vec2 end, int inColumn) const {
  const int half = column / 2;
  // Of five columns, the outermost swing by the full offsetMidX, their neighbours by half and the
  // middle one not at all. A single column has a half of 0 and flies without a swing.
  const float swing = half > 0 ? offsetMidX * std::abs(FromMiddle(inColumn)) / static_cast<float>(half) : 0;
  return start + (end - start) * offsetMidY + BoomerangWeapon::GetOffset(start, end, 2 * inColumn < column) * swing;
}

}  // namespace ZD
