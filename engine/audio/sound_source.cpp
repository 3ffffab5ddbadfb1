/*
 * Ties one voice to the life of its object and, for loops, to the game's time scale.
 */
#include "engine/audio/sound_source.h"

#include "engine/audio/mixer.h"
#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<SoundSource> registered;

void SoundSource::Fields(FieldList& f) {
  f("sound", sound)("loop", loop)("volume", volume)("playWhenEnabled", playWhenEnabled)("alone", alone);
}

void SoundSource::Play() {
  if (alone && World::Current().Part<Mixer>().IsPlaying(sound)) return;
  voice.Play(sound, loop);
  // A loop begun while the time scale is 0 is paused at once, without waiting for the next change
  // of scale.
  OnTimeScale();
}

void SoundSource::OnCreated() { Clock::Current().ScaleChanged.Add(this, &SoundSource::OnTimeScale); }

void SoundSource::OnTimeScale() {
  if (loop) TimeScale() == 0 ? Pause() : Resume();
}

void SoundSource::OnEnabled() {
  voice.SetVolume(volume);
  if (playWhenEnabled) Play();
}

void SoundSource::OnDisabled() { Stop(); }

}  // namespace engine
