/*
 * Crossfades between two voices that swap roles. Play gives the new piece the voice that isn't
 * current, and the Frame handler raises it while it lowers the other. `fade` drives both sides,
 * and at 1 there is nothing left to do.
 */
#include "engine/audio/music.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {

namespace {
constexpr float FADE_SECONDS = 0.5f;
}

Music::Music(World& world) {
  for (Voice& voice : voices) voice.isMusic = true;
  world.At(EPhase::Frame, [this] { Fade(); });
}

void Music::Play(const Asset<Sound>& piece, bool loop) {
  if (!piece) return;
  bool first = !voices[current].IsPlaying();
  if (first) Stop();
  playing = piece;
  current = 1 - current;
  // Taken before fade is reset: a piece cut short at 0.4 goes out from 0.4, not from full
  // loudness.
  leaving = fade;
  fade = first ? 1 : 0;
  voices[current].SetVolume(volume * fade);
  voices[current].Play(piece, loop);
  if (volume <= 0) voices[current].Pause();
}

void Music::Stop() {
  for (Voice& voice : voices) voice.Stop();
  playing = {};
}

void Music::SetVolume(float to) {
  volume = to;
  voices[current].SetVolume(volume * fade);
  if (volume <= 0)
    voices[current].Pause();
  else
    voices[current].Resume();
}

void Music::Fade() {
  if (fade >= 1) return;
  fade = std::min(1.0f, fade + RealDeltaTime() / FADE_SECONDS);
  voices[current].SetVolume(volume * fade);
  Voice& last = voices[1 - current];
  last.SetVolume(volume * leaving * (1 - fade));
  if (fade >= 1) last.Stop();
}

}  // namespace engine
