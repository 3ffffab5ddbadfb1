/*
 * Plays an alarm while a living unit is down to a tenth of its full hit points. It hears the unit
 * from OnEnabled to OnDisabled, and isSounding keeps the last answer.
 */
#include "game/vehicle/low_hp_sound.h"

#include <utility>

#include "engine/audio/sound_source.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Sound_Percent_HPLesser> registered;

void Sound_Percent_HPLesser::Fields(engine::FieldList& f) {
  f.Required("baseTank", baseTank).Required("cachedSource", cachedSource);
}

void Sound_Percent_HPLesser::OnEnabled() { baseTank->OnChangeHP.Add(this, &Sound_Percent_HPLesser::OnChangeHp); }

void Sound_Percent_HPLesser::OnDisabled() {
  if (baseTank) baseTank->OnChangeHP.RemoveAll(this);
  isSounding = false;
}

// A wreck is silent.
void Sound_Percent_HPLesser::OnChangeHp() {
  const bool isLow = baseTank->IsAlive() && baseTank->CurrentHp() / baseTank->HP() <= 0.1f;
  // Acts only when the answer changes: further wounds below the limit don't start the sound again.
  if (std::exchange(isSounding, isLow) != isLow) isLow ? cachedSource->Play() : cachedSource->Stop();
}

}  // namespace ZD
