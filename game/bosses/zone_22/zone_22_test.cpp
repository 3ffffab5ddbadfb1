// The rules of Oilcan Flats' bosses and of its oil.
#include "engine/render/line.h"
#include "game/battle/effects/fire_z22.h"
#include "game/battle/hazards/oil.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_22/bombs_and_lasers.h"
#include "game/bosses/zone_22/boss_22.h"
#include "game/bosses/zone_22/miniboss_22.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/fire_bursts.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {
namespace {

// Plays the zone's oil, bullets and two bosses in a test world and checks what stands there after
// set times. A test spawns prefabs by path, lets frames or seconds pass and then counts the live
// objects of a type; the bosses are driven on by felling one part after another. The steps within
// a test build on each other, since the world keeps its state between them.
struct Flats : testing::Test, TestBoss {
  engine::Object& Put(const char* path, engine::Vec2 place) { return Utils::Spawn(*world.Template(path), place); }
  template <class Kind>
  size_t Count() const {
    return world.FindAll<Kind>().size();
  }
  // Moves the vehicle by way in all, in 60 equal steps with a world frame after each, so that
  // whatever follows its movement sees the places between. With {4, 0} it ends 4 units to the
  // right, about 0.067 a frame.
  void Drive(engine::Vec2 way) {
    for (int frame = 0; frame < 60; ++frame) {
      vehicle.transform.Move(way * (1.0f / 60));
      world.Frames(1);
    }
  }
};

TEST_F(Flats, FireRunsAlongTheTrailThatThePoolHasLeftOnTheVehicle) {
  world.Copy(*world.Template("Hazards/Parts/OilStore"));
  Put("Hazards/Parts/DroppedOil", vehicle.transform.Position());
  Wait(1);
  EXPECT_EQ(Count<OilZ22>(), 0u) << "who stands still drops nothing";
  Drive({4, 0});
  // Taken before the fire starts: the same pools are asked below whether they burn, and their
  // number is the limit for the flames.
  const std::vector<OilZ22*> trail = world.FindAll<OilZ22>();
  ASSERT_GT(trail.size(), 8u);
  EXPECT_EQ(Count<OilFire>(), 0u) << "pools don't light each other";

  // A single burst on one pool has to set the whole list alight within 0.2 seconds.
  Put("Blasts/FireBurst", trail[trail.size() / 2]->transform.Position());
  Wait(0.2f);
  EXPECT_TRUE(std::ranges::all_of(trail, &OilPool::IsBurning));
  EXPECT_GT(Count<MiniFireZ22>(), 2u);
  EXPECT_LT(Count<MiniFireZ22>(), trail.size()) << "no two flames stand close";
  EXPECT_EQ(Count<FireZ22>(), 0u) << "the big pool is of another kind";
  Wait(15);
  Drive({0, 3});
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(Flats, ASporeHurtsWhoStandsNearItsEnd) {
  auto& spore = Put("Bullets/Enemy/Spore", vehicle.transform.Position() + engine::Vec2(0.9f, 0)).Need<BulletDoms>();
  // Set by hand, so that the 7 expected below is known to come from this spore.
  spore.damage = 7;
  spore.Despawn();
  EXPECT_EQ(Hurt(), 7);
}

TEST_F(Flats, AFireballBurnsTheGroundWhereItLandsAndGoesOutWhenItFliesTooFar) {
  // The same ball ends in two ways: a landing leaves one AOEEffect, the distance limit none.
  // Either way nothing may remain 8 seconds later.
  for (const bool lands : {true, false}) {
    auto& ball = Put("Bullets/Enemy/Fireball", {5, 0}).Need<BulletBallFireMZ22>();
    if (lands)
      ball.EndWay();
    else
      ball.LimitDistance({}, 2);
    Wait(ball.countDownTime + 0.2f);
    EXPECT_EQ(Count<AOEEffect>(), lands ? 1u : 0u);
    Wait(8);
    EXPECT_EQ(LeftBehind(world), "");
  }
}

TEST_F(Flats, TheEngineTakesTurnsAndItsLasersSetOffTheBombs) {
  Make("Bosses/Boss22");
  vehicle.transform.SetPosition({20, 0});
  const auto answers = Ask();
  // All eight bombs have to be there at one moment; once the attack is answered, none may be left.
  EXPECT_TRUE(RunUntil(world, 6, [this] { return Count<Boss22CanonBomb>() == 8; }));
  EXPECT_TRUE(RunUntil(world, 10, [&] { return *answers > 0; }));
  EXPECT_EQ(Count<Boss22CanonBomb>(), 0u);
  for (const int next : {Boss22::ROCKETS, Boss22::CANNONS}) {
    Perform();
    EXPECT_EQ(boss->AttackIndex, next);
  }
}

TEST_F(Flats, TheEnginesRingSwingsFreeAndItsHallOutlastsItsWallGuns) {
  const engine::Transform& ring = Make("Bosses/Boss22").object.GetInChildren<Boss22LazerSkill>()->transform;
  boss->GoActive();
  Wait(0.5f);
  Fell(Boss22::ROCKETS);
  // The x of its right axis drops below 0 only when the ring points more than 90 degrees away from
  // the positive x axis, which a small swing around that axis never reaches.
  EXPECT_TRUE(RunUntil(world, 20, [&] { return ring.Right().x < 0; })) << "it doesn't tremble where it began";
  EXPECT_EQ(Count<Boss22CanonBomb>(), 0u);
  Fell(Boss22::LASERS);
  Wait(90);
  EXPECT_TRUE(RunUntil(world, 5, [this] { return Count<NewBossKillZone>() > 0; })) << "the floor still burns";
  Fell(Boss22::FLOOR);
  ExpectCleanEnd();
}

TEST_F(Flats, TheTowersTanksEachWakeSomethingAndItsArrowGoesAgain) {
  auto& tower = Make<Miniboss22>("Bosses/Miniboss22");
  boss->GoActive();
  Fell(Miniboss22::FIRST_TANK);
  Wait(1);
  EXPECT_TRUE(tower.guide.directionIcon->IsActive());
  // With the second waited above, this makes timeRotate plus one second since the tank fell.
  Wait(tower.timeRotate);
  EXPECT_FALSE(tower.guide.directionIcon->IsActive());
  EXPECT_TRUE(RunUntil(world, 9, [this] { return Count<FireZ22>() > 2; })) << "the big gun lights the oil";
  Fell(Miniboss22::FIRST_TANK + 1);
  Wait(2.1f);
  EXPECT_TRUE(tower.miniGun.at(0)->object.IsActive());
  // Two tanks are down and the tower still can't be hit; the third one opens it.
  EXPECT_FALSE(CanBeHit(Miniboss22::TOWER));
  Fell(Miniboss22::FIRST_TANK + 2);
  EXPECT_EQ(tower.timdDelaySkillStart, tower.timdDelaySkillEnd);
  EXPECT_TRUE(CanBeHit(Miniboss22::TOWER));
}

}  // namespace
}  // namespace ZD
