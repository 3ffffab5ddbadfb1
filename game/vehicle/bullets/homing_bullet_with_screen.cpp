/*
 * Picks an enemy on the screen at launch, steers to it every frame and looks for another when it
 * dies. Once a search finds nobody, the rocket makes for a random point, turning ever faster. It
 * ends when it hits a unit, comes near that point or runs out of time; the exploding kind adds a
 * blast to its hit.
 */
#include "game/vehicle/bullets/homing_bullet_with_screen.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/screen_edges.h"
#include "game/effects/base_effect.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/area_damage.h"

namespace ZD {

static const engine::Registered<HomingBulletWithScreen> registered;
static const engine::Registered<RocketShotExplodeEnd> registeredExploding;

void HomingBulletWithScreen::Init(float damage, float speed) {
  // Must precede the base Init, which measures the range with this value. With no range, the timer
  // in OnFrame bounds the flight.
  SetMaxDistance(0);
  BaseBullet::Init(damage, speed);
  ChooseTarget();
}

void HomingBulletWithScreen::OnDisabled() {
  BaseBullet::OnDisabled();
  chase = {};
}

void HomingBulletWithScreen::ChooseTarget() {
  const engine::Box screen = Utils::ScreenBox();
  // A new search resets the turning speed but keeps the seconds left, so changing targets can't
  // prolong the flight.
  chase = {.timeDespawn = chase.timeDespawn};
  for (engine::Collider* near : engine::InBox(screen.Center(), screen.Size(), 0, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit)) continue;
    chase.cachedUnit = unit;
    chase.canFindTarget = true;
    chase.targetPosition = unit->transform.Position();
    // The first attackable unit that the query yields is taken, not the nearest.
    return;
  }
  chase.targetPosition = Utils::RandomPlace(screen);
}

void HomingBulletWithScreen::OnFrame() {
  constexpr float SHARPER = 120;  // degrees a second, in each second
  chase.timeDespawn -= engine::DeltaTime();
  if (chase.timeDespawn < 0) return Despawn();
  if (chase.cachedUnit && chase.cachedUnit->IsAlive())
    chase.targetPosition = chase.cachedUnit->transform.Position();
  else if (chase.canFindTarget)
    ChooseTarget();
  SteerTo(chase.targetPosition, chase.rotateSpeed);
  // While there is a unit to chase, only a hit or the timer ends the flight. The rest concerns the
  // random point, after which nobody is searched for again.
  if (chase.canFindTarget) return;
  chase.rotateSpeed += SHARPER * engine::DeltaTime();
  if ((chase.targetPosition - engine::Vec2(transform.Position())).Length() < 1) Despawn();
}

void HomingBulletWithScreen::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  // Whatever belongs to no unit is flown through, and so are hazards and covers.
  if (!unit || IsHazard(other) || IsCover(other)) return;
  unit->TakeDamage(Damage, true);
  Explode();
  PlayFx(ImpactPoint(other));
  Despawn();
}

void RocketShotExplodeEnd::Fields(engine::FieldList& f) {
  HomingBulletWithScreen::Fields(f);
  f("percentDmgExplode", percentDmgExplode)("radiusTakeDmg", radiusTakeDmg)("layer", layer)("sizeFx", sizeFx);
}

void RocketShotExplodeEnd::Explode() {
  // Damage 10 at 50 percent makes a blast of 5.
  DamageArea(transform.Position(), radiusTakeDmg, layer, Damage * percentDmgExplode / 100);
}

void RocketShotExplodeEnd::PlayFx(engine::Vec2 point) {
  if (BaseEffect* effect = ShowHit(point)) effect->transform.SetLocalScale(sizeFx);
}

}  // namespace ZD
