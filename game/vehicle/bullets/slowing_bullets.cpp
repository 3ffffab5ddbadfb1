/*
 * Handles the contacts of bullets that damage a unit and may slow it. OnEnter passes a unit that
 * can be hurt to Strike, which deals the damage, calls AfterDamage, then slows an enemy if
 * checkSlow is set and calls AfterSlow. The two kinds below each fill one of these hooks, one to
 * poison and one to show an effect.
 */
#include "game/vehicle/bullets/slowing_bullets.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/units/enemy.h"
#include "game/units/strikes/fx_skeleton_show.h"
#include "game/units/strikes/slowdown.h"
#include "game/units/strikes/strikes.h"
#include "game/units/unit_kind.h"

namespace ZD {

static const engine::Registered<BulletPiercingEngine> registeredPiercing;
static const engine::Registered<BulletSpikeWorld> registeredSpike;

void SlowingBullet::Fields(engine::FieldList& f) {
  BaseBullet::Fields(f);
  f("checkSlow", checkSlow)("percentSlow", percentSlow);
}

void SlowingBullet::SetSpeedSlow(float percent, bool on) {
  percentSlow = percent;
  checkSlow = on;
}

void SlowingBullet::OnEnter(engine::Collider& other) {
  const EStruck kind = KindOfContact(other);
  if (kind == EStruck::Hazard) return;
  if (kind == EStruck::Target) {
    // A dead or untouchable target gets no effect and no damage, yet the contact still goes on to
    // the two calls below.
    if (GameUnit* unit = GameUnit::Of(other); unit && unit->IsAlive() && unit->CanBeAttacked) {
      PlayFx(ImpactPoint(other));
      Strike(*unit);
    }
    ExcuteHitCollider();
  }
  EndUnlessThrough();
}

void SlowingBullet::Strike(GameUnit& unit) {
  unit.TakeDamage(Damage, true);
  AfterDamage(unit);
  auto* enemy = AsEnemy(&unit);
  if (!checkSlow || !enemy || !enemy->Mover) return;
  if (enemy->IsAlive()) InstallSlowSpeedEnemy::Of(*enemy).InstallSlow(percentSlow);  // else its next life would be slow
  AfterSlow(*enemy);
}

void BulletPiercingEngine::Fields(engine::FieldList& f) {
  SlowingBullet::Fields(f);
  f("_maxDistance", _maxDistance)("_percentToxic", _percentToxic);
  f("_timeInterval", _timeInterval)("_timeExcute", _timeExcute);
}

void BulletPiercingEngine::AfterDamage(GameUnit& unit) {
  // With Damage 50 and _percentToxic 10 the poison gets 50 * 10 / 100 = 5.
  if (Strikes::CanCarry(unit)) Strikes::Poison(unit, Damage * _percentToxic / 100, _timeInterval, _timeExcute);
}

void BulletSpikeWorld::Fields(engine::FieldList& f) {
  SlowingBullet::Fields(f);
  f("skeletonElectric", skeletonElectric);
}

void BulletSpikeWorld::AfterSlow(GameUnit& enemy) {
  // Strike also comes here after a blow that killed, so the enemy may be dead by now.
  if (skeletonElectric && enemy.unitType == EEnemyType::Human)
    Utils::Spawn(*skeletonElectric, enemy.transform.Position()).TimeExist = 0.2f;
}

}  // namespace ZD
