/*
 * Ties the looks of several enemies to what they do: recoil after a shot, a gun that appears after
 * a landing, animator numbers taken from movement, and a random start for a clip. The components
 * don't depend on each other. Recoil is started from outside through Attack, while the others
 * begin with their object's own start, enabling or frames.
 */
#include "game/enemy/looks/anim_controllers.h"

#include "engine/anim/animator.h"
#include "engine/anim/skeleton.h"
#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<SoldierBazookaAttackingAnimationController> registeredBazooka;
static const engine::Registered<SoldierPirateController> registeredPirate;
static const engine::Registered<BatAnimController> registeredBat;
static const engine::Registered<RandomAnim> registeredRandom;

static constexpr float FROM_WALL = 0.5f;

void SoldierBazookaAttackingAnimationController::Fields(engine::FieldList& f) {
  f("Anim", Anim)("owner", owner)("isRecoil", isRecoil)("isRecoilByOffset", isRecoilByOffset)("offset", offset);
  f("isRecoilByPlayer", isRecoilByPlayer)("isRecoilByPos", isRecoilByPos)("posAngle", posAngle);
  f("distance", distance)("time", time)("layerCheckCollision", layerCheckCollision)("animationCurve", animationCurve);
  f("Attack", &SoldierBazookaAttackingAnimationController::Attack);
}

void SoldierBazookaAttackingAnimationController::OnCreated() {
  if (!owner) owner = object.GetInParents<Enemy>();
}

// The flags are asked in order, so offset beats player and player beats position. An unturned body
// with offset (0, 1) is pushed towards (0, -1). Without a target the direction is zero, which
// leaves him where he is. For isRecoilByPos, posAngle must be set.
Vec2 SoldierBazookaAttackingAnimationController::RecoilDirection() const {
  const auto awayFrom = [this](Vec2 place) { return (Vec2(transform.Position()) - place).Normalized(); };
  if (isRecoilByOffset) return awayFrom(transform.ToWorld(offset));
  if (isRecoilByPlayer) return owner && owner->Target ? awayFrom(owner->Target->transform.Position()) : Vec2{};
  if (isRecoilByPos) return awayFrom(posAngle->transform.Position());
  return {1, 1};
}

void SoldierBazookaAttackingAnimationController::Attack() {
  if (Anim) Anim->Trigger("Attack");
  if (!isRecoil) return;
  const Vec2 here = transform.Position(), way = RecoilDirection();
  // The ray is longer than the step by the gap to be kept. With a distance of 2 and a wall 2.2
  // away, the step alone would miss the wall; the ray of 2.5 finds it and he stops at 1.7.
  const engine::Hit wall = engine::CastRay(here, way, distance + FROM_WALL, layerCheckCollision, &object);
  engine::MoveTo(transform, wall ? wall.point - way * FROM_WALL : here + way * distance, time).Ease(animationCurve);
}

void SoldierPirateController::Fields(engine::FieldList& f) {
  f.Required("GunRenderer", GunRenderer);
  f("spawnByJetski", spawnByJetski)("timeAnimJump", timeAnimJump)("Anim", Anim);
  f("ActiveGun", &SoldierPirateController::ActiveGun)("DeactiveGun", &SoldierPirateController::DeactiveGun);
}

void SoldierPirateController::ActiveGun() { GunRenderer->SetActive(true); }
void SoldierPirateController::DeactiveGun() { GunRenderer->SetActive(false); }

engine::Routine SoldierPirateController::Arrive() {
  if (!spawnByJetski) {
    if (Anim) Anim->Trigger("Idle");
    co_return;
  }
  // The gun stays hidden for as long as the jump is meant to last.
  DeactiveGun();
  co_await engine::Seconds(timeAnimJump);
  ActiveGun();
}

void BatAnimController::Fields(engine::FieldList& f) {
  f.Required("anim", anim);
  f("directionXString", directionXString)("directionYString", directionYString);
}

// Without this the first frame after enabling would report the whole way from the old place as one
// step.
void BatAnimController::OnEnabled() { lastPos = transform.Position(); }

void BatAnimController::OnFrame() {
  // The exchange hands out the old place and stores the new one. Going from x = 2 to 2.5 gives
  // 0.5, a distance per frame and not a speed.
  const Vec2 way = transform.Position() - std::exchange(lastPos, transform.Position());
  if (!directionXString.empty()) anim->Set(directionXString, way.x);
  // An empty name means that the animator doesn't want this direction.
  if (!directionYString.empty()) anim->Set(directionYString, way.y);
}

void RandomAnim::OnStarted() {
  auto& skeleton = object.Need<engine::Skeleton>();
  // With no clip playing there is no length to choose from, so the skeleton is left alone.
  if (!skeleton.Playing().empty()) skeleton.SetTime(engine::RandomFloat(0, skeleton.LengthOf(skeleton.Playing())));
}

}  // namespace ZD
