/*
 * Sends a unit along a zigzag after a short wait, and kills it when it touches the player or a
 * wall. Go starts the StartGo routine, which waits, lays the zigzag from where the unit then
 * stands and gives it to Follow. Stop ends the routine as well as the path, as it may come during
 * the wait. The piranha takes the same way, but holds and releases its tween in turns.
 */
#include "game/enemy/ai/movers/crab_path_mover.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/turning.h"
#include "game/core/utils/walls.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<CrabPathMover> registered;
static const engine::Registered<PiranhaPathMover> registeredPiranha;

void CrabPathMover::Fields(engine::FieldList& f) {
  PathMover::Fields(f);
  f("Anim", Anim)("TimeSpawn", TimeSpawn)("DestroyWhenCompleted", DestroyWhenCompleted)("UseCurvePath", UseCurvePath);
  f("PermanentSpacingX", PermanentSpacingX)("RandomSpacingY", RandomSpacingY);
  f("FollowTarget", FollowTarget)("OffsetAngle", OffsetAngle);
  f("OnImpactObstacle", OnImpactObstacle)("OnImpactPlayer", OnImpactPlayer);
}

void CrabPathMover::Go(const engine::Vec3& position) {
  moveTweener.Kill();
  // A start still waiting would otherwise send the unit off a second time.
  starting.Stop();
  ToPosition = position;
  OnStart.Raise(*Owner);
  starting = Run(StartGo());
}

void CrabPathMover::Stop() {
  starting.Stop();
  PathMover::Stop();
}

std::vector<engine::Vec3> CrabPathMover::Zigzag() const {
  const engine::Vec2 start = transform.Position(), way = engine::Vec2(ToPosition) - start;
  const engine::Vec2 ahead = way.Normalized(), aside{-ahead.y, ahead.x};
  // Whole spacings only: 2.5 units at spacing 1 give 2, so points at 0, 0.5, 1 and 1.5 and then
  // the goal, with those at the halves strayed aside. A spacing of 0 leaves just the goal and
  // avoids the division.
  const int count = PermanentSpacingX > 0 ? static_cast<int>(way.Length() / PermanentSpacingX) : 0;
  std::vector<engine::Vec3> points;
  for (int i = 0; i < count; ++i) {
    const engine::Vec2 onLine = start + ahead * (PermanentSpacingX * static_cast<float>(i));
    const float stray = engine::RandomFloat(-RandomSpacingY, RandomSpacingY);
    points.emplace_back(onLine);
    points.emplace_back(onLine + ahead * (PermanentSpacingX / 2) + aside * stray);
  }
  points.push_back(ToPosition);
  return points;
}

engine::Routine CrabPathMover::StartGo() {
  co_await engine::Seconds(TimeSpawn);
  while (Owner->IsPausing) co_await engine::Seconds(0.05f);
  if (Anim) Anim->Trigger("Run");
  if (FollowTarget) {
    FollowPath = false;
    transform.Turn(Helper::TurnTo(transform, ToPosition) + OffsetAngle);
  }
  const auto end = [this] {
    // Arrival is dealt with before the unit dies of it.
    Arrive();
    if (DestroyWhenCompleted) Owner->Die();
  };
  Follow(Zigzag(), UseCurvePath).OnComplete({this, end});
}

void CrabPathMover::OnEnter(engine::Collider& other) {
  const bool isPlayer = other.object.HasTag(Constant::TAG_PLAYER);
  // A dead owner is passed over, so touching several things cannot kill it twice.
  if (!owner || !owner->IsAlive() || (!isPlayer && !Walls().Has(other.object.Layer()))) return;
  if (GameUnit* unit = isPlayer ? GameUnit::Of(other) : nullptr) unit->TakeDamage(owner->Damage, true);
  (isPlayer ? OnImpactPlayer : OnImpactObstacle).Raise();
  owner->Die();
}

void PiranhaPathMover::Fields(engine::FieldList& f) {
  CrabPathMover::Fields(f);
  f("minTimeFloat", minTimeFloat)("maxTimeFloat", maxTimeFloat)("minTimeDelay", minTimeDelay);
  f("maxTimeDelay", maxTimeDelay)("floatDelay", floatDelay);
  f("floatAnimTrigger", floatAnimTrigger)("divingAnimTrigger", divingAnimTrigger);
}

void PiranhaPathMover::OnEnabled() {
  CrabPathMover::OnEnabled();
  floating = false;
  // The first dive has a fixed length; later ones are drawn at random.
  left = floatDelay;
}

// While it floats, a resume from outside must not set it swimming, so the tween is held instead.
// OnFrame switches through here too.
void PiranhaPathMover::Resume() { floating ? moveTweener.Pause() : moveTweener.Resume(); }

void PiranhaPathMover::OnFrame() {
  // The pause is asked first, so the time of a dive or rest stands still meanwhile.
  if (Owner->IsPausing || (left -= engine::DeltaTime()) >= 0) return;
  floating = !floating;
  left = floating ? engine::RandomFloat(minTimeFloat, maxTimeFloat) : engine::RandomFloat(minTimeDelay, maxTimeDelay);
  if (Anim) Anim->Trigger(floating ? floatAnimTrigger : divingAnimTrigger);
  Resume();
}

}  // namespace ZD
