/*
 * Moves a helper on foot and turns him the way he goes. A subclass asks FindPath for a way, gets
 * the corners in a reply, perhaps later, and hands them to Walk. The running tween and the open
 * request are the shared state, and GiveUpWalk clears both before anything new begins.
 */
#include "game/vehicle/allies/ally.h"

#include "engine/ai/path_grid.h"
#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/core/utils/turning.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/summon.h"

namespace ZD {

using engine::Vec2;

void Ally::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("anim", anim)("MoveSpeedAlly", MoveSpeedAlly)("turnSpeed", turnSpeed)("curveMove", curveMove);
  f("effectHit", effectHit)("sizeFx", sizeFx);
}

void Ally::OnEnabled() {
  GameUnit::OnEnabled();
  // Otherwise the first TurnAhead would take the way from his former place for a step.
  prePos = Place();
}

void Ally::OnDisabled() {
  GameUnit::OnDisabled();
  GiveUpWalk();
}

void Ally::Hide() {
  PlayFx(effectHit);
  Despawn();
}

void Ally::PlayFx(const engine::Ref<BaseEffect>& effect) const { PlayHitEffect(effect, Place(), sizeFx); }
void Ally::SetDirection(float direction) { anim->Set("Direction", direction); }

void Ally::FindPath(Vec2 goal, engine::Reply<const Path&> found) {
  GiveUpWalk();
  auto& grid = object.world.Part<engine::PathGrid>();
  // Without a grid the answer comes before this call returns, so callers must have their own state
  // ready first.
  if (!grid.Exists()) return found(Path{goal});
  const auto take = [this, found](const engine::PathAnswer& way) {
    // Cleared before the reply, which may start a walk and would then cancel a request already
    // answered.
    request = 0;
    found(way.corners);
  };
  request = grid.Find(Place(), goal, {this, take});
}

engine::Tween Ally::Walk(const Path& path) {
  const std::vector<engine::Vec3> points(path.begin(), path.end());
  return Begin(
      engine::MoveAlong(transform, points, engine::EPath::Straight, engine::AtSpeed(MoveSpeedAlly)).Ease(curveMove));
}

engine::Tween Ally::Walk(Vec2 goal, float seconds) { return Begin(engine::MoveTo(transform, goal, seconds)); }

engine::Tween Ally::Begin(engine::Tween walk) {
  GiveUpWalk();
  anim->Trigger("Run");
  return tween = walk;
}

void Ally::Stand() {
  GiveUpWalk();
  anim->Trigger("Idle");
}

void Ally::GiveUpWalk() {
  tween.Kill();
  if (request) object.world.Part<engine::PathGrid>().Cancel(std::exchange(request, 0));
}

Vec2 Ally::TurnAhead() {
  const Vec2 step = Place() - std::exchange(prePos, Place());
  // Standing still gives a zero step, which has no direction, so he keeps the one he had.
  if (step.SquaredLength() > 0) Face(Place() + step.Normalized());
  return step;
}

void Ally::Face(Vec2 point) { Helper::TurnTowards(transform, point, turnSpeed * engine::DeltaTime()); }

}  // namespace ZD
