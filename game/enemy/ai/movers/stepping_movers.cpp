/*
 * Tweens Transformer along an enemy's patrol path, either wandering at random after a way in or
 * advancing step by step with pauses. Both keep themselves going through completion: Move starts a
 * tween, and its OnComplete leads to the next leg. They share tmpTween, the one tween under way,
 * and indexTemp, the step reached.
 */
#include "game/enemy/ai/movers/stepping_movers.h"

#include "engine/time/random.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<SlingMover> registeredSling;
static const engine::Registered<TankSpawnerMover> registeredTank;

void SteppingMover::Fields(engine::FieldList& f) {
  f.Required("ThisEnemy", ThisEnemy)("Transformer", Transformer)("curveMove", curveMove)("CutterPath", CutterPath);
}

// Each stretch adds its start and the points between, and leaves its end to the next stretch: 3
// path points with a CutterPath of 3 give 6 steps. Fewer than two path points give none.
SteppingMover::Points SteppingMover::SubPoints(int first) const {
  const Points& path = ThisEnemy->PatrolPath;
  Points points;
  for (int i = std::max(first, 0); i + 1 < std::ssize(path); ++i)
    for (int step = 0; step < CutterPath; ++step)
      points.push_back(engine::Lerp(path[i], path[i + 1], static_cast<float>(step) / static_cast<float>(CutterPath)));
  return points;
}

engine::Tween& SteppingMover::Move(const Points& points, float speedFactor) {
  tmpTween.Kill();
  const auto pace = engine::AtSpeed(ThisEnemy->MoveSpeed * speedFactor);
  tmpTween = engine::MoveAlong(Transformer->transform, points, engine::EPath::Straight, pace).Ease(curveMove);
  return tmpTween;
}

// --- To and fro

void SlingMover::Fields(engine::FieldList& f) {
  SteppingMover::Fields(f);
  f("IgnorePoint", IgnorePoint)("MultiSpeed1", MultiSpeed1)("MultiSpeed2", MultiSpeed2);
  f("StartMove", &SlingMover::StartMove);
}

void SlingMover::StartMove() {
  indexTemp = 0;
  Points wayIn = ThisEnemy->PatrolPath;
  // IgnorePoint is an index, hence the one more; the minimum keeps resize from padding a shorter
  // path with points at the origin.
  wayIn.resize(std::min<size_t>(wayIn.size(), IgnorePoint + 1));
  if (Transformer && !wayIn.empty()) Move(wayIn, MultiSpeed1).OnComplete({this, [this] { Wander(); }});
}

// He stops one step short of the drawn goal, and the next leg starts at that goal.
void SlingMover::Wander() {
  const Points steps = SubPoints(IgnorePoint);
  const int count = static_cast<int>(steps.size());
  if (count < 2) return;
  // From step 4 of 6, a draw of 3 makes the goal 7 % 6 = 1; the leg is then 4, 3, 2, and indexTemp
  // ends at 1.
  const int goal = (indexTemp + engine::RandomInt(1, count)) % count;
  Points leg;
  for (; indexTemp != goal; indexTemp += goal > indexTemp ? 1 : -1) leg.push_back(steps.at(indexTemp));
  Move(leg, MultiSpeed2).OnComplete({this, [this] { Wander(); }});
}

// --- Step by step

void TankSpawnerMover::Fields(engine::FieldList& f) {
  SteppingMover::Fields(f);
  f.Require("Transformer");
  f("TimeWaitBetweenMove", TimeWaitBetweenMove)("MoveStart", &TankSpawnerMover::MoveStart);
}

// Its next life has another path.
void TankSpawnerMover::OnTaken(const engine::Component& /*original*/) {
  PathStock.clear();
  indexTemp = 0;
}

void TankSpawnerMover::MoveStart() {
  if (PathStock.empty()) PathStock = SubPoints(0);
  if (indexTemp + 1 >= std::ssize(PathStock)) return;
  Move({PathStock[indexTemp], PathStock[indexTemp + 1]}).OnComplete({this, [this] { Run(Halt()); }});
}

engine::Routine TankSpawnerMover::Halt() {
  // Counted on arrival, not on setting off, so a MoveStart in mid-step begins that same step
  // again.
  ++indexTemp;
  co_await engine::Seconds(TimeWaitBetweenMove);
  MoveStart();
}

}  // namespace ZD
