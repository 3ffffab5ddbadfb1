/*
 * Plays short battles to check how hazards hurt, push, carry and keep time. A test builds a
 * SmallBattle from a note that says what stands where, moves the vehicle with Put or Drive, lets
 * time run with Pass or Wait, and looks at what was lost and who is left. The table drives one
 * test that holds the vehicle on each hazard in turn; the tests after it check particular rules,
 * often by times just before and just after a change.
 */
#include <gtest/gtest.h>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "game/battle/hazards/aimed_path_move.h"
#include "game/battle/hazards/auto_obstacle.h"
#include "game/battle/hazards/ice_platform.h"
#include "game/battle/hazards/iron_nails.h"
#include "game/battle/hazards/player_tower.h"
#include "game/battle/hazards/presence.h"
#include "game/battle/hazards/rail_yard.h"
#include "game/battle/hazards/ramp_player.h"
#include "game/battle/hazards/snow_ball.h"
#include "game/battle/hazards/snow_storm.h"
#include "game/battle/hazards/test_small_battle.h"
#include "game/battle/hazards/tornado.h"
#include "game/battle/hazards/weather.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/kinds/mine_cart.h"
#include "game/enemy/zones/damage_zone.h"
#include "game/units/ground_enemy.h"
#include "game/vehicle/stats/strike_stats.h"

