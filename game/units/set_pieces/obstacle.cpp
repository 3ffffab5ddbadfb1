#include "game/units/set_pieces/obstacle.h"

#include "engine/physics/collider.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/messages.h"
#include "game/units/set_pieces/path_blocks.h"

namespace ZD {

static const engine::Registered<Obstacle> registered;
static const engine::Registered<ActionObstacle> registeredAction;
static const engine::Registered<CoverObstacle> registeredCover;
static const engine::Registered<DieActiveObstacle> registeredRemaining;

float Obstacle::StatsDamage(float without) const {
  return stats ? stats->Damage * GameMultiplier::GetInstance().Damage : without;
}

void Obstacle::Die() {
  const engine::Box freed = HitCollider2D ? HitCollider2D->Bounds() : engine::Box();
  UnitDecore::Die();
  UpdatePaths(freed);
}

void ActionObstacle::OnEnabled() {
  if (!Target) Run(TargetVehicle());
  Obstacle::OnEnabled();
}

engine::Routine ActionObstacle::TargetVehicle() {
  co_await engine::Until([] { return static_cast<bool>(BattleTargets::Current().Vehicle); });
  Target = BattleTargets::Current().Vehicle->object;
}

void DieActiveObstacle::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("TakeDamage", &DieActiveObstacle::TakeWiredDamage);
}

void DieActiveObstacle::Die() {
  if (died) return;
  died = true;
  OnDie.Raise();
  Messages::UnitDie.Send(*this);
  if (DestroyWhenDie) object.Destroy();
}

}  // namespace ZD
