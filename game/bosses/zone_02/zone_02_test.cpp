// The rules of the tank, the bunker and the bus.
#include <set>

#include "game/bosses/test_boss.h"
#include "game/bosses/zone_02/boss_2_2.h"
#include "game/bosses/zone_02/miniboss_1.h"
#include "game/bosses/zone_02/miniboss_bunker.h"
#include "game/core/utils/turning.h"
#include "game/enemy/kinds/aoe_unit.h"
#include "game/enemy/kinds/para_trooper.h"
#include "game/units/base_mover.h"

namespace ZD {
namespace {

struct TownBosses : testing::Test, TestBoss {
  // The vehicle is moved before the bus is made and then stays at (0, -3), the point that the
  // aiming test measures against.
  Boss2_2& MakeBus() {
    vehicle.transform.SetPosition({0, -3});  // below its lanes
    return Make<Boss2_2>("Bosses/Boss2_2");
  }
  BossPart& AwaitTurret() {
    // EXPECT_TRUE records a timeout but doesn't leave the function, so at(0) still runs after one.
    EXPECT_TRUE(RunUntil(world, 20, [this] { return !SetDown().empty(); }));
    return *SetDown().at(0);
  }
  std::vector<Enemy*> Soldiers() const {  // in the air and landed
    std::vector<Enemy*> found = world.FindAll<Enemy>();
    // The search also returns the boss and inactive enemies, so both are dropped. Paratroopers are
    // enemies too and stay in the list.
    std::erase_if(found, [this](Enemy* enemy) { return enemy == boss.Get() || !enemy->object.IsActiveInScene(); });
    return found;
  }
  // The attack lasts as long as its turret: the request must be answered, exactly once, within a
  // tenth of a second of the fall. Call it only when the bus can still set a turret down.
  void BreakTurret() {
    const auto answers = Ask(Boss2_2::TURRET);
    BossPart& turret = AwaitTurret();
    turret.TakeDamage(turret.HP());
    Wait(0.1f);
    EXPECT_EQ(*answers, 1);
  }
};

TEST_F(TownBosses, TheTankAlternatesAimsAndFallsWithItsTurret) {
  auto& tank = Make<Miniboss_1>("Bosses/Miniboss_1");
  vehicle.transform.SetPosition({3, 3});
  Perform();
  // The two aimed attacks have the indices 0 and 1, so 1 - first below is the other one.
  const int first = tank.AttackIndex;
  // An aimed gun is half a turn off by this measure. The absolute value makes 180 and -180 count
  // as the same direction.
  EXPECT_NEAR(std::abs(Helper::TurnTo(tank.MainGun->transform, {3, 3})), 180, 3);

  // This attack is left running so that the charge has to break in on it. Its request must still
  // be answered once, not lost.
  const auto cutShort = Ask();
  EXPECT_EQ(tank.AttackIndex, 1 - first);
  Wait(1);
  // Read before the charge, which may change the mover's speed but has to put it back.
  const float speed = tank.MoveSpeed;
  EXPECT_LE(Perform(Miniboss_1::CHARGE), 5.1f);
  EXPECT_EQ(*cutShort, 1);
  EXPECT_LT((tank.transform.Position() - vehicle.transform.Position()).Length(), 1.2f);
  EXPECT_EQ(tank.Mover->MoveSpeed(), speed);

  vehicle.transform.SetPosition({-3, -3});
  Ask(Miniboss_1::CHARGE);
  Wait(0.2f);
  Ask();
  EXPECT_EQ(tank.Mover->MoveSpeed(), speed) << "also after a charge that was cut short";

  EXPECT_FALSE(CanBeHit(Miniboss_1::SHELLS));
  Fell(Miniboss_1::BURSTS);
  Ask();  // doesn't stop its dying
  ExpectCleanEnd();
}

TEST_F(TownBosses, TheBunkerSweepsThereAndBackUntilItsSoldierTakesOver) {
  auto& bunker = Make<MinibossBunker>("Bosses/MinibossBunker");
  const engine::Transform& turret = bunker.attack2Transform->transform;
  // The second round shows that a sweep begins again from where the first one brought the turret
  // back.
  for (int i = 0; i < 2; ++i) {
    const auto answers = Ask();
    // The smallest signed angle seen on the way. It has to get down to about -720 with the default
    // sweep, so the angle must not be wrapped into half a turn either way.
    float furthest = 0;
    RunUntil(world, 20,
             [&] { return furthest = std::min(furthest, engine::AngleBetween(0, turret.Angle())), *answers; });
    EXPECT_NEAR(furthest, -bunker.rotateSpeed, 6);
    EXPECT_NEAR(engine::AngleBetween(0, turret.Angle()), 0, 6);
    EXPECT_FALSE(CanBeHit(MinibossBunker::SOLDIER));
  }
  Fell(MinibossBunker::TURRET);
  EXPECT_FALSE(HasFallen());
  // One more request goes by after the turret's fall before the soldier is expected to be open to
  // hits.
  Perform();
  EXPECT_TRUE(CanBeHit(MinibossBunker::SOLDIER));
  Fell(MinibossBunker::SOLDIER);
  EXPECT_EQ(deaths, 1);
  // The death is counted, but the object stays active as a wreck.
  EXPECT_TRUE(bunker.object.IsActive());
}

TEST_F(TownBosses, TheBusChangesLanesAndAimsFromBothWays) {
  Boss2_2& bus = MakeBus();
  std::set<float> sides;
  for (int i = 0; i < 6; ++i) {
    const float lane = bus.transform.Position().y;
    const auto answers = Ask(Boss2_2::FRONT_GUNS);
    // Asked again at once, the bus answers the second request on the spot while the first goes on,
    // so requests don't pile up into further crossings.
    if (i > 0) EXPECT_EQ(*Ask(), 1) << "it takes one request a crossing";
    // Starts at the widest possible turn and keeps the closest aim of the whole crossing, since
    // the guns need to point at the vehicle only at some moment of it.
    float aside = 180;
    RunUntil(world, 30, [&] {
      aside = std::min(aside, std::abs(Helper::TurnTo(bus.Attack1_Transform->transform, {0, -3})));
      return *answers > 0;
    });
    EXPECT_LT(aside, 3);
    EXPECT_NE(bus.transform.Position().y, lane);
    EXPECT_NEAR(bus.transform.Position().x, 0, 0.2f);
    // The sign of the x scale tells which way the bus faces. Two different values in six crossings
    // mean that it came from both sides.
    sides.insert(bus.transform.LocalScale().x);
  }
  EXPECT_EQ(sides.size(), 2u);

  // With a single lane there is no other one to change to, and the attack must still come to its
  // end.
  bus.Lines = {bus.Lines[0]};
  Perform(Boss2_2::FRONT_GUNS);
}

TEST_F(TownBosses, TheBusForgetsAStopThatComesOnItsWay) {
  MakeBus();
  // The length of an undisturbed attack, as the measure for the one that gets a stop.
  const float whole = Perform(Boss2_2::FRONT_GUNS);
  Wait(10);
  const auto answers = Ask(Boss2_2::FRONT_GUNS);
  boss->StopAttack();
  // Half a second short of the full length. If the stop had been obeyed or remembered, the answer
  // would have come by now.
  Wait(whole - 0.5f);
  EXPECT_EQ(*answers, 0);
}

TEST_F(TownBosses, TheBusHurtsEachSecondThatItStandsOnTheVehicle) {
  Boss2_2& bus = MakeBus();
  bus.object.transform.SetPosition({0, -3});
  Wait(2.5f);
  // Three hits in 2.5 seconds: one on contact, then one after each full second.
  EXPECT_FLOAT_EQ(Hurt(), 3 * bus.HitBodyDamage);
}

TEST_F(TownBosses, TurretsCountInTheBusAndTheLastOpensItsRearGuns) {
  Boss2_2& bus = MakeBus();
  const float full = bus.BossHp();
  const auto& roof = bus.Attackers[Boss2_2::ROOF_GUNS].Parts;
  // The whole strength is the front gun, four roof guns and three turrets, though no turret has
  // been set down yet.
  EXPECT_FLOAT_EQ(full, bus.Attackers[0].Parts[0]->HP() + 4 * roof[0]->HP() + 3 * bus.Attack3_HP);
  Perform(Boss2_2::ROOF_GUNS);
  // The roof guns open in pairs: 0 and 1 first, 2 and 3 only after the last turret.
  EXPECT_TRUE(CanBeHit(*roof[1]));
  EXPECT_FALSE(CanBeHit(*roof[2]));
  roof[0]->TakeDamage(roof[0]->HP());
  EXPECT_EQ(bus.PossibleAttacks(), (std::vector{Boss2_2::FRONT_GUNS, Boss2_2::TURRET}));

  for (int turrets = 1; turrets <= 3; ++turrets) {
    BreakTurret();
    // HP() has to give a part's full strength even after its fall, or the loss of roof[0] would
    // count as nothing here. roof[1] still stands and stays in the sum.
    EXPECT_FLOAT_EQ(bus.BossCurrentHp(), full - roof[0]->HP() - static_cast<float>(turrets) * bus.Attack3_HP);
    // Integer division gives 0, 0 and 1: the turrets count as one fallen part, and only with the
    // third.
    EXPECT_EQ(bus.PartDied(), turrets / 3);
  }
  EXPECT_EQ(bus.BossHp(), full);
  EXPECT_EQ(bus.PossibleAttacks(), (std::vector{Boss2_2::FRONT_GUNS, Boss2_2::ROOF_GUNS, Boss2_2::BARRELS}));
  Perform(Boss2_2::ROOF_GUNS);
  EXPECT_TRUE(CanBeHit(*roof[3]));
}

TEST_F(TownBosses, TheBusOpensItsRoofAsSoonAsItsFrontGunsHaveFallen) {
  Boss2_2& bus = MakeBus();
  const auto& roof = bus.Attackers[Boss2_2::ROOF_GUNS].Parts;
  Fell(Boss2_2::FRONT_GUNS);
  // No request is made here, so the roof has to open by itself.
  Wait(2);
  EXPECT_TRUE(CanBeHit(*roof[0]));
  EXPECT_FALSE(CanBeHit(*roof[2]));
}

TEST_F(TownBosses, ATurretKeepsSixSoldiersAndEmptyParachutesLeaveTheCount) {
  Boss2_2& bus = MakeBus();
  Ask(Boss2_2::TURRET);
  // Long enough for more than two drops of three, so that six is the limit and not just the number
  // reached so far.
  Wait(50);
  EXPECT_EQ(Soldiers().size(), 6u);

  bus.Attack3_2_UnitPrefab->Unit = nullptr;
  for (Enemy* soldier : Soldiers()) soldier->TakeDamage(soldier->HP());
  // Four drops make twelve troopers, twice the six that are kept. If those with empty parachutes
  // stayed in the count, the third drop would never come.
  for (int drop = 0; drop < 4; ++drop) {
    ASSERT_TRUE(RunUntil(world, 20, [&] { return Soldiers().empty(); }));
    ASSERT_TRUE(RunUntil(world, 20, [&] { return Soldiers().size() == 3; })) << drop;
    // Clearing the prefab does not reach troopers that exist already, so each one in the air is
    // emptied too, before it lands.
    for (Enemy* trooper : Soldiers()) dynamic_cast<ParaTrooper&>(*trooper).Unit = nullptr;
  }
}

TEST_F(TownBosses, ParatroopersInTheSkyComeDownAlsoWhenTheirTurretHasFallen) {
  MakeBus();
  Ask(Boss2_2::TURRET);
  BossPart& turret = AwaitTurret();
  Wait(8.4f);  // three series, and three shots into the sky
  turret.TakeDamage(turret.HP());
  Wait(5);
  EXPECT_EQ(Soldiers().size(), 3u);
}

TEST_F(TownBosses, EachRowOfBarrelsHasOneGapWithinHoweverFastTheBusIs) {
  Boss2_2& bus = MakeBus();
  // At the high speed the bus can pass several columns in one frame, and must still drop a barrel
  // for each.
  for (const float speed : {3.0f, 200.0f}) {
    bus.MoveSpeed = speed;
    std::vector<float> dropped;
    std::set<AOEBomb*> seen;
    const auto answers = Ask(Boss2_2::BARRELS);
    ASSERT_TRUE(RunUntil(world, 40, [&] {
      std::set<AOEBomb*> rolling;
      for (AOEBomb* barrel : world.FindAll<AOEBomb>())
        if (barrel->object.IsActiveInScene()) rolling.insert(barrel);
      for (AOEBomb* barrel : rolling)
        if (!seen.contains(barrel)) dropped.push_back(barrel->transform.Position().x);
      // Replaced, not added to, so that a barrel object that was inactive in between counts as a
      // new one when it is used again.
      seen = rolling;
      return *answers > 0;
    }));
    // Three rows of eight barrels in nine columns leave one gap a row. Both edge columns are
    // filled three times, so the gap is always further in.
    ASSERT_EQ(dropped.size(), 3u * 8) << "of the nine columns from -4 to 4";
    for (const float edge : {-4.0f, 4.0f}) EXPECT_EQ(std::ranges::count(dropped, edge), 3);
    // Barrels still rolling would be taken for new ones in the next round, which starts with an
    // empty set.
    Wait(10);
  }
}

}  // namespace
}  // namespace ZD
