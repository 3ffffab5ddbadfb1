/*
 * Runs rafts copied from the set piece templates through simulated frames and checks where they,
 * their crews and the ferryman end up, and which colliders are on. Crews are felled by plain
 * damage, so the death events drive the rest. The tests cover a group that lands, a group whose
 * crews are gone before it lands, and a single ferry.
 */
#include "game/units/set_pieces/bamboo_raft.h"

#include <gtest/gtest.h>

#include "game/enemy/test_leftovers.h"
#include "game/units/enemy.h"
#include "game/units/static_mover.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct Rafts : testing::Test, TestField {
  Rafts() : TestField(1e6f) { vehicle.transform.SetPosition({0, -3}); }

  RaftController& Landing() { return world.Copy(*world.Template("SetPieces/RaftLanding")).Need<RaftController>(); }
  // Loops over a copy, since each death erases the enemy from the raft's own list.
  static void FellCrew(BambooRaft& raft) {
    for (const auto& enemy : std::vector(raft.enemies)) enemy->TakeDamage(enemy->HP());
  }
  // One side stands for all four, as ShowFence switches them together.
  static bool IsFenced(const RaftController& landing) { return landing.downCollider->IsRunning(); }
  static bool CanBeHit(const BambooRaft& raft) { return raft.unit->HitCollider2D->IsEnabled(); }
};

TEST_F(Rafts, LandFreeTheirCrewsAndBarTheWayUntilThoseHaveFallen) {
  RaftController& landing = Landing();
  BambooRaft& left = *landing.bambooRafts[0];
  const engine::Ref<Enemy> soldier = left.enemies[0];
  const engine::Ref<engine::Object> ferryman = left.ferryMan;
  world.Frames(60);
  EXPECT_NEAR(soldier->transform.Position().y, 4.8f, 0.1f) << "he waits with his raft";
  landing.Go();
  EXPECT_TRUE(landing.blockPLayer->IsEnabled());
  ASSERT_TRUE(RunUntil(world, 4, [&] { return IsFenced(landing); }));
  EXPECT_FALSE(landing.blockPLayer->IsEnabled());
  EXPECT_NEAR(landing.upCollider->Size().x, 10.2f, 0.001f);
  EXPECT_NEAR(soldier->transform.Position().y, 0.8f, 0.2f);
  EXPECT_NE(soldier->Mover.Get(), soldier->Get<StaticMover>());

  for (const auto& raft : landing.bambooRafts) {
    // The left crew falls in the first round, yet its raft must stay out of reach until the last
    // crew is gone.
    EXPECT_TRUE(IsFenced(landing) && !CanBeHit(left));
    FellCrew(*raft);
  }
  EXPECT_TRUE(!IsFenced(landing) && CanBeHit(left));
  world.Frames(60 * 10);
  EXPECT_GT(ferryman->transform.Position().y, 12);
}

TEST_F(Rafts, BarNothingWhenTheyComeEmptyOrSinkOnTheWay) {
  RaftController& landing = Landing();
  // A list holding only a null counts as no crew. It is set before the first frames so that the
  // controller's OnStarted already leaves this raft out of its count.
  landing.bambooRafts[2]->enemies.assign(1, nullptr);
  bool isCleared = false;
  landing.OnCleared.Add(&landing, [&] { isCleared = true; });
  world.Frames(2);
  landing.Go();
  FellCrew(*landing.bambooRafts[0]);
  FellCrew(*landing.bambooRafts[1]);
  landing.bambooRafts[1]->unit->TakeDamage(1e6f);
  EXPECT_TRUE(RunUntil(world, 4, [&] { return isCleared; }));
  EXPECT_FALSE(IsFenced(landing) || landing.blockPLayer->IsEnabled());
}

TEST_F(Rafts, AFerryShuttlesUntilItsCrewHasFallen) {
  auto& ferry = world.Copy(*world.Template("SetPieces/Ferry")).Need<BambooRaft>();
  const auto height = [&] { return ferry.transform.Position().y; };
  world.Frames(2);
  ferry.GoSingle();
  EXPECT_TRUE(RunUntil(world, 5, [&] { return height() > 3.9f; }));
  EXPECT_TRUE(RunUntil(world, 5, [&] { return height() < 2; }));
  FellCrew(ferry);
  const float stoppedAt = height();
  // The ferryman must first run to his jump; only then does the raft become a target.
  EXPECT_FALSE(CanBeHit(ferry));
  EXPECT_TRUE(RunUntil(world, 2, [&] { return CanBeHit(ferry); }));
  EXPECT_EQ(height(), stoppedAt);
}

}  // namespace
}  // namespace ZD
