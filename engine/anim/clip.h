// A short movement of named parts: tracks of keys, and calls at certain moments. Animators play clips on
// objects, skeletons on bones. All values are relative to the part's rest: places, turns and scales of the
// template or skeleton, its colour, its picture. So one clip serves whatever has the same parts.
//
// Written as a line with the clip's name and length, and below it a line for each track and call:
//
//   Idle loop 1.2
//     Body y 0 0.03 0                        // keys without a time are spread evenly
//     Wheel1,Wheel2 turn linear 0 360
//   Attack 0.4
//     Gun x OutQuad 0 -0.15@0.05 0@0.3       // an ease holds for the keys after it; InOutSine before the
//     first Flash picture fx/flash_1 fx/flash_2@0.05 Flash alpha 1 0@0.1
//     @0.05 Shot                             // calls an operation, or raises a skeleton's event
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/anim/part_pose.h"
#include "engine/core/data.h"

namespace engine {

class Outline;
struct OutlineLine;

struct Key {
  float time = 0;
  float value = 0;   // of a picture: its number in the clip set
  uint8_t ease = 0;  // an EEase, from the key before to this one
};

struct Track {
  uint16_t part = 0;
  EChannel channel = EChannel::X;
  std::vector<Key> keys;  // in the order of time, at least one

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
  std::vector<Track> tracks;
  std::vector<ClipCall> calls;  // in the order of time

  // Writes the channels that the clip moves, and leaves the others.
  void Apply(float time, std::span<PartPose> pose) const;
};

// What the clips of one file share: the names of their parts and their pictures.
struct ClipParts {
  std::vector<std::string> parts;
  std::vector<std::string> pictures;

  uint16_t Part(std::string_view name);  // added at its first mention
  uint16_t Picture(std::string_view path);
};

// Reads the tracks and calls below a clip's line.
void ReadClipBody(const Outline& file, const OutlineLine& line, ClipParts& parts, Clip& clip);

}  // namespace engine
