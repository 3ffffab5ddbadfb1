// The few large textures that pictures and letters share, so that thousands of them are one draw call.
#pragma once

#include <cmath>
#include <cstdint>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// Red, green, blue and alpha a byte each, the colours multiplied by their alpha; rows from the top.
struct Pixels {
  int width = 0, height = 0;
  std::vector<uint32_t> colors;

  Pixels() = default;
  Pixels(int width, int height) : width(width), height(height), colors(size_t(width) * height) {}
  uint32_t& At(int x, int y) { return colors[size_t(y) * width + x]; }
  uint32_t At(int x, int y) const { return colors[size_t(y) * width + x]; }
};

// A place on a page. Corners count from 0 to 1 over the page, `min` being the lower left one of the picture.
struct Region {
  int page = -1;
  Box corners;

  float Share() const { return std::abs(corners.Size().x * corners.Size().y); }  // of the page
};

class Atlas {
 public:
  static Atlas& Current();

  // Without a window nothing is drawn, so no pixels are made either.
  bool IsOpen() const { return pageSize > 0; }
  // Empties it: all that was added has to be added anew, and whoever did sees it by the version.
  void Open(int newPageSize);
  void Close() { Open(0); }
  int PageSize() const { return pageSize; }
  int Version() const { return version; }

  // `pixels` come with one more pixel on each side, which isn't part of the region: what lies beside it on the page
  // never shines in. They are on the screen with the next frame.
  Region Add(Pixels pixels);
  // For what nobody draws any more. Its room is only counted: once most is free, the window empties the atlas.
  void GiveBack(const Region& region) { free += region.Share(); }
  bool IsMostlyFree() const { return PageCount() > 1 && free > used / 2; }
  // A white spot on a page, for plain colours between its pictures.
  Vec2 White() const { return {2.0f / pageSize, 2.0f / pageSize}; }

  struct Upload {
    int page, x, y;
    Pixels pixels;
  };
  std::vector<Upload> TakeUploads() { return std::move(uploads); }
  int PageCount() const { return static_cast<int>(pages.size()); }

 private:
  // The upper edge of what is placed, from left to right.
  struct Step {
    int x, y, width;
  };
  struct Page {
    std::vector<Step> skyline;
  };
  bool Place(Page& page, int width, int height, int& x, int& y) const;
  void AddPage();

  int pageSize = 0, version = 0;
  float used = 0, free = 0;  // pages
  std::vector<Page> pages;
  std::vector<Upload> uploads;
};

}  // namespace engine
