/*
 * Moves climbers and ladder pieces by easing them toward places that may themselves move, and
 * sends the fallen overboard with tweens. The easing goes through Approach, which covers a share
 * of the remaining way at each call. Hauling a ladder in depends on order: its pieces stop
 * following before the Hide routine starts to pull them. JumpToSea spawns separate remains and
 * leaves their flight to the virtual Send, straight in one class and arched in the other, while
 * the last two classes move their own object along a path.
 */
#include "game/bosses/zone_15/mini_boss_15_crew.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/core/utils/toss.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<MovingRandomInPathQuorr> registeredClimber;
static const engine::Registered<MiniBoss15LadderController> registeredLadder;
static const engine::Registered<MiniBoss15LadderChild> registeredPiece;
static const engine::Registered<MiniBoss15Die> registeredSlide;
static const engine::Registered<MiniBoss15EnemyDie> registeredJump;
static const engine::Registered<MiniBoss15DiePath> registeredLeap;
static const engine::Registered<MiniBoss15_Clone> registeredClone;

using engine::Vec2;
using engine::Vec3;

static void Approach(engine::Transform& follower, const Vec3& place, float share) {
  // A share of 0.1 takes a follower 10 units away to 9, then to 8.1. The clamp matters on a long
  // frame, when a share above 1 would carry it past the place.
  follower.SetPosition(engine::Lerp(follower.Position(), place, std::clamp(share, 0.0f, 1.0f)));
}

// --- Climbing

void MovingRandomInPathQuorr::Fields(engine::FieldList& f) {
  f.Required("PatrolPath", PatrolPath)("RangeRandom", RangeRandom)("timeMove", timeMove)("SpeedMoving", SpeedMoving);
  f("anim", anim).Required("Gun", Gun);
}

void MovingRandomInPathQuorr::MoveRandom() {
  Gun->SetActive(false);
  tempPos = Utils::AnotherIndex(tempPos, RangeRandom);
  if (anim) anim->Play("Climb");
  // A climb under way is dropped first, or two routines would pull at once and the older would
  // bring the gun out early.
  StopRoutines();
  Run(Move());
}

Vec3 MovingRandomInPathQuorr::Rung() const {
  // With 10 rungs, rung 3 lies at 0.3 of the way. The max keeps a RangeRandom of 0 from dividing
  // by zero.
  const float share = static_cast<float>(tempPos) / static_cast<float>(std::max(RangeRandom, 1));
  return engine::Lerp(PatrolPath.at(0)->transform.Position(), PatrolPath.at(1)->transform.Position(), share);
}

// Ends by time, not on arrival, since easing closes just a share of the gap. With a timeMove of 1,
// a SpeedMoving of 2 and 50 frames a second, about 14% of the way is left when the gun comes out.
// The rung is worked out anew each frame, as the ladder's ends may have moved.
engine::Routine MovingRandomInPathQuorr::Move() {
  float elapsed = 0;
  do {
    elapsed += engine::DeltaTime();
    co_await engine::NextFrame();
    Approach(transform, Rung(), engine::DeltaTime() * SpeedMoving);
  } while (elapsed < timeMove - engine::DeltaTime());
  if (anim) anim->Play("IDLE");
  Gun->SetActive(true);
}

// --- Ladders

void MiniBoss15LadderController::Fields(engine::FieldList& f) {
  f("Target", Target).Required("TargetHidden", TargetHidden)("ChildLadder", ChildLadder);
  f("speedTemp", speedTemp)("speed", speed)("speedHide", speedHide)("timeHidden", timeHidden);
  f("SetUpHidden", &MiniBoss15LadderController::SetUpHidden)("Despawn", &MiniBoss15LadderController::Despawn);
}

void MiniBoss15LadderController::OnFrame() {
  // At a speedTemp of 1 the ladder sits right on its target each frame; smaller shares let it lag.
  // Without a target it stays put.
  if (Target) Approach(transform, Vec2(Target->transform.Position()), speedTemp);
}

void MiniBoss15LadderController::SetUpHidden() {
  // The pieces have to let go first, or their own OnFrame would draw them back toward their
  // targets while Hide hauls them in.
  for (const auto& piece : ChildLadder)
    if (piece) piece->controllerSet = false;
  Run(Hide());
}

