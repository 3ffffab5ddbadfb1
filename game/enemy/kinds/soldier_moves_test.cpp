/*
 * Checks soldiers, a tower, a seal and some effects by stepping a world through counted frames. A
 * test usually spawns a template, sets one thing off, and then either looks after a fixed number
 * of frames or runs until a condition holds within a limit. Some counts lie just before and just
 * after a change, so they depend on the times set in the templates. The loops over lives kill the
 * enemy and spawn its template again, to show that nothing is carried over.
 */
#include "game/enemy/kinds/soldier_moves.h"

#include <gtest/gtest.h>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/battle/decor/seal_controller.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/kinds/tower_9.h"
#include "game/enemy/looks/color_flash.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/test_leftovers.h"
#include "game/units/enemy.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct SmallMoves : testing::Test, TestField {
  SmallMoves() : TestField(1e6f) {}
  template <class T>
  T& Put(const char* path, engine::Vec2 place = {0, 4}) {
    return Utils::Spawn(*world.Template(path), place).Need<T>();
  }
};

TEST_F(SmallMoves, ASniperCanBeHitOnceHeStandsInEachOfHisLives) {
  for (int life = 0; life < 2; ++life) {
    auto& sniper = Put<Soldier_Sniper_1>("Enemies/SniperSand");
    // The rise must finish between frame 50 and frame 70. In the second life the early check also
    // shows that gun and collider were switched off again after the first.
    world.Frames(50);
    EXPECT_FALSE(sniper.col->IsEnabled() || sniper.gGun->IsActive());
    world.Frames(20);
    EXPECT_TRUE(sniper.isStandUp && sniper.col->IsEnabled() && sniper.gGun->IsActive());
    sniper.Get<Enemy>()->Die();
  }
}

TEST_F(SmallMoves, ADiggerStandsStillUntilItSetsOffInEachOfItsLives) {
  for (int life = 0; life < 2; ++life) {
    auto& digger = Put<Enemy>("Enemies/DiggerGravel");
    // Held back here, so that it must still be idle after 30 frames; only GoActive below may set
    // it running.
    digger.GoDisable();
    world.Frames(30);
    EXPECT_EQ(digger.Get<engine::Animator>()->State(), "Idle");
    digger.GoActive();
    ASSERT_TRUE(RunUntil(world, 5, [&] { return digger.Get<engine::Animator>()->IsIn("Run"); }));
    digger.Die();
  }
}

TEST_F(SmallMoves, EachHitKeepsAShieldUp) {
  auto& shield = Put<SoldierShieldControllerMover>("Enemies/SoldierParasol");
  world.Frames(2);
  // The second check comes 180 frames after the first hit but 90 after the second, so it holds
  // only if a hit restarts the timer. The 35 frames after the loop make 125 since the last hit,
  // when the hold has run out.
  for (int hit = 0; hit < 2; ++hit) {
    shield.Get<Enemy>()->TakeDamage(1);
    world.Frames(90);
    EXPECT_TRUE(shield.TurnOnShield);
  }
  world.Frames(35);
  EXPECT_FALSE(shield.TurnOnShield);
}

TEST_F(SmallMoves, ADriverJumpsFromHisWreckAsFarAsTheWall) {
  vehicle.transform.SetPosition({0, -20});
  // The wreck is at height 4 and the driver appears 0.45 above it, so the wall is centred on his
  // way. Its near side is at 0.7, short of a full jump of 1, and that is where he must stop.
  engine::Object& wall = world.Create("Wall", nullptr, {1.2f, 4.45f});
  wall.SetLayer(engine::LayerNumber("BLOCK_PLAYER_AND_ENEMY"));
  wall.Add<engine::BoxCollider>().SetTrigger(true);
  Put<Enemy>("Enemies/CarDune").Die();
  Enemy& driver = *world.Find<Solider_Eplose>()->Icon;
  driver.GoDisable();
  world.Frames(30);
  EXPECT_NEAR(driver.transform.Position().x, 0.7f, 0.05f);
}

TEST_F(SmallMoves, AFlashGoesBackToTheColoursThatLast) {
  auto& body = world.Create("Body").Add<engine::SpriteRenderer>();
  auto& looks = body.object.Add<EnemyGetHitFlashEffect>();
  looks.SetOverrideInitBlackColor({1, 0, 0, 1});
  looks.ChangeTintColor({0, 1, 0, 1}, 0.2f);
  // Lets the 0.2 s tint change finish, so that the flash starts from the lasting colours: red in
  // `cover` and green in `color`.
  world.Frames(40);
  looks.Flash();
  world.Frames(20);
  EXPECT_EQ(body.cover, (engine::Color{1, 0, 0, 1}));
  EXPECT_EQ(body.color, (engine::Color{0, 1, 0, 1}));
  looks.SetTintColor({0, 0, 1, 1});
  looks.ResetColor();
  EXPECT_EQ(body.color, engine::Color());
}

TEST_F(SmallMoves, EffectsPlayOnlyWhileTheyMay) {
  auto& action = world.Create("Unit").Add<CommonFXAction>();
  action.EffectPrefab = {world.Template("Blasts/Small")};
  // The forbidden case comes first, while the world holds no effect; after the other one something
  // would be left behind and the check for nothing would fail.
  for (const bool may : {false, true}) {
    action.CanplayFx(may);
    action.PlayAnimationFX();
    EXPECT_EQ(LeftBehind(world).empty(), !may);
  }
}

TEST_F(SmallMoves, ATowerFiresItsRocketAndLoadsTheNext) {
  auto& tower = Put<Tower9>("Enemies/TowerRocket");
  ASSERT_TRUE(RunUntil(world, 5, [&] { return tower.RocketSprite1->IsActive(); }));
  EXPECT_FALSE(tower.RocketSprite2->IsActive());
  world.Frames(40);
  EXPECT_TRUE(tower.RocketSprite2->IsActive() && !tower.RocketSprite1->IsActive());
  // Compared exactly, so the next rocket must have come to rest at its ready height by now.
  EXPECT_EQ(tower.RocketSprite2->transform.LocalPosition().y, tower.ready.y);
}

TEST_F(SmallMoves, ASealMakesForTheWaterWhenTheVehicleComes) {
  auto& seal = world.Copy(*world.Template("Decor/Seal"), {0, 4}).Need<SealController>();
  seal.listPosJump = {{{-2, 4, 0}}};
  world.Frames(60);
  EXPECT_FALSE(seal.isJumping);
  // Two units from the seal. Until now it had to stay put for 60 frames, so it is this approach
  // that sends it off.
  vehicle.transform.SetPosition({0, 2});
  EXPECT_TRUE(RunUntil(world, 2, [&] { return !seal.object.IsActive(); })) << "at twice its speed";
  // The seal is switched off but not destroyed, so its last place can still be read: the single
  // jump point given above.
  EXPECT_NEAR(seal.transform.Position().x, -2, 0.01f);
}

}  // namespace
}  // namespace ZD
