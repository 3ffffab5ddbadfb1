/*
 * An arrow bursts when its maximum distance is reached: it halts, shows its flare, waits a moment,
 * and then runs Burn before it despawns. Burn is the step that differs: the plain arrow strikes
 * one unit, and the fire arrow keeps a fire going.
 */
#include "game/enemy/bullets/sky_arrows.h"

#include "engine/physics/query.h"
#include "game/enemy/zones/mark.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ArrowSoldierBulletExplose> registered;
static const engine::Registered<ArrowSoldierBulletFire> registeredFire;

void ArrowSoldierBulletExplose::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  fire.Fields(f);
  f.Require("fxBigFire")("offsetBigFx", offsetBigFx)("timedelayExploseDamage", timedelayExploseDamage);
}

void ArrowSoldierBulletExplose::OnEnabled() {
  EnemyBullet::OnEnabled();
  // Set after the base's OnEnabled, so that this handler is the one that stands.
  OnMaxDistanceReached = [this](Bullet&) { Explose(); };
}

void ArrowSoldierBulletExplose::Explose() {
  Halt();
  Run(Flare());
}

engine::Routine ArrowSoldierBulletExplose::Flare() {
  const engine::Vec2 place = transform.ToWorld(offsetBigFx);
  fire.Show(place);
  co_await engine::Seconds(timedelayExploseDamage);
  // Awaited, so the arrow stays until Burn is done: with the defaults, a fire arrow despawns 0.1 +
  // 5 seconds after it flares.
  co_await Burn(place);
  Despawn();
}

engine::Routine ArrowSoldierBulletExplose::Burn(engine::Vec2 place) {
  const engine::Collider* first = engine::FirstInCircle(place, fire.damageRadiusBigFX, fire.layerTakeDamage);
  if (GameUnit* unit = first ? GameUnit::Of(*first) : nullptr) unit->TakeDamage(damage, Shooter());
  co_return;
}

void ArrowSoldierBulletFire::Fields(engine::FieldList& f) {
  ArrowSoldierBulletExplose::Fields(f);
  f.Required("fireFX", fireFX).Required("Icon", Icon)("timeBurn", timeBurn);
}

void ArrowSoldierBulletFire::OnEnabled() {
  ArrowSoldierBulletExplose::OnEnabled();
  // Burn hides the icon, so a reused arrow must show it again.
  Icon->SetActive(true);
}

engine::Routine ArrowSoldierBulletFire::Burn(engine::Vec2 /*place*/) {
  const Mark fireArena(fireFX, transform.Position());
  Icon->SetActive(false);
  co_await engine::Seconds(timeBurn);
}

}  // namespace ZD
