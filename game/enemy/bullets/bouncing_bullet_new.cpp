/*
 * Carries a ball through a series of arcs with a blast at each landing, and builds such balls from
 * growth factors. GrowingHops::SetOff spawns a ball and fills its lists through LoadConfig. Setup
 * then turns them into the points in jumpPos and bouncePos, and ShotBullet runs Hop over these.
 * The order matters, as each step reads what the one before has written. The three lists need at
 * least bounceNumb entries, since they are read with at().
 */
#include "game/enemy/bullets/bouncing_bullet_new.h"

#include <cmath>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BouncingBulletNew> registered;

void BouncingBulletNew::Fields(engine::FieldList& f) {
  NoWeaponEnemyBullet::Fields(f);
  f("anim", anim)("animationName", animationName)("dirToFire", dirToFire)("bounceNumb", bounceNumb);
  f("bounceDistances", bounceDistances)("bouceHeights", bouceHeights)("overlapRadius", overlapRadius);
  f("bulletMoveCurve", bulletMoveCurve)("dealDamageAoe", dealDamageAoe)("bouncingExploseDamage", bouncingExploseDamage);
  f("fxBouncingExplose", fxBouncingExplose)("fxGroundMark", fxGroundMark)("bouncingFxStartScale", bouncingFxStartScale);
}

void BouncingBulletNew::Setup(GameUnit* owner, float maxDistance, const engine::Vec3& startPosition, float bulletDamage,
                              float speed) {
  NoWeaponEnemyBullet::Setup(owner, maxDistance, startPosition, bulletDamage, speed);
  // Without this a ball used again would first hop along the points of its last flight.
  jumpPos.clear();
  bouncePos.clear();
  const engine::Vec2 start = startPosition;
  for (int hop = 0; hop < bounceNumb; ++hop) {
    // Distances count from the start, not from the last landing: with 2 and 5 the second hop spans
    // 3.
    const engine::Vec2 way = dirToFire * bounceDistances.at(hop), before = hop > 0 ? bouncePos.back() : start;
    // This is a quarter turn of the way, flipped for a ball that goes left so that the arc still
    // bulges up the screen: {-2, 0} gives {0, -2}, and flipped {0, 2}.
    const engine::Vec2 upwards = engine::Vec2{-way.y, way.x} * (dirToFire.x < 0 ? -1 : 1);
    bouncePos.push_back(start + way);
    // For a first hop of {4, 0} and a height of 0.5 the top lies at start + {2, 2}. Straight up
    // the screen the last factor is 0, and the top falls on the line itself.
    jumpPos.push_back((before + start + way) / 2 + upwards * (bouceHeights.at(hop) * std::abs(upwards.Normalized().y)));
  }
}

engine::Routine BouncingBulletNew::Hop() {
  for (int hop = 0; hop < std::ssize(bouncePos); ++hop) {
    const float length = engine::Path(transform.Position(), GetPath(hop), engine::EPath::Straight).Length();
    // A path of 6 at speed 3 takes 2 seconds, so the animation plays at 0.5. Without speed the
    // time is 0, and the division below is skipped.
    const float seconds = bulletSpeed > 0 ? length / bulletSpeed : 0;
    if (anim && seconds > 0) {
      anim->speed = 1 / seconds;
      anim->Play(animationName);
    }
    co_await engine::MoveAlong(transform, GetPath(hop), engine::EPath::CatmullRom, seconds).Ease(bulletMoveCurve);
    Blast(bouncePos[hop], overlapRadius.at(hop));
  }
  OnImpact.Raise();
}

// What stands nearer to the blast shields the vehicle.
void BouncingBulletNew::Blast(engine::Vec2 place, float radius) {
  const engine::Collider* nearest = dealDamageAoe ? engine::FirstInCircle(place, radius) : nullptr;
  if (nearest && engine::LayerMask{Constant::LAYER_PLAYER}.Has(nearest->object.Layer()))
    if (GameUnit* vehicle = GameUnit::Of(*nearest)) vehicle->TakeDamage(bouncingExploseDamage, Shooter());
  if (fxBouncingExplose) Utils::Spawn(*fxBouncingExplose, place).transform.SetScale(bouncingFxStartScale * radius);
  if (fxGroundMark) Utils::Spawn(*fxGroundMark, place);
}

void GrowingHops::Fields(engine::FieldList& f) {
  f.Required("bulletPrefabs", bulletPrefabs)("bounceNumb", bounceNumb)("bulletMoveCurve", bulletMoveCurve);
  f("bouncingDistance", bouncingDistance)("bounceDistanceMultiple", bounceDistanceMultiple);
  f("bounceHeight", bounceHeight)("bouncingHighMultiple", bouncingHighMultiple);
  f("bouncingDamageRadius", bouncingDamageRadius)("overlapRadiusMultiple", overlapRadiusMultiple);
  f("deadlDamageAOE", deadlDamageAOE)("bouncingExplosionDamageMultiple", bouncingExplosionDamageMultiple);
  f("fxBouncingExplose", fxBouncingExplose)("fxGroundMark", fxGroundMark)("bouncingFxStartScale", bouncingFxStartScale);
}

void GrowingHops::SetOff(GameUnit* owner, const engine::Vec3& from, engine::Vec2 direction, float damage,
                         float speed) const {
  BouncingBulletNew& ball = Utils::Spawn(*bulletPrefabs, from);
  ball.dirToFire = direction;
  LoadConfig(ball);
  ball.bulletMoveCurve = bulletMoveCurve;
  ball.dealDamageAoe = deadlDamageAOE;
  ball.bouncingExploseDamage = damage * bouncingExplosionDamageMultiple;
  ball.fxBouncingExplose = fxBouncingExplose;
  ball.bouncingFxStartScale = bouncingFxStartScale;
  ball.fxGroundMark = fxGroundMark;
  ball.Setup(owner, 0, from, damage, speed);
  ball.ShotBullet();
}

void GrowingHops::LoadConfig(BouncingBulletNew& ball) const {
  ball.bounceNumb = bounceNumb;
  // A ball that has flown before may bring its old lists, and the new values would land behind
  // them.
  for (auto* list : {&ball.bounceDistances, &ball.bouceHeights, &ball.overlapRadius}) list->clear();
  float distance = 0;
  for (int hop = 0; hop < bounceNumb; ++hop) {
    const auto grown = [hop](float first, float factor) { return first * std::pow(factor, static_cast<float>(hop)); };
    // With 2 and 1.5 the hops are 2, 3 and 4.5 long, and the list holds the sums 2, 5 and 9.5.
    // Heights and radii are not summed.
    ball.bounceDistances.push_back(distance += grown(bouncingDistance, bounceDistanceMultiple));
    ball.bouceHeights.push_back(grown(bounceHeight, bouncingHighMultiple));
    ball.overlapRadius.push_back(grown(bouncingDamageRadius, overlapRadiusMultiple));
  }
}

}  // namespace ZD
