/*
 * Runs scenery that can be broken and hit boxes that hand their damage to another unit. The decor
 * refills its hit points on each enable, since OnEnabled calls Init, and reports hits through
 * OnHpChanged. Disabling clears the death flag, so a reused piece can die again.
 */
#include "game/units/set_pieces/unit_decore.h"

#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/data/tables/unit_stat_tables.h"

namespace ZD {

static const engine::Registered<UnitDecore> registered;
static const engine::Registered<QuorrEnemyCustomTakeDamage> registeredRelay;

void UnitDecore::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("stats", stats)("OnHpChanged", OnHpChanged)("OnDie", OnDie)("DestroyWhenDie", DestroyWhenDie);
}

void UnitDecore::OnDisabled() {
  GameUnit::OnDisabled();
  died = false;
}

void UnitDecore::Init() {
  GameUnit::Init();
  SetHP(stats ? stats->HP * GameMultiplier::GetInstance().HP : 100);
  SetCurrentHp(HP());
}

void UnitDecore::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  GameUnit::TakeDamage(value, true);
  OnHpChanged.Raise(CurrentHp(), HP());
}

void UnitDecore::Die() {
  if (died) return;
  // Set before OnDie is raised, so a listener that brings about another Die call returns at the
  // check above instead of raising the event twice.
  died = true;
  OnDie.Raise();
  GameUnit::Die();
  if (DestroyWhenDie)
    object.Destroy();
  else if (object.IsTaken())
    Utils::Despawn(object);
  else
    object.SetActive(false);
}

void QuorrEnemyCustomTakeDamage::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("owner", owner)("LockHPDamage", LockHPDamage)("HPLock", HPLock);
  f("reduceDamage", reduceDamage)("reducePercent", reducePercent);
}

void QuorrEnemyCustomTakeDamage::TakeDamage(float value, bool /*needCalculateReduceDamage*/) {
  // The lock wins over the reduction. With the default numbers a hit of 40 costs the owner 1 when
  // locked, 20 when reduced and 40 otherwise; the box's own hit points aren't touched.
  owner->TakeDamage(LockHPDamage ? HPLock : reduceDamage ? value * reducePercent : value, true);
}

}  // namespace ZD
