// What stands between voices and the sound card. Whether a sound still plays is counted on the engine's
// clock, so that the game goes the same way with a sound card, without one and in tests.
#pragma once

#include <array>
#include <span>

#include "engine/audio/sound.h"
#include "engine/core/event.h"

namespace engine {

class World;

class Mixer {
 public:
  // What sounds now, for who measures it.
  struct Sounding {
    unsigned number;  // another one for each that begins
    std::string path;
    std::span<const int16_t> samples;  // both sides in turn; those of a loop go round
    float volume;
    bool loop, isMusic;
  };

  // Sounds may add up to so many times what the card takes: peaks are bent, not cut off.
  static constexpr float HEADROOM = 2;

  explicit Mixer(World& world);
  ~Mixer();

  // Gives the voice a channel, or none when all are taken by loops, or when the same sound has only just begun: two of
  // them would just be louder. A sound without a voice plays unattended.
  void Play(Voice* voice, const Asset<Sound>& sound, bool loop, float volume);
  void Stop(Voice& voice);
  void Pause(Voice& voice, bool paused);
  bool IsPlaying(const Voice& voice) const;
  bool IsPlaying(const Asset<Sound>& sound) const;  // on any channel
  void SetVolume(const Voice& voice);
  void SetEffectsVolume(float to);  // of all but the music

  Event<std::string> Asked;  // for a sound by its path, also where none begins
  std::vector<Sounding> Soundings() const;

 private:
  struct Channel {
    Voice* voice = nullptr;
    Asset<Sound> sound;
    double left = 0;  // seconds
    bool loop = false, paused = false;
    unsigned started = 0;
    float volume = 1;
    bool isMusic = false;
    std::span<const int16_t> samples;

    bool IsBusy() const { return loop || left > 0; }
  };

  // A loop on its way to the sound card.
  struct Round {
    const int16_t* samples = nullptr;
    size_t count = 0, at = 0;
    float fadedIn = 1;
    void Fill(int16_t* into, size_t size);
  };

  void Begin(int number, const Sound& sound);
  void Frame();
  void PauseAll(bool paused);
  bool HasJustBegun(const Asset<Sound>& sound) const;
  void MakeWay(const Asset<Sound>& sound);
  int FindChannel() const;
  void End(Channel& channel);
  void Leave(Channel& channel);
  float VolumeOf(const Channel& channel) const { return channel.volume * (channel.isMusic ? 1 : effectsVolume); }
  void ApplyVolume(int number) const;

  std::array<Channel, 48> channels;
  std::array<Round, 48> rounds;  // of the channels
  unsigned played = 0;
  float effectsVolume = 1;
  bool allPaused = false, justResumed = false;
};

}  // namespace engine
