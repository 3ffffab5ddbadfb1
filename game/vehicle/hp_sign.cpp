/*
 * Shows or hides an object whenever a unit's hit points change. The derived alarm also hides it on
 * every frame after the battle's end, so a later change can't keep it on.
 */
#include "game/vehicle/hp_sign.h"

#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<HpSign> registered;
static const engine::Registered<Sound_Percent_HPLesser> registeredAlarm;

void HpSign::Fields(engine::FieldList& f) { f("hpPercent", hpPercent)("sign", sign); }

void HpSign::OnCreated() { Get<GameUnit>()->OnChangeHP.Add(this, &HpSign::OnChangeHp); }

void HpSign::OnChangeHp(float, GameUnit& unit) {
  // With 500 full hit points and a share of 0.1, the limit is 50.
  sign->SetActive(unit.IsAlive() && unit.CurrentHp() <= unit.HP() * hpPercent);
}

void Sound_Percent_HPLesser::OnFrame() {
  if (BattleTargets::Current().IsEndGame()) sign->SetActive(false);
}

}  // namespace ZD
