/*
 * Lays a trigger polygon between four border markers, and hurts the battle's vehicle when a
 * player's collider enters a trigger beside an enemy. The two components share nothing; both get
 * their references from template fields.
 */
#include "game/battle/props/areas.h"

#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<BoxArea> registered;
static const engine::Registered<EnemyImpactPlayer> registeredImpact;

void BoxArea::Fields(engine::FieldList& f) {
  f("borderTop", borderTop)("borderBottom", borderBottom)("borderRight", borderRight)("borderLeft", borderLeft);
  f("InitArea", &BoxArea::InitArea);
}

void BoxArea::InitArea() {
  constexpr const char* NAME = "DestroyArea";
  engine::Object* area = object.Child(NAME);
  // A child from an earlier call is used again, so repeated calls leave one area.
  if (!area) (area = &object.world.Create(NAME))->SetParent(&object);
  area->SetActive(false);  // until it has its outline
  auto& shape = area->GetOrAdd<engine::PolygonCollider>();
  const float left = borderLeft->transform.Position().x, right = borderRight->transform.Position().x;
  const float top = borderTop->transform.Position().y, bottom = borderBottom->transform.Position().y;
  shape.SetTrigger(true);
  shape.SetPoints({{left, top}, {right, top}, {right, bottom}, {left, bottom}});
  // The points are world positions, so the child has to stand at the world's origin. Left with its
  // parent at (10, 0), the outline would lie 10 too far right.
  area->transform.SetPosition({});
  area->SetActive(true);
}

void EnemyImpactPlayer::Fields(engine::FieldList& f) { f("cachedEnemy", cachedEnemy); }

void EnemyImpactPlayer::OnEnter(engine::Collider& other) {
  const auto& vehicle = BattleTargets::Current().Vehicle;
  // The tag only tells that a player's part came in; the damage goes to the current vehicle.
  if (vehicle && cachedEnemy && other.object.HasTag("Player")) vehicle->TakeDamage(cachedEnemy->stats->Damage, true);
}

}  // namespace ZD
