/*
 * Plays a whole rescue with real templates, from breaking the crates to the helicopter's
 * departure, and then the case of a crate that vanishes during the run. Time advances by frames,
 * and the tests move the vehicle by setting its position, so each stage is reached by distance and
 * waiting alone.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/battle/rescue/airport.h"
#include "game/battle/rescue/fx_prison.h"
#include "game/battle/rescue/human.h"
#include "game/battle/rescue/special_helicoper.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/hud/indicator_element.h"
#include "game/core/pool/object_pooler.h"
#include "game/profile/test_player.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {
namespace {

// Two people in crates, a vehicle and a landing pad.
TEST(Rescue, FreedPeopleRideAlongAndFlyHome) {
  TestPlayer test;
  engine::World& world = test.world;
  world.Create("Pool").Add<ObjectPooler>();
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
  // Unload lets people out only while the vehicle is alive, so it needs health.
  vehicle.SetHP(100);
  vehicle.SetCurrentHp(100);
  BattleTargets::Current().Vehicle = vehicle;
  // The goal equals the number of crates, so the second rescue completes it and the helicopter may
  // leave.
  world.DefineTemplate(
      "Level",
      R"({ "components": { "WaveCampaign": { "houseMission": [ { "eHouse": "HousePrision", "quantity": 2 } ] } } })");
  auto& rewards = world.Create("Rewards").Add<BattleRewards_Campaign>();
  rewards.Init(world.Copy(*world.Template("Level")).Need<WaveCampaign>());
  world.Copy(*world.Template("Rescue/LandingPad"), {0, 20});
  world.Copy(*world.Template("Battle/Radar"));
  auto isShownTheWay = [&] { return !world.FindAll<IndicatorElement>().empty(); };

  BattleTargets::Current().State = GameState::Running;
  // The unit that takes the damage sits in a child of the crate; the huge number breaks it in one
  // blow.
  for (float x : {-3.0f, 3.0f})
    world.Copy(*world.Template("Rescue/Crate"), {x, 0}).GetInChildren<GameUnit>()->TakeDamage(1e6f);
  world.Frames(120);
  EXPECT_EQ(rewards.TotalPrisioner(), 0) << "they wait for the vehicle";
  EXPECT_FALSE(isShownTheWay());
  world.Frames(60 * 5);
  EXPECT_TRUE(isShownTheWay()) << "to one of them, after a while in which nothing fell";
  for (float x : {-3.0f, 3.0f}) {
    // With the default endPosition a person stops 0.8 below the crate, which is 0.7 from the
    // vehicle and within the default distance of 1.
    vehicle.transform.SetPosition({x, -1.5f});
    world.Frames(5);
  }
  EXPECT_EQ(rewards.TotalPrisioner(), 2);
  EXPECT_TRUE(isShownTheWay()) << "to the helicopter";

  auto rescued = [&] { return rewards.missionCampaignStatistics.GetProgress(EHouseMission::HousePrision); };
  // The pad is at y 20, so this is 4 units away; 18.5 below is 1.5 away, within the default
  // distance of 2.
  vehicle.transform.SetPosition({0, 16});
  world.Frames(60);
  EXPECT_EQ(rescued(), 0) << "too far from the pad";
  vehicle.transform.SetPosition({0, 18.5f});
  world.Frames(60);
  EXPECT_EQ(rescued(), 2);
  EXPECT_EQ(rewards.TotalPrisioner(), 0);
  EXPECT_FALSE(isShownTheWay()) << "nobody is aboard";
  // Both already count as rescued, though they are still on the ground: the count rises when they
  // get out, not when they board.
  EXPECT_EQ(world.FindAll<Human>().size(), 2u);
  world.Frames(60 * 15);
  EXPECT_TRUE(world.FindAll<Human>().empty()) << "all are on board";
  EXPECT_TRUE(world.FindAll<SpecialHelicoper>().empty()) << "and gone";
}

TEST(Rescue, NobodyWaitsWhereTheMapIsGone) {
  TestPlayer test;
  engine::World& world = test.world;
  world.Create("Pool").Add<ObjectPooler>();
  engine::Object& crate = world.Copy(*world.Template("Rescue/Crate"));
  crate.GetInChildren<GameUnit>()->TakeDamage(1e6f);
  world.Frames(5);
  ASSERT_EQ(world.FindAll<Human>().size(), 1u) << "on the run";
  // The run isn't over, so its arrival callback, which points to the crate, is still pending when
  // the crate goes.
  crate.Destroy();
  // Long enough for a run to end, had anybody been left to finish it.
  world.Frames(120);
  EXPECT_TRUE(world.FindAll<Human>().empty());
}

}  // namespace
}  // namespace ZD
