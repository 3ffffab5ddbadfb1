#include "game/enemy/ai/skills/spawn_enemy_skill.h"

#include "engine/core/box_format.h"
#include "engine/time/random.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/base_mover.h"
#include "game/units/dynamic_enemy.h"

namespace ZD {

static const engine::Registered<SpawnBaseEnemy> registeredBase;
static const engine::Registered<SpawnEnemySkill> registered;

static constexpr float LONGEST_WAY_OUT = 3;  // seconds: who is held up by then fights from where it is

void UnitSpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("EnemyPrefab", EnemyPrefab)("StartOffset", StartOffset)("TargetOffset", TargetOffset);
  f("TargetBoundSize", TargetBoundSize)("OnOneEnemyDie", OnOneEnemyDie);
}

void UnitSpawnSkill::Register(Enemy& enemy) {
  ++CurrentNumUnits;
  enemy.OnUnitDie.Add(this, &UnitSpawnSkill::OnEnemyDie);
}

void UnitSpawnSkill::OnEnemyDie(GameUnit& unit) {
  unit.OnUnitDie.Remove(this, &UnitSpawnSkill::OnEnemyDie);
  --CurrentNumUnits;
  OnOneEnemyDie.Raise();
}

engine::Vec2 UnitSpawnSkill::Stray() const {
  const engine::Vec2 most = TargetBoundSize / 2;
  return {engine::RandomFloat(-most.x, most.x), engine::RandomFloat(-most.y, most.y)};
}

void SpawnBaseEnemy::Fields(engine::FieldList& f) {
  UnitSpawnSkill::Fields(f);
  f("PatrolBox", PatrolBox)("spawnRotation", spawnRotation)("haveStartMove", haveStartMove);
  f("relativeOwner", relativeOwner);
}

void SpawnBaseEnemy::Play() {
  const engine::Vec2 here = relativeOwner ? engine::Vec2(transform.Position()) : engine::Vec2();
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, here + StartOffset, spawnRotation);
  enemy.PatrolBox = {PatrolBox.min + here, PatrolBox.max + here};
  enemy.StartPosition = enemy.PatrolBox.Center();
  Register(enemy);
  if (haveStartMove) enemy.patrolType = PatrolType::RandomInBox;
  if (!enemy.Mover) return;
  if (!haveStartMove) {
    if (Owner->Target) enemy.Mover->Go(Owner->Target->transform.Position());
    return;
  }
  enemy.GoDisable();
  enemy.Mover->OnDone.Add(this, &SpawnBaseEnemy::Wake);
  enemy.OnUnitDie.Add(this, &SpawnBaseEnemy::Wake);  // whoever falls on the way must think in its next life
  enemy.Mover->Go(here + TargetOffset + Stray());
  engine::After(LONGEST_WAY_OUT, {this, [this, leaving = engine::LifeRef<Enemy>(enemy)] {
                                    if (leaving) Wake(*leaving);
                                  }});
}

void SpawnBaseEnemy::Wake(GameUnit& unit) {
  static_cast<Enemy&>(unit).Mover->OnDone.Remove(this, &SpawnBaseEnemy::Wake);
  unit.OnUnitDie.Remove(this, &SpawnBaseEnemy::Wake);
  unit.GoActive();
}

void SpawnEnemySkill::Fields(engine::FieldList& f) {
  UnitSpawnSkill::Fields(f);
  f("TargetDistance", TargetDistance)("RandomStartRotation", RandomStartRotation)("StartRotation", StartRotation);
  f("MinStartRotation", MinStartRotation)("MaxStartRotation", MaxStartRotation);
}

void SpawnEnemySkill::Play() {
  if (RandomStartRotation) StartRotation = engine::RandomFloat(MinStartRotation, MaxStartRotation);
  const engine::Vec3 here = transform.Position();
  Enemy& enemy = Utils::Spawn(*EnemyPrefab, here + StartOffset, StartRotation);
  enemy.patrolType = PatrolType::RandomInBox;
  Register(enemy);
  if (auto* walker = dynamic_cast<DynamicEnemy*>(&enemy))
    walker->MoveTo(engine::Vec2(here) + transform.Up() * TargetDistance + Stray() + TargetOffset);
}

}  // namespace ZD
