#include "engine/audio/sound_source.h"

namespace engine {

static const Registered<SoundSource> registered;

void SoundSource::Fields(FieldList& f) {
  f("sound", sound)("loop", loop)("volume", volume)("playWhenEnabled", playWhenEnabled);
}

void SoundSource::OnEnabled() {
  voice.SetVolume(volume);
  if (playWhenEnabled) Play();
}

void SoundSource::OnDisabled() { Stop(); }

}  // namespace engine
