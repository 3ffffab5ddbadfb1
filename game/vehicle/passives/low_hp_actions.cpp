/*
 * Two passives watch the vehicle's share of hit points: one starts and stops a sound, the other
 * adds and takes back critical damage. Each remembers its last state and acts only when that
 * changes, so frequent updates neither restart the sound nor add the bonus twice.
 */
#include "game/vehicle/passives/low_hp_actions.h"

#include <utility>

#include "engine/audio/sound_source.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<HeartBeatWhenTankHpLow> registeredHeart;
static const engine::Registered<Hp_2_CritDamage> registeredCrit;

void HeartBeatWhenTankHpLow::Fields(engine::FieldList& f) {
  f.Required("heartBeat", heartBeat)("hpPercent", hpPercent)("compare", compare);
}

// Once the battle is won or lost, nobody updates it.
void HeartBeatWhenTankHpLow::OnFrame() {
  if (!BattleTargets::IsRunning()) DeactiveSound();
}

void HeartBeatWhenTankHpLow::OnDisabled() {
  BaseTankAction::OnDisabled();
  if (heartBeat) DeactiveSound();
}

bool HeartBeatWhenTankHpLow::CanCheck() const { return tank->IsAlive() && HpShareIs(compare, hpPercent); }

void HeartBeatWhenTankHpLow::ActiveSound() {
  if (!std::exchange(isActive, true)) heartBeat->Play();
}

void HeartBeatWhenTankHpLow::DeactiveSound() {
  if (std::exchange(isActive, false)) heartBeat->Stop();
}

void Hp_2_CritDamage::Fields(engine::FieldList& f) {
  f("hpConditional", hpConditional)("critDamageRateAdded", critDamageRateAdded);
}

void Hp_2_CritDamage::OnInit() {
  BaseTankAction::OnInit();
  isExcute = false;
}

void Hp_2_CritDamage::OnUpdate() {
  const bool isLow = HpShareIs(ECompare::Lesser_Or_Equal, hpConditional);
  // Life is tested first, so for a dead vehicle neither the remembered state nor the bonus
  // changes.
  if (!tank->IsAlive() || std::exchange(isExcute, isLow) == isLow) return;
  // The same amount goes on and off, so it must not change while the bonus is active.
  tank->bulletStats.CritDamageChance += isLow ? critDamageRateAdded : -critDamageRateAdded;
}

}  // namespace ZD