namespace ZD {
namespace {

using engine::Vec2;

constexpr float CELL = 0.64f;
// The leading space matters, as this is glued straight onto the letter in a note.
const std::string SLEEPER = " Rifleman -BehaviourTree always";

// Divides the level's multiplier out again, so that the table holds at any level.
float Share(float lost) { return lost / GameMultiplier::GetInstance().Damage; }

// The vehicle stands on the thing for some seconds.
struct Hazard {
  const char* note;
  double seconds;
  float least, most;  // of the damage, before the level's multiplier
  bool ends;          // nothing of it is left that hurts
};

void PrintTo(const Hazard& hazard, std::ostream* out) { *out << hazard.note; }

const Hazard HAZARDS[] = {
    {"a Mine", 1, 30, 30, true},
    {"a RollingBomb", 1, 40, 40, true},
    {"a Nails", 1, 30, 60, false},
    {"a BurningWater", 2, 15, 20, false},
    {"a Plughole", 2, 20, 25, false},
    {"a SnowStorm timer 2", 14, 35, 35, true},
    {"a SnowStorm timer 2 lasts 2 loops 1", 15, 20, 20, false},
    {"a SnowStorm timer 2 sheltered | a Shelter", 14, 0, 0, true},
    {"a Tornado timer 2 to (0,8)", 14, 5, 100, true},
    {"a Tornado timer 2 spiral (0,2)", 20, 5, 250, true},
    {"a Van timer 2 at (-8,0) way (9,0)", 7, 25, 75, true},
    {"a SnowBall timer 2 at (0,6) way (0,-9)", 8, 12, 12, true},
    {"a SnowBall timer 2 at (0,3) way (0,-9) loops 1", 12, 48, 96, false},
};

class Hazards : public testing::TestWithParam<Hazard> {};
INSTANTIATE_TEST_SUITE_P(All, Hazards, testing::ValuesIn(HAZARDS));

// Stands on the spot twice. The first stay lasts as long as the row says and must cost what it
// says, with half a point to spare on either side: 19.5 to 25.5 for the Plughole. The second lasts
// 8 seconds and shows whether the hazard is over.
TEST_P(Hazards, HurtAsMuchAsTheySayAndEnd) {
  SmallBattle battle(GetParam().note);
  const Vec2 spot = battle.Place() + Vec2{0, 6 * CELL};
  const auto stand = [&](double seconds) {
    // A condition that stays false uses up the whole time, while Put undoes each push or pull, so
    // no hazard can carry the vehicle off its spot.
    battle.Wait(seconds, [&] {
      battle.Put(spot);
      return false;
    });
    return battle.Lost();
  };
  const float lost = stand(GetParam().seconds);
  EXPECT_GE(Share(lost), GetParam().least - 0.5f);
  EXPECT_LE(Share(lost), GetParam().most + 0.5f);
  // Lost is a running total, so the same figure after 8 more seconds means that nothing hurts any
  // longer.
  EXPECT_EQ(stand(8) == lost, GetParam().ends);
}

// The soldier at c is shifted by 2 in y, out of the lane, and has to be the only one left; his x
// above 0 tells him from the one at b.
TEST(Hazard, AVanRunsOverSoldiersInItsLane) {
  SmallBattle battle("a Van timer 2 at (-8,0) way (17,0) | b" + SLEEPER + " | c" + SLEEPER + " at (0,2)");
  battle.Pass(8);
  const auto left = battle.world.FindAll<GroundEnemy>();
  ASSERT_EQ(left.size(), 1u);
  EXPECT_GT(left[0]->transform.Position().x, 0);
}

// Eight carts in turn start on the vehicle's own place, so their pushes add up. It must end more
// than 0.5 from where it began, yet short of the wall at 4.5 * 0.64 = 2.88.
TEST(OreCart, PushesTheVehicleAsideButNeverIntoAWall) {
  SmallBattle battle("c" + SLEEPER);
  const float from = battle.Place().x, wall = 4.5f * 0.64f;
  for (int push = 0; push < 8; ++push) {
    const engine::Vec2 place = battle.Place();
    auto& cart = battle.world.Copy(*battle.world.Template("Hazards/OreCart"), place).Need<MineCartMoverPathSet>();
    cart.startPaths = {place, place + engine::Vec2{0, 9}};
    battle.Pass(0.1);
    // Hidden before the next one comes, so that one cart pushes at a time.
    cart.object.SetActive(false);
  }
  EXPECT_GT(battle.Place().x, from + 0.5f);
  EXPECT_LT(battle.Place().x, wall);
}

TEST(Hazard, ASpringBouncesTheBallThatRollsAgainstIt) {
  SmallBattle battle("a Runaway use Hazards/CircusBall timer 1 at (-4,0) way (9,0) | c Hazards/Spring");
  const auto& spring = battle.The<SpringMiniboss24>().Anim;
  EXPECT_TRUE(battle.Wait(8, [&] { return spring->IsIn("VaCham"); }));
}

// Whoever leaves its track at once is followed, and whoever stays is run over.
TEST(Hazard, AGreatBoulderIsDodgedLate) {
  for (const bool isLate : {true, false}) {
    SmallBattle battle("a Runaway use Hazards/GreatBoulder timer 1 at (-4,0) way (9,0)");
    auto& boulder = battle.The<AimedPathMove>();
    bool holds = false;
    boulder.OnHold.Add(&battle, [&] { holds = true; });
    const Vec2 start = Vec2(boulder.transform.Position()) + Vec2{3, 0}, aside = start + Vec2{0, 1.5};
    battle.Wait(10, [&] {
      battle.Put(isLate ? start : aside);
      return holds;
    });
    ASSERT_TRUE(holds);
    // From here both runs stand aside, so a difference in loss can only come from where the
    // vehicle stood up to the hold.
    battle.Wait(6, [&] {
      battle.Put(aside);
      return false;
    });
    EXPECT_EQ(battle.Lost() == 0, isLate);
  }
}

TEST(Hazard, AScytheMowsSoldiersBeforeItsHood) {
  SmallBattle battle("a Scythe +Arm/Blade:RunsOver | b" + SLEEPER + " at (3,-1.6) | c" + SLEEPER + " at (1,-3)");
  battle.Pass(8);
  EXPECT_EQ(battle.world.FindAll<GroundEnemy>().size(), 1u);
}

TEST(Hazard, AStormHoldsTheVehicleBackAndSparesOnlyWhoIsSheltered) {
  SmallBattle battle("a SnowStorm timer 4 sheltered | b Shelter | b" + SLEEPER + " | c" + SLEEPER);
  auto& storm = battle.The<SnowStormDamagingZone>();
  // Driving for one second makes the distance in y equal to the speed, here in still air.
  const float calm = battle.Drive(0, 1).y;
  ASSERT_TRUE(battle.Wait(10, [&] { return storm.IsBlowing(); }));
  battle.Drive(180, 1.5);
  // The wind takes effectSpeed off the way forward: a calm speed of 3 and an effect of 1 should
  // leave 2.
  EXPECT_NEAR(battle.Drive(0, 1).y, calm - storm.effectSpeed, 0.15);
  battle.Wait(10, [&] { return !storm.IsBlowing(); });
  const auto left = battle.world.FindAll<GroundEnemy>();
  ASSERT_EQ(left.size(), 1u);
  // The soldier at b, beside the shelter, has x below 0; full hit points show that the storm never
  // touched him, not just that he lived.
  EXPECT_LT(left[0]->transform.Position().x, 0);
  EXPECT_EQ(left[0]->CurrentHp(), left[0]->HP());
}

TEST(Hazard, AStormThatBeginsAsItAppearsIsSeen) {
  SmallBattle battle("a SnowStorm");
  auto& storm = battle.The<SnowStormDamagingZone>();
  ASSERT_TRUE(battle.Wait(5, [&] { return storm.IsBlowing(); }));
  battle.Pass(1);
  EXPECT_FALSE(storm.snowParticles.at(0)->Particles().empty());
}

TEST(Hazard, ARampSlowsTheClimbAndSpeedsTheWayDown) {
  SmallBattle battle("a Hazards/Ramp BoxCollider.size=[6 6]");
  const Vec2 ramp = battle.The<RampPlayer>().transform.Position();
  // Half a second, doubled, gives the speed; the minus sign is there because 180 degrees drives
  // towards lower y.
  const float level = -battle.Drive(180, 0.5).y * 2;
  battle.Put(ramp);
  // The ramp shifts the speed by 1 towards lower y both ways: a level speed of 4 becomes 3 up and
  // 5 down.
  EXPECT_NEAR(battle.Drive(0, 0.5).y * 2, level - 1, 0.25);
  EXPECT_TRUE(battle.The<PlayerColliderCheck>().effectedTank);
  EXPECT_NEAR(battle.Drive(180, 0.5).y * 2, -level - 1, 0.25);
  battle.Pass(0.1);
  // Driven across at 90 degrees, the vehicle must not drift in y.
  EXPECT_NEAR(battle.Drive(90, 0.5).y, 0, 0.01);
}

TEST(Hazard, ATornadoLaysItsWayAndPullsUpToAWall) {
  SmallBattle battle("a Plughole deltaY=0.3 | a Box at (-1,0) size=[0.1 3] layer=OBSTACLE");
  auto& tornado = battle.The<TornadoEffect>();
  const Vec2 start = tornado.transform.Position();
  const auto point = [&](size_t i) { return Vec2(tornado.posToGo.at(i)) - start; };
  tornado.endPos = {0, 10};
  tornado.GetPosToGo();
  EXPECT_NEAR(point(0).x, 0.5, 0.001);
  // A negative product means that two neighbouring points lie on opposite sides of the start, so
  // the way zigzags.
  for (size_t i = 1; i < tornado.posToGo.size(); ++i) EXPECT_LT(point(i).x * point(i - 1).x, 0);
  // Points two apart lie on the same side, and the gap between them grows by 1.2 each time: 0.3 *
  // 1.2 = 0.36, then 0.36 * 1.2 = 0.432.
  EXPECT_NEAR((point(3) - point(1)).Length(), 0.36, 0.001);
  EXPECT_NEAR((point(4) - point(2)).Length(), 0.432, 0.001);
  tornado.deltaYMultiple = 0.5f;
  tornado.GetPosToGo();
  // Halved steps such as 0.3 + 0.15 + 0.075 never add up to more than 0.6, so an end 10 away is
  // out of reach and only a limit on the points ends the list.
  EXPECT_LT(tornado.posToGo.size(), 1002u) << "steps that shrink";

  tornado.deltaYMultiple = 1.2f;
  tornado.moveType = TornadoEffect::EMoveType::circle;
  tornado.GetPosToGo();
  EXPECT_NEAR(point(0).Length(), 0, 0.001);
  EXPECT_NEAR((point(2) - Vec2{9.91f, 10}).Length(), 0, 0.001);
  tornado.deltaY = 0;
  // Steps of 0 would never get anywhere. The complaint has to be announced before StartMove, which
  // raises it.
  engine::ExpectComplaint("must be above 0");
  tornado.StartMove();

  // On this side nothing is in between and the vehicle is drawn to the centre. On the other the
  // box at x = -1 stands in the way, and it must stay more than a cell off.
  battle.Put(start + Vec2{1.5f, 0});
  battle.Pass(2);
  EXPECT_NEAR(battle.Place().x, start.x, 0.1);
  battle.Put(start - Vec2{1.5f, 0});
  battle.Pass(2);
  EXPECT_LT(battle.Place().x, start.x - CELL);
}

TEST(Hazard, ASnowballCarriesSoldiersUntilItMeetsAnother) {
  SmallBattle battle("b SnowBall timer 2 way (12,0) | c SnowBall timer 2 at (3,0) way (-12,0) | a" + SLEEPER);
  auto& soldier = battle.The<GroundEnemy>();
  bool isMourned = false;
  soldier.OnDie.Add(&soldier, [&] { isMourned = true; });
  // The soldier is inactive while a ball carries him, and active again once the two balls have met
  // and let him go.
  ASSERT_TRUE(battle.Wait(8, [&] { return !soldier.object.IsActive(); }));
  ASSERT_TRUE(battle.Wait(1.5, [&] { return soldier.object.IsActive(); }));
  EXPECT_FALSE(battle.world.Find<SnowBallCarring>()) << "both have burst";
  EXPECT_TRUE(soldier.CanBeAttacked);
  EXPECT_TRUE(soldier.PatrolBox.Contains(soldier.transform.Position()));
  // Looks at 1.8 and 2.2 seconds close in on a pause of about 2 seconds after he is set down.
  battle.Pass(1.8);
  EXPECT_TRUE(soldier.IsPausing);
  battle.Pass(0.4);
  EXPECT_FALSE(soldier.IsPausing);
  // His own listener must still hear of his death, so the ride may not have cost him his
  // subscriptions.
  soldier.Die();
  EXPECT_TRUE(isMourned);
}

TEST(Hazard, AGroupMarchesThoughASnowballTookOneOnHisWay) {
  for (const std::string kind : {"Rifleman", "Enemies/SoldierRunner"}) {
    SCOPED_TRACE(kind);
    SmallBattle battle("b SnowBall timer 2 way (0,30) | c Barracks near 30 route (-2,-4 -2,-2): " + kind +
                       " group 2 1");
    auto& ball = battle.The<SnowBallCarring>();
    // Handed to the ball directly, so that he is taken on his way wherever the ball rolls. Half a
    // second later Explose gives him back, and the barracks must still bring their group together.
    ball.SetUpEnemy(battle.The<GroundEnemy>());
    battle.Pass(0.5);
    ball.Explose();
    const engine::Object& barracks = battle.The<EnemySpawner>().object;
    EXPECT_TRUE(battle.Wait(15, [&] { return barracks.Child("EnemyGroup") != nullptr; }));
  }
}

// The shield lies on the same place as the vehicle: the nails must hurt the one and leave all 1000
// points of the other.
TEST(Hazard, NailsPassAShieldBy) {
  SmallBattle battle("a Nails");
  const Vec2 place = battle.The<IronNails>().transform.Position();
  auto& shield = battle.world.Copy(*battle.world.Template("Booster/Shields_By_Equipment")).Need<GameUnit>();
  shield.SetHP(1000);
  shield.SetCurrentHp(1000);
  shield.transform.SetPosition(place);
  battle.Put(place);
  battle.Pass(0.2);
  EXPECT_GT(battle.Lost(), 0);
  EXPECT_EQ(shield.CurrentHp(), 1000);
}

TEST(Hazard, ASoldierWhoIsStillDizzyFromOneSnowballSurvivesTheNext) {
  SmallBattle battle("b SnowBall timer 2 way (12,0) | a" + SLEEPER);
  auto& soldier = battle.The<GroundEnemy>();
  ShockStrike_Stats::ExcuteEnemy(soldier, 1, 20);
  ASSERT_TRUE(battle.Wait(8, [&] { return !soldier.object.IsActive(); }));
  ASSERT_TRUE(battle.Wait(8, [&] { return soldier.object.IsActive(); }));
  EXPECT_TRUE(soldier.IsPausing);
  // The same 2.2 seconds free a soldier who wasn't shocked before his ride, so the earlier shock
  // may not lengthen the pause.
  battle.Pass(2.2);
  EXPECT_FALSE(soldier.IsPausing);
}

TEST(Hazard, AFloeKeepsItsBeatButNeverSinksUnderTheVehicle) {
  SmallBattle battle("a IceFloe beat 3 2");
  auto& floe = battle.The<IcePlatform>();
  const auto isOpen = [&] { return !floe.blockCollier->IsEnabled(); };
  // Waiting for a shut floe first means that the next wait ends just as it opens, and the times
  // below count from that moment.
  battle.Wait(6, [&] { return !isOpen(); });
  ASSERT_TRUE(battle.Wait(6, isOpen));
  // Counted from the opening, the looks come at 2.5, 2.7, 4.9 and 5.2 seconds: open, shut, still
  // shut, open again. A round thus takes 3 + 2 = 5 seconds.
  for (auto [seconds, open] : {std::pair{2.5, true}, {0.2, false}, {2.2, false}, {0.3, true}}) {
    battle.Pass(seconds);
    EXPECT_EQ(isOpen(), open);
  }
  const Vec2 bank = battle.Place();
  battle.Put(floe.transform.Position());
  // Eight seconds are longer than a round, so a closing falls due, but it has to wait until the
  // vehicle is gone.
  EXPECT_FALSE(battle.Wait(8, [&] { return !isOpen(); }));
  battle.Put(bank);
  battle.Pass(0.25);
  EXPECT_FALSE(isOpen());
}

TEST(Hazard, ATidePostComesAgainAndForgetsItsPlansWhenHidden) {
  SmallBattle battle("a TidePost");
  auto& post = battle.The<CampaignAutoObstacle>();
  for (bool up : {true, false, true}) EXPECT_TRUE(battle.Wait(3.1, [&] { return post.Collider->IsEnabled() == up; }));
  battle.Pass(1);
  post.object.SetActive(false);
  post.object.SetActive(true);
  // The post had been up for a second and goes down within 3.1, so a plan kept from before the
  // hiding would lower it during these 3 seconds.
  battle.Pass(3);
  EXPECT_TRUE(post.Collider->IsEnabled());
}

TEST(Hazard, AFireThatWentBetweenTwoHitsBurnsInItsNextLife) {
  SmallBattle battle("a Cat");
  for (float hits : {1, 2}) {
    auto& fire = Utils::Spawn(*battle.world.Template("Zones/Crater"), battle.Place()).Need<FlameZone>();
    fire.SetDame(10);
    // There is time for one hit of 10 in each life, so the total goes from 10 to 20 only if the
    // second fire starts its timing afresh.
    battle.Pass(0.3);
    EXPECT_NEAR(battle.Lost(), hits * 10, 1);
    Utils::Despawn(fire.object);
  }
}

TEST(Hazard, RammingBreaksASnowman) {
  SmallBattle battle("a Snowman");
  auto& snowman = battle.The<ActionObstacle>();
  EXPECT_EQ(snowman.Target.Get(), &battle.Tank().object);
  battle.Drive(0, 2);
  EXPECT_LE(snowman.CurrentHp(), snowman.HP() - battle.Tank().Damage());
}

TEST(Hazard, AFriendlyTowerChargesFiresAndCools) {
  SmallBattle battle("a FriendlyTower | b" + SLEEPER + " at (0,4) | c" + SLEEPER + " at (0,1)");
  auto& tower = battle.The<TowerPlayerController>();
  const Vec2 outside = battle.Place(), inside = Vec2(tower.transform.Position()) - Vec2{0, 1.1f};
  for (Vec2 place : {inside, outside}) {
    battle.Put(place);
    battle.Pass(2);
  }
  battle.Put(inside);
  // Looks at 2.9 and 3.1 seconds close in on a charge of 3. Had the 2 seconds from before been
  // kept, it would have been ready after 1.
  battle.Pass(2.9);
  EXPECT_TRUE(tower.waitCharging) << "it had lost its charge";
  battle.Pass(0.2);
  ASSERT_TRUE(tower.attacking && tower.detectObj->closestEnemy);
  EXPECT_GT(tower.detectObj->closestEnemy->transform.Position().x, 0) << "the nearer one";
  battle.Pass(0.3);
  EXPECT_LE(battle.world.FindAll<Bullet>().size(), 3u);
  battle.Put(outside);
  battle.Pass(1.5);
  EXPECT_FALSE(battle.world.Find<Bullet>());
  battle.Put(inside);
  battle.Pass(3);
  EXPECT_FALSE(battle.world.Find<GroundEnemy>());
  // The attack goes by time and not by targets: both soldiers are gone and it goes on, then cools,
  // then charges again.
  EXPECT_TRUE(tower.attacking);
  battle.Pass(5);
  EXPECT_TRUE(tower.cooling);
  battle.Pass(0.3);
  EXPECT_TRUE(tower.waitCharging);
}

TEST(Hazard, WeatherGoesAlongAndRestsUnderARoof) {
  SmallBattle battle("a Clouds roofs (-9,4..9,8)");
  auto& clouds = *QuorrToFxFollow::Instance;
  const Vec2 start = battle.Place();
  // Rows 2 and 10 lie before and beyond the roof, which spans 4 to 8, and row 6 lies under it. The
  // clouds keep 6 cells ahead even while they rest.
  for (auto [rows, playing] : {std::pair{2.0f, true}, {6, false}, {10, true}}) {
    battle.Put(start + Vec2{0, rows * CELL});
    battle.Pass(0.1);
    EXPECT_NEAR(clouds.transform.Position().y - battle.Place().y, 6 * CELL, 0.01);
    EXPECT_EQ(clouds.IsPlaying(), playing);
  }
}

}  // namespace
}  // namespace ZD
