#include "game/enemy/ai/movers/crab_path_mover.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "engine/time/random.h"
#include "game/core/utils/constant.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CrabPathMover> registered;

void CrabPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("Anim", Anim)("TimeSpawn", TimeSpawn)("DestroyWhenCompleted", DestroyWhenCompleted)("UseCurvePath", UseCurvePath);
  f("PermanentSpacingX", PermanentSpacingX)("RandomSpacingY", RandomSpacingY);
  f("OnImpactObstacle", OnImpactObstacle)("OnImpactPlayer", OnImpactPlayer);
}

void CrabPathMover::Go(const engine::Vec3& position) {
  moveTweener.Kill();
  starting.Stop();
  SetMoving(true);
  ToPosition = position;
  OnStart.Raise(*Owner);
  starting = Run(StartGo(position));
}

engine::Routine CrabPathMover::StartGo(engine::Vec3 destination) {
  co_await engine::Seconds(TimeSpawn);
  if (Anim) Anim->Trigger("Run");
  const engine::Vec2 start = transform.Position(), way = engine::Vec2(destination) - start;
  const engine::Vec2 ahead = way.Normalized(), aside{-ahead.y, ahead.x};
  std::vector<engine::Vec3> points;
  for (float along = PermanentSpacingX / 2; along < way.Length(); along += PermanentSpacingX)
    points.emplace_back(start + ahead * along + aside * engine::RandomFloat(-RandomSpacingY, RandomSpacingY));
  points.push_back(destination);
  const engine::EPath kind = UseCurvePath ? engine::EPath::CatmullRom : engine::EPath::Straight;
  moveTweener = engine::MoveAlong(transform, points, kind, engine::AtSpeed(moveSpeed))
                    .Ease(engine::EEase::Linear)
                    .OnComplete({this, [this] {
                                   Arrive();
                                   if (DestroyWhenCompleted) Owner->Die();
                                 }});
  if (FollowPath) FaceWay(moveTweener, transform);
}

void CrabPathMover::OnEnter(engine::Collider& other) {
  static const engine::LayerMask walls{Constant::LAYER_OBSTACLE, Constant::LAYER_OBSTACLE_GROUND};
  const bool isPlayer = other.object.HasTag(Constant::TAG_PLAYER);
  if (!owner || (!isPlayer && !walls.Has(other.object.Layer()))) return;
  if (GameUnit* unit = isPlayer ? GameUnit::Of(other) : nullptr) unit->TakeDamage(owner->Damage, owner.Get());
  (isPlayer ? OnImpactPlayer : OnImpactObstacle).Raise();
  owner->Die();
}

}  // namespace ZD
