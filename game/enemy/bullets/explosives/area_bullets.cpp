/*
 * Gives three bullets their wider endings. The rock hurts everyone its layers name in one ring
 * when it arrives, the splash bullet looks for a vehicle around the wall it strikes, and the smoke
 * bomb spawns a cloud in place of damage. The first two set OnMaxDistanceReached as they are
 * enabled, so it is in place for each life.
 */
#include "game/enemy/bullets/explosives/area_bullets.h"

#include <utility>

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/zones/smoke_blind.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<RockDrop> registeredRock;
static const engine::Registered<AOEEnmyBullet> registeredSplash;
static const engine::Registered<MiniBoss15BombSkill3> registeredSmoke;

void RockDrop::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("dmgRadius", dmgRadius)("effectLayer", effectLayer)("fxGun", fxGun)("scaleFx", scaleFx)("gunSfx", gunSfx);
}

void RockDrop::OnEnabled() {
  OnMaxDistanceReached = [this](Bullet&) { DropOnGround(Shooter()); };
}

// The rock is despawned at the end, so the check lets a direct call and the arrival together cause
// only one landing.
void RockDrop::DropOnGround(GameUnit* owner) {
  if (!object.IsActiveInScene()) return;
  engine::PlayOnce(gunSfx);
  if (fxGun) Utils::Spawn(*fxGun, transform.Position()).transform.SetLocalScale(scaleFx);
  DamageInRings(transform.Position(), {{.Radius = dmgRadius}}, damage, effectLayer, owner);
  Utils::Despawn(object);
}

void RockDrop::OnDisabled() {
  EnemyBullet::OnDisabled();
  // The reference is cleared as the shadow goes back, so a later life of this rock can't return it
  // a second time.
  Utils::Despawn(std::exchange(shadow, nullptr).Get());
}

void AOEEnmyBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("aoeDamageRadius", aoeDamageRadius);
}

void AOEEnmyBullet::OnEnabled() {
  OnMaxDistanceReached = [this](Bullet&) { OnMaxDistance.Raise(); };  // also when a tween brings it there
}

void AOEEnmyBullet::ImpactObstacle(engine::Collider& obstacle) {
  EnemyBullet::ImpactObstacle(obstacle);
  const engine::Collider* near = engine::FirstInCircle(transform.Position(), aoeDamageRadius, {Constant::LAYER_PLAYER});
  if (GameUnit* vehicle = near ? GameUnit::Of(*near) : nullptr) vehicle->TakeDamage(damage, Shooter());
}

void MiniBoss15BombSkill3::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("BlindSmoke", BlindSmoke)("TimeExist", TimeExist);
}

// Bullet::Hit, which does the damage, is left out, so it has to despawn by itself.
void MiniBoss15BombSkill3::Hit(GameUnit& /*unit*/) {
  if (BlindSmoke) SmokeBlindController::Spawn(*BlindSmoke, transform.Position(), TimeExist);
  Despawn();
}

}  // namespace ZD
