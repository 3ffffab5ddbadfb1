/*
 * Grows small trees on one enemy in a bare world, lets a fixed number of frames pass and checks
 * what the enemy did. The fixture gives it skills that only count their plays, a path mover and a
 * target; a test then changes places, speeds or skills and adds its tree as text. Time comes from
 * the frames alone, mostly 0.05 seconds each, so the expected counts and places can be worked out
 * by hand. Trees often end in a long wait, which keeps them from starting over before the check.
 */
#include <gtest/gtest.h>

#include "engine/ai/behaviour_tree.h"
#include "engine/ai/tree_graph.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/render/camera.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/ai/movers/path_mover.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/units/battle_targets.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

struct TestSkill : BaseSkillAction {
  int plays = 0;
  void Play() override { ++plays; }
};

class EnemyTasks : public testing::Test {
 protected:
  EnemyTasks() {
    // The place in Skills is the number by which the trees call a skill: 0, 1 and 2 exist here.
    for (TestSkill*& skill : skills) enemy->Skills.push_back(skill = &object.Add<TestSkill>());
    enemy->Mover = object.Add<PathMover>();
    enemy->Target = world.Create("Vehicle");
  }
  void Grow(std::string_view text) {
    auto& tree = object.Add<engine::BehaviourTree>();
    tree.graph = engine::Asset<engine::TreeGraph>(std::make_shared<engine::TreeGraph>(text, "test"));
  }

  // The order matters: the object is made in the world, and the enemy on the object.
  engine::World world;
  engine::Object& object = world.Create("Enemy", nullptr, {4, 0});
  Enemy* enemy = &object.Add<Enemy>();
  TestSkill* skills[3];
};

TEST_F(EnemyTasks, AttacksComeAtTheirRate) {
  Grow("sequence\n  Attack Now=false Loops=3 Rate=0.52\n  wait 100");
  // 31 frames are 1.55 seconds: past 0.52 and 1.04, but just short of the third attack at 1.56.
  // Ten more frames bring that one and end the loops.
  world.Frames(31, 0.05);
  EXPECT_EQ(skills[0]->plays, 2);
  EXPECT_TRUE(enemy->IsAlert);
  world.Frames(10, 0.05);
  EXPECT_EQ(skills[0]->plays, 3);
  EXPECT_FALSE(enemy->IsAlert) << "it calms down";
}

TEST_F(EnemyTasks, ABouncingOneStaysBetweenTheWalls) {
  for (const float x : {1.0f, 7.0f}) {
    engine::Object& wall = world.Create("Wall", nullptr, {x, 0});
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>().SetSize({1, 100});
  }
  enemy->Mover->SetMoveSpeed(4);
  // Behind the right wall, so the first dash runs into it.
  enemy->Target->transform.SetPosition({9, 0});
  Grow("Bounce Times=6 Off=OBSTACLE,BLOCK_VISION");
  float left = 4, right = 4;
  for (int i = 0; i < 100; ++i) {
    world.Frame(0.05f);
    left = std::min(left, object.transform.Position().x);
    right = std::max(right, object.transform.Position().x);
  }
  // The walls' inner faces are at 1.5 and 6.5. The cast circle of 0.45 and the gap of 0.1 turn the
  // enemy near 2.05 and 5.95.
  EXPECT_NEAR(left, 2, 0.3f);
  EXPECT_NEAR(right, 6, 0.3f);
}

TEST_F(EnemyTasks, TheNextSkillIsAnotherOneThatCanPlay) {
  Grow("sequence\n  ChangeAttackSkill RandomTo=2\n  Attack");
  // Leaves skills 0 and 2 to choose from. The tree attacks once a frame, so ten frames split 5 to
  // 5 when no skill follows itself.
  skills[1]->CanPlay = false;
  world.Frames(10, 0.05);
  EXPECT_EQ(skills[0]->plays, 5);
  EXPECT_EQ(skills[2]->plays, 5);
}

TEST_F(EnemyTasks, NobodyWaitsForAKilledPerformance) {
  struct Performance : PerformanceSkill {
    void Play() override {}
  };
  auto& killed = object.Add<Performance>();
  // Killed before the tree first runs. If the task waited for it, the selector would never come to
  // BossSkill.
  killed.Kill();
  enemy->Skills[0] = killed;
  Grow("selector\n  AttackPerformanceSkill Level=0\n  BossSkill Skills=[1]");
  world.Frames(10, 0.05);
  EXPECT_GT(skills[1]->plays, 0);
}

