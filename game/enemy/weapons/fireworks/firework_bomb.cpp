/*
 * Fires one shell and scatters bombs where it has flown its full distance. Attack hands Break to
 * the shell as a callback; Break calls SubAttack, which throws the bombs and gives each its damage
 * and its closing explosion.
 */
#include "game/enemy/weapons/fireworks/firework_bomb.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/weapons/bullet_service.h"

namespace ZD {

static const engine::Registered<FireworkBomb> registered;

void FireworkBomb::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("useParentRotation", useParentRotation).Required("explodeBullet", explodeBullet)("numberOfBomb", numberOfBomb);
  f("jumpPower", scatter.jumpPower)("jumpEase", scatter.jumpEase)("timeRatioDistance", scatter.timeRatioDistance);
  f("scaleRation", scatter.scaleRation)("time2MaxScale", scatter.time2MaxScale)("countDownTime", scatter.countDown);
  f("radiusMin", scatter.radiusMin)("radiusMax", scatter.radiusMax);
  f("subAttackExplosion", subAttackExplosion)("dameSubAttack", dameSubAttack)("soundBreak", soundBreak);
}

void FireworkBomb::Attack() {
  Bullet& shell = SpawnBullet(transform.Position());
  // Without a MaxDistance the shell gets no callback, so it doesn't break into bombs.
  if (MaxDistance > 0)
    shell.OnMaxDistanceReached = [self = engine::Ref<FireworkBomb>(this)](Bullet& far) {
      // The weapon may be gone before the shell gets there; then no bombs follow.
      if (self) self->Break(far.transform.Position());
    };
  BulletService::ShotBullet(*this, shell, bulletSpeed, useParentRotation ? Facing() : -angle);
}

void FireworkBomb::Break(engine::Vec2 place) {
  SubAttack(place);
  engine::PlayOnce(soundBreak);
  if (FxOnMaxDistance) Utils::Spawn(*FxOnMaxDistance, place).transform.SetScale(1);
}

void FireworkBomb::SubAttack(engine::Vec2 position) {
  for (int i = 0; i < numberOfBomb; ++i) {
    ExplodeBullet& bomb = Utils::Spawn(*explodeBullet, position);
    bomb.Setup(*this, 0, position);
    // With the default share and a damage of 10, each bomb carries 5.
    bomb.damage = dameSubAttack * damage;
    bomb.ThrowBullet(scatter, position);
    // The blast is held by value, so a bomb can still show it when the weapon is gone.
    bomb.OnDestroy = [blast = subAttackExplosion](Bullet& ended) {
      if (blast) Utils::Spawn(*blast, ended.transform.Position());
    };
  }
}

}  // namespace ZD
