/*
 * Sends soldiers out one by one, each on its own three-point curve. Play starts a routine that
 * waits, checks two limits and spawns; the deaths come back through OnDie and make room again. The
 * counts belong to the world and not to a spawner, so whatever one sends uses up the room of the
 * others.
 */
#include "game/bosses/zone_16/miniboss_16_skill_spawner.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/movers/solider_suffering_mover.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Miniboss16SkillSpawner> registered;

using engine::Vec3;

namespace {

struct SurferCounts {
  explicit SurferCounts(engine::World&) {}
  static SurferCounts& Current() { return engine::World::Current().Part<SurferCounts>(); }
  int SumEnemy = 0, SumEnemyInMap = 0;
};

}  // namespace

void Miniboss16SkillSpawner::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("Prefab", Prefab)("NumEnemiesOn1Way", NumEnemiesOn1Way)("TimeBetween", TimeBetween);
  f("TotalAllEnemy", TotalAllEnemy)("TotalMaxEnemyInMap", TotalMaxEnemyInMap)("HoldRegionRadius", HoldRegionRadius);
  f.Required("PosStart", PosStart).Required("PosMaxDistancePlayer", PosMaxDistancePlayer)("DebugLog", DebugLog);
}

// Zeroes the counts for every spawner in the world, even while soldiers of an earlier wave still
// live.
void Miniboss16SkillSpawner::OnEnabled() {
  SurferCounts& counts = SurferCounts::Current();
  counts.SumEnemy = counts.SumEnemyInMap = 0;
}

engine::Routine Miniboss16SkillSpawner::SpawnerCrep() {
  SurferCounts& counts = SurferCounts::Current();
  for (int i = 0; i < NumEnemiesOn1Way; ++i) {
    co_await engine::Seconds(TimeBetween);
    // A turn that meets a limit is lost, not put off. With five turns and room for two, two
    // soldiers come and three turns pass, unless one dies meanwhile.
    if (counts.SumEnemyInMap >= TotalMaxEnemyInMap || counts.SumEnemy >= TotalAllEnemy) continue;
    if (Prefab) SpawnOne();
    ++counts.SumEnemy;
    ++counts.SumEnemyInMap;
  }
}

void Miniboss16SkillSpawner::SpawnOne() {
  const Vec3 start = Utils::Random(PosStart)->transform.Position();
  Enemy& soldier = Utils::Spawn(*Prefab, start);
  soldier.OnDie.Add(this, &Miniboss16SkillSpawner::OnEnemyDie);
  soldier.patrolType = PatrolType::RandomInBox;
  soldier.PatrolBox = Owner->PatrolBox;
  soldier.HoldRegionRadius = HoldRegionRadius;
  soldier.StartPosition = Owner->PatrolBox.Center();
  PatrolPath = CurveFrom(start);

  auto* surfer = soldier.Get<SoliderSufferingMover>();
  if (!surfer) return;
  for (size_t i = 0; i < std::min(DebugLog.size(), PatrolPath.size()); ++i)
    DebugLog[i]->transform.SetPosition(PatrolPath[i]);
  surfer->posToMove = PatrolPath;
  // The mover gets offsets from the spawn point, so the first is zero; PatrolPath and the markers
  // stay in world positions.
  for (Vec3& point : surfer->posToMove) point -= start;
  surfer->StartMove();
}

// Through the target while that is above the marker, else through the middle.
std::vector<Vec3> Miniboss16SkillSpawner::CurveFrom(const Vec3& start) const {
  const Vec3 marker = PosMaxDistancePlayer->transform.Position();
  const Vec3 aside(marker.x + 4 * engine::RandomInCircle().x, marker.y);
  const engine::Object* target = OwnerTarget();
  if (target && target->transform.Position().y > marker.y) return {start, target->transform.Position(), aside};
  const Vec3 halfway(marker.x, (start.y + marker.y) / 2);
  // From y 10 with the marker at 2, the curve runs through 6 and ends at 2. From y 0 with the
  // marker at 4, halfway is only 2, so it goes up to 4 first and ends at 2.
  return halfway.y > marker.y ? std::vector{start, halfway, aside} : std::vector{start, aside, halfway};
}

void Miniboss16SkillSpawner::OnEnemyDie() {
  int& alive = SurferCounts::Current().SumEnemyInMap;
  // Soldiers who outlive a reset in OnEnabled still report their deaths. Below zero, the count
  // would let in more than the limit.
  alive = std::max(alive - 1, 0);
}

}  // namespace ZD
