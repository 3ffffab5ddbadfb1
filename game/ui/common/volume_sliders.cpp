/*
 * Ties two sliders to the sound manager: they take its volumes when enabled and pass each change
 * back.
 */
#include "game/ui/common/volume_sliders.h"

#include "engine/ui/slider.h"
#include "game/core/sound/sound_manager.h"

namespace ZD {

static const engine::Registered<VolumeSliders> registered;

void VolumeSliders::Fields(engine::FieldList& f) { f("sliderMusic", sliderMusic)("sliderSound", sliderSound); }

// Read at each enabling, so volumes that changed while this was hidden show correctly.
void VolumeSliders::OnEnabled() {
  sliderMusic->SetValue(SoundManager::ValueBGMusic());
  sliderSound->SetValue(SoundManager::ValueFXSound());
}

void VolumeSliders::OnStarted() {
  sliderMusic->OnChange.Add(this, std::function<void(float)>(SoundManager::SettingMusic));
  sliderSound->OnChange.Add(this, std::function<void(float)>(SoundManager::SettingFxSound));
}

}  // namespace ZD
