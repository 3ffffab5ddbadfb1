#include "game/core/sound/sound_manager.h"

#include <algorithm>
#include <vector>

#include "engine/audio/music.h"
#include "engine/core/world.h"
#include "engine/store/store.h"
#include "engine/time/clock.h"

namespace ZD::SoundManager {

using engine::Store;
using engine::World;

static constexpr const char* FX_VOLUME = "FXSound_Vol";
static constexpr const char* MUSIC_VOLUME = "BGMusic_Vol";

namespace {

// Sounds of one kind that come in crowds.
class Crowd {
 public:
  void Play(const Clip& clip) {
    std::erase_if(ends, [](double end) { return end <= engine::RealTime(); });
    if (!clip || ends.size() >= 3 || ValueFXSound() <= 0) return;
    ends.push_back(engine::RealTime() + clip->Length());
    engine::PlayOnce(clip);
  }

 private:
  std::vector<double> ends;
};
struct Crowds {
  explicit Crowds(World&) {}
  Crowd coins, thanks;
};

engine::Music& TheMusic() { return World::Current().Part<engine::Music>(); }

}  // namespace

void Init() {
  engine::SetEffectsVolume(ValueFXSound());
  TheMusic().SetVolume(ValueBGMusic());
}

float ValueFXSound() { return std::clamp(Store::Current().GetFloat(FX_VOLUME, 1), 0.0f, 1.0f); }
void SettingFxSound(float volume) {
  Store::Current().Set(FX_VOLUME, static_cast<double>(volume));
  engine::SetEffectsVolume(volume);
}

float ValueBGMusic() { return std::clamp(Store::Current().GetFloat(MUSIC_VOLUME, 1), 0.0f, 1.0f); }
void SettingMusic(float volume) {
  Store::Current().Set(MUSIC_VOLUME, static_cast<double>(volume));
  TheMusic().SetVolume(volume);
}

void PlayMusic(const Clip& clip, bool loop) { TheMusic().Play(clip, loop); }
void PlayMusicHome() { PlayMusic(Clip("music/home")); }

void PlaySoundFx(const Clip& clip) {
  if (ValueFXSound() > 0) engine::PlayOnce(clip);
}
void PlaySoundEatCoin(const Clip& clip) { World::Current().Part<Crowds>().coins.Play(clip); }
void PlaySondPrisonerThanks(const Clip& clip) { World::Current().Part<Crowds>().thanks.Play(clip); }

}  // namespace ZD::SoundManager
