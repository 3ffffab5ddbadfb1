/*
 * Drives the owner along while a routine beside the run lays a fire at every interval. SetOff
 * starts both, the pace and the fires; Perform in each subclass picks the places to drive to, and
 * its LayFire what is spawned. The end of the run stops the fires.
 */
#include "game/enemy/ai/skills/runs/fire_trail_skills.h"

#include "engine/render/particles.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/runs/path_to_move.h"
#include "game/enemy/zones/damage_zone.h"
#include "game/enemy/zones/hazard_zone.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Routine;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<MoveAndSpawnDamageZoneSkill> registeredZones;
static const engine::Registered<SpawnFlameSkill> registeredFlames;

void FireTrailSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f("timeBetweenSpwan", timeBetweenSpwan)("StartOffset", StartOffset)("StartRotation", StartRotation);
}

void FireTrailSkill::SetOff(float speed) {
  raiLuaEnd = false;
  SetPace(speed);
  RunBeside(SpawnZones());
}

Routine FireTrailSkill::SpawnZones() {
  for (;;) {
    // The wait comes first, so nothing burns at the start, and no fire is laid while the owner is
    // paused.
    co_await Wait(timeBetweenSpwan);
    LayFire(transform.Position() + StartOffset);
  }
}

// --- At the target

void MoveAndSpawnDamageZoneSkill::Fields(engine::FieldList& f) {
  FireTrailSkill::Fields(f);
  f("ObstaclePrefab", ObstaclePrefab)("BoxStep", BoxStep)("SpeedMultiplier", SpeedMultiplier);
}

Routine MoveAndSpawnDamageZoneSkill::Perform() {
  // OwnPace is read before SetOff changes the speed, and each run gives it back, so the multiplier
  // doesn't pile up: 3 becomes 6 every time.
  SetOff(OwnPace() * SpeedMultiplier);
  // The target's place is taken once; it isn't followed if it moves.
  co_await GoTo(TargetPosition());
  const engine::Box BoxRaiLua = Owner->PatrolBox;
  co_await GoTo(BoxRaiLua.min + Vec2{AnyStepOf(BoxRaiLua.Size().x), AnyStepOf(BoxRaiLua.Size().y)});
}

// A length of 10 with a step of 3 gives 0, 3, 6 or 9, never past the far edge. Without a positive
// step it stays at the box's lower corner.
float MoveAndSpawnDamageZoneSkill::AnyStepOf(float length) const {
  if (BoxStep <= 0) return 0;
  return BoxStep * static_cast<float>(engine::RandomInt(0, static_cast<int>(length / BoxStep) + 1));
}

void MoveAndSpawnDamageZoneSkill::LayFire(const Vec3& place) {
  if (ObstaclePrefab) Utils::Spawn(*ObstaclePrefab, place, StartRotation).SetDame(Damage);
}

// --- Along a path

void SpawnFlameSkill::Fields(engine::FieldList& f) {
  FireTrailSkill::Fields(f);
  f("subAttackEffect", subAttackEffect)("timeDespawn", timeDespawn)("SpeedSpawn", SpeedSpawn)("paths", paths)("FX", FX);
}

Routine SpawnFlameSkill::Perform() {
  if (paths.empty()) co_return;
  if (FX) FX->Play();
  SetOff(SpeedSpawn);
  const size_t drawn = engine::RandomInt(0, static_cast<int>(paths.size()));
  // If the draw repeats the last path, the next one is taken: with three paths, 2 after 2 becomes
  // 0. A single path does repeat.
  cachePath = drawn == cachePath ? (drawn + 1) % paths.size() : drawn;
  const engine::Ref<PathToMove> path = paths[cachePath];
  // Each point is asked for only when it is its turn, so a path relative to its owner moves along
  // with it. An empty entry ends the run at once.
  for (size_t point = 0; path && point < path->PatrolPath.size(); ++point) co_await GoTo(path->GetPathAt(point));
}

void SpawnFlameSkill::Relax() {
  FireTrailSkill::Relax();
  if (FX) FX->Stop();
}

void SpawnFlameSkill::LayFire(const Vec3& place) {
  if (!subAttackEffect) return;
  HazardZone& fire = Utils::Spawn(*subAttackEffect, place, StartRotation);
  fire.Time = timeDespawn;
  fire.Damage = Damage;
}

}  // namespace ZD
