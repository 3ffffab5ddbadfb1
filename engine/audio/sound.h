// Sounds and the voices that play them. They sound on while the game stands still (time scale 0); when the
// application is paused they wait, and go on where they were.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/asset.h"

struct Mix_Chunk;

namespace engine {

// A sound in memory, as Asset<Sound>("sounds/shot_mail_gun"). One that is heard often has several takes, which play in
// turn; a loop goes round all of it, and begins at each of them in turn.
class Sound {
 public:
  static std::shared_ptr<Sound> Load(const std::string& path);
  ~Sound();
  float Length() const { return length; }  // seconds, of one take

 private:
  friend class Mixer;
  Sound() = default;
  std::shared_ptr<void> file;  // read as it plays
  Mix_Chunk* whole = nullptr;
  std::vector<Mix_Chunk*> takes;  // one at least
  mutable size_t turn = 0;        // by no random numbers: the game must go the same way with and without sounds
  float length = 0;
};

// Plays one sound at a time and falls silent when it is destroyed.
class Voice {
 public:
  Voice() = default;
  ~Voice() { Stop(); }
  Voice(const Voice&) = delete;
  Voice& operator=(const Voice&) = delete;

  void Play(const Asset<Sound>& sound, bool loop = false);  // from its beginning; none just stops
  void Stop();
  void Pause();
  void Resume();           // where it was paused
  bool IsPlaying() const;  // neither paused nor at its end
  float Volume() const { return volume; }
  void SetVolume(float to);  // 0 to 1, heard at once

 private:
  friend class Mixer;
  friend class Music;
  float volume = 1;
  int channel = -1;
  bool isMusic = false;
};

// For a sound that nobody asks about again.
void PlayOnce(const Asset<Sound>& sound, float volume = 1);

// 0 to 1, on top of each one's own: for all but the music, also those that play now.
void SetEffectsVolume(float to);

}  // namespace engine
