#include "engine/render/atlas.h"

#include <algorithm>

namespace engine {

Atlas& Atlas::Current() {
  static auto& atlas = *new Atlas;  // the last pictures go after all other static objects
  return atlas;
}

void Atlas::Open(int newPageSize) {
  pageSize = newPageSize;
  ++version;
  used = free = 0;
  pages.clear();
  uploads.clear();
  if (IsOpen()) AddPage();
}

void Atlas::AddPage() {
  pages.push_back({{{0, 0, pageSize}}});
  Pixels white(4, 4);
  std::fill(white.colors.begin(), white.colors.end(), 0xffffffff);
  Add(std::move(white));  // the first on its page, so at its corner
}

Region Atlas::Add(Pixels pixels) {
  int width = pixels.width, height = pixels.height;
  if (!IsOpen() || width > pageSize || height > pageSize) return {};
  int x = 0, y = 0, page = PageCount() - 1;
  while (page >= 0 && !Place(pages[page], width, height, x, y)) --page;
  if (page < 0) {
    AddPage();
    page = PageCount() - 1;
    Place(pages[page], width, height, x, y);
  }
  uploads.push_back({page, x, y, std::move(pixels)});
  float k = 1.0f / pageSize;
  Region region{page, {{(x + 1) * k, (y + height - 1) * k}, {(x + width - 1) * k, (y + 1) * k}}};
  used += region.Share();
  return region;
}

// The lowest place along the skyline that is wide enough, the leftmost of several.
bool Atlas::Place(Page& page, int width, int height, int& x, int& y) const {
  auto& line = page.skyline;
  size_t best = line.size();
  y = pageSize - height + 1;
  for (size_t first = 0; first < line.size() && line[first].x + width <= pageSize; ++first) {
    int top = 0;
    for (size_t i = first; i < line.size() && line[i].x < line[first].x + width; ++i) top = std::max(top, line[i].y);
    if (top >= y) continue;
    best = first;
    y = top;
  }
  if (best == line.size()) return false;

  x = line[best].x;
  size_t end = best;
  while (end < line.size() && line[end].x + line[end].width <= x + width) ++end;
  if (end < line.size() && line[end].x < x + width) {
    int covered = x + width - line[end].x;
    line[end].x += covered;
    line[end].width -= covered;
  }
  line.erase(line.begin() + best, line.begin() + end);
  line.insert(line.begin() + best, {x, y + height, width});
  return true;
}

}  // namespace engine
