/*
 * Two answers to running into something. One passes the current vehicle's own damage on to a unit;
 * the other hurts the vehicle, shoves it sideways as far as the walls allow and raises an event.
 * The second settles its damage once, when it starts, and uses that figure at each later touch.
 */
#include "game/battle/hazards/obstacle_impact.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/utils/constant.h"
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
  // Only a damage of 0 is filled in, so a figure set in the fields wins. A table damage of 20 with
  // a multiplier of 1.5 gives 30; without an obstacle or its stats it stays 0.
  if (cacheDamage == 0 && cachedObstacle && cachedObstacle->stats)
    cacheDamage = cachedObstacle->stats->Damage * GameMultiplier::GetInstance().Damage;
}
// Aside, but never into a wall: it would be shut in there.
void ObstacleImpactDamingPlayer::Push(BaseTank& tank, float radius) const {
  const engine::Vec2 here = tank.transform.Position(), aside = cachedObstacle->transform.Right();
  const engine::Hit wall =
      engine::CastCircle(here, 0.9f * radius, aside, pushBackDistance,
                         {Constant::LAYER_OBSTACLE, Constant::LAYER_OBSTACLE_GROUND, Constant::LAYER_BLOCK_PLAYER});
  // With a push of 0.5 and a wall met after 0.2, the vehicle moves 0.2; with no wall, the whole
  // 0.5.
  tank.transform.Move(aside * (wall ? wall.distance : pushBackDistance));
}
void ObstacleImpactDamingPlayer::OnEnter(engine::Collider& other) {
  if (!other.object.HasTag("Player")) return;
  if (auto* tank = other.Get<BaseTank>()) {
    tank->TakeDamage(cacheDamage, true);
    Push(*tank, other.Bounds().Size().x / 2);
  }
  // Raised for whatever bears the tag, even if it holds no BaseTank and was neither hurt nor
  // pushed.
  OnImpact.Raise();
}

}  // namespace ZD
