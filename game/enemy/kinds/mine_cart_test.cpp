/*
 * Drives carts, thrown picks, a mending skill and rockets through simulated time and checks them
 * at chosen moments. Each test takes templates through the shared fixture, sets the fields that
 * matter to it, waits, and compares positions, health or hit flags with what speeds and distances
 * give. The waits and the speeds therefore belong together: changing one moves the moment at which
 * a check holds.
 */
#include "game/enemy/kinds/mine_cart.h"

#include <gtest/gtest.h>

#include "game/enemy/ai/skills/tetoris_skill.h"
#include "game/enemy/bullets/q_shot_bullet.h"
#include "game/enemy/test_armoury.h"
#include "game/enemy/weapons/throws/dual_weapon.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {

namespace {

struct Miners : testing::Test, TestArmoury {
  Enemy& Place(const char* path) { return Utils::Spawn(*world.Template(path), {}).Need<Enemy>(); }
};

TEST_F(Miners, ACartCanBeHitOnceItsRiderHasFallenInEachLife) {
  for (const auto type : {EtypeMineCart::Soldier_Girl, EtypeMineCart::Soldier_Bomb}) {
    Enemy& cart = Place("Enemies/CarRider");
    auto& seat = cart.object.Need<MineCartController>();
    seat.type = type;
    Wait(1);
    EXPECT_FALSE(cart.CanBeAttacked);
    EXPECT_NE(cart.transform.Angle(), 0);
    // The cart itself has turned by now, so a seat still at zero shows that the rider's place is
    // turned back against it.
    EXPECT_NEAR(engine::AngleBetween(0, seat.EnemyDoNotRotate->transform.Angle()), 0, 0.01f);
    EXPECT_EQ(seat.Rider()->object.GetInChildren<DualWeapon>() != nullptr, type == EtypeMineCart::Soldier_Bomb);
    // Damage of his full health fells the rider, and the frame after it lets the cart notice that
    // before its hit flag is read.
    seat.Rider()->TakeDamage(seat.Rider()->HP());
    world.Frames(1);
    EXPECT_TRUE(cart.CanBeAttacked && cart.HitCollider2D->IsRunning());
    cart.Die();
    EXPECT_TRUE(world.FindAll<MineCartFXController>().empty());
  }
}

TEST_F(Miners, AnOreCartRunsOutAndBack) {
  auto& cart = world.Copy(*world.Template("Hazards/OreCart"), {}).Need<MineCartMoverPathSet>();
  cart.startPaths = {{0, 0}, {10, 0}, {10, 5}};
  cart.Speed = 10;
  // Even with 0 loops one run out and one back are expected, as the ends below show.
  cart.QuantityLoops = 0;
  cart.GoBackPath = true;
  // The way is 10 + 5 = 15 units, 1.5 s at speed 10. So the first wait ends at the far end, the
  // second at home, and the third shows that the cart stays there.
  for (const engine::Vec3& end : {engine::Vec3(10, 5), engine::Vec3(0, 0), engine::Vec3(0, 0)}) {
    Wait(1.55f);
    EXPECT_LT((cart.transform.Position() - end).Length(), 0.5f);
  }
}

TEST_F(Miners, ATrainKeepsTogetherRoundABendAndInEachRun) {
  engine::Object& train = world.Copy(*world.Template("Hazards/OreTrain"), {});
  const auto place = [&](const char* cart) { return train.Child(cart)->transform.Position(); };
  for (const auto& wagon : train.Children()) {
    auto& cart = wagon->Need<MineCartMoverPathSet>();
    cart.startPaths = {{0, 0}, {10, 0}, {10, 20}};
    cart.Speed = 10;
  }
  // One run is 30 units, 3 s at speed 10. After 2.5 s a cart with no gap is 25 units along, at
  // (10, 15), and the 3 s wait below finds the train at the same place in its next run.
  Wait(2.5f);
  for (int run = 0; run < 2; ++run) {
    EXPECT_NEAR(place("First").x, 10, 0.1f);
    // The gap along the rails equals the difference in height only because both carts are past the
    // bend by now.
    EXPECT_NEAR(place("First").y - place("Sixth").y, 7.5f, 0.2f);
    Wait(3);
  }
}

TEST_F(Miners, PicksComeDownOnTheTargetOrAsFarAsTheyReach) {
  Enemy& miner = Place("Enemies/SoldierMiner");
  miner.GoDisable();
  miner.Target = world.Create("Target");
  auto& picks = *miner.object.GetInChildren<DualWeapon>();
  float reached = 0;
  // The hook goes onto each pick as it is shot, so `reached` holds where the last one ended.
  picks.OnShot.Add(
      &picks, [&](Bullet& pick) { pick.OnDestroy = [&](Bullet& ended) { reached = ended.transform.Position().x; }; });
  // A target 3 away is within reach and is hit where it stands; one 20 away is not, so the pick
  // must end at MaxDistance.
  for (const auto& [away, reach] : {std::pair(3.0f, 3.0f), {20, picks.MaxDistance}}) {
    miner.Target->transform.SetPosition({away, 0});
    picks.Shot();
    Wait(4);
    EXPECT_NEAR(reached, reach, 0.6f) << "from his hand";
  }
}

TEST_F(Miners, AStokerMendsHalfOfHimself) {
  Enemy& stoker = Place("Enemies/SoldierStoker");
  stoker.GoDisable();
  stoker.SetCurrentHp(10);
  InstallSlowSpeedEnemy::Of(stoker).InstallSlow(50);
  auto& shovel = stoker.object.Need<TetorisSkill>();
  shovel.Play();
  Wait(0.9f);
  // Nothing is mended in the first 0.9 s; with a full health of 100 he would then go from 10 to
  // 60.
  EXPECT_EQ(stoker.CurrentHp(), 10);
  Wait(3);
  EXPECT_FLOAT_EQ(stoker.Mover->MoveSpeed(), shovel.chaseSpeed / 2) << "he is still slowed";
  EXPECT_NEAR(stoker.CurrentHp(), 10 + stoker.HP() / 2, 0.1f);
}

TEST_F(Miners, RocketsLoopOnceOrTourAndAreGone) {
  auto& looping = Put<QShotBullet>("LoopingRocket", {5, 0});
  looping.SetupInfor({2, 1.5f, 1.5f, 2, 2});
  Put<BulletQShot>("TouringRocket");
  Wait(4.9f);
  EXPECT_EQ(Flying(), 2u);
  EXPECT_NEAR(looping.transform.Position().x, 5, 0.2f);
  Wait(2);
  EXPECT_EQ(Flying(), 0u);
}

}  // namespace

}  // namespace ZD
