#include "game/battle/hazards/obstacle_impact.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "game/battle/gameplay_manager.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/set_pieces/obstacle.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<ObstacleImpactPlayer> registered;
static const engine::Registered<ObstacleImpactDamingPlayer> registeredDaming;

void ObstacleImpactPlayer::Fields(engine::FieldList& f) {
  f("cachedUnit", cachedUnit)("TakDamage", &ObstacleImpactPlayer::TakDamage);
}
void ObstacleImpactPlayer::OnHit(const engine::Contact& contact) {
  if (contact.other.object.HasTag("Player")) TakDamage();
}
void ObstacleImpactPlayer::TakDamage() {
  if (GameplayManager::Instance) cachedUnit->TakeDamage(GameplayManager::Instance->CurrenTank()->Damage(), true);
}

void ObstacleImpactDamingPlayer::Fields(engine::FieldList& f) {
  f("OnImpact", OnImpact)("cachedObstacle", cachedObstacle)("pushBackDistance", pushBackDistance);
  f("cacheDamage", cacheDamage);
}
void ObstacleImpactDamingPlayer::OnStarted() {
  if (cacheDamage == 0 && cachedObstacle && cachedObstacle->stats)
    cacheDamage = cachedObstacle->stats->Damage * GameMultiplier::GetInstance().Damage;
}
void ObstacleImpactDamingPlayer::OnEnter(engine::Collider& other) {
  if (!other.object.HasTag("Player")) return;
  if (auto* tank = other.Get<BaseTank>()) {
    tank->TakeDamage(cacheDamage, true);
    tank->transform.Move(cachedObstacle->transform.Right() * pushBackDistance);
  }
  OnImpact.Raise();
}

}  // namespace ZD
