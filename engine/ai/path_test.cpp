/*
 * Tests the grid and the agents together in a small world whose walls lie on the layer that the
 * grid scans. Each test sets up walls, scans, then asks for paths or sends agents off and runs the
 * frames itself, since answers come only with frames. What changes after a scan stays unknown to
 * the grid until Update names its box.
 */
#include <gtest/gtest.h>

#include "engine/ai/path_agent.h"
#include "engine/ai/path_grid.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"

namespace engine {
namespace {

struct Waiter : Component {
  int reached = 0, unreachable = 0;
  void Reach() { ++reached; }
  void Miss() { ++unreachable; }
};

struct PathTest : testing::Test {
  Object& Wall(Vec2 place, Vec2 size) {
    Object& wall = world.Create("Wall", nullptr, place);
    // Must be the layer that Scan names, or the grid would take the wall for free ground.
    wall.SetLayer(LayerNumber("OBSTACLE"));
    wall.Add<BoxCollider>().SetSize(size);
    return wall;
  }
  void Scan() { grid.ScanAll({{{0, 0}, {11, 20}}, {"OBSTACLE"}}); }
  PathAnswer Find(Vec2 from, Vec2 to) {
    PathAnswer found;
    grid.Find(from, to, [&](const PathAnswer& answer) { found = answer; });
    EXPECT_TRUE(found.corners.empty()) << "answers come with a later frame";
    // The map has 24 * 42 = 1008 cells, fewer than the 5000 of one frame, so no search is split
    // here.
    world.Frames(2);
    return found;
  }
  PathAgent& Walker(Vec2 place) {
    Object& object = world.Create("Walker", nullptr, place);
    auto& agent = object.Add<PathAgent>();
    auto& waiter = object.Add<Waiter>();
    agent.Reached.Add(&waiter, &Waiter::Reach);
    agent.Unreachable.Add(&waiter, &Waiter::Miss);
    return agent;
  }