engine::Routine MiniBoss15LadderController::Hide() {
  // Unlike following, this share is scaled by the frame time, so speedHide is per second. The haul
  // ends once timeHidden has passed, wherever the pieces are by then.
  for (float elapsed = 0; elapsed <= timeHidden; elapsed += engine::DeltaTime()) {
    co_await engine::NextFrame();
    for (const auto& piece : ChildLadder)
      if (piece && TargetHidden)
        Approach(piece->transform, TargetHidden->transform.Position(), engine::DeltaTime() * speedHide);
  }
  // The pieces hang on nothing, and would be left afloat when the ship sails on.
  for (const auto& piece : ChildLadder)
    if (piece) piece->object.SetActive(false);
  // Comes last, because this routine runs on the very object it switches off.
  object.SetActive(false);
}

void MiniBoss15LadderController::Despawn() {
  // The pieces have left their parent, so each has to be despawned by itself.
  for (const auto& piece : ChildLadder)
    if (piece) Utils::Despawn(piece->object);
  Utils::Despawn(object);
}

void MiniBoss15LadderChild::Fields(engine::FieldList& f) {
  f("Target", Target)("controller", controller)("speed", speed)("speedMax", speedMax)("controllerSet", controllerSet);
}

void MiniBoss15LadderChild::OnFrame() {
  if (!Target || !controllerSet) return;
  const Vec2 place = Target->transform.Position();
  const bool isFar = (place - Vec2(transform.Position())).Length() > 1;
  // With the defaults, a piece 1.5 behind jumps the whole way, while one 0.5 behind a controller
  // of speed 0.1 moves 0.05. The controller's speed goes before the piece's own.
  Approach(transform, place, isFar ? speedMax : controller ? controller->speed : speed);
}

// --- Overboard

void MiniBoss15Die::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("XacEnemy", XacEnemy)("fxJump", fxJump)("BackJump", BackJump);
  f("MinDistanceJump", MinDistanceJump)("MaxDistanceJump", MaxDistanceJump)("_BulletSpeed", _BulletSpeed);
  f("animationCurve", animationCurve)("JumpToSea", &MiniBoss15Die::JumpToSea);
}

void MiniBoss15Die::JumpToSea() {
  const Vec2 here = transform.Position();
  // Without a target the direction is zero, so the flight ends where it started.
  const Vec2 toTarget = Owner->Target ? (Vec2(Owner->Target->transform.Position()) - here).Normalized() : Vec2();
  const float distance = engine::RandomFloat(MinDistanceJump, MaxDistanceJump);
  engine::Object& remains = Utils::Spawn(*XacEnemy, here);
  // The splash is copied into the callback, so landing does not need this component to be still
  // there. The callback also takes the remains away.
  const auto land = [&remains, splash = fxJump] {
    if (splash) Utils::Spawn(*splash, remains.transform.Position());
    Utils::Despawn(remains);
  };
  // From (0, 0) with the target to the right and a distance of 2, this ends at (2, 0), or at (-2,
  // 0) with BackJump.
  Send(remains.transform, toTarget, here + toTarget * (BackJump ? -distance : distance))
      .Ease(animationCurve)
      .OnComplete(land);
}

engine::Tween MiniBoss15Die::Send(engine::Transform& remains, Vec2 toTarget, Vec2 end) {
  // The nudge comes before the time is worked out, so the time fits the way that is left.
  remains.Move(toTarget * 0.1f);
  return engine::MoveTo(remains, end, FlightTime((end - Vec2(remains.Position())).Length(), _BulletSpeed));
}

void MiniBoss15EnemyDie::Fields(engine::FieldList& f) {
  MiniBoss15Die::Fields(f);
  f("_powerUnit", _powerUnit);
}

engine::Tween MiniBoss15EnemyDie::Send(engine::Transform& remains, Vec2 /*toTarget*/, Vec2 end) {
  const Toss toss(remains.Position(), end, _powerUnit, _BulletSpeed);
  return engine::JumpTo(remains, end, toss.height, toss.seconds);
}

void MiniBoss15DiePath::Fields(engine::FieldList& f) {
  f("PathsSet", PathsSet)("SpeedDie", SpeedDie)("DieJump", &MiniBoss15DiePath::DieJump);
}

void MiniBoss15DiePath::DieJump() {
  // A copy is shifted to where he stands, leaving PathsSet relative for another leap.
  std::vector<Vec3> way = PathsSet;
  for (auto& point : way) point += transform.Position();
  engine::MoveAlong(transform, way, engine::EPath::CatmullRom, engine::AtSpeed(SpeedDie)).Ease(engine::EEase::Linear);
}

void MiniBoss15_Clone::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f("MovePath", &MiniBoss15_Clone::MovePath);
}

void MiniBoss15_Clone::MovePath() {
  engine::MoveAlong(transform, PatrolPath, engine::EPath::Straight, engine::AtSpeed(MoveSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this] { Despawn(); }});
}

}  // namespace ZD
