/*
 * Listens to the damage of one unit and turns each hit into a floating number through PoolManager.
 * The two classes differ in which hits they let through and where the text appears; Show then
 * rounds the value and picks the style.
 */
#include "game/battle/effects/text_impact_unit.h"

#include <cmath>

#include "engine/core/object.h"
#include "game/battle/effects/pool_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<TextImpactUnit> registered;
static const engine::Registered<TextImpactUnitOffset> registeredOffset;

void TextImpactUnit::Fields(engine::FieldList& f) { f("gameUnit", gameUnit); }
void TextImpactUnitOffset::Fields(engine::FieldList& f) {
  TextImpactUnit::Fields(f);
  f("offset", offset);
}

void TextImpactUnit::OnEnabled() {
  if (!gameUnit) gameUnit = Get<GameUnit>();
  // Damage texts are on from the start; other code can clear the flag to silence them.
  gameUnit->isShowTextDamage = true;
  gameUnit->OnTakeDamage.Add(this, &TextImpactUnit::OnTakeDamage);
}
void TextImpactUnit::OnDisabled() {
  if (gameUnit) gameUnit->OnTakeDamage.Remove(this, &TextImpactUnit::OnTakeDamage);
}

void TextImpactUnit::OnTakeDamage(float value, GameUnit& unit) {
  const bool isPlayers = BattleTargets::Current().Vehicle == &unit || BattleTargets::Current().Payload == &unit;
  if (unit.isShowTextDamage && !unit.isReceiveEffectDamage) Show(value, unit, transform.Position(), isPlayers);
}

void TextImpactUnitOffset::OnTakeDamage(float value, GameUnit& unit) {
  if (unit.isShowTextDamage)
    Show(value, unit, transform.Position() + offset, BattleTargets::Current().Vehicle == &unit);
  // Switched on again after each hit, so clearing the flag silences just one.
  unit.isShowTextDamage = true;
}

void TextImpactUnit::Show(float value, const GameUnit& unit, const engine::Vec3& place, bool isPlayers) const {
  // Rounded before the check: 0.4 becomes 0 and is dropped, 0.9 becomes 1 and is shown.
  const float whole = std::nearbyint(value);
  if (whole < 1 || !unit.object.IsActiveInScene() || !PoolManager::Instance) return;
  PoolManager& texts = *PoolManager::Instance;
  // A critical hit comes first, so it looks the same on the player's units and on enemies.
  if (unit.isReceiveCritDamage)
    texts.ShowTextCritDamage(whole, place);
  else if (isPlayers)
    texts.ShowTextImpactPlayer(whole, false, place);
  else
    texts.ShowTextBattleEnemy(whole, false, place);
}

}  // namespace ZD
