// A voice on an object: for sounds that a template brings along, and for pools of sources.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/component.h"

namespace engine {

// Falls silent when its object is deactivated, so also when a pool takes it back. A loop waits while the game stands
// still (time scale 0): an engine, an alarm.
class SoundSource : public Component {
 public:
  Asset<Sound> sound;
  bool loop = false;
  bool playWhenEnabled = false;
  bool alone = false;  // silent while the same sound is heard: of a swarm one speaks

  void Play();  // from its beginning
  void Stop() { voice.Stop(); }
  void Pause() { voice.Pause(); }
  void Resume() { voice.Resume(); }  // where it was paused
  bool IsPlaying() const { return voice.IsPlaying(); }
  float Volume() const { return voice.Volume(); }
  void SetVolume(float volume) { voice.SetVolume(volume); }  // 0 to 1

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnTimeScale();

  float volume = 1;  // as the template says
  Voice voice;
};

}  // namespace engine
