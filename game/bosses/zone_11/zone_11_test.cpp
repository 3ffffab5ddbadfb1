// The rules of Sawdust Forest's own bosses.
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_11/boss_11_new.h"
#include "game/bosses/zone_11/fire_car_boss_11.h"
#include "game/bosses/zone_11/mini_boss_11.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/bullets/saw_bullets.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {
namespace {

struct Spinner : testing::Test, TestBoss {
  MiniBoss11& top = Make<MiniBoss11>("Bosses/MiniBoss11");

  // Deals just the difference to the wanted share: at 1000 of 1000 health, a share of 0.65 means
  // 350 damage.
  void Leave(float share) { top.Attackers[0].Parts[0]->TakeDamage(top.BossCurrentHp() - top.BossHp() * share); }
};

TEST_F(Spinner, KeepsAGroupTwiceAtMostAndChangesWithItsPhase) {
  Perform();
  EXPECT_EQ(top.AttackIndex, 3);
  // The first two shares lie on either side of a phase change, so 0.67 must still give the pair 0
  // and 3, and 0.65 already 1 and 4.
  for (const auto& [share, saws] : {std::pair{0.67f, 0}, {0.65f, 1}, {0.32f, 2}}) {
    Leave(share);
    std::vector<int> seen;
    // A group may come at most twice running, so three attacks must show both of the pair. After
    // sorting, the ends of the list are its two indexes.
    for (int i = 0; i < 3; ++i) Perform(), seen.push_back(top.AttackIndex);
    std::ranges::sort(seen);
    EXPECT_EQ(std::pair(seen.front(), seen.back()), std::pair(saws, saws + 3)) << share;
    EXPECT_TRUE(world.FindAll<FlyingSawBullet>().empty()) << "it rests until they are back";
  }
}

TEST_F(Spinner, SlidesAtTheVehicleUntilItMeetsABlock) {
  engine::Object& block = world.Create("Block", nullptr, {0, 3});
  block.SetLayer(engine::LayerNumber("OBSTACLE"));
  block.Add<engine::CircleCollider>().SetTrigger(true);
  Perform(0);
  EXPECT_FLOAT_EQ(top.transform.Position().y, 4.5f);
  EXPECT_GT(Hurt(), 0) << "its saws reach who stands before it";
  // Half health lies in the second phase, where attack 1 belongs and blocks are looked for.
  Leave(0.5f);
  Perform(1);
  // The block's middle is at 3, so the top stops half a unit before it. The tolerance allows for a
  // look once a frame.
  EXPECT_NEAR(top.transform.Position().y, 3.5f, 0.1f);
  // This slide begins on the block with dokilled still set, so it isn't cut short and reaches the
  // bottom of the patrol box.
  Perform(1);
  EXPECT_NEAR(top.transform.Position().y, top.PatrolBox.min.y, 0.01f) << "a block stops it only once";
}

struct Carrier : testing::Test, TestBoss {
  Boss_11_new& carrier = Make<Boss_11_new>("Bosses/Boss_11_new");

  // Looks at the first car alone, which stands for all of them. It is also true while that car
  // drives home.
  bool CarsAreOut() const { return carrier.cars[0]->object.IsActive(); }
};

TEST_F(Carrier, TakesTurnsAndFiresFromTheVehiclesHeightAnotherGunForAnotherTime) {
  vehicle.transform.SetPosition({-3, 2});
  const auto* rack = carrier.Attackers[Boss_11_new::CIRCLE].Parts[0]->object.Get<WeaponSkill>();
  std::vector<Weapon*> fired;
  std::vector<int> volleys;
  for (const int attack : {0, 1, 0, 1, 0}) {
    Perform();
    EXPECT_EQ(carrier.AttackIndex, attack);
    if (attack == 1) continue;
    // The weapon and the loops are read after each circle attack, since the attack itself sets
    // them for its round.
    fired.push_back(rack->Weapons.at(0).Get());
    volleys.push_back(carrier.Attackers[Boss_11_new::CIRCLE].Loops);
  }
  // Three circle attacks go once through the rounds.
  EXPECT_EQ(volleys, (std::vector{4, 3, 2}));
  EXPECT_NE(fired[0], fired[1]);
  EXPECT_NE(fired[1], fired[2]);
  EXPECT_NEAR(carrier.transform.Position().y, 2, 0.01f);
}

TEST_F(Carrier, CannotBeHitInItsSpinAndGetsItsCarsBackAcrossAPhase) {
  const auto answers = Ask(Boss_11_new::ATTACK_CAR);
  // Felled after the attack is asked for but before the turn, so the spin has to shield CIRCLE
  // instead of BODY.
  Fell(Boss_11_new::BODY);
  ASSERT_TRUE(CanBeHit(Boss_11_new::CIRCLE));
  // An angle beyond 10 shows that the turn is under way, and so that the shield is already up.
  ASSERT_TRUE(RunUntil(world, 10, [&] { return carrier.transform.Angle() > 10; }));
  EXPECT_TRUE(Hittable().empty());
  ASSERT_TRUE(RunUntil(world, 10, [&] { return CarsAreOut(); }));
  EXPECT_TRUE(carrier.BlockArea2->IsActive() && !carrier.BlockArea1->IsActive());
  Wait(2);
  // More fires than cars means that at least one car has laid a second.
  EXPECT_GT(world.FindAll<HazardZone>().size(), carrier.cars.size());
  EXPECT_TRUE(RunUntil(world, 20, [&] { return *answers > 0; }));
  EXPECT_TRUE(!CarsAreOut() && carrier.BlockArea1->IsActive() && CanBeHit(Boss_11_new::CIRCLE));
}

TEST_F(Carrier, TakesItsCarsAlongWhenItFalls) {
  Ask(Boss_11_new::ATTACK_CAR);
  ASSERT_TRUE(RunUntil(world, 20, [&] { return CarsAreOut(); }));
  Fell(Boss_11_new::BODY);
  // CIRCLE falls second, as it can be hit only once BODY is gone.
  Fell(Boss_11_new::CIRCLE);
  ExpectCleanEnd();
  // The reference is empty because the car's object was destroyed, not just hidden.
  EXPECT_FALSE(carrier.cars[0]);
}

}  // namespace
}  // namespace ZD
