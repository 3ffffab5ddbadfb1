#include "game/vehicle/bullets/homing_bullet_with_screen.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"

namespace ZD {

static const engine::Registered<HomingBulletWithScreen> registered;

void HomingBulletWithScreen::Fields(engine::FieldList& f) {
  BaseBullet::Fields(f);
  f("rotateSpeed", rotateSpeed)("timeDespawn", timeDespawn);
  f("percentDmgExplode", percentDmgExplode)("radiusTakeDmg", radiusTakeDmg);
}

void HomingBulletWithScreen::Init(float damage, float speed) {
  SetMaxDistance(0);
  BaseBullet::Init(damage, speed);
  cachedUnit = nullptr;
  left = timeDespawn;
  Chase();
}

// Without anybody to chase it flies on.
void HomingBulletWithScreen::Chase() {
  const engine::Box screen = Utils::ScreenBox();
  for (engine::Collider* near : engine::InBox(screen.Center(), screen.Size(), 0, Helper::GetLayerMaskEnemy())) {
    GameUnit* unit = GameUnit::Of(*near);
    if (!Helper::CanAttackUnit(unit)) continue;
    cachedUnit = unit;
    engine::Flight flight{.speed = bulletSpeed, .angle = transform.Angle(), .course = engine::ECourse::Homing};
    flight.target = unit->object;
    flight.homingSpeed = rotateSpeed;
    return Launch(flight);
  }
}

void HomingBulletWithScreen::OnFrame() {
  left -= engine::DeltaTime();
  if (left < 0)
    Despawn();
  else if (!cachedUnit || !cachedUnit->IsAlive())
    Chase();
}

void HomingBulletWithScreen::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || other.object.HasTag(Constant::TAG_DAMAGE_OBSTACLE) || other.object.HasTag(Constant::TAG_OBSTACLE_COVER))
    return;
  unit->TakeDamage(Damage, true);
  if (percentDmgExplode > 0) Explode();
  PlayFx(other);
  Despawn();
}

void HomingBulletWithScreen::Explode() {
  for (engine::Collider* near : engine::InCircle(transform.Position(), radiusTakeDmg, Helper::GetLayerMaskEnemy()))
    if (GameUnit* unit = GameUnit::Of(*near); Helper::CanAttackUnit(unit))
      unit->TakeDamage(Damage * percentDmgExplode, true);
}

}  // namespace ZD
