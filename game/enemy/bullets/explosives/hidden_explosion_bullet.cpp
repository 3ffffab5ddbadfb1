/*
 * Plays one hidden blast: Attack shows a warning, waits, hides it, and then spawns the effect and
 * hurts what is around. SetUp has to come before Shot, because the warning takes its scale as it
 * is spawned. Each stage is virtual, so a derived charge can replace one and keep the order.
 */
#include "game/enemy/bullets/explosives/hidden_explosion_bullet.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HiddenExplosionBullet> registered;

void HiddenExplosionBullet::Fields(engine::FieldList& f) {
  f("damage", damage)("playerDamageRatio", playerDamageRatio)("radiusAttack", radiusAttack)("layerMask", layerMask);
  f("timeWarning", timeWarning)("attackWarningPrefab", attackWarningPrefab)("offsetWarning", offsetWarning);
  f("rotateWarning", rotateWarning)("scaleWarning", scaleWarning)("effectAttack", effectAttack);
  f("offsetFxAttack", offsetFxAttack)("rotateFxAttack", rotateFxAttack)("scaleFxAttack", scaleFxAttack);
  f("Shot", &HiddenExplosionBullet::Shot);
}

void HiddenExplosionBullet::SetUp(float blast, float playerRatio, float radius, engine::LayerMask layers,
                                  GameUnit* by) {
  damage = blast;
  playerDamageRatio = playerRatio;
  radiusAttack = radius;
  // The mark grows with the blast: a radius of 3 scales it to 3 by 3.
  scaleWarning = {radius, radius, 1};
  layerMask = layers;
  owner = by;
}

engine::Routine HiddenExplosionBullet::Attack() {
  Mark warning = SpawnWarning();
  // MoveTo needs to find the mark while this routine waits, so it is remembered outside the
  // routine as well.
  shownWarning = warning.Get();
  co_await engine::Seconds(timeWarning);
  warning.Hide();
  SpawnFx();
  Hit();
}

void HiddenExplosionBullet::MoveTo(engine::Vec2 place) {
  transform.SetPosition(place);
  // The charge has to be moved first, since the mark's place is worked out from its transform.
  if (shownWarning) shownWarning->transform.SetPosition(transform.ToWorld(offsetWarning));
}

Mark HiddenExplosionBullet::SpawnWarning() {
  Mark mark(attackWarningPrefab, transform.ToWorld(offsetWarning), 1, timeWarning);
  if (engine::Object* shown = mark.Get()) {
    shown->transform.SetLocalAngle(rotateWarning);
    shown->transform.SetLocalScale(scaleWarning);
  }
  return mark;
}

void HiddenExplosionBullet::SpawnFx() {
  if (!effectAttack) return;
  Utils::Spawn(*effectAttack, transform.ToWorld(offsetFxAttack), rotateFxAttack).transform.SetLocalScale(scaleFxAttack);
}

void HiddenExplosionBullet::Hit() {
  // The blast is a single ring. It needs the charge's object, which is why the despawn comes last.
  BurstAround(object, {{.Radius = radiusAttack}}, damage, layerMask, owner.Get(), playerDamageRatio);
  Utils::Despawn(object);
}

}  // namespace ZD
