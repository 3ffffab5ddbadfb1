/*
 * Plays music and effects at the volumes kept in Settings. The setters save a volume and hand it
 * to the engine at once; Init hands over the saved ones at the start. What has to last between
 * calls, the running crowd sounds and the time of the next hit, lives in a Crowds part of the
 * world.
 */
#include "game/core/sound/sound_manager.h"

#include <algorithm>
#include <vector>

#include "engine/audio/music.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"
#include "game/core/settings.h"

namespace ZD::SoundManager {

using engine::World;

namespace {

// Sounds of one kind that come in crowds.
class Crowd {
 public:
  // Each end is a start time plus the clip's length. With half-second clips begun at 0, 0.1 and
  // 0.2, one asked for at 0.3 is dropped, and from 0.5 there is room again.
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
  double nextHit = 0;  // on a boss
};

engine::Music& TheMusic() { return World::Current().Part<engine::Music>(); }

}  // namespace

void Init() {
  engine::SetEffectsVolume(ValueFXSound());
  TheMusic().SetVolume(ValueBGMusic());
  PlayMusicHome();
}

// The save may hold a number outside the range: a stored -1 reads as 0.
float ValueFXSound() { return std::clamp(Settings::FX_VOLUME.Get(), 0.0f, 1.0f); }
void SettingFxSound(float volume) {
  Settings::FX_VOLUME.Set(volume);
  engine::SetEffectsVolume(volume);
}

float ValueBGMusic() { return std::clamp(Settings::MUSIC_VOLUME.Get(), 0.0f, 1.0f); }
void SettingMusic(float volume) {
  Settings::MUSIC_VOLUME.Set(volume);
  TheMusic().SetVolume(volume);
}

void PlayMusic(const Clip& clip, bool loop) { TheMusic().Play(clip, loop); }
void PlayMusicHome() {
  if (const Clip home("music/home"); TheMusic().Piece() != home) PlayMusic(home);
}
void PlayMusicBossNew(bool loop) { PlayMusic(Clip("music/boss_new"), loop); }

void PlaySoundFx(const Clip& clip) {
  if (ValueFXSound() > 0) engine::PlayOnce(clip);
}
void PlaySoundEatCoin(const Clip& clip) { World::Current().Part<Crowds>().coins.Play(clip); }
void PlaySondPrisonerThanks(const Clip& clip) { World::Current().Part<Crowds>().thanks.Play(clip); }

void PlaySoundHitBoss() {
  constexpr double PAUSE = 1.0 / 6;
  double& next = World::Current().Part<Crowds>().nextHit;
  if (engine::RealTime() < next) return;
  // After a hit at 0, one at 0.1 is silent and one at 0.17 sounds.
  next = engine::RealTime() + PAUSE;
  PlaySoundFx("sounds/battle/hit_metal");
}

}  // namespace ZD::SoundManager
