#include "engine/render/bends.h"

#include <algorithm>
#include <array>
#include <bit>

namespace engine {

namespace {

constexpr int ROUNDS = 10, ROUNDS_BESIDE = 2;
constexpr int ALL = 15, BUILT = 16, WALL = 32, WALLS = 8;  // a wall's ways stand WALLS bits higher

struct Point {
  int at, between[4];
};

int Count(int ways) { return std::popcount(unsigned(ways)); }

// They run along the cells. Each of their points is half a cell from the next.
class Outlines {
 public:
  Outlines(const std::vector<std::string>& rows, const std::function<EBend(char)>& kindOf) {
    int columns = 0;
    for (const std::string& row : rows) columns = std::max(columns, int(row.size()));
    across = columns * 2 + 1;
    high = int(rows.size()) * 2 + 1;
    steps = {1, across, -1, -across};
    ways.resize(size_t(across) * high);
    const auto letterAt = [&](int column, int row) {
      const std::string& line = rows[rows.size() - 1 - row];
      return column < int(line.size()) ? line[column] : ' ';
    };
    for (int row = 0; row < int(rows.size()); ++row)
      for (int column = 0; column < columns; ++column) {
        const int corner = (row * across + column) * 2;
        const char letter = letterAt(column, row);
        const EBend kind = kindOf(letter);
        const auto addEnd = [&](char other, int way) {
          const EBend beside = kindOf(other);
          if (letter != other && std::max(kind, beside) != EBend::Plain)
            AddSide(corner, way, kind == EBend::Wall || beside == EBend::Wall);
        };
        if (column > 0) addEnd(letterAt(column - 1, row), 1);
        if (row > 0) addEnd(letterAt(column, row - 1), 0);
        MarkCell(corner, kind);
      }
  }

  int Across() const { return across; }
  int High() const { return high; }
  bool IsInside(int x, int y) const { return x > 0 && y > 0 && x < across - 1 && y < high - 1; }

  // One cell after a corner the outline turns back at a step, and further round at an end.
  bool Stays(int at) const {
    const int way = ways[at] & ALL, back = (way << 2 | way >> 2) & ALL;
    if (way == back || ways[at] < BUILT) return false;
    bool isStep = false, isEnd = false;
    for (int i = 0; i < 4; ++i)
      if (way >> i & 1) {
        const int next = ways[at + steps[i] * 2] & ALL, through = 1 << i | 1 << (i + 2) % 4;
        isStep = isStep || next == back;
        isEnd = isEnd || next == (way ^ through);
      }
    return ways[at] & BUILT ? !isStep : isEnd;
  }

  // Where outlines meet, a wall's goes on.
  int WaysFrom(int at) const {
    const int all = ways[at] & ALL, walls = ways[at] >> WALLS;
    return Count(all) == 3 && Count(walls) == 2 ? walls : all;
  }
  bool IsBeside(int at) const {
    const auto isOutline = [&](int step) { return Count(ways[at + step] & ALL) == 2; };
    return !(ways[at] & BUILT) && std::any_of(steps.begin(), steps.end(), isOutline);
  }
  Point Between(int at, int some) const {
    Point point{at, {at, at, at, at}};
    int count = 0;
    for (int way = 0; way < 4; ++way)
      if (some >> way & 1) point.between[count++] = at + steps[way];
    return point;
  }

 private:
  void AddSide(int at, int way, bool isWalls) {
    const int marks = isWalls ? 1 | 1 << WALLS : 1;
    for (int half = 0; half < 2; ++half, at += steps[way]) {
      ways[at] |= marks << way;
      ways[at + steps[way]] |= marks << (way + 2);
    }
  }
  void MarkCell(int corner, EBend kind) {
    const int mark = kind == EBend::Wall ? WALL : kind == EBend::Built ? BUILT : kind == EBend::Square ? ALL : 0;
    for (int i = 0; mark && i < 9; ++i) ways[corner + i / 3 * across + i % 3] |= mark;
  }

  int across = 0, high = 0;
  std::array<int, 4> steps{};
  std::vector<uint16_t> ways;  // in which of these an outline goes on from each point
};

void Move(std::vector<Vec2>& corners, const std::vector<Point>& points, int rounds) {
  std::vector<Vec2> moved(points.size());
  for (int round = 0; round < rounds; ++round) {
    for (size_t i = 0; i < points.size(); ++i) {
      const auto& [a, b, c, d] = points[i].between;
      moved[i] = (corners[a] + corners[b] + corners[c] + corners[d]) * 0.25f;
    }
    for (size_t i = 0; i < points.size(); ++i) corners[points[i].at] = moved[i];
  }
}

}  // namespace

// Each point of an outline is drawn toward its two neighbours a few times; then what lies beside an outline gives way.
// A point where outlines meet stays, unless a wall's goes on.
Bends::Bends(const std::vector<std::string>& rows, const std::function<EBend(char)>& kindOf) {
  const Outlines outlines(rows, kindOf);
  across = outlines.Across();
  std::vector<Point> onOne, beside;
  for (int y = 0; y < outlines.High(); ++y)
    for (int x = 0; x < across; ++x) {
      const int at = y * across + x;
      corners.push_back(Vec2{float(x), float(y)} / 2);
      if (!outlines.IsInside(x, y) || outlines.Stays(at)) continue;
      const int ways = outlines.WaysFrom(at);
      if (Count(ways) == 2) onOne.push_back(outlines.Between(at, ways));
      if (ways == 0 && outlines.IsBeside(at)) beside.push_back(outlines.Between(at, ALL));
    }
  Move(corners, onOne, ROUNDS);
  Move(corners, beside, ROUNDS_BESIDE);
}

}  // namespace engine
