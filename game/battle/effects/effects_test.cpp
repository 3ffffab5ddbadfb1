/*
 * Checks on a test range that effects end when they should and tell others in time. Effects are
 * spawned from templates and time is moved on with Pass; the timed tests look shortly before and
 * after an expected moment, so a changed duration needs new numbers here.
 */
#include "engine/render/sprite.h"
#include "game/battle/effects/reward_drop.h"
#include "game/battle/effects/soldier_effects.h"
#include "game/effects/particle_effects.h"
#include "game/units/enemy.h"
#include "game/units/looks/remains.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

struct Effects : TestRange {
  Effects() { Wear(); }
  engine::Object& Take(const std::string& name, engine::Vec2 place = {0, 3}) {
    return Utils::Spawn(*world.Template("Effects/" + name), place);
  }
};

TEST_F(Effects, GoBackInTimeInEachOfTheirLives) {
  const std::pair<const char*, float> LIVES[] = {{"Remains/Soldier", 2},
                                                 {"Remains/Knife", 2},
                                                 {"Remains/Flung", 1.05f},
                                                 {"Remains/Spring", 0.75f},
                                                 {"Remains/CarWreck", 3},
                                                 {"Smoulder", 3},
                                                 {"Ring", 0.4f}};
  for (const auto& [name, seconds] : LIVES)
    for (int life = 0; life < 2; ++life) {
      // Taken anew for each life, so that anything left over from the first shows in the second.
      // Ring, with 0.4 seconds, must be there at 0.25 and gone at 0.55.
      engine::Object& effect = Take(name);
      Pass(seconds - 0.15f);
      EXPECT_TRUE(effect.IsActive()) << name;
      Pass(0.3f);
      EXPECT_FALSE(effect.IsActive()) << name;
    }
}

TEST_F(Effects, WhatIsFlungFliesAwayFromTheVehicle) {
  engine::Object& key = Take("Remains/Flung", {2, 0});
  // Still within its life of 1.05 seconds; by now it is 1.6 from where it began.
  Pass(0.7f);
  EXPECT_NEAR(key.transform.Position().x, 3.6f, 0.01f);
  EXPECT_NEAR(key.transform.Angle(), 90, 0.01f);
}

TEST_F(Effects, ABurningSoldierRunsToHisPlace) {
  auto& soldier = Take("SoldierBurns").Need<FxSoldierBurn>();
  int arrivals = 0;
  // Two units of way at speed 2 take one second, so he has arrived by 1.1, and has stopped running
  // by 1.3.
  soldier.Move({2, 3}, 2, [&] { ++arrivals; });
  Pass(1.1f);
  EXPECT_EQ(arrivals, 1);
  EXPECT_TRUE(soldier.IsRunning());
  Pass(0.2f);
  EXPECT_FALSE(soldier.IsRunning());
}

TEST_F(Effects, ATowersRuinTellsWhenItsPlatformIsFree) {
  auto& ruin = Take("Remains/TowerWreck").Need<TowerDieEffect>();
  GameUnit& tower = Stand({0, 3});
  GameUnit* freed = nullptr;
  ruin.OnDestroyCallback = [&](GameUnit* platform) { freed = platform; };
  ruin.Show(tower);
  // The platform must come free between 4.4 and 4.6 seconds after Show.
  Pass(4.4f);
  EXPECT_FALSE(freed);
  Pass(0.2f);
  EXPECT_EQ(freed, &tower);
}

TEST_F(Effects, RubbleBurstsOnceWhenItMayNotMoreOften) {
  auto& rubble = Take("Remains/WallWreck").Need<SpriteFxObstacle>();
  rubble.animationEffect = {world.Template("Effects/Breaks")->Get<AnimationEffect>()};
  // Zero for both must still give one burst.
  rubble.minEffect = rubble.maxEffect = 0;
  const size_t before = Active<AnimationEffect>().size();
  rubble.Play({0, 3});
  EXPECT_EQ(Active<AnimationEffect>().size(), before + 1);
}

TEST_F(Effects, AUnitLeavesItsRemainsOnceForEachDeath) {
  for (size_t life = 1; life <= 2; ++life) {
    auto& soldier = Spawn<Enemy>("Enemies/SoldierKnife", {0, 5});
    Pass(0.1f);
    soldier.TakeDamage(1e6f);
    // Only 0.1 seconds pass between the deaths, so the first remains still count: one, then two.
    EXPECT_EQ(Active<FXKnifeDie>().size(), life);
  }
}

TEST_F(Effects, BurstsAndCoinsEndByThemselves) {
  // Held by a Ref, which turns false once the copy is gone; the coin is asked whether it runs
  // instead.
  const engine::Ref bursts = &world.Copy(*world.Template("Props/Samples/Bursts")).Need<PlayEffect>();
  auto& coin = Spawn<RewardDrop>("Props/Samples/HomingCoin", {0, 4});
  bursts->Play(true);
  coin.InitCoin(tank->object);
  Pass(0.1f);
  EXPECT_TRUE(bursts && coin.IsRunning());
  Pass(4);
  EXPECT_FALSE(bursts || coin.IsRunning());
}

}  // namespace
}  // namespace ZD
