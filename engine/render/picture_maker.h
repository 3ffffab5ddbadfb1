// Makes the pixels of pictures on worker threads, from their files or from the cache on disk.
#pragma once

#include <atomic>
#include <memory>
#include <string>

#include "engine/render/atlas.h"
#include "engine/render/picture.h"
#include "engine/render/svg_root.h"

namespace engine {

struct PictureSource {
  std::string path;  // empty when it came from memory: such a one isn't cached on disk
  std::string bytes;
  bool isSvg = false;
  SvgRoot root;
};

struct PictureJob {
  std::shared_ptr<const PictureSource> source;
  int width = 0, height = 0;
  ELook look = ELook::Normal;
  int version = 0;  // of the atlas it is made for
  Pixels pixels;    // with one more on each side; there once it is done
  bool isBroken = false;
  std::atomic<bool> isDone = false;
};

// The pixels alone, without the cache. Empty when the file is broken.
Pixels MakePixels(const PictureSource& source, int width, int height);
// An image file's own size, without the pixels of an SVG. False when it can't be read.
bool ReadSize(PictureSource& source);

void Order(std::shared_ptr<PictureJob> job);
int CountOrdered();                                   // since the start
bool WaitFor(const PictureJob& job, double seconds);  // false when the time ran out

// Draws it into the cache on disk if it isn't there, after all that was ordered: so it takes no memory until it is
// shown, and then next to no time.
void Prepare(std::shared_ptr<const PictureSource> source, int width, int height);
bool WaitForPrepared(double seconds);  // for all of them; false when the time ran out

}  // namespace engine
