// The outlines of things made of cells, without steps. The corners of the cells are moved: steps become slants, and
// corners bends. What is drawn goes by them, and what bars the way.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/math.h"

namespace engine {

enum class EBend : char {
  Plain,   // its neighbours have the edge
  Soft,    // grown or trodden
  Wall,    // like Soft, but an end of one cell keeps its width, and it also bends where others meet it
  Built,   // laid by people: its corners stay right angles, and only steps of one cell are slants
  Square,  // its cells are drawn as squares
};

// What a kind of ground's pictures say about its outline.
struct GroundLook {
  bool hasEdges = false, liesOnOther = false, isWall = false, isBuilt = false, isSquare = false;
};

constexpr EBend BendOf(const GroundLook& look) {
  if (look.isSquare || (!look.hasEdges && look.liesOnOther)) return EBend::Square;
  if (!look.hasEdges) return EBend::Plain;
  return look.isWall ? EBend::Wall : look.isBuilt ? EBend::Built : EBend::Soft;
}

class Bends {
 public:
  Bends() = default;
  Bends(const std::vector<std::string>& rows, const std::function<EBend(char)>& kindOf);  // the rows from the top

  bool IsMade() const { return !corners.empty(); }
  // Cells are made of quarters: (0, 0) is the lower left corner of the lowest cell, (1, 1) its middle. All in cells.
  Vec2 Corner(int x, int y) const { return corners[size_t(y) * across + x]; }
  bool IsMoved(int x, int y) const { return Corner(x, y) != Vec2{float(x), float(y)} / 2; }

 private:
  int across = 0;
  std::vector<Vec2> corners;
};

}  // namespace engine
