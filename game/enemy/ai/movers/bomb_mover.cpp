/*
 * Tweens a bomb over its Paths, then bursts it, starts another round or lets it roll on. RunPath
 * starts the tween and EndPath makes that choice; OnLateFrame moves the bomb only while dirVector
 * is set. A leader hands its own path and settings to its members and runs them directly, past the
 * inTeam check in Active.
 */
#include "game/enemy/ai/movers/bomb_mover.h"

#include "engine/time/clock.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/zones/map_bomb.h"

namespace ZD {

static const engine::Registered<BombMover> registered;
static const engine::Registered<BombMoverLeader> registeredLeader;

void BombMover::Fields(engine::FieldList& f) {
  f("Owner", Owner)("moveSpeed", moveSpeed)("bombMoveType", bombMoveType)("Paths", Paths);
  f("destroyOnPathEnd", destroyOnPathEnd)("inTeam", inTeam)("rotate", rotate)("Active", &BombMover::Active);
}

void BombMover::OnCreated() {
  if (!Owner) Owner = Get<MovingBomb>();
}

void BombMover::OnDisabled() {
  dirVector = {};
  engine::KillTweens(object);
}

void BombMover::Active() {
  if (!inTeam) RunPath();
}

void BombMover::RunPath() {
  // Drift and tween end even if the next check returns, so an empty path or no speed leaves the
  // bomb lying still.
  dirVector = {};
  engine::KillTweens(object);
  if (Paths.empty() || moveSpeed <= 0) return;
  std::vector<engine::Vec3> points = Paths;
  // Each round is laid from where the bomb is now: a path of just (2, 0) looped from (0, 0) ends
  // at (2, 0), then at (4, 0).
  for (engine::Vec3& point : points) point += transform.Position();
  const engine::Vec3 lastLeg = Paths.back() - (Paths.size() > 1 ? Paths[Paths.size() - 2] : engine::Vec3());
  // Time comes from the straight legs: (3, 0) then (3, 4) at speed 2 are 7 units, so 3.5 seconds,
  // also for the curve it really takes.
  const float seconds = engine::Path(transform.Position(), points, engine::EPath::Straight).Length() / moveSpeed;
  engine::Tween roll = engine::MoveAlong(transform, points, engine::EPath::CatmullRom, seconds)
                           .Ease(engine::EEase::Linear)
                           .OnComplete({this, [this, lastLeg] { EndPath(lastLeg); }});
  if (rotate) FaceWay(roll, transform);
}

void BombMover::EndPath(engine::Vec3 lastLeg) {
  // Bursting wins over looping.
  if (destroyOnPathEnd && Owner)
    Owner->Explose();
  else if (bombMoveType == EBombMoveType::LoopMoving)
    RunPath();
  else
    dirVector = engine::Vec2(lastLeg).Normalized();
}

void BombMover::OnLateFrame() {
  if (dirVector.SquaredLength() > 0) transform.Move(dirVector * (moveSpeed * engine::DeltaTime()));
}

// --- Groups

void BombMoverLeader::Fields(engine::FieldList& f) {
  f.Required("thisMover", thisMover)("memberBomb", memberBomb)("Active", &BombMoverLeader::Active);
}

void BombMoverLeader::Active() {
  if (!thisMover || memberBomb.empty()) return;
  for (const auto& member : memberBomb) {
    if (!member || !member->object.IsActive()) continue;  // it has burst
    member->inTeam = true;
    member->moveSpeed = thisMover->moveSpeed;
    member->Paths = thisMover->Paths;
    member->destroyOnPathEnd = thisMover->destroyOnPathEnd;
    member->bombMoveType = thisMover->bombMoveType;
    member->RunPath();
  }
  // Members set off even when the leader's own bomb is no longer active.
  if (thisMover->object.IsActive()) thisMover->RunPath();
}

}  // namespace ZD