TEST_F(EnemyTasks, SkillsThatItLacksFailTheirTask) {
  Grow(R"(
selector
  BossAttack Level=3
  BossSkill Skills=[0,7]
  AttackWarning Skill=3
  ChangeAttackSkill UseRandom=false SkillLevel=3
  AttackArmoredVehicle
  ReturnStatus status=Failure
    BossSkill Skills=[0]
  BossSkill Skills=[1]
)");
  // Every entry before the last has to fail in the same frame for skill 1 to play once in each.
  // Skill 0 stays at 0 although [0,7] names it: one missing skill fails the whole list.
  world.Frames(3, 0.05);
  EXPECT_EQ(skills[0]->plays, 0);
  EXPECT_EQ(skills[1]->plays, 3);
}

TEST_F(EnemyTasks, MovesEndWhereTheTaskSays) {
  struct Case {
    const char* task;
    engine::Vec2 place;
  };
  // From (4, 0), with the start at (1, 2): MoveTo adds (2, 0) and gets (6, 0), MoveBack adds (1,
  // 0) to the start and gets (2, 2).
  const Case cases[] = {
      {"MoveTo Position=[2,0,0] Relative=true", {6, 0}},
      {"MoveBack AroundStart=true Position=[1,0,0]", {2, 2}},
      {"MoveInBox AroundStart=true Box=[1,1,1.5,1.5]", {2, 3}},
      {"MoveAroundPlayer", {4, 1}},
      {"MoveHeadBlockPlayer", {0, 3}},
      {"MoveThroughPlayer", {-3, 0}},
      {"Flee Type=ByDistance Distance=3", {7, 0}},
      {"MoveToAttackPosition MinAngle=0 MaxAngle=10", {3, 0}},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.task);
    // One enemy serves all cases, so its mover, speed and places are set afresh for each.
    enemy->Mover->Stop();
    enemy->Mover->SetMoveSpeed(3);
    enemy->StartPosition = {1, 2};
    enemy->transform.SetPosition({4, 0});
    auto& tree = object.Add<engine::BehaviourTree>();
    tree.graph = engine::Asset<engine::TreeGraph>(
        std::make_shared<engine::TreeGraph>(std::string("sequence\n  ") + c.task + "\n  wait 100", "test"));
    // Five seconds at speed 3 are 15 units, more than these ways need.
    world.Frames(100, 0.05);
    EXPECT_NEAR(enemy->transform.Position().x, c.place.x, 1e-3f);
    EXPECT_NEAR(enemy->transform.Position().y, c.place.y, 1e-3f);
    EXPECT_EQ(enemy->Mover->MoveSpeed(), 3) << "its own speed is back";
    // Otherwise the old tree would stay on the enemy beside the next one.
    tree.Destroy();
  }
}

TEST_F(EnemyTasks, WhoLosesItsTargetGivesUp) {
  // Slow enough that the chase is still under way when the target is destroyed.
  enemy->Mover->SetMoveSpeed(0.1f);
  Grow(R"(
selector
  parallel any
    Aim
    Chase UpdateTargetInterval=0
  Catch
  Flee Type=ByDistance
  MoveAroundPlayer
  MoveZigZacToPlayer
  MoveToAttackPosition
  RunAway
  BossSkill Skills=[1]
)");
  world.Frames(3, 0.05);
  enemy->Target->Destroy();
  world.Frames(3, 0.05);
  // The last entry gets its turn only when all those above it have failed; one that kept running
  // would hold the selector.
  EXPECT_GT(skills[1]->plays, 0);
}

TEST_F(EnemyTasks, AHurryEndsOnTheMoverThatBeganIt) {
  // Held by reference, since enemy->Mover points to another one later.
  BaseMover& own = *enemy->Mover;
  own.SetMoveSpeed(1);
  Grow("within 0.2 Flee Type=ByDistance\nwait 100");
  // 0.1 seconds: Flee is still within its 0.2 when the mover is changed, and the next ten frames
  // take it past that. Its stop must then reach the old mover, not the agent's present one.
  world.Frames(2, 0.05);
  enemy->Mover = object.Add<PathMover>();  // as when it is pinned
  world.Frames(10, 0.05);
  EXPECT_EQ(own.MoveSpeed(), 1);
}

