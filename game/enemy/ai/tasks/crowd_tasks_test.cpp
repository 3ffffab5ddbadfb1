#include <gtest/gtest.h>

#include "engine/ai/behaviour_tree.h"
#include "engine/ai/tree_graph.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/ai/movers/path_mover.h"
#include "game/enemy/formations/firing_line.h"
#include "game/enemy/formations/line_up.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

struct CountedShot : BaseSkillAction {
  int plays = 0;
  void Play() override { ++plays; }
};

class CrowdTasks : public testing::Test {
 protected:
  template <class Kind = Enemy>
  Kind& Stand(engine::Vec2 place, std::string_view tree) {
    engine::Object& object = world.Create("Soldier", nullptr, place);
    object.SetLayer(engine::LayerNumber("ENEMY"));
    auto& enemy = object.Add<Kind>();
    enemy.unitType = EEnemyType::Human;
    enemy.HitCollider2D = object.Add<engine::CircleCollider>();
    enemy.Skills = {shots.emplace_back(&object.Add<CountedShot>())};
    enemy.Mover = object.Add<PathMover>();
    enemy.Target = vehicle;
    object.Add<engine::BehaviourTree>().graph =
        engine::Asset<engine::TreeGraph>(std::make_shared<engine::TreeGraph>(tree, "test"));
    return enemy;
  }
  int Shots() const {
    int sum = 0;
    for (const CountedShot* shot : shots) sum += shot->plays;
    return sum;
  }

  engine::World world;
  engine::Object& vehicle = world.Create("Vehicle");
  std::vector<CountedShot*> shots;
};

TEST_F(CrowdTasks, EverybodyFiresOnceAndThenTwoAtATime) {
  const char* tree = "sequence\n  Alert\n  always\n    MayAim\n    Attack AutoNeutral=false\n  wait 1.05";
  for (int i = 0; i < 20; ++i) Stand({i * 0.5f - 5, 3}, tree);
  world.Frames(10, 0.05);
  EXPECT_EQ(Shots(), 20);
  world.Frames(440, 0.05);  // twenty rounds
  EXPECT_NEAR(Shots() - 20, 2 * 20, 15);
}

TEST_F(CrowdTasks, WhoIsSentSomewhereGoesThereFirst) {
  const char* tree = "selector reactive\n  Arrive\n  Attack";
  Enemy& sent = Stand({0, 6}, tree);
  sent.Mover->SetMoveSpeed(1);
  sent.Mover->Go({0, 4});
  world.Frames(30, 0.05);
  EXPECT_EQ(Shots(), 0);
  world.Frames(20, 0.05);
  EXPECT_GT(Shots(), 0) << "he is there";
  sent.Mover->Go({0, 6});
  const int before = Shots();
  world.Frames(5, 0.05);
  EXPECT_GT(Shots(), before) << "later ways are his own";

  Enemy& surprised = Stand({0, 5}, tree);
  surprised.Mover->SetMoveSpeed(1);
  surprised.Mover->Go({0, 9});
  vehicle.transform.SetPosition({0, 5.5f});
  world.Frames(7, 0.05);
  EXPECT_EQ(shots.back()->plays, 0) << "its driver has a moment to see him";
  world.Frames(4, 0.05);
  EXPECT_GT(shots.back()->plays, 0) << "the vehicle is upon him";
}

TEST_F(CrowdTasks, ARankFiresAsOneUntilItsLeaderFalls) {
  const char* tree =
      "selector reactive\n  while InRank\n    wait-for OnBeat Every=2\n    Attack\n    wait 0.5\n  wait 1";
  auto& leader = Stand<DynamicEnemy>({0, 5}, "wait 1");
  for (int i = 0; i < 4; ++i) {
    auto& line = Stand<DynamicEnemy>({i - 2.0f, 4}, tree).object.Add<EnemyLineUp>();
    line.leader = leader;
    line.StartSetUp();
    world.Frames(5, 0.05);  // they come one by one
  }
  std::vector<int> volleys;
  for (int frame = 0, before = Shots(); frame < 200; ++frame) {
    world.Frames(1, 0.05);
    if (const int fired = Shots() - std::exchange(before, Shots())) volleys.push_back(fired);
  }
  EXPECT_EQ(volleys, std::vector(5, 4)) << "in ten seconds";
  leader.Die();
  const int before = Shots();
  world.Frames(200, 0.05);
  EXPECT_EQ(Shots(), before) << "each for himself";
}

TEST_F(CrowdTasks, AFiringLineLooksTheWayItMarchedInAndShiftsAsOne) {
  const auto stand = [&](engine::Vec2 from, engine::Vec2 home) -> LineAiming& {
    auto& soldier = Stand<GroundEnemy>(from, "repeat Shuffle Pace=0.5");
    soldier.StartPosition = home;
    auto& line = soldier.object.Add<LineAiming>();
    soldier.transform.SetPosition(home);
    soldier.Mover->SetMoveSpeed(2);
    return line;
  };
  EXPECT_FALSE(stand({3, 3}, {3.5f, 4}).IsInLine()) << "only stepped out of a door";
  const LineAiming& line = stand({-5, 2}, {-2, 2.3f});
  EXPECT_TRUE(line.IsInLine());
  EXPECT_EQ(line.Front(), engine::Vec2(1, 0));
  float lowest = 9, highest = -9;
  for (int frame = 0; frame < 60; ++frame) {
    world.Frames(1, 0.05);
    lowest = std::min(lowest, line.transform.Position().y);
    highest = std::max(highest, line.transform.Position().y);
  }
  EXPECT_NEAR(lowest, 1.8f, 0.1f) << "to his right";
  EXPECT_NEAR(highest, 2.3f, 0.1f) << "and back";
}

TEST_F(CrowdTasks, WhoSleepsOnParadeStandsInLineUntilHeLeavesHisPlace) {
  auto& sleeper = Stand<GroundEnemy>({1, 4}, "wait 9");
  sleeper.StartPosition = {1, 4};
  const auto& line = sleeper.object.Add<ParadeAiming>();
  EXPECT_TRUE(line.IsInLine());
  EXPECT_EQ(line.Front(), engine::Vec2(0, -1)) << "down the road, for he was set down there";
  sleeper.transform.SetPosition({2, 4});
  EXPECT_FALSE(line.IsInLine());
}

}  // namespace
}  // namespace ZD
