/*
 * Spawns enemies around the skill's own position, gives them their orders and sends them to their
 * posts. Places in the orders are offsets from that position.
 */
#include "game/bosses/posting_skill.h"

#include "engine/render/sorting.h"
#include "game/core/pool/spawn.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

void PostingSkill::Recruit::Fields(engine::FieldList& f) { f.Required("Prefab", Prefab)("Scale", Scale); }

void PostingSkill::WaveData::Fields(engine::FieldList& f) {
  Recruit::Fields(f);
  f("Delay", Delay)("StartOffset", StartOffset)("FinishOffset", FinishOffset)("StartRotation", StartRotation);
}

void PostingSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("HoldRegionRadius", HoldRegionRadius)("MoveSpeedMultiplier", MoveSpeedMultiplier);
}

Enemy& PostingSkill::Post(const Recruit& recruit, const Orders& orders) const {
  Enemy& enemy = Utils::Spawn(*recruit.Prefab, transform.Position() + orders.start, orders.angle, orders.carrier);
  enemy.transform.SetLocalScale(recruit.Scale);
  enemy.patrolType = PatrolType::RandomInBox;
  enemy.PatrolBox = orders.patrol;
  // Switched off so that Ready is called by hand below, once patrol, region and target are set.
  enemy.AutoReady = false;
  enemy.HoldRegionRadius = orders.holdRadius;
  if (Owner) enemy.Target = Owner->Target;  // also a wreck, which may come back
  enemy.Ready();
  enemy.StartPosition = transform.Position() + orders.end;
  // One with a carrier is spawned under it and isn't sent off by itself.
  if (enemy.Mover && !orders.carrier) enemy.Mover->Go(enemy.StartPosition);
  InitEnemyStats(enemy);
  return enemy;
}

void PostingSkill::InitEnemyStats(Enemy& enemy) const { enemy.InitWithFactors({.MoveSpeed = MoveSpeedMultiplier}); }

engine::Box PostingSkill::InWorld(const engine::Box& box) const {
  // A box from (-1, -1) to (1, 1) with the skill at (5, 0) becomes (4, -1) to (6, 1).
  const engine::Vec2 here = transform.Position();
  return {box.min + here, box.max + here};
}

void PostingSkill::ChangeSortingOder(Enemy& enemy, const engine::SortingGroup* below) {
  // Puts the enemy one step above `below` in the same layer; if either group is absent, its
  // sorting stays.
  if (auto* group = enemy.Get<engine::SortingGroup>(); group && below)
    group->sorting = {below->sorting.layer, below->sorting.order + 1};
}

}  // namespace ZD
