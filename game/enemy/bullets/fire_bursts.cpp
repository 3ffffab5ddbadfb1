/*
 * Ends bullets in a burst or in burning ground. BurstingBullet shows its effect, leaves the damage
 * to a routine of its own and despawns at once, while BulletDoms hurts on the spot and stays.
 * BulletBallFireMZ22 halts where its range ends, waits and then lights the ground. It and
 * BulletTowerLazerZ22 hook their ending to OnMaxDistanceReached each time they are enabled.
 */
#include "game/enemy/bullets/fire_bursts.h"

#include "engine/anim/animator.h"
#include "engine/physics/query.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Boss22CanonBomb> registeredBomb;
static const engine::Registered<BulletTowerLazerZ22> registeredShell;
static const engine::Registered<BulletDoms> registeredSpore;
static const engine::Registered<BulletBallFireMZ22> registeredBall;

void BigFire::Fields(engine::FieldList& f) {
  f("fxBigFire", fxBigFire)("rotateBigFx", rotateBigFx)("scaleBigFx", scaleBigFx)("soundExplosion", soundExplosion);
  f("damageRadiusBigFX", damageRadiusBigFX)("layerTakeDamage", layerTakeDamage);
}

// The result decides about the damage too: without an effect, Explosion skips the attack and the
// bullet just despawns.
bool BigFire::Show(engine::Vec2 place) const {
  if (!fxBigFire) return false;
  Utils::Spawn(*fxBigFire, place, rotateBigFx).transform.SetLocalScale(scaleBigFx);
  engine::PlayOnce(soundExplosion);
  return true;
}

// --- Bombs and shells

// Apart from the bullet, which is gone by then.
static engine::Routine Blast(engine::Vec2 place, float radius, engine::LayerMask layers, float damage,
                             engine::Ref<GameUnit> source) {
  // After this wait the bullet has been despawned, so the routine works on parameters taken by
  // value and reads nothing from it.
  co_await engine::NextFrame();
  // One collider is looked at. If it belongs to no unit, nobody is hurt.
  const engine::Collider* first = engine::FirstInCircle(place, radius, layers);
  if (GameUnit* unit = first ? GameUnit::Of(*first) : nullptr) unit->TakeDamage(damage, source.Get());
}

void BurstingBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  fire.Fields(f);
  f("offsetBigFx", offsetBigFx)("Explosion", &BurstingBullet::Explosion);
}

void BurstingBullet::Explosion() {
  const engine::Vec2 place = transform.ToWorld(offsetBigFx);
  if (fire.Show(place)) Attack(fire.damageRadiusBigFX, place);
  Despawn();
}

void BurstingBullet::Attack(float radius, engine::Vec2 pos) {
  // Run apart from the bullet, since Explosion despawns it right after this call and the damage is
  // still a frame away.
  engine::RunApart(Blast(pos, radius, fire.layerTakeDamage, damage, Shooter()));
}

void Boss22CanonBomb::Fields(engine::FieldList& f) {
  BurstingBullet::Fields(f);
  f.Required("anim", anim);
}

void Boss22CanonBomb::PlayAnim() { anim->Trigger("Go"); }
void Boss22CanonBomb::StopAnim() { anim->Trigger("Stop"); }

void BulletTowerLazerZ22::OnEnabled() {
  BurstingBullet::OnEnabled();
  OnMaxDistanceReached = [this](Bullet&) { Explosion(); };
}

// --- Spores

void BulletDoms::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("damageRadiusBigFX", damageRadiusBigFX)("layerTakeDamage", layerTakeDamage)("Explosion", &BulletDoms::Explosion);
}

void BulletDoms::Attack(float radius, engine::Vec2 pos) {
  // Full damage at whatever distance within the circle. The bullet is not despawned here, so an
  // event can set this off repeatedly.
  for (const engine::Collider* found : engine::InCircle(pos, radius, layerTakeDamage, &object))
    if (GameUnit* unit = GameUnit::Of(*found)) unit->TakeDamage(damage, Shooter());
}

// --- Fireballs

void BulletBallFireMZ22::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  fire.Fields(f);
  f.Required("DamageRadius", DamageRadius).Required("Anim", Anim)("countDownTime", countDownTime);
}

void BulletBallFireMZ22::OnEnabled() {
  EnemyBullet::OnEnabled();
  // Landing takes time, so the handler starts a routine instead of ending the ball itself.
  OnMaxDistanceReached = [this](Bullet&) { Run(Land()); };
}

void BulletBallFireMZ22::OnFar() {
  // Cleared before the base acts, so that a ball on its way out can't land and leave a fire.
  OnMaxDistanceReached = {};
  EnemyBullet::OnFar();
}

engine::Routine BulletBallFireMZ22::Land() {
  Halt();
  Anim->Trigger("Idle");
  SetAngle(-90);
  co_await engine::Seconds(countDownTime);
  // Just the radius of the last ring is used: radii 1, 2 and 3 give a fire of radius 3. Without
  // rings the ball goes without a fire.
  if (!DamageRadius.empty()) fire.Light(transform.Position(), DamageRadius.back().Radius);
  Despawn();
}

}  // namespace ZD
