// A short movement of named parts: tracks of keys, and calls at certain moments. Animators play clips on
// objects, skeletons on bones. All values are relative to the part's rest, so one clip serves whatever has
// the same parts.
//
// Written as a line with the clip's name and length in seconds, and below it a line for each track and call:
//
//   Idle loop 1.2
//     Body y 0 0.03 0                        // keys without a time are spread evenly
//     Wheel1,Wheel2 turn Linear 0 360        // an ease holds for the keys after it; InOutSine without one
//   Attack 0.4
//     Gun x OutQuad 0 -0.15@0.05 0@0.3       // at these seconds
//     Flash picture fx/flash_1 fx/flash_2
//     Flash alpha 1 0@0.1
//     @0.05 Shot                             // a call, with an argument if it needs one
//
// Channels: x y (added, in the parent's units), turn (added, in degrees), scale scale-x scale-y alpha (times
// the rest's), color (#ff8080, times the rest's), picture, on (0 switches the part off).
#pragma once

#include <functional>
#include <span>
#include <string>
#include <vector>

#include "engine/anim/part_pose.h"
#include "engine/core/asset.h"
#include "engine/core/data.h"
#include "engine/time/ease.h"

namespace engine {

class Outline;
class Picture;
struct OutlineLine;

struct ClipKey {
  float time = 0;
  float value = 0;
  EEase ease = EEase::InOutSine;  // from the key before to this one
};

struct ClipTrack {
  int part = 0;
  EChannel channel = EChannel::X;
  std::vector<ClipKey> keys;  // in the order of time, at least one

  float At(float time) const;
};

struct ClipCall {
  float time = 0;
  std::string name;
  Data argument;  // null when there is none
};

struct Clip {
  std::string name;
  float length = 0;  // seconds
  bool loop = false;
  std::vector<ClipTrack> tracks;
  std::vector<ClipCall> calls;  // in the order of time

  // Writes the channels that the clip moves, and leaves the others.
  void Apply(float time, std::span<PartPose> pose) const;
};

// Reads the clips of a file.
class ClipReader {
 public:
  // The number of a part, below 0 when there is none of that name.
  using FindPart = std::function<int(std::string_view name, EChannel channel)>;

  ClipReader(const Outline& file, FindPart findPart, std::vector<Asset<Picture>>& pictures)
      : file(file), findPart(std::move(findPart)), pictures(pictures) {}

  // Answers how many words of the clip's line it used: the rest is the caller's.
  size_t Read(const OutlineLine& line, Clip& clip);

 private:
  void ReadTrack(const OutlineLine& line, Clip& clip);
  void ReadCall(const OutlineLine& line, Clip& clip);
  bool ReadKeys(const OutlineLine& line, float length, ClipTrack& track);
  bool ReadValue(std::string_view word, EChannel channel, float& into);

  const Outline& file;
  FindPart findPart;
  std::vector<Asset<Picture>>& pictures;  // of all clips of the file; keys hold their numbers
};

}  // namespace engine
