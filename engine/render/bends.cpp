#include "engine/render/bends.h"

#include <algorithm>
#include <bit>

namespace engine {

namespace {

constexpr int ROUNDS = 10, ROUNDS_BESIDE = 2;
constexpr int ALL = 15, BUILT = 16, WALL = 32, WALLS = 8;  // the last moves a way to where it is a wall's

struct Point {
  int at, between[4];
};

int Count(int ways) { return std::popcount(unsigned(ways)); }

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

// Outlines run along the cells. Each of their points, half a cell from the next, is drawn toward its two neighbours a
// few times; then what lies beside an outline gives way. Where outlines meet, a wall's goes on, and without one their
// point stays.
Bends::Bends(const std::vector<std::string>& rows, const std::function<EBend(char)>& kindOf) {
  int columns = 0;
  for (const std::string& row : rows) columns = std::max(columns, int(row.size()));
  const int high = int(rows.size()) * 2 + 1;
  across = columns * 2 + 1;
  const int steps[] = {1, across, -1, -across};
  std::vector<uint16_t> ways(size_t(across) * high);  // in which of these an outline goes on from each point
  const auto addSide = [&](int at, int way, bool isWalls) {
    const int marks = isWalls ? 1 | 1 << WALLS : 1;
    for (int half = 0; half < 2; ++half, at += steps[way]) {
      ways[at] |= marks << way;
      ways[at + steps[way]] |= marks << (way + 2);
    }
  };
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
          addSide(corner, way, kind == EBend::Wall || beside == EBend::Wall);
      };
      if (column > 0) addEnd(letterAt(column - 1, row), 1);
      if (row > 0) addEnd(letterAt(column, row - 1), 0);
      const int mark = kind == EBend::Wall ? WALL : kind == EBend::Built ? BUILT : kind == EBend::Square ? ALL : 0;
      for (int i = 0; mark && i < 9; ++i) ways[corner + i / 3 * across + i % 3] |= mark;
    }

  // One cell after a corner the outline turns back at a step, and further round at an end.
  const auto stays = [&](int at) {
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
  };
  std::vector<Point> outlines, beside;
  for (int y = 0; y < high; ++y)
    for (int x = 0; x < across; ++x) {
      const int at = y * across + x;
      corners.push_back(Vec2{float(x), float(y)} / 2);
      if (x == 0 || y == 0 || x == across - 1 || y == high - 1 || stays(at)) continue;
      const int walls = ways[at] >> WALLS;
      const bool isAtWall = Count(ways[at] & ALL) == 3 && Count(walls) == 2;
      Point point{at, {at, at, at, at}};
      int count = 0;
      bool isBeside = false;
      for (int way = 0; way < 4; ++way) {
        if ((isAtWall ? walls : ways[at]) >> way & 1) point.between[count++] = at + steps[way];
        isBeside = isBeside || Count(ways[at + steps[way]] & ALL) == 2;
      }
      if (count == 2) outlines.push_back(point);
      if (count == 0 && isBeside && !(ways[at] & BUILT))
        beside.push_back({at, {at + steps[0], at + steps[1], at + steps[2], at + steps[3]}});
    }
  Move(corners, outlines, ROUNDS);
  Move(corners, beside, ROUNDS_BESIDE);
}

}  // namespace engine
