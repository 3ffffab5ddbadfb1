/*
 * Keeps the running clip and the one before it, so that Apply can lead from one pose to the other.
 * Play sets both, Advance moves them on, and a caller repeats Advance until its seconds are used
 * up.
 */
#include "engine/anim/clip_player.h"

#include <algorithm>
#include <cmath>

#include "engine/time/clock.h"

namespace engine {

float ClipSeconds(bool realTime, float speed) {
  return std::min(realTime ? RealDeltaTime() : DeltaTime(), 1.0f) * std::max(speed, 0.0f);
}

void ClipPlayer::Playing::Move(float seconds) {
  time += seconds;
  if (time > clip->length) time = loop ? std::fmod(time, clip->length) : clip->length;
}

void ClipPlayer::Play(const Clip* clip, bool loop, float newMix) {
  before = now;
  // A clip of no length can't loop: it would use no time, and Skeleton::Advance would never end.
  now = {clip, 0, loop && clip && clip->length > 0};
  mix = before.clip && clip ? newMix : 0;
  mixed = 0;
  callsDone = 0;
  ended = false;
}

void ClipPlayer::SetTime(float seconds) {
  if (!now.clip) return;
  now.time = std::clamp(seconds, 0.0f, now.clip->length);
  const auto& calls = now.clip->calls;
  // Calls before the new time are skipped; one exactly at it is still to come.
  callsDone = std::ranges::lower_bound(calls, now.time, {}, &ClipCall::time) - calls.begin();
  ended = false;
}

bool ClipPlayer::Advance(float& seconds, std::vector<const ClipCall*>& passed) {
  float step = seconds;
  bool reaches = false;
  if (now.clip && !ended) {
    float left = now.clip->length - now.time;
    reaches = left <= seconds;
    step = std::min(left, seconds);
    // Set to the length itself, so that rounding can't miss a call at the very end.
    now.time = reaches ? now.clip->length : now.time + step;
    const auto& calls = now.clip->calls;
    while (callsDone < calls.size() && calls[callsDone].time <= now.time) passed.push_back(&calls[callsDone++]);
  }
  seconds -= step;
  if (mixed < mix) {
    mixed += step;
    before.Move(step);
  }
  if (!reaches) return false;
  if (now.loop) {
    now.time = 0;
    callsDone = 0;
  } else {
    ended = true;
  }
  return true;
}

void ClipPlayer::Apply(std::span<PartPose> pose) const {
  if (!now.clip) return;
  if (mixed >= mix) return now.clip->Apply(now.time, pose);
  static std::vector<PartPose> from;
  // Both clips are laid over the same pose, so that channels one of them leaves alone mix from
  // there.
  from.assign(pose.begin(), pose.end());
  before.clip->Apply(before.time, from);
  now.clip->Apply(now.time, pose);
  for (size_t i = 0; i < pose.size(); ++i) {
    from[i].MixIn(pose[i], mixed / mix);
    pose[i] = from[i];
  }
}

}  // namespace engine
