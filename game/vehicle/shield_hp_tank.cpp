#include "game/vehicle/shield_hp_tank.h"

#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/vehicle/summon.h"

namespace ZD {

static const engine::Registered<ShieldHpTank> registered;

void ShieldHpTank::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f.Required("sorting", sorting)("effectDie", effectDie);
}

void ShieldHpTank::InitOnwer(GameUnit& unit, float hp) {
  Init();
  owner = unit;
  SetHp(hp);
  ownerSortGroup = unit.object.GetInChildren<engine::SortingGroup>();
  if (ownerSortGroup) sorting->sorting.layer = ownerSortGroup->sorting.layer;
}

void ShieldHpTank::SetHp(float hp) {
  unitAttribute.MaxHp.SetValueCount(hp);
  unitAttribute.CurrentHp.SetValueCount(hp);
}

void ShieldHpTank::OnFrame() {
  if (!owner) return;
  transform.SetPosition(owner->transform.Position());
  if (ownerSortGroup) sorting->sorting.order = ownerSortGroup->sorting.order;
}

void ShieldHpTank::Die() {
  GameUnit::Die();
  PlayHitEffect(effectDie, transform.Position());
  Utils::Despawn(object);
}

void ShieldHpTank::OnDisabled() {
  GameUnit::OnDisabled();
  owner = nullptr;
  ownerSortGroup = nullptr;
}

}  // namespace ZD
