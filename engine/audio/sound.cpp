#include "engine/audio/sound.h"

#include "engine/audio/mixer.h"
#include "engine/core/world.h"

namespace engine {

namespace {
Mixer& TheMixer() { return World::Current().Part<Mixer>(); }
}  // namespace

void Voice::Play(const Asset<Sound>& sound, bool loop) {
  Stop();
  if (sound) TheMixer().Play(this, sound, loop, volume);
}

// A voice has a channel only while it plays or is paused, and loses it when the mixer ends.
void Voice::Stop() {
  if (channel >= 0) TheMixer().Stop(*this);
}

void Voice::Pause() {
  if (channel >= 0) TheMixer().Pause(*this, true);
}

void Voice::Resume() {
  if (channel >= 0) TheMixer().Pause(*this, false);
}

bool Voice::IsPlaying() const { return channel >= 0 && TheMixer().IsPlaying(*this); }

void Voice::SetVolume(float to) {
  volume = to;
  if (channel >= 0) TheMixer().SetVolume(*this);
}

void PlayOnce(const Asset<Sound>& sound, float volume) {
  if (sound) TheMixer().Play(nullptr, sound, false, volume);
}

void SetEffectsVolume(float to) { TheMixer().SetEffectsVolume(to); }

}  // namespace engine
