// The rules of the rescue helicopter and the fort.
#include "engine/anim/animator.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_05/boss_5_new.h"
#include "game/bosses/zone_05/mini_boss_5.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/weapons/gun_weapon.h"
#include "game/enemy/weapons/launchers/cell_rain.h"

namespace ZD {
namespace {

struct PassBosses : testing::Test, TestBoss {
  // The boss is an Enemy too, so it is taken out, which leaves what it brought. The list is a
  // snapshot and must be asked for again after a birth or death.
  std::vector<Enemy*> Helpers() {
    std::vector<Enemy*> found = world.FindAll<Enemy>();
    std::erase(found, boss.Get());
    return found;
  }
  MiniBoss5& HalfBrokenHelicopter() {
    auto& helicopter = Make<MiniBoss5>("Bosses/MiniBoss5");
    helicopter.Body->TakeDamage(helicopter.Body->HP() / 2);
    return helicopter;
  }
};

TEST_F(PassBosses, TheHelicopterAlternatesAndLandsOnlyWithRoomForSoldiers) {
  auto& helicopter = Make<MiniBoss5>("Bosses/MiniBoss5");
  helicopter.Attack2_NumSoldiers = 4;
  helicopter.Attack2_MaxSoldiersInMap = 6;
  // A landing brings four soldiers and the cap is six, so the first leaves 4 on the map and the
  // second adds only 2 to make 6.
  for (const size_t soldiers : {4, 6}) {
    Perform();
    EXPECT_EQ(helicopter.AttackIndex, MiniBoss5::ATTACK_3);
    Perform();
    EXPECT_EQ(helicopter.AttackIndex, MiniBoss5::ATTACK_2);
    EXPECT_EQ(Helpers().size(), soldiers);
    EXPECT_EQ(helicopter.transform.LocalScale().x, 1);
  }
  // The map is full now. The wait ends at the answer or at the first shrinking, whichever is
  // sooner, so a landing would show as a missing answer.
  const auto answers = Ask(MiniBoss5::ATTACK_2);
  RunUntil(world, 20, [&] { return *answers > 0 || helicopter.transform.LocalScale().x < 1; });
  EXPECT_EQ(*answers, 1) << "it stays aloft";
}

TEST_F(PassBosses, TheHelicopterMendsItselfAndItsSwarmDivesInEachLife) {
  auto& helicopter = HalfBrokenHelicopter();
  // A repair gives 0.01 a second for 6 seconds: 0.5 becomes 0.56, and the second starts from there
  // and reaches 0.62.
  for (const float share : {0.56f, 0.62f}) {
    const float before = Hurt();
    Perform(MiniBoss5::ATTACK_1);
    EXPECT_NEAR(helicopter.HpShare(), share, 0.001f);
    ASSERT_EQ(Helpers().size(), 9u);
    // One of the nine is shot down, so the vehicle is hit by the other eight.
    Helpers()[0]->Die();
    EXPECT_TRUE(RunUntil(world, 10, [&] { return Helpers().empty(); }));
    EXPECT_FLOAT_EQ(Hurt() - before, 8 * helicopter.Attack1_HelicopterDamage);
  }
}

TEST_F(PassBosses, TheRepairEndsWithTheLastOfTheSwarm) {
  auto& helicopter = HalfBrokenHelicopter();
  const auto answers = Ask(MiniBoss5::ATTACK_1);
  ASSERT_TRUE(RunUntil(world, 6, [&] { return Helpers().size() == 9; }));
  Wait(0.5f);
  for (Enemy* small : Helpers()) small->Die();
  EXPECT_EQ(*answers, 1);
  // This outlasts the 6 seconds of a whole repair, so one that went on would show as a second
  // answer or a higher share than the single step from 0.5 to 0.51.
  Wait(7);
  EXPECT_EQ(*answers, 1);
  EXPECT_NEAR(helicopter.HpShare(), 0.51f, 0.001f);
  EXPECT_FALSE(helicopter.RecoverGlow->object.IsActiveInScene());
}

TEST_F(PassBosses, TheFortRainsAroundWhoIsFarAndBehindWhoIsNear) {
  auto& fort = Make<Boss_5_new>("Bosses/Boss_5_new");
  fort.radiusAroundPlayer = 3;
  const auto expectRain = [&](engine::Vec2 vehicleAt, std::vector<engine::Vec2> offsets) {
    vehicle.transform.SetPosition(vehicleAt);
    Wait(0.1f);
    Perform(Boss_5_new::RAIN);
    for (size_t i = 0; i < offsets.size(); ++i)
      EXPECT_LT((engine::Vec2(fort.listRocket[i]->offsetRoot) - offsets[i]).Length(), 0.01f) << i;
  };
  expectRain({0, 2}, {{3, -3}, {0, -3}, {-3, -3}});
  expectRain({0, -3}, {{0, 0}, {-3, 0}, {3, 0}});
  EXPECT_NEAR(engine::AngleOf(Boss_5_new::ABC(7, {}, 1).back()), -153, 0.01f);
}

TEST_F(PassBosses, TheFortsGunsWarnBeforeTheyFire) {
  auto& fort = Make<Boss_5_new>("Bosses/Boss_5_new");
  for (const int group : {Boss_5_new::GUNS, Boss_5_new::HORNS, Boss_5_new::KEEP, Boss_5_new::BEACON}) {
    SCOPED_TRACE(group);
    const engine::Object& sign = *fort.Attackers[group].Parts[0]->object.GetInChildren<GunWeapon>(true)->warningSign;
    const auto answers = Ask(group);
    Wait(0.4f);
    EXPECT_TRUE(sign.IsActiveInScene());
    ASSERT_TRUE(RunUntil(world, 10, [&] { return *answers > 0; }));
    EXPECT_FALSE(sign.IsActiveInScene());
  }
}

TEST_F(PassBosses, TheFortCapsEachPairOfDoors) {
  auto& fort = Make<Boss_5_new>("Bosses/Boss_5_new");
  // The two caps differ, so a mix-up of the pairs, first with fourth and second with third, would
  // show in the sums.
  fort.Attack3AMaxEnemiesAtOnce = 2;
  fort.Attack3BMaxEnemiesAtOnce = 4;
  Perform(Boss_5_new::DOORS);
  EXPECT_EQ(fort.spawner1->CurrentNumUnits + fort.spawner4->CurrentNumUnits, 2);
  EXPECT_EQ(fort.spawner2->CurrentNumUnits + fort.spawner3->CurrentNumUnits, 4);
}

TEST_F(PassBosses, TheFortsSnipersFallSilentAndItsKeepFallsLast) {
  auto& fort = Make<Boss_5_new>("Bosses/Boss_5_new");
  const auto answers = Ask(Boss_5_new::SNIPERS);
  Wait(1.2f);
  EXPECT_TRUE(fort.glow1->IsActiveInScene() && fort.glow2->IsActiveInScene());
  // The group falls in the middle of its attack. No time passes before the next check, so the
  // glows must go out with the fall itself.
  Fell(Boss_5_new::SNIPERS);
  EXPECT_FALSE(fort.glow1->IsActiveInScene() || fort.glow2->IsActiveInScene());
  Wait(3);
  EXPECT_EQ(*answers, 1);
  EXPECT_EQ(Hurt(), 0);

  // The keep is tried before each fall, so it has to stay closed until the last of these four
  // groups is gone.
  for (const int group : {0, 1, 2, 3}) {
    EXPECT_FALSE(CanBeHit(Boss_5_new::KEEP));
    Fell(group);
  }
  EXPECT_TRUE(CanBeHit(Boss_5_new::KEEP));
  EXPECT_FALSE(CanBeHit(Boss_5_new::BEACON));
  Fell(Boss_5_new::KEEP);
  ExpectCleanEnd();
}

}  // namespace
}  // namespace ZD
