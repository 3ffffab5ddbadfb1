/*
 * Makes its owner leap along a curve to the target and burst where it lands. Play plans the path,
 * derives the flight time from its length, shows the flight and starts a tween whose end calls
 * CompleteSkill. That settles the looks, spawns the effect, deals the damage and reports
 * completion. Stop only settles, so a leap cut short neither bursts nor completes.
 */
#include "game/enemy/ai/skills/take_off_skill.h"

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/bullets/base_bullet_animation.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<TakeOffSkill> registered;

using engine::Vec2;

void TakeOffSkill::Fields(engine::FieldList& f) {
  PerformanceSkill::Fields(f);
  f("minBulletSpeed", minBulletSpeed)("MaxDistanceJump", MaxDistanceJump)("reverseRuleSide", reverseRuleSide);
  f("offsetMidX", offsetMidX)("offsetMidY", offsetMidY)("offsetEndY", offsetEndY)("FollowPath", FollowPath);
  f("isRandomAreaTarget", isRandomAreaTarget)("offsetRandomTarget", offsetRandomTarget);
  f("animationCurve", animationCurve)("Anim", Anim)("bulletAnimation", bulletAnimation)("timeBase", timeBase);
  f("isFixAnimatorSpeedBulletTime", isFixAnimatorSpeedBulletTime)("sortingGroup", sortingGroup);
  f("landingMark", landingMark)("DamageRadius", DamageRadius)("Layers", Layers)("OnExplode", OnExplode);
  f("playerDamageRatio", playerDamageRatio)("fxExplosion", fxExplosion)("fxExplosionOffset", fxExplosionOffset);
  f("scaleFxExplosion", scaleFxExplosion)("soundAttack", soundAttack);
  f("CompleteSkill", &TakeOffSkill::CompleteSkill)("Explode", &TakeOffSkill::Explode);
}

void TakeOffSkill::Warning(bool show) {
  if (show && Anim) Anim->Trigger("Angry");
}

Vec2 TakeOffSkill::Aim() const {
  const Vec2 here = transform.Position();
  Vec2 way = OwnerTarget() ? Vec2(OwnerTarget()->transform.Position()) - here : Vec2();
  // The limit holds for the way to the target alone; scatter and offsetEndY come on top. With a
  // limit of 5, a target 8 away and an offsetEndY of 1, it lands 6 away.
  if (MaxDistanceJump > 0 && way.Length() > MaxDistanceJump) way = way.Normalized() * MaxDistanceJump;
  if (isRandomAreaTarget)
    way += {engine::RandomFloat(-1, 1) * offsetRandomTarget.x, engine::RandomFloat(-1, 1) * offsetRandomTarget.y};
  return here + way + way.Normalized() * offsetEndY;
}

engine::Waypoints TakeOffSkill::GetListPositon() {
  const Vec2 start = transform.Position(), end = Aim(), way = end - start;
  const bool isLeft = (OwnerTarget() && OwnerTarget()->transform.Position().x < start.x) != reverseRuleSide;
  // The vector points to the right of the way, and the sign flips with the side of the target. So
  // with a positive offsetMidX, leaps straight left and straight right both bulge upwards, and
  // reverseRuleSide turns them down.
  const Vec2 aside = Vec2(way.y, -way.x).Normalized() * (isLeft ? offsetMidX : -offsetMidX);
  return {start, start + way * offsetMidY + aside, end};
}

void TakeOffSkill::Play() {
  takeOffTween.Kill();
  const engine::Waypoints points = WithoutStart(GetListPositon(), transform);
  const float length = engine::Path(transform.Position(), points, engine::EPath::CatmullRom).Length();
  const float share = Owner->AttackRange > 0 ? length / Owner->AttackRange : 1;
  // Short leaps are slower. With minBulletSpeed 0.5, BulletSpeed 8 and a path of half the
  // AttackRange, the factor is 0.75 and the speed 6. A path longer than the range goes beyond
  // factor 1. Without a speed the flight takes no time.
  const float speed = BulletSpeed * std::lerp(minBulletSpeed, 1.0f, share), seconds = speed > 0 ? length / speed : 0;
  ShowFlight(seconds, points.back());
  takeOffTween = engine::MoveAlong(transform, points, engine::EPath::CatmullRom, seconds).Ease(animationCurve);
  takeOffTween.OnComplete({this, [this] { CompleteSkill(); }});
  if (FollowPath) FaceWay(takeOffTween, transform);
  if (Owner->IsPausing && Owner->IsAlive()) takeOffTween.Pause();  // nobody would wake a wreck
}

void TakeOffSkill::ShowFlight(float seconds, Vec2 landing) {
  if (Anim) Anim->Trigger("Jump");
  // Fits the animation to the flight: a timeBase of 1 over 2 seconds plays at half speed.
  if (isFixAnimatorSpeedBulletTime && bulletAnimation && seconds > 0) bulletAnimation->SetSpeed(timeBase / seconds);
  if (sortingGroup) sortingGroup->sorting = {Constant::SORTING_LAYER_TOP_OBSTACLE, 0};
  mark = Mark(landingMark, landing, DamageRadius.empty() ? 1 : DamageRadius.back().Radius, seconds);
  mark.TellOwner(*Owner);
}

void TakeOffSkill::Settle() {
  takeOffTween.Kill();
  mark.Hide();
  if (Anim) Anim->Trigger("Idle");
  if (isFixAnimatorSpeedBulletTime && bulletAnimation) bulletAnimation->SetSpeed(1);
  if (sortingGroup) sortingGroup->sorting = {Constant::SORTING_LAYER_OBJECTS, 0};
}

void TakeOffSkill::Stop() {
  // With no flight under way nothing is touched, so a needless Stop doesn't trigger "Idle".
  if (mark || !takeOffTween.IsDone()) Settle();
}

// It tells of its end last, because who hears that may take the enemy away.
void TakeOffSkill::CompleteSkill() {
  // Settling kills the tween, which matters when an animation calls this before the flight is
  // over.
  Settle();
  if (fxExplosion)
    Utils::Spawn(*fxExplosion, transform.ToWorld(fxExplosionOffset)).transform.SetScale(scaleFxExplosion);
  engine::PlayOnce(soundAttack);
  Explode();
  Complete();
}

void TakeOffSkill::Explode() {
  // Without any radius there is no burst, and OnExplode stays silent too.
  if (DamageRadius.empty()) return;
  BurstAround(object, DamageRadius, Damage, Layers, Owner.Get(), playerDamageRatio);
  OnExplode.Raise();
}

}  // namespace ZD
