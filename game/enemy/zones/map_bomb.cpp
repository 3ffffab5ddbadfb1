/*
 * Makes units that hurt the player on contact and die of it. The still bomb answers to its
 * trigger; the moving one also to solid contacts and to a check of its position each frame. All
 * these ways end in Die, but only those through Burst deal damage.
 */
#include "game/enemy/zones/map_bomb.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

static const engine::Registered<MapBomb> registered;
static const engine::Registered<MovingBomb> registeredMoving;

void MapBomb::Fields(engine::FieldList& f) {
  Obstacle::Fields(f);
  f("damage", damage);
}

void MapBomb::Init() {
  GameUnit::Init();  // one hit point
  damage = StatsDamage(damage);
  IsInitialize = true;
}

void MapBomb::Burst(engine::Collider& victim) {
  if (GameUnit* unit = GameUnit::Of(victim)) unit->TakeDamage(damage, true);
  Die();
}

void MapBomb::OnEnter(engine::Collider& other) {
  if (BossKillZone::IsPlayer(other)) Burst(other);
}

void MovingBomb::Fields(engine::FieldList& f) {
  MapBomb::Fields(f);
  f("canImpactObstacle", canImpactObstacle)("layerMask", layerMask)("Explose", &MovingBomb::Explose);
}

void MovingBomb::OnFrame() {
  // Only the bomb's own position is tested, not its outline, and nothing is hurt by a death from
  // here.
  if (engine::AtPoint(transform.Position(), layerMask, &object)) Die();
}

void MovingBomb::OnHit(const engine::Contact& contact) {
  // The player is asked about first, so the bomb bursts on the player even when canImpactObstacle
  // is off.
  if (contact.other.object.HasTag("Player"))
    Burst(contact.other);
  else if (canImpactObstacle)
    Die();
}

}  // namespace ZD
