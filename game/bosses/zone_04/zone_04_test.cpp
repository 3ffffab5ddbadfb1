// The rules of the porter and the sorting office.
#include <set>

#include "game/bosses/test_boss.h"
#include "game/bosses/zone_04/boss_4_new.h"
#include "game/bosses/zone_04/mini_boss_4.h"
#include "game/enemy/ai/skills/spawn_enemy_skill.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/kinds/carriers.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/enemy_hit_player.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/base_mover.h"

namespace ZD {
namespace {

// Googletest builds a new one for each test, so no truck, boss or hit carries over. Trucks are
// parked before the porter is made, because he gathers them just once, when he starts.
struct DepotBosses : testing::Test, TestBoss {
  TakableContainerUnit& ParkTruck() {
    return world.Copy(*world.Template("SetPieces/BoxTruck"), {3, 7}).Need<TakableContainerUnit>();
  }
  // Of one attack: the most barrels in the air at once.
  size_t MostBarrels() {
    // Starts the attack without waiting for it. The condition below doubles as a sampler: it
    // counts the barrels each time it is asked and stops once the attack has answered.
    const auto answers = Ask(MiniBoss4::THROW);
    size_t most = 0;
    EXPECT_TRUE(RunUntil(world, 60, [&] {
      most = std::max(most, world.FindAll<AOEBomb>().size());
      return *answers > 0;
    }));
    return most;
  }
};

TEST_F(DepotBosses, ThePorterThrowsInTurnsUntilHisTrucksAreEmpty) {
  TakableContainerUnit& truck = ParkTruck();
  while (truck.Count() > 1) truck.Take();
  auto& porter = Make<MiniBoss4>("Bosses/MiniBoss4");
  // The one box left goes in the first pass of THROW; the remaining passes throw without one. The
  // trucks are then empty, so SHOOT follows SHOOT.
  for (const int expected : {MiniBoss4::SHOOT, MiniBoss4::THROW, MiniBoss4::SHOOT, MiniBoss4::SHOOT}) {
    Perform();
    EXPECT_EQ(porter.AttackIndex, expected);
    // The doubled speed of the run to the truck must have been given back.
    EXPECT_EQ(porter.Mover->MoveSpeed(), porter.MoveSpeed);
    for (const auto& bubble : {porter.GunIcon, porter.CloudChatIcon, porter.AngryIcon})
      EXPECT_FALSE(bubble->IsActive());
  }
  EXPECT_TRUE(truck.IsEmpty());
}

TEST_F(DepotBosses, ThePorterThrowsThreeAtHalfHisHitPointsAndFallsInTheMiddleOfIt) {
  ParkTruck();
  vehicle.transform.SetPosition({0, -4});
  auto& porter = Make<MiniBoss4>("Bosses/MiniBoss4");
  EXPECT_EQ(MostBarrels(), 1u);
  EXPECT_GT(Hurt(), 0);
  // Taking exactly half is enough, because the phase changes at or below the limit.
  Hittable().at(0)->TakeDamage(porter.BossHp() / 2);
  EXPECT_EQ(MostBarrels(), 3u);

  const auto answers = Ask(MiniBoss4::THROW);
  ASSERT_TRUE(RunUntil(world, 20, [this] { return !world.FindAll<AOEBomb>().empty(); }));
  // He falls with a barrel still in the air, so the attack is cut off in the middle and must
  // nevertheless answer once.
  Fell(0);
  EXPECT_TRUE(RunUntil(world, 1, [this] { return !boss; }));
  ExpectCleanEnd();
  EXPECT_EQ(*answers, 1);
}

TEST_F(DepotBosses, ThePorterTramplesAtOnceAndThenAtIntervals) {
  auto& porter = Make<MiniBoss4>("Bosses/MiniBoss4");
  vehicle.transform.SetPosition(porter.transform.Position());
  // One and a half intervals hold the hit at the first touch and the one after a full interval,
  // but not the third at two intervals: twice the damage.
  Wait(1.5f * porter.DamagableBody->StayHitInterval);
  EXPECT_GT(porter.Damage, 0);
  EXPECT_FLOAT_EQ(Hurt(), 2 * porter.Damage);
}

TEST_F(DepotBosses, ABarrelThatBurstsInItsFlightDoesNotHoldThePorterUp) {
  ParkTruck();
  vehicle.transform.SetPosition({0, -4});
  Make("Bosses/MiniBoss4");
  const auto answers = Ask(MiniBoss4::THROW);
  EXPECT_TRUE(RunUntil(world, 60, [&] {
    // Bursts each barrel as soon as it is seen, so none lands by itself; a wait for landings alone
    // would run out the 60 seconds.
    for (AOEBomb* barrel : world.FindAll<AOEBomb>()) barrel->Die();
    return *answers > 0;
  }));
}

TEST_F(DepotBosses, TheOfficeFallsInThreeStagesAlsoWhenItsDoorWasCutShort) {
  auto& office = Make<Boss_4_new>("Bosses/Boss_4_new");
  // Lists the groups that can be hit as digits, "01" for the first two. It goes up to 5, the
  // chutes, which must never show up.
  const auto hittable = [&] {
    std::string groups;
    for (int group = 0; group < 6; ++group) groups += CanBeHit(group) ? std::to_string(group) : "";
    return groups;
  };
  EXPECT_EQ(hittable(), "01");
  EXPECT_EQ(office.PossibleAttacks(), (std::vector{0, 1, 2, 3, 4}));
  Fell(1);
  Fell(0);
  // With a cap of one, the first attack sends a single guard and the second has no room, so it
  // takes no time at all.
  office.AttackDoorMaxEnemiesAtOnce = 1;
  EXPECT_NEAR(Perform(Boss_4_new::DOOR), 3 + office.Attackers[3].Rate, 0.1);
  EXPECT_EQ(Perform(Boss_4_new::DOOR), 0) << "its guard is still outside";
  EXPECT_EQ(hittable(), "23");
  Fell(3);
  Fell(2);
  EXPECT_EQ(hittable(), "4");
  Fell(4);
  // Looks 0.1 seconds before and after timeDie, so the death has to be told then and just once.
  Wait(office.timeDie - 0.1f);
  EXPECT_EQ(deaths, 0);
  Wait(0.2f);
  EXPECT_EQ(deaths, 1);
  EXPECT_TRUE(office.object.IsActive());
}

TEST_F(DepotBosses, TheOfficeAimsOnlyWhileItGlowsAndItsChutesKeepTheirCap) {
  auto& office = Make<Boss_4_new>("Bosses/Boss_4_new");
  const engine::Transform& gun = office.Aiming->Transformer->transform;
  vehicle.transform.SetPosition({3, 0});
  Ask(Boss_4_new::MAIN_GUN);
  // The two looks, at 1.9 and 2.1 seconds, close in on the moment when the glow ends and the aim
  // is locked.
  Wait(1.9f);
  EXPECT_TRUE(office.glowWarning->IsActive());
  Wait(0.2f);
  EXPECT_FALSE(office.glowWarning->IsActive());
  const float aimed = gun.Angle();
  EXPECT_GT(aimed, 200);
  vehicle.transform.SetPosition({-3, 0});
  // Long enough for the chutes to fill up. The gun must not have followed the vehicle to the other
  // side, hence the exact comparison of angles.
  Wait(60);
  EXPECT_EQ(gun.Angle(), aimed);
  EXPECT_EQ(office.diverLeft->CurrentNumUnits + office.diverRight->CurrentNumUnits, office.MaxEnemies2SlideAtOnce);
}

TEST_F(DepotBosses, TheClockStrikesInAllItsWaysInTurn) {
  auto& office = Make<Boss_4_new>("Bosses/Boss_4_new");
  std::vector<Weapon*> fired;
  // Five attacks for four weapons: the fifth has to come round to the first again.
  for (int attack = 0; attack < 5; ++attack) {
    Perform(Boss_4_new::TOP);
    ASSERT_EQ(office.SkillTop->Weapons.size(), 1u);
    fired.push_back(office.SkillTop->Weapons.at(0).Get());
    EXPECT_TRUE(broughtForth);
  }
  EXPECT_EQ(std::set(fired.begin(), fired.end()).size(), 4);
  EXPECT_EQ(fired.at(0), fired.at(4));
}

}  // namespace
}  // namespace ZD
