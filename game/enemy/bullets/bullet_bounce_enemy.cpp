/*
 * Sorts what a bouncing bomb touches and shows its blasts. A contact on a wall layer only raises
 * OnWall; any other goes through Bullet::OnEnter, and one with the player's tag ends in Burst as
 * well. Burst plays the effect and despawns, while PlayFxhit shows the same prefab at the hopping
 * body and lets the bomb live on.
 */
#include "game/enemy/bullets/bullet_bounce_enemy.h"

#include "engine/physics/collider.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/walls.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BulletBounceEnemy> registered;

void BulletBounceEnemy::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("fxBomb", fxBomb)("offsetY", offsetY)("SoundAudio", SoundAudio)("MainBounceBullet", MainBounceBullet);
  f("timeFxHit", timeFxHit)("OnWall", OnWall)("PlayFxhit", &BulletBounceEnemy::PlayFxhit);
}

void BulletBounceEnemy::SetCollider(float radius) { object.Need<engine::CircleCollider>().SetRadius(radius); }

void BulletBounceEnemy::OnEnter(engine::Collider& other) {
  if (Walls().Has(other.object.Layer())) return OnWall.Raise();
  const bool isPlayer = other.object.HasTag(Constant::TAG_PLAYER);
  Bullet::OnEnter(other);
  if (isPlayer) Burst();
}

void BulletBounceEnemy::Hit(GameUnit& unit) {
  if (unit.TakeDamageByEnemyBullet) Bullet::Hit(unit);
}

// While checkScaleDone is false it bursts even with canImpactObstacle off; after that
// canImpactObstacle alone decides.
void BulletBounceEnemy::ImpactObstacle(engine::Collider& /*obstacle*/) {
  if (canImpactObstacle || !checkScaleDone) Burst();
}

// The effect comes first, for PlayFx shows nothing once the object is inactive.
void BulletBounceEnemy::Burst() {
  PlayFx();
  Despawn();
}

void BulletBounceEnemy::PlayFx() {
  if (!fxBomb || !object.IsActiveInScene()) return;
  PlaySound();
  ShowBlast(collider->transform.Position() + engine::Vec3(0, offsetY), 1);
}

void BulletBounceEnemy::PlayFxhit() {
  if (fxBomb) ShowBlast((MainBounceBullet ? MainBounceBullet->transform : transform).Position(), timeFxHit);
}

void BulletBounceEnemy::ShowBlast(engine::Vec2 place, float seconds) {
  const engine::LifeRef<engine::Object> blast = Utils::Spawn(*fxBomb, place, fxBomb->transform.LocalAngle());
  engine::After(seconds, {this, [blast] { Utils::Despawn(blast.Get()); }});
}

}  // namespace ZD
