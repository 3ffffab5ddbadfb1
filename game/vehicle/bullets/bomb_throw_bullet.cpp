/*
 * Hurts the units around the bomb when Explode is called, then shows the effect and gives the bomb
 * back to the pool.
 */
#include "game/vehicle/bullets/bomb_throw_bullet.h"

#include "game/effects/base_effect.h"
#include "game/vehicle/bullets/area_damage.h"

namespace ZD {

static const engine::Registered<BombThrowBullet> registered;

void BombThrowBullet::Fields(engine::FieldList& f) {
  BaseBullet::Fields(f);
  f("radiusTakeDmg", radiusTakeDmg)("layer", layer)("scaleFx", scaleFx)("offsetFx", offsetFx);
}

void BombThrowBullet::Explode() {
  const engine::Vec2 place = transform.Position();
  DamageArea(place, radiusTakeDmg, layer, Damage);
  // The offset moves only the picture; the damage stays centred on the bomb.
  PlayFx(place + offsetFx);
  Despawn();
}

void BombThrowBullet::PlayFx(engine::Vec2 point) {
  if (BaseEffect* effect = ShowHit(point)) effect->transform.SetLocalScale(scaleFx);
}

}  // namespace ZD
