/*
 * Hurts a unit again and again for as long as it touches the saw. Entering stores the unit, each
 * frame adds to a timer while one is stored, and leaving or being disabled forgets it.
 */
#include "game/enemy/bullets/saw_bullets.h"

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<FlyingSawBullet> registered;
static const engine::Registered<BulletCircleSaw> registeredCircle;

void FlyingSawBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("dmgRate", dmgRate);
}

void FlyingSawBullet::OnEnter(engine::Collider& other) {
  PositionImpact = collider->ClosestPoint(other.transform.Position());
  if (GameUnit* unit = GameUnit::Of(other)) unitTarget = unit;
}

void FlyingSawBullet::OnExit(engine::Collider& other) {
  PositionImpact = collider->ClosestPoint(other.transform.Position());
  if (GameUnit::Of(other)) unitTarget = nullptr;
}

void FlyingSawBullet::OnFrame() {
  if (!unitTarget) return;
  t += engine::DeltaTime();
  // With dmgRate 0.5 a hit falls on the first frame past half a second of contact, and the count
  // then starts from zero.
  if (t <= dmgRate) return;
  t = 0;
  Hit(*unitTarget);
}

void FlyingSawBullet::OnDisabled() {
  EnemyBullet::OnDisabled();
  unitTarget = nullptr;
}

}  // namespace ZD
