/*
 * Drives the owner at rush speed to places inside its patrol box, with bombs either carried or
 * dropped. BombGoreSkill keeps one bomb in bullet, aims while it waits and bursts it on arrival;
 * BombPathSkill circles the target in batches of points while a routine beside the run drops
 * bombs. In both, Perform clears bombPathEnd and Relax sets it, whether the run was finished or
 * stopped. The base class stops the routine beside and gives the owner its pace back.
 */
#include "game/enemy/ai/skills/runs/bomb_run_skills.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/movers/ground_enemy_path_mover.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<BombGoreSkill> registeredGore;
static const engine::Registered<BombPathSkill> registeredPath;

void BombRunSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f("bombBase", bombBase)("rushSpeed", rushSpeed)("bombExploseRadius", waves.bombExploseRadius);
  f("waveCount", waves.waveCount)("waveDistance", waves.waveDistance)("waveExplosionDelay", waves.waveCooldown);
  f("waveExploseRadius", waves.waveExploseRadius)("waveRotateCap", waves.rotateCap);
}

// Clamps x and y to the box and leaves z alone: in a box from -5 to 5, an x of 7 becomes 5.
Vec3 BombRunSkill::InsideBox(Vec3 place) const {
  const engine::Box& box = Owner->PatrolBox;
  return {std::min(std::max(place.x, box.min.x), box.max.x), std::min(std::max(place.y, box.min.y), box.max.y),
          place.z};
}

// --- With one bomb

void BombGoreSkill::Fields(engine::FieldList& f) {
  BombRunSkill::Fields(f);
  f.Required("bombPrefabs", bombPrefabs);
  f("anim", anim)("marker", marker)("targetOffset", targetOffset)("aimDelay", aimDelay);
  f("waveDirectionNumb", waveDirectionNumb)("waveDirectionOffset", waveDirectionOffset);
}

Routine BombGoreSkill::Perform() {
  bombPathEnd = false;
  SetPace(rushSpeed);
  bullet = Utils::Spawn(*bombPrefabs, BombBase().transform.Position(), 0, &BombBase());
  bullet->damage = Damage;
  bullet->Init(waves, waveDirectionNumb, waveDirectionOffset, Owner.Get());
  // Has to come after SetPace, which clears IsMoving, and before KeepMarker, which would otherwise
  // show the mover's last ToPosition instead of the aim.
  FaceTarget(true);
  if (marker) RunBeside(KeepMarker());
  co_await Wait(aimDelay);
  // Aimed only after the wait; from here on the rush no longer follows the target.
  co_await GoTo(Aim());
  if (anim) anim->Trigger("SkillEnd");
  // Taken out of bullet first, so that Relax doesn't despawn a bomb that is bursting. If the run
  // is stopped earlier, bullet is still set and Relax removes it.
  if (const engine::LifeRef<GoreBomb> carried = std::exchange(bullet, nullptr)) carried->Explose();
}

// Straight ahead is the local y axis, so the target gives only the distance: 6 away with an offset
// of 1 means 7 along the present heading. With a marker its parent is the origin, since the marker
// itself is moved to the result.
Vec3 BombGoreSkill::Aim() const {
  const engine::Transform& aiming = marker ? marker->Parent()->transform : Owner->transform;
  return InsideBox(aiming.ToWorld({0, TargetDistance() + targetOffset}));
}

// Has no end of its own; it runs until the skill ends and stops what runs beside it.
Routine BombGoreSkill::KeepMarker() {
  marker->SetActive(true);
  for (;;) {
    marker->transform.SetPosition(Owner->IsMoving || !Owner->Mover ? Aim() : Owner->Mover->ToPosition);
    co_await engine::NextFrame();
  }
}

// GoTo calls this for each start, also after a pause, so a path mover is sent by Chase every time.
void BombGoreSkill::Send(const Vec3& place) {
  auto* pathMover = dynamic_cast<GroundEnemyPathMover*>(Owner->Mover.Get());
  pathMover ? pathMover->Chase(place) : BombRunSkill::Send(place);
}