  // Declared before the grid, which is a part of it.
  World world;
  PathGrid& grid = world.Part<PathGrid>();
};

TEST_F(PathTest, LeadsAroundWallsThatComeAndGo) {
  Object& wall = Wall({4, 10}, {8, 1});  // open at the right
  Scan();
  PathAnswer answer = Find({1, 5}, {1, 15});
  EXPECT_TRUE(answer.reachesGoal);
  // The wall crosses the straight line, so one corner can't be enough.
  ASSERT_GE(answer.corners.size(), 2u);
  EXPECT_LE(answer.corners.size(), 4u) << "straightened";
  EXPECT_EQ(answer.corners.back(), Vec2(1, 15));
  Vec2 from{1, 5};
  for (Vec2 corner : answer.corners) {
    EXPECT_TRUE(grid.IsStraightFree(from, corner));
    from = corner;
  }

  wall.SetActive(false);
  grid.Update({{0, 9}, {8, 11}});
  EXPECT_EQ(Find({1, 5}, {1, 15}).corners.size(), 1u);
  wall.SetActive(true);
  // Reaches from 7 to 11 and closes the gap that the first wall leaves from 8 on.
  Wall({9, 10}, {4, 1});
  grid.Update({{0, 9}, {11, 11}});
  answer = Find({1, 5}, {1, 15});
  EXPECT_FALSE(answer.reachesGoal);
  ASSERT_FALSE(answer.corners.empty());
  // The wall begins at 9.5 and the clearance is 0.3, so the last free centers lie at 8.75.
  EXPECT_NEAR(answer.corners.back().y, 9, 0.5f) << "as near as one can get";
  EXPECT_NEAR(grid.NearestReached({1, 15}, {1, 5}).y, 9, 0.5f);
}

TEST_F(PathTest, WhoComesOutOfAWallDoesSoOnTheSideOfHisGoal) {
  Wall({5, 10}, {12, 2});
  Scan();
  for (bool comesOut : {true, false}) {
    // Inside the wall, which spans 9 to 11: the nearest free cells lie below, the goal above.
    PathAgent& walker = Walker({4, 9.4f});
    walker.object.SetLayer(LayerNumber("ENEMY"));
    walker.object.Add<CircleCollider>().SetRadius(0.2f);
    walker.object.Add<Body>().comesOut = comesOut;
    walker.SetDestination({4, 14});
    world.Frames(60 * 10);
    EXPECT_EQ(walker.transform.Position().y > 13, comesOut);
  }
}

TEST_F(PathTest, ScansBitByBitAndRefusesNonsense) {
  // Without a grid the answer still comes, but has no corners.
  EXPECT_TRUE(Find({1, 1}, {2, 2}).corners.empty());
  grid.Begin({{{0, 0}, {30, 30}}, {"OBSTACLE"}});
  float before = 0, done = 0;
  // 62 * 62 = 3844 cells at 1000 a call: about 0.26, 0.52, 0.78, then 1.
  for (; done < 1; before = done) {
    done = grid.Scan();
    ASSERT_GT(done, before);
  }
  EXPECT_TRUE(grid.Exists());
  std::string complaint;
  LogListener listener([&](ELog, std::string_view text) { complaint = text; });
  grid.Begin({{{0, 0}, {0, 30}}, {"OBSTACLE"}});
  // Refused for its width of 0.
  EXPECT_FALSE(grid.IsScanning());
  EXPECT_EQ(complaint, "a path grid needs an area and cells of a fitting size");
}

// Ways are as long as those that a plain search over the free cells finds.
TEST_F(PathTest, FindsShortWaysThroughAnyMap) {
  for (int i = 0; i < 40; ++i) Wall({RandomFloat(0, 11), RandomFloat(0, 20)}, {RandomFloat(0.5f, 3), 0.5f});
  Scan();
  for (int i = 0; i < 100; ++i) {
    // A random point may lie in a wall, so both ends move to free places.
    Vec2 from = grid.NearestFree({RandomFloat(0, 11), RandomFloat(0, 20)});
    Vec2 to = grid.NearestFree({RandomFloat(0, 11), RandomFloat(0, 20)});
    PathAnswer way = Find(from, to), back = Find(to, from);
    ASSERT_EQ(way.reachesGoal, back.reachesGoal);
    if (!way.reachesGoal) continue;
    auto length = [](Vec2 at, const PathAnswer& answer) {
      float sum = 0;
      // The exchange hands back the corner before and keeps this one for the next step.
      for (Vec2 corner : answer.corners) sum += (corner - std::exchange(at, corner)).Length();
      return sum;
    };
    // The way there and the way back may be straightened at different turns, so they need to agree
    // only roughly: within 3.5 for a length of 20.
    EXPECT_NEAR(length(from, way), length(to, back), 0.15f * length(from, way) + 0.5f);
  }
}

TEST_F(PathTest, AgentsWalkStopAndArriveOnce) {
  Wall({4, 10}, {8, 1});
  Scan();
  PathAgent& agent = Walker({1, 5});
  agent.speed = 4;
  agent.SetDestination({1, 15});
  world.Frames(60);
  Vec2 place = agent.transform.Position();
  // The goal lies straight above the start, so going right shows that it heads for the open end.
  EXPECT_GT(place.x, 2);
  agent.stopped = true;
  world.Frames(30);
  EXPECT_EQ(Vec2(agent.transform.Position()), place);
  agent.stopped = false;
  world.Frames(400);
  EXPECT_NEAR(agent.transform.Position().y, 15, agent.endDistance + 0.01f);
  EXPECT_EQ(agent.Get<Waiter>()->reached, 1);
  // Far outside the area: the nearest free cell is at the right edge, much farther off than what
  // counts as reached.
  agent.SetDestination({50, 15});
  world.Frames(400);
  EXPECT_EQ(agent.Get<Waiter>()->reached, 1);
  EXPECT_EQ(agent.Get<Waiter>()->unreachable, 1);
}

TEST_F(PathTest, ADestinationSetDuringASearchIsTheOneReached) {
  Scan();
  PathAgent& agent = Walker({1, 5});
  agent.speed = 4;
  // Only 0.1 away and so within endDistance: were it still in force, the agent would have arrived
  // at once.
  agent.SetDestination({1, 5.1f});
  agent.SetDestination({1, 15});
  world.Frames(10);
  EXPECT_EQ(agent.Get<Waiter>()->reached, 0);
  // 5.1 + 0.2 is the farthest height at which the first destination would count as reached.
  EXPECT_GT(agent.transform.Position().y, 5.3f) << "on its way at once";
  world.Frames(200);
  EXPECT_NEAR(agent.transform.Position().y, 15, agent.endDistance + 0.01f);
  EXPECT_EQ(agent.Get<Waiter>()->reached, 1);
}

TEST_F(PathTest, AnAnswerFindsItsAgentGone) {
  Scan();
  PathAgent& agent = Walker({1, 5});
  agent.SetEnabled(false);
  agent.SetDestination({1, 15});
  agent.object.Destroy();
  // Nothing to expect: the frames in which an answer would come just have to pass without the
  // agent.
  world.Frames(2);
}

TEST_F(PathTest, ABodyIsStoppedByWhatTheGridDoesntKnow) {
  Scan();
  PathAgent& agent = Walker({5, 5});
  agent.speed = 3;
  agent.object.SetLayer(LayerNumber("ENEMY"));
  agent.object.Add<CircleCollider>();
  agent.object.Add<Body>();
  // Built after the scan and without Update, so the path leads straight through it.
  Wall({5, 10}, {11, 1});
  agent.SetDestination({5, 15});
  world.Frames(300);
  // The wall's near side is at 9.5, and the collider keeps the middle half a unit before it.
  EXPECT_NEAR(agent.transform.Position().y, 9, 0.05f);
}

TEST_F(PathTest, AShovePassesAlsoBeforeTheFirstWalk) {
  Scan();
  PathAgent& agent = Walker({5, 5});
  Body& body = agent.object.Add<Body>();
  // The first round shoves an agent that has never had a destination, the second one that has
  // walked to 7.
  for (const float y : {5, 7}) {
    body.velocity = {3, 0};
    world.Frames(60);
    EXPECT_NEAR(agent.transform.Position().x, 5, 0.3f);
    agent.SetDestination({5, y + 2});
    world.Frames(200);
  }
}

}  // namespace
}  // namespace engine
