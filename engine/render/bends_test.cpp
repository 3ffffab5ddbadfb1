#include "engine/render/bends.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// How far the outline's corners lie from where the cells have them.
TEST(Bends, RoundWhatGrewAndLeaveWhatWasBuilt) {
  const std::vector<std::string> rows{
      ".............",  //
      ".###......#..",  //
      ".###.....##..",  //
      ".###....###..",  //
      ".......####..",  //
      "......#####..",  //
      "..#..........",  //
      "..#..........",  //
      "..#..........",  //
      ".............",
  };
  struct Case {
    EBend kind;
    bool isBlockRound, isStepSlanted, isEndNarrow;
  };
  for (const Case& expected : {Case{EBend::Soft, true, true, true}, Case{EBend::Wall, true, true, false},
                               Case{EBend::Built, false, true, false}, Case{EBend::Square, false, false, false}}) {
    const Bends bends(rows, [&](char letter) { return letter == '#' ? expected.kind : EBend::Plain; });
    const auto moved = [&](int column, int row) {
      return (bends.Corner(column * 2, row * 2) - Vec2{float(column), float(row)}).Length() > 0.1f;
    };
    EXPECT_EQ(moved(1, 9), expected.isBlockRound) << int(expected.kind);
    EXPECT_EQ(moved(8, 6), expected.isStepSlanted) << int(expected.kind);
    EXPECT_EQ(moved(2, 4), expected.isEndNarrow) << int(expected.kind);
  }
}

// Else a wedge of the rock below a wall is seen beside its bend.
TEST(Bends, WallsGoOnWhereTwoGroundsMeetAtThem) {
  const std::vector<std::string> rows{
      "#oooo",  //
      "#oooo",  //
      "##ggg",  //
      "##ggg",
  };
  for (const EBend wall : {EBend::Wall, EBend::Soft}) {
    const Bends bends(rows, [&](char letter) {
      return letter == '#' ? wall : letter == 'o' ? EBend::Soft : EBend::Plain;
    });
    EXPECT_EQ(bends.IsMoved(4, 4), wall == EBend::Wall);
  }
}

TEST(Bends, BoardsStayStraightBesideAPond) {
  const std::vector<std::string> rows{"bbbbb", "bbwbb", "bwwwb", "bbwbb", "bbbbb"};
  for (const EBend ground : {EBend::Built, EBend::Soft}) {
    const Bends bends(rows, [&](char letter) { return letter == 'w' ? EBend::Soft : ground; });
    EXPECT_TRUE(bends.IsMoved(4, 8));
    EXPECT_EQ(bends.IsMoved(3, 7), ground == EBend::Soft);
  }
}

}  // namespace
}  // namespace engine
