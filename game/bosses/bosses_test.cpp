#include <gtest/gtest.h>

#include "engine/physics/collider.h"
#include "game/bosses/timed_boss.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct BossesTest : testing::Test, TestField {
  BossesTest() : TestField(5000) {}
  TimedBoss& Make(const char* name) {
    engine::Object& object = world.Copy(*world.Template(std::string("Bosses/") + name));
    object.transform.SetPosition({0, 4.5f});
    world.Frames(60);
    return object.Need<TimedBoss>();
  }
  static bool CanBeHit(const BossAttacker& group) { return group.Parts[0]->Collider->IsRunning(); }
  static void Fell(const BossAttacker& group) {
    for (const auto& part : group.Parts) part->TakeDamage(part->CurrentHp());
  }

  // `order`: in which its groups can be hit, the last one after so many have fallen.
  void FightAndFell(const char* name, const std::vector<int>& order, int beforeLast) {
    TimedBoss& boss = Make(name);
    int deaths = 0;
    boss.OnUnitDie.Add(&world, [&](GameUnit&) { ++deaths; });
    world.Frames(60 * 6);
    EXPECT_EQ(vehicle.CurrentHp(), 5000) << "it sleeps";
    boss.GoActive();
    world.Frames(60 * 20);
    EXPECT_LT(vehicle.CurrentHp(), 5000);
    const BossAttacker& last = boss.Attackers[order.back()];
    for (int group : order) {
      EXPECT_TRUE(CanBeHit(boss.Attackers[group])) << group;
      EXPECT_EQ(CanBeHit(last), boss.PartDied() >= beforeLast) << group;
      EXPECT_EQ(deaths, 0);
      Fell(boss.Attackers[group]);
      world.Frames(60);
    }
    EXPECT_EQ(boss.BossCurrentHp(), 0);
    world.Frames(60 * 15);  // some fly away first
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(complaints.text, "");
  }
};

TEST_F(BossesTest, TheBarnFallsFromDoorToRoof) { FightAndFell("MinibossSoldierHouse", {0, 2, 1}, 2); }
TEST_F(BossesTest, TheGunshipLosesItsMachineGunsFirstAndItsCannonLast) { FightAndFell("Boss_1_new", {0, 1, 2, 3}, 3); }
TEST_F(BossesTest, TheBomberShowsItsLastGroupsWhenTheFirstAreGone) { FightAndFell("Boss1", {0, 1, 2, 3, 4}, 3); }

TEST_F(BossesTest, NoAttackComesTwiceWhileThereIsAnother) {
  TimedBoss& boss = Make("MinibossSoldierHouse");
  std::vector<int> seen(3);
  for (int i = 0, last = -1; i < 60; ++i, last = boss.AttackIndex) {
    boss.FindAttackIndex();
    ASSERT_NE(boss.AttackIndex, last);
    ++seen[boss.AttackIndex];
  }
  EXPECT_TRUE(seen[0] && seen[1] && seen[2]);
  Fell(boss.Attackers[0]);
  Fell(boss.Attackers[2]);
  for (int i = 0; i < 3; ++i) {
    boss.FindAttackIndex();
    EXPECT_EQ(boss.AttackIndex, 1) << "the only one left repeats";
  }
}

}  // namespace
}  // namespace ZD
