#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

enum class EKind { Small, Large };

struct Wave {
  std::string enemy;
  int count = 1;
  void Fields(FieldList& f) { f("enemy", enemy)("count", count); }
};

struct TestDoor : Component {
  int opened = 0;
  void Open(int by) { opened += by; }
  void Fields(FieldList& f) override { f("Open", &TestDoor::Open); }
};

struct TestSpawner : Component {
  std::vector<Wave> waves;
  EKind kind = EKind::Small;
  float pause = 2;
  Ref<TestDoor> door;
  Ref<Object> enemy;
  Event<> OnEndWave;
  void Fields(FieldList& f) override {
    f("waves", waves)("kind", kind)("pause", pause)("door", door)("enemy", enemy)("OnEndWave", OnEndWave);
  }
};

const Registered<TestDoor> door;
const Registered<TestSpawner> spawner;

class TemplateTest : public testing::Test {
 protected:
  World world;
  std::vector<std::string> complaints;
  LogListener listener{[this](ELog, std::string_view text) { complaints.emplace_back(text); }};
};

TEST_F(TemplateTest, CopiesHoldTheirFieldsReferencesAndWiredEvents) {
  world.DefineTemplate("Enemies/Big Buggy", "{}");
  world.DefineTemplate("Base", R"({ "position": [1, 2], "children": {
      "Spot": { "components": { "TestSpawner": { "pause": 3, "kind": "Large", "door": "@../Door",
          "enemy": "Enemies/Big Buggy", "waves": [ { "enemy": "x", "count": 4 } ],
          "OnEndWave": [ { "call": "@../Door:TestDoor.Open", "with": 3 } ] } } },
      "Door": { "components": { "TestDoor": {} } } } })");
  world.DefineTemplate("Own", R"({ "extends": "Base", "children": { "Spot": {
      "components": { "TestSpawner": { "pause": 5 } } } } })");
  Object& copy = world.Copy(*world.Template("Own"));
  EXPECT_EQ(complaints, std::vector<std::string>{});
  TestSpawner& made = *copy.GetInChildren<TestSpawner>();
  EXPECT_EQ(made.pause, 5);
  EXPECT_EQ(made.kind, EKind::Large);
  EXPECT_EQ(made.waves.at(0).count, 4);
  EXPECT_EQ(made.enemy, world.Template("Enemies/Big Buggy"));
  EXPECT_EQ(made.door, copy.GetInChildren<TestDoor>());
  made.OnEndWave.Raise();
  EXPECT_EQ(made.door->opened, 3);
  EXPECT_EQ(copy.transform.Position(), Vec3(1, 2));
}

}  // namespace
}  // namespace engine
