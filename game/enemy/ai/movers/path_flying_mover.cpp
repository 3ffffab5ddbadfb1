/*
 * Flies the body along the points of Path, after a straight approach to the first one unless
 * StartFromPath is set. Go prepares the points and FlyPath starts the tween along them; both keep
 * their tween in moveTweener, so a new Go replaces whatever is under way. OnFrame runs beside the
 * tween and looks after the shadow, the aim at the target and the flying sound.
 */
#include "game/enemy/ai/movers/path_flying_mover.h"

#include "engine/time/clock.h"
#include "game/core/utils/screen_edges.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<PathFlyingMover> registered;

static constexpr float HEARD_FROM = 2;  // units beside the screen

void PathFlyingMover::Fields(engine::FieldList& f) {
  FlyingMover::Fields(f);
  f("Path", Path)("UseCurvePath", UseCurvePath)("IsClosedPath", IsClosedPath)("Loops", Loops)("LoopType", LoopType);
  f("ForwardToTarget", ForwardToTarget)("StartFromPath", StartFromPath);
  f("DestroyWhenCompleted", DestroyWhenCompleted)("soundFly", soundFly);
}

void PathFlyingMover::Go(const engine::Vec3& /*position*/) {
  // No path counts as arrived at once, without OnStart, and a flight already under way goes on.
  if (Path.empty()) return Arrive();
  moveTweener.Kill();
  engine::Transform& body = Transformer->transform;
  OnStart.Raise(*Owner);
  points = InWorld(Path);
  // One point makes no way, so the place where it appeared becomes the start: {A} turns into
  // {originalPos, A}.
  if (points.size() == 1) points.insert(points.begin(), originalPos);
  if (StartFromPath) return FlyPath();
  body.SetUp(points.front() - originalPos);
  moveTweener = engine::MoveTo(body, points.front(), engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear)
                    .OnComplete({this, [this] { FlyPath(); }});
}

void PathFlyingMover::FlyPath() {
  Transformer->transform.SetPosition(points.front());
  const engine::EPath kind = UseCurvePath ? engine::EPath::CatmullRom : engine::EPath::Straight;
  moveTweener = engine::MoveAlong(Transformer->transform, WithoutStart(points, Transformer->transform), kind,
                                  engine::AtSpeed(moveSpeed), IsClosedPath)
                    .Ease(engine::EEase::Linear)
                    .Loop(Loops, LoopType)
                    .OnComplete({this, [this] {
                                   // Listeners hear of the arrival while the unit is still there,
                                   // before it despawns.
                                   Arrive();
                                   if (DestroyWhenCompleted) Owner->Despawn();
                                 }});
  if (ForwardToPositionWhenMoving) FaceWay(moveTweener, Transformer->transform);
  if (Loops < 0) Arrive();  // nobody shall wait for its end
}

void PathFlyingMover::OnFrame() {
  engine::Transform& body = Transformer->transform;
  if (shadow && ForceUpdateShadow) {
    shadow->transform.SetPosition(body.Position() + shadowOffset);
    shadow->transform.SetAngle(body.Angle());
  }
  // Only when FaceWay does not already turn the body along its way, or the two would fight over
  // its angle.
  if (!ForwardToPositionWhenMoving && ForwardToTarget && owner && owner->Target && !owner->IsPausing)
    body.SetUp(owner->Target->transform.Position() - body.Position());
  // A frame without time, as when the game stands still, silences it too.
  const bool heard = soundFly && !moveTweener.IsDone() && engine::DeltaTime() > 0 &&
                     Utils::IsPointInScreen(body.Position(), HEARD_FROM, HEARD_FROM);
  // Acts only on a change; calling Play in every frame would start the sound over and over.
  if (heard != voice.IsPlaying()) heard ? voice.Play(soundFly, true) : voice.Stop();
}

void PathFlyingMover::OnDisabled() {
  FlyingMover::OnDisabled();
  voice.Stop();
}

}  // namespace ZD
