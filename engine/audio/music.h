// The music: one piece at a time, the next one fades in while the last one fades out, in real time.
// Reached by World::Current().Part<Music>().
#pragma once

#include "engine/audio/sound.h"

namespace engine {

class World;

class Music {
 public:
  explicit Music(World& world);

  void Play(const Asset<Sound>& piece, bool loop = true);  // none changes nothing
  void Stop();
  bool IsPlaying() const { return voices[current].IsPlaying(); }
  const Asset<Sound>& Piece() const { return playing; }  // the last one asked for; none once stopped
  float Volume() const { return volume; }
  void SetVolume(float to);  // 0 pauses the music, more lets it go on where it was

 private:
  void Fade();

  Voice voices[2];
  Asset<Sound> playing;
  int current = 0;
  float volume = 1;
  float fade = 1;     // how far the current voice has come in, 0 to 1
  float leaving = 1;  // how loud the last one was when it began to go
};

}  // namespace engine
