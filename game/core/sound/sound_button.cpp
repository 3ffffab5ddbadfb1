/*
 * Plays the sounds of clicks and touches in the interface. One listener, a part of the world,
 * hears the clicks of buttons and plays the sound of the SoundButton on them, or else the usual
 * one.
 */
#include "game/core/sound/sound_button.h"

#include "engine/core/by_enum.h"
#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "game/core/sound/sound_manager.h"

namespace ZD {

static const engine::Registered<SoundButton> registered;

namespace {

using namespace SoundData;
// In the order of SoundId: a new id needs its sound at the same place.
constexpr engine::ByEnum<SoundId, const char*> SOUNDS({sound_Button, sound_Swipe, sound_Upgrade, sound_Dismantle,
                                                       sound_Fuse, sound_Equip, sound_Unequip, sound_MergeAll,
                                                       sound_BreakLevel});

void PlaySound(SoundId id) { SoundManager::PlaySoundFx(SOUNDS[id]); }

struct ButtonSounds : engine::Referable {
  explicit ButtonSounds(engine::World&) { engine::Button::Clicked.Add(this, &ButtonSounds::Play); }
  void Play(engine::Button& button) {
    const SoundButton* own = button.Get<SoundButton>();
    PlaySound(own ? own->type : SoundId::BUTTON);
  }
};

}  // namespace

void SoundButton::Fields(engine::FieldList& f) { f("type", type); }

bool SoundButton::OnTouched() {
  // A button is left to ButtonSounds, or it would sound twice, on touch and on click.
  if (!Get<engine::Button>()) PlaySound(type);
  return false;
}

void SoundButton::ListenToButtons() { engine::World::Current().Part<ButtonSounds>(); }

}  // namespace ZD