// Relax calls this even when the owner is gone.
void BombGoreSkill::FaceTarget(bool on) const {
  if (!Owner) return;
  Owner->IsMoving = on;  // only then its mover turns it
  if (auto* pathMover = dynamic_cast<GroundEnemyPathMover*>(Owner->Mover.Get())) pathMover->IsFacingTarget = on;
}

void BombGoreSkill::Relax() {
  BombRunSkill::Relax();
  FaceTarget(false);
  if (marker) marker->SetActive(false);
  if (bullet) Utils::Despawn(bullet->object);
}

// --- With many

static constexpr int DIRECTIONS = 6;
static constexpr float DIRECTION_STEP = 360.0f / DIRECTIONS;
static constexpr float GIVES_UP_BEYOND = 100;

void BombPathSkill::Fields(engine::FieldList& f) {
  BombRunSkill::Fields(f);
  f.Required("bombPrefabs", bombPrefabs);
  f("pointNumb", pointNumb)("minDistance", minDistance)("maxDistance", maxDistance)("maxStep", maxStep);
  f("stepDelay", stepDelay)("bombSpawnCooldown", bombSpawnCooldown)("bombCountDownTime", bombCountDownTime);
  f("lane", lane)("laneWidth", laneWidth);
}

// Always on the target's left, in line with the way to it; the lower of two that are as near.
int BombPathSkill::FirstDirection() const {
  const Vec2 way = TargetPosition() - transform.Position();
  const float angle = engine::AngleOf(way.x < 0 ? -way : way) + 180;
  // Rounds to the nearest step, and a tie goes down: 180 degrees gives ceil(2.4999) = 3, and 210,
  // halfway between 3 and 4, gives ceil(2.9999) = 3. The 0.0001 keeps a rounding error from
  // lifting the tie to 4.
  return static_cast<int>(std::ceil(angle / DIRECTION_STEP - 0.5f - 0.0001f));
}

Routine BombPathSkill::Perform() {
  bombPathEnd = false;
  SetPace(rushSpeed);
  RunBeside(SpawnBomb());
  // At least one step, or the loop below would never advance.
  const int first = FirstDirection(), points = std::max(pointNumb, 2), steps = std::max(maxStep, 1);
  for (int point = 0; point < points; point += steps) {
    // The last batch may be shorter: 5 points in steps of 2 come as 2, 2 and 1. The direction
    // counts on from batch to batch, so the circle goes on where it broke off.
    const std::vector<Vec3> way = DrawWay(first + point, std::min(steps, points - point));
    std::vector<Mark> lanes;  // all at once: some are driven in no time
    for (size_t i = 0; i < way.size(); ++i)
      lanes.emplace_back(lane, i > 0 ? way[i - 1] : Owner->transform.Position(), way[i], laneWidth);
    if (point > 0 || lane) co_await Wait(stepDelay);
    for (size_t i = 0; i < way.size(); ++i) {
      // The first point is driven to however far away the target is. Later a target more than 100
      // away ends the run, as does a lost one at any point.
      if (!OwnerTarget() || (point + i > 0 && TargetDistance() > GIVES_UP_BEYOND)) co_return;
      co_await GoTo(way[i]);
      lanes[i].Hide();
    }
  }
}

// Each point lies 60 degrees further round the target than the one before, at a distance of its
// own. Directions beyond 5 simply go round again; the box may pull a point closer.
std::vector<Vec3> BombPathSkill::DrawWay(int direction, int points) const {
  std::vector<Vec3> way;
  for (int end = direction + points; direction < end; ++direction) {
    const Vec2 aside = engine::Direction(DIRECTION_STEP * static_cast<float>(direction));
    way.push_back(InsideBox(TargetPosition() + Vec3(aside * engine::RandomFloat(minDistance, maxDistance))));
  }
  return way;
}

Routine BombPathSkill::SpawnBomb() {
  for (;;) {
    // Wait lets at least one frame pass, so a cooldown of 0 drops a bomb each frame and doesn't
    // lock the loop.
    co_await Wait(bombSpawnCooldown);
    FireWorkBombMiniBoss12& bomb = Utils::Spawn(*bombPrefabs, BombBase().transform.Position());
    bomb.damage = Damage;
    bomb.Init(bombCountDownTime, waves, Owner.Get());
  }
}

}  // namespace ZD
