#include "game/core/sound/sound_button.h"

#include <array>

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "game/core/sound/sound_manager.h"

namespace ZD {

static const engine::Registered<SoundButton> registered;

namespace {

constexpr std::array SOUNDS = {"button", "swipe",   "upgrade",   "dismantle",  "fuse",
                               "equip",  "unequip", "merge_all", "break_level"};

struct ButtonSounds : engine::Referable {
  explicit ButtonSounds(engine::World&) { engine::Button::Clicked.Add(this, &ButtonSounds::Play); }
  void Play(engine::Button& button) {
    const SoundButton* own = button.Get<SoundButton>();
    const size_t number = static_cast<size_t>(own ? own->type : SoundId::BUTTON);
    SoundManager::PlaySoundFx(Clip(std::string("sounds/ui/") + SOUNDS.at(number)));
  }
};

}  // namespace

void SoundButton::Fields(engine::FieldList& f) { f("type", type); }

void SoundButton::ListenToButtons() { engine::World::Current().Part<ButtonSounds>(); }

}  // namespace ZD
