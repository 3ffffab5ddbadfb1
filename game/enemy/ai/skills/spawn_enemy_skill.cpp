/*
 * Spawns an enemy with each play, gives it a place to patrol or a way to go, and keeps a count
 * that Register raises and the enemy's OnDie lowers. SpawnBaseEnemy may also send it out through a
 * routine that runs on the new enemy: a WayOut object holds its mind asleep until the mover is
 * done or time is up, and wakes it when the routine goes away, for whatever reason.
 */
#include "game/enemy/ai/skills/spawn_enemy_skill.h"

#include "engine/core/box_format.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "engine/time/routine.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

static const engine::Registered<SpawnBaseEnemy> registeredBase;
static const engine::Registered<SingleEnemySpawnSkill> registeredSingle;
static const engine::Registered<SpawnEnemySkill> registered;

static constexpr float LONGEST_WAY_OUT = 3;  // seconds: who is held up by then fights from where it is

// Keeps an enemy's mind asleep until its mover is done. It wakes however this ends, so also for the enemy's next life.
class WayOut {
 public:
  WayOut(Enemy& enemy, bool safe) : enemy(enemy), mover(enemy.Mover), safe(safe) {
    enemy.GoDisable();
    if (safe) enemy.CanBeAttacked = enemy.TakeDamageByPlayerBullet = false;
    // Registered under this object's address, which is why it can't be copied and must take the
    // listener away at its end.
    mover->OnDone.Add(this, [this](GameUnit&) { isOver = true; });
  }
  WayOut(const WayOut&) = delete;
  ~WayOut() {
    if (mover) mover->OnDone.RemoveAll(this);
    if (enemy && safe) enemy->CanBeAttacked = enemy->TakeDamageByPlayerBullet = true;
    // One that is paused in the scene stays asleep. One that has left the scene is woken even if
    // paused, or it would sleep through its next life.
    if (enemy && !(enemy->IsPausing && enemy->object.IsActiveInScene())) enemy->GoActive();
  }
  bool isOver = false;

 private:
  engine::Ref<Enemy> enemy;
  engine::Ref<BaseMover> mover;
  bool safe;
};

static engine::Routine WalkOut(engine::Ref<Enemy> enemy, engine::Vec3 place, bool safe) {
  // Made before Go, so that a mover which is done at once is noticed too. It lives as long as the
  // routine, so dropping the routine also ends it.
  WayOut way(*enemy, safe);
  enemy->Mover->Go(place);
  for (float passed = 0; !way.isOver && passed < LONGEST_WAY_OUT; passed += engine::DeltaTime())
    co_await engine::NextFrame();
}

void UnitSpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("EnemyPrefab", EnemyPrefab)("StartOffset", StartOffset)("TargetOffset", TargetOffset);
  f("TargetBoundSize", TargetBoundSize)("OnOneEnemyDie", OnOneEnemyDie);
}

void UnitSpawnSkill::Register(Enemy& enemy) {
  ++CurrentNumUnits;
  enemy.OnDie.Add(this, &UnitSpawnSkill::OnEnemyDie);
}

void UnitSpawnSkill::OnEnemyDie() {
  --CurrentNumUnits;
  OnOneEnemyDie.Raise();
}

engine::Vec2 UnitSpawnSkill::Stray() const {
  // A size of 1 by 1 strays by up to 0.5 to each side.
  const engine::Vec2 most = TargetBoundSize / 2;
  return {engine::RandomFloat(-most.x, most.x), engine::RandomFloat(-most.y, most.y)};
}

void SpawnBaseEnemy::Fields(engine::FieldList& f) {
  UnitSpawnSkill::Fields(f);
  f("PatrolBox", PatrolBox)("spawnRotation", spawnRotation)("haveStartMove", haveStartMove);
  f("relativeOwner", relativeOwner)("safeWay", safeWay);
}

void SpawnBaseEnemy::Play() {
  // Without relativeOwner the origin stands in, so offsets and box are places in the world.
  const engine::Vec2 here = relativeOwner ? engine::Vec2(transform.Position()) : engine::Vec2();
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, here + StartOffset, spawnRotation);
  enemy.PatrolBox = {PatrolBox.min + here, PatrolBox.max + here};
  enemy.StartPosition = enemy.PatrolBox.Center();
  // Before the returns below, so that enemies without a mover or a first walk are counted too.
  Register(enemy);
  if (haveStartMove) enemy.patrolType = PatrolType::RandomInBox;
  if (!enemy.Mover) return;
  if (!haveStartMove) {
    if (Owner->Target) enemy.Mover->Go(Owner->Target->transform.Position());
    return;
  }
  enemy.Run(WalkOut(enemy, here + TargetOffset + Stray(), safeWay));
}

void SingleEnemySpawnSkill::Fields(engine::FieldList& f) {
  UnitSpawnSkill::Fields(f);
  f("PatrolBox", PatrolBox)("spawnRotation", spawnRotation);
}

void SingleEnemySpawnSkill::Play() {
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, transform.Position() + StartOffset, spawnRotation);
  enemy.PatrolBox = PatrolBox;
  enemy.StartPosition = PatrolBox.Center();
  if (enemy.Mover && OwnerTarget()) enemy.Mover->Go(OwnerTarget()->transform.Position());
  Register(enemy);
}

void SpawnEnemySkill::Fields(engine::FieldList& f) {
  UnitSpawnSkill::Fields(f);
  f("TargetDistance", TargetDistance)("RandomStartRotation", RandomStartRotation)("StartRotation", StartRotation);
  f("MinStartRotation", MinStartRotation)("MaxStartRotation", MaxStartRotation);
}

void SpawnEnemySkill::Play() {
  // The throw overwrites StartRotation, which is then the angle of this spawn.
  if (RandomStartRotation) StartRotation = engine::RandomFloat(MinStartRotation, MaxStartRotation);
  const engine::Vec3 here = transform.Position();
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, here + StartOffset, StartRotation);
  enemy.patrolType = PatrolType::RandomInBox;
  Register(enemy);
  // The way out follows the skill's own up direction, not StartRotation: by default 3 units ahead,
  // give or take 0.5, plus TargetOffset. Other kinds of enemy get no first walk.
  if (auto* walker = dynamic_cast<DynamicEnemy*>(&enemy))
    walker->MoveTo(engine::Vec2(here) + transform.Up() * TargetDistance + Stray() + TargetOffset);
}

}  // namespace ZD
