// A picture by its path below assets/art/ without ending: Asset<Picture>("vehicles/jeep"). The file is an SVG of ours;
// worker threads draw it for the screen's resolution, into an atlas and a cache on disk. 100 units of a drawing are
// one world unit. The root element may say more:
//   data-pivot="60 140"          the point that comes to the object's place, in drawing units; else the middle
//   data-border="16 16 16 16"    left, bottom, right and top edge of a nine-sliced picture; one number for all
#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/core/asset.h"
#include "engine/core/math.h"

namespace engine {

class Picture {
 public:
  static std::shared_ptr<Picture> Load(const std::string& path);
  // From a PNG, a JPEG or an SVG in memory (downloaded faces and banners); none when it is not readable.
  static std::shared_ptr<Picture> FromBytes(std::span<const char> bytes);
  ~Picture();

  // In drawing units; known at once, also while the pixels are being made.
  Vec2 Size() const { return size; }
  Vec2 Pivot() const { return pivot; }  // from the lower left corner
  const Margins& Border() const { return border; }

  // How many pictures are still being made; a loading screen waits for 0.
  static int Pending();

 private:
  friend class Atlas;
  Picture() = default;
  Vec2 size, pivot;
  Margins border;
};

}  // namespace engine
