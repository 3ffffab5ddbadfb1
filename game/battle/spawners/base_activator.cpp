/*
 * Links an activator to its owner and to the battle's vehicle. A derived OnStarted must call the
 * one here, or the owner's death goes unheard. Vehicle gives null while the battle has none.
 */
#include "game/battle/spawners/base_activator.h"

#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

void BaseActivator::Fields(engine::FieldList& f) {
  f("owner", owner)("OnStart", OnStart)("OnFinish", OnFinish)("OnBeginWave", OnBeginWave)("OnEndWave", OnEndWave);
  f("OnGameUnitSpawned", OnGameUnitSpawned)("OnGameUnitDied", OnGameUnitDied);
}

void BaseActivator::OnStarted() {
  if (owner) owner->OnUnitDie.Add(this, &BaseActivator::OnOwnerDieHandler);
}

engine::Ref<engine::Object> BaseActivator::Vehicle() {
  return BattleTargets::Current().Vehicle ? &BattleTargets::Current().Vehicle->object : nullptr;
}

}  // namespace ZD