TEST_F(EnemyTasks, ConditionsKnowWhereTheTargetIs) {
  Grow(R"(
selector reactive
  while TargetInRange Radius=4
    Attack Now=false Loops=-1 Rate=0
  Neutral
)");
  // The enemy stands exactly 4 away, and the radius itself does not count as in range. At 3.9 it
  // attacks once a frame, as Rate=0 sets no pause.
  world.Frames(3, 0.05);
  EXPECT_EQ(skills[0]->plays, 0) << "just not near enough";
  enemy->transform.SetPosition({3.9f, 0});
  world.Frames(3, 0.05);
  EXPECT_EQ(skills[0]->plays, 3);
  enemy->transform.SetPosition({5, 0});
  world.Frames(3, 0.05);
  EXPECT_EQ(skills[0]->plays, 3);
  EXPECT_FALSE(enemy->IsAlert);
}

TEST_F(EnemyTasks, WhoIsSeenSees) {
  auto& truck = world.Create("Truck", nullptr, {100, 0}).Add<GameUnit>();
  world.Create("Camera").Add<engine::Camera>();  // sees 7.2 by 12.8 units
  Grow("while IsSeen\n  Attack Now=false Loops=-1 Rate=0");
  struct Case {
    engine::Vec2 place;
    bool escorts, acts;
  };
  // The view reaches 3.6 to the sides and 6.4 up and down, so 3.5 is seen and 3.7 is not. At the
  // top 5.3 is already too high. With an escort 3.7 is near enough and 7.1 is not.
  const Case cases[] = {
      {{3.5f, 5}, false, true},  {{3.7f, 0}, false, false},
      {{0, -6.3f}, false, true}, {{0, 5.3f}, false, false},  // below the counters
      {{3.7f, 0}, true, true},   {{7.1f, 0}, true, false},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(testing::Message() << c.place.x << ", " << c.place.y);
    BattleTargets::Current().Payload = c.escorts ? &truck : nullptr;
    enemy->transform.SetPosition(c.place);
    skills[0]->plays = 0;
    world.Frames(3, 0.05);
    EXPECT_EQ(skills[0]->plays > 0, c.acts);
  }
  BattleTargets::Current().Payload = nullptr;
  BattleTargets::Current().Truce = true;
  // Well within view, so only the truce can hold it back.
  enemy->transform.SetPosition({3, 3});
  skills[0]->plays = 0;
  world.Frames(3, 0.05);
  EXPECT_EQ(skills[0]->plays, 0) << "before \"Go!\"";
}

TEST_F(EnemyTasks, WhoIsBoundToAPathRidesAlongIt) {
  enemy->PatrolPath = {{0, 0}, {4, 0}, {4, 8}};
  enemy->MoveSpeed = 3;
  enemy->Target->transform.SetPosition({4, 5});
  struct Case {
    const char* task;
    float start, least, most;  // along the path
  };
  // The path is 4 + 8 = 12 long. From 3, the attack position must be over 1 and under 5 away, and
  // less than 3 from the target at (4, 5): in steps of 1 only 7 is left, the point (4, 3).
  const Case cases[] = {
      {"PatrolOnPath", 0, 2, 8},
      {"MoveToAttackPositionOnPath", 3, 6, 8},
      {"MineCartMoverLoop", 0, 12, 12},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.task);
    enemy->transform.SetPosition({c.start, 0});
    auto& tree = object.Add<engine::BehaviourTree>();
    tree.graph = engine::Asset<engine::TreeGraph>(
        std::make_shared<engine::TreeGraph>(std::string("sequence\n  ") + c.task + "\n  wait 100", "test"));
    for (int i = 0; i < 100; ++i) {
      world.Frame(0.05);
      const engine::Vec2 place = enemy->transform.Position();
      // On the path either y is 0 or x is 4. Checked in each frame, so that a cut corner shows
      // too.
      ASSERT_LT(std::min(std::abs(place.y), std::abs(place.x - 4)), 1e-3f) << "off the path";
    }
    const engine::Vec2 place = enemy->transform.Position();
    // On this path x + y is the distance from its start: (4, 2) is at 6.
    EXPECT_GE(place.x + place.y, c.least - 1e-3f);
    EXPECT_LE(place.x + place.y, c.most + 1e-3f);
    tree.Destroy();
  }
}

}  // namespace
}  // namespace ZD
