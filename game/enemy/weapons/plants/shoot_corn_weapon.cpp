/*
 * An attack starts a routine that spawns bullets in waves and sends them gliding `distance` along
 * the weapon's right axis. Being enabled raises stopSkill, and Attack lowers it before the routine
 * reads it.
 */
#include "game/enemy/weapons/plants/shoot_corn_weapon.h"

#include "engine/time/random.h"
#include "game/enemy/bullets/glide.h"

namespace ZD {

static const engine::Registered<ShootCornWeapon> registered;

void CornWaves::WaveFields(engine::FieldList& f) {
  f("numberWave", numberWave)("minNumbBullet", minNumbBullet)("maxNumbBullet", maxNumbBullet);
  f("intervalBullet", intervalBullet)("intervalWave", intervalWave)("distance", distance);
}

void ShootCornWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  WaveFields(f);
  f("tweenCurve", tweenCurve);
}

void ShootCornWeapon::Attack() {
  stopSkill = false;
  Run(Waves());
}

engine::Routine ShootCornWeapon::Waves() {
  co_await engine::NextFrame();
  for (int wave = 0; wave < numberWave; ++wave) {
    // The count is drawn anew for a wave: 2 and 5 give 2, 3 or 4 bullets. stopSkill ends the
    // firing but not the pauses between waves.
    for (int left = engine::RandomInt(minNumbBullet, maxNumbBullet); left > 0 && !stopSkill; --left) {
      Glide(SpawnBullet(transform.Position()), transform.Right() * distance, bulletSpeed, tweenCurve);
      co_await engine::Seconds(intervalBullet);
    }
    co_await engine::Seconds(intervalWave);
  }
}

}  // namespace ZD
