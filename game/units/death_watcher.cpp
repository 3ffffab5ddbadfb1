#include "game/units/death_watcher.h"

#include "game/units/game_unit.h"

namespace ZD {

void DeathWatcher::OnEnabled() {
  if (!unit) unit = Get<GameUnit>();
  if (unit) unit->OnUnitDie.Add(this, &DeathWatcher::OnUnitDie);
}

void DeathWatcher::OnDisabled() {
  if (unit) unit->OnUnitDie.Remove(this, &DeathWatcher::OnUnitDie);
}

}  // namespace ZD
