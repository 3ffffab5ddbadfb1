// The triangles of a frame, in the order of drawing; neighbours on one atlas page are one batch.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"

namespace engine {

struct Vertex {    // laid out as SDL wants it
  Vec2 at;         // in pixels
  uint32_t color;  // multiplied by its alpha; alpha alone at 0 adds light
  Vec2 onPage;
};

struct DrawList {
  struct Batch {
    int page;
    int firstVertex, firstIndex;
  };
  std::vector<Vertex> vertices;
  std::vector<int> indices;  // within their batch
  std::vector<Batch> batches;

  void Clear() {
    vertices.clear();
    indices.clear();
    batches.clear();
  }
  int VertexEnd(size_t batch) const {
    return batch + 1 < batches.size() ? batches[batch + 1].firstVertex : static_cast<int>(vertices.size());
  }
  int IndexEnd(size_t batch) const {
    return batch + 1 < batches.size() ? batches[batch + 1].firstIndex : static_cast<int>(indices.size());
  }
  // The batch of a page: the running one, or a new one. Page -1 goes into any.
  void Use(int page) {
    if (batches.empty() || (page >= 0 && batches.back().page != page && batches.back().page >= 0))
      batches.push_back({page, static_cast<int>(vertices.size()), static_cast<int>(indices.size())});
    else if (batches.back().page < 0)
      batches.back().page = page;
  }
};

}  // namespace engine
