/*
 * Plays the hangar's attack twice on a simulated ship: once to its end, when no plane may be left,
 * and once cut short by the loss of the hangar.
 */
#include "game/bosses/zone_13/miniboss_battle_ship.h"

#include "game/bosses/test_boss.h"

namespace ZD {
namespace {

struct Battleship : testing::Test, TestBoss {
  std::vector<MiniAirPlane*> Planes() const { return world.FindAll<MiniAirPlane>(); }
};

TEST_F(Battleship, ItsPlanesComeHomeOrFallWithTheHangar) {
  Make("Bosses/MinibossBattleShip");
  const auto earlier = Ask(MinibossBattleShip::PLANES);
  ASSERT_TRUE(RunUntil(world, 15, [&] { return *earlier > 0; }));
  EXPECT_TRUE(Planes().empty());
  EXPECT_GT(Hurt(), 0);

  const auto answers = Ask(MinibossBattleShip::PLANES);
  Wait(3.5f);
  ASSERT_EQ(Planes().size(), 5u);
  EXPECT_LT(Planes().front()->transform.Position().y, 3);
  Fell(MinibossBattleShip::PLANES);
  EXPECT_TRUE(Planes().empty());
  // The attack cut short still has to answer, and just once, after its rest.
  Wait(boss->Attackers[0].Rest + 0.1f);
  EXPECT_EQ(*answers, 1);
  EXPECT_EQ(*earlier, 1);
}

}  // namespace
}  // namespace ZD
