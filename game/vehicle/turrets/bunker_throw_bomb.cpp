#include "game/vehicle/turrets/bunker_throw_bomb.h"

#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/bullets/bomb_throw_bullet.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<BunkerThrowBomb> registered;

void BunkerThrowBomb::Fields(engine::FieldList& f) {
  f.Required("posShot", posShot)("sizeRandom", sizeRandom);
  arc.ListIn(f);
  f("effectHit", effectHit)("scaleFx", scaleFx)("offsetFx", offsetFx)("OnThrow", OnThrow)("OnEnd", OnEnd);
}

void BunkerThrowBomb::UpdateStats(float bombDamage, float seconds, float interval) {
  damage = bombDamage;
  timeThrowBomb = seconds;
  timeInterval = interval;
}

void BunkerThrowBomb::StartAttack() {
  Run(End());
  throwing = Run(ThrowBombs());
}

engine::Routine BunkerThrowBomb::ThrowBombs() {
  while (true) {
    co_await engine::Seconds(timeInterval);
    ThrowBomb();
  }
}

// The bomb bursts also when the box has gone meanwhile.
void BunkerThrowBomb::ThrowBomb() {
  auto& bomb = Summon<BombThrowBullet>("Bullet/Player/BulletBomber (Explode End)", posShot->transform.Position());
  bomb.SetDMG(damage);
  const Vec2 here = transform.Position();
  const auto burst = [&bomb] { bomb.Explode(); };
  arc.Move(bomb.transform, here, here + engine::RandomInCircle(sizeRandom)).OnComplete({&bomb, burst});
  OnThrow.Raise();
}

engine::Routine BunkerThrowBomb::End() {
  co_await engine::Seconds(timeThrowBomb);
  throwing.Stop();
  PlayHitEffect(effectHit, Vec2(transform.Position()) + offsetFx, scaleFx);
  OnEnd.Raise();
  co_await engine::Seconds(0.5);
  Utils::Despawn(object);
}

}  // namespace ZD
