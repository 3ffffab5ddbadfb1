/*
 * Runs the traps from their templates against a vehicle and judges them by the health it has lost.
 * Waits stop just short of or just past a moment when damage is due, so a change in a template's
 * times can upset them.
 */
#include <gtest/gtest.h>

#include "game/battle/hazards/contact_traps.h"
#include "game/battle/hazards/spawn_trap_nail.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/battle/hazards/trap_saw.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/test_armoury.h"

namespace ZD {
namespace {

struct Traps : testing::Test, TestArmoury {
  engine::Object& Lay(const char* path, engine::Vec2 place = {0, 9}) {
    return world.Copy(*world.Template(path), place, 0);
  }
};

TEST_F(Traps, BrushwoodSmouldersBeforeItBurnsAndBurnsDown) {
  engine::Object& brushwood = Lay("Hazards/Wildfire");
  Wait(3);
  brushwood.Need<engine::Animator>().Play("Catch");
  Wait(1.9f);
  EXPECT_EQ(Lost(), 0);
  Wait(1.25f);
  const auto& fire = *brushwood.GetInChildren<FireArena>();
  // The fire has burnt for 1.15 s: 1.9 + 1.25 since Catch, less 2 s of smouldering. Only whole
  // intervals count, so one of 0.5 s would give 2 hits.
  EXPECT_EQ(Lost(), fire.damage * std::floor(1.15f / fire.fireHitInterval));
  Wait(7);
  const float lost = Lost();
  Wait(2);
  EXPECT_EQ(Lost(), lost);
}

TEST_F(Traps, ABeamEndsAtTheFirstWall) {
  engine::Object& beam = Lay("Hazards/WallBeam", {-4, 9});
  const auto& box = beam.Need<engine::BoxCollider>();
  Wait(0.5f);
  EXPECT_GT(Lost(), 0);
  EXPECT_EQ(box.Size().x, beam.Need<WallElectricTrapZone>().maxDistance);
  Wall({-0.9f, 9});
  // Gives the beam time to shorten before the loss is noted.
  Wait(0.1f);
  const float lost = Lost();
  Wait(1);
  EXPECT_EQ(Lost(), lost);
  // From x = -4 to the wall at -0.9 is 3.1, and the box has its middle half way, at 1.55.
  EXPECT_NEAR(box.Size().x, 3.1f, 0.02f);
  EXPECT_NEAR(box.Offset().x, 1.55f, 0.02f);
  beam.SetActive(false);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Traps, SpikesHurtOnlyOnceTheyStand) {
  auto& bed = Lay("Hazards/Spikes").Need<SpawnTrapNail>();
  EXPECT_EQ(world.FindAll<TrapNail>().size(), 9u);
  // Nine spikes in three columns and rows: the first stands one step left of and below the middle.
  EXPECT_EQ(bed.GetPosNail().front(), (engine::Vec2{-bed.distanceCol, -bed.distanceRow}));
  // The bed begins down, so the first hit needs timeDown and then the delay after the rise.
  Wait(bed.timeDown + bed.timeDelayActiveDPS - 0.05f);
  EXPECT_EQ(Lost(), 0);
  Wait(0.2f);
  EXPECT_EQ(Lost(), bed.Damage);
  Wait(bed.timeDPS);
  EXPECT_EQ(Lost(), 2 * bed.Damage);
  bed.DeActiveTrap();
  Wait(10);
  EXPECT_EQ(Lost(), 2 * bed.Damage);
  bed.ActiveTrap();
  // ActiveTrap raises the bed without waiting out timeDown.
  Wait(bed.timeDelayActiveDPS + 0.15f);
  EXPECT_EQ(Lost(), 3 * bed.Damage);
}

TEST_F(Traps, ASawCrossesItsSlotAndComesBackAlsoAfterItWasHidden) {
  auto& saw = Lay("Hazards/Saw").Need<TrapSaw>();
  const auto isAt = [&](float x) { return RunUntil(world, 5, [&] { return saw.Saw->transform.Position().x == x; }); };
  Wait(saw.delayMoveNext);
  EXPECT_EQ(Lost(), 0);
  EXPECT_TRUE(isAt(saw.posXEnd));
  EXPECT_GT(Lost(), 0);
  EXPECT_TRUE(isAt(saw.posXStart));
  saw.object.SetActive(false);
  Wait(2);
  saw.object.SetActive(true);
  // The order matters: after being shown again the saw makes for posXEnd first.
  EXPECT_TRUE(isAt(saw.posXEnd) && isAt(saw.posXStart));
}

TEST_F(Traps, AConeCountsAnewForWhoComesBack) {
  const engine::LifeRef<AoeDamageBomb> cone =
      Utils::Spawn(*world.Template("SetPieces/ConeBomb"), {1, 9}).Need<AoeDamageBomb>();
  // Three stays of 1.2 s make 3.6 s, more than the single stay of 2.5 s that hurts below, so a
  // count carried over would show as damage here.
  for (int visit = 0; visit < 3; ++visit) {
    Wait(1.2f);
    vehicle.transform.SetPosition({0, 0});
    Wait(1);
    vehicle.transform.SetPosition({0, 9});
  }
  EXPECT_EQ(Lost(), 0);
  Wait(2.5f);
  EXPECT_GT(Lost(), 0);
  EXPECT_FALSE(cone);
}

TEST(Poison, HurtsOnlyWhoStays) {
  SmallBattle battle("a PoisonThicket");
  const engine::Vec2 start = battle.Place();
  battle.Pass(1);
  // Six cells of 0.64 up, into the row with the thicket.
  battle.Put(start + engine::Vec2{0, 6 * 0.64f});
  battle.Pass(0.2);
  const float breath = battle.Lost();
  EXPECT_GT(breath, 0);
  battle.Pass(1);
  // One breath came within the first 0.2 s, and a further second brings two more.
  EXPECT_NEAR(battle.Lost(), 3 * breath, 0.1f);
  battle.Put(start);
  battle.Pass(2);
  EXPECT_NEAR(battle.Lost(), 3 * breath, 0.1f);
}

}  // namespace
}  // namespace ZD
