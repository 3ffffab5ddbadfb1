// The rules of Candlelight City's bosses and people of wax.
#include "engine/render/sprite.h"
#include "game/battle/hazards/hidden_zombie.h"
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_25/boss_25_flights.h"
#include "game/bosses/zone_25/miniboss_25.h"
#include "game/bosses/zone_25/miniboss_25_move_controller.h"
#include "game/bosses/zone_25/skill_1_driff_car.h"
#include "game/bosses/zone_25/skill_2_usung.h"
#include "game/bosses/zone_25/skill_4_chain_electric.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/rockets/rocket_mini_boss_25.h"
#include "game/enemy/bullets/wax_bullets.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"

namespace ZD {
namespace {

using engine::Vec2;

// Each test gets a fresh fixture with what TestBoss holds. Place spawns a unit by its template's
// path, and Skill finds one of the present boss's skills.
struct CandlelightCity : testing::Test, TestBoss {
  template <class Kind>
  Kind& Place(const char* path, Vec2 place) {
    return Utils::Spawn(*world.Template(path), place).Need<Kind>();
  }
  template <class Kind>
  Kind& Skill() {
    return *boss->object.GetInChildren<Kind>();
  }
  // The box is one unit thick, so its upper face lies half a unit above y: -4 gives a wall at
  // -3.5.
  void WallAt(float y) {
    engine::Object& wall = world.Create("Wall", nullptr, {0, y});
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>().SetSize({40, 1});
  }
};

TEST_F(CandlelightCity, TheNightCabOpensItsSecondPhaseWithTheChains) {
  auto& cab = Make<Miniboss25>("Bosses/Miniboss25");
  Hittable()[0]->TakeDamage(cab.BossHp() / 2);
  cab.SelectSkill();
  EXPECT_EQ(cab.AttackIndex, Miniboss25::CHAINS);
  EXPECT_LT(Perform(Miniboss25::ROCKETS), 0.1f) << "its rockets fly on after the attack";

  WallAt(-4);
  // Retract takes 12 off this, so the chains come in at the least speed, 2 units a second.
  Skill<Skill4_ChainElectric>().BulletSpeed = 10;
  // The 2.2 are a second for the chains to fly out and 1.2 of warning; the last 1 is the wait
  // while they come in. That makes 16.2 seconds in all.
  EXPECT_NEAR(Perform(Miniboss25::CHAINS), 1 + 2.2f + 3 * 4 + 1, 0.4f) << "the volleys between don't end it";
  Wait(6);
  // Size holds the length as a negative height, so a stowed chain reads -0.03.
  EXPECT_GT(Skill<Skill4_ChainElectric>().xich[0]->Size().y, -0.1f) << "slow chains come back, too";
  EXPECT_TRUE(world.FindAll<LightningFXRaylight>().empty());
}

TEST_F(CandlelightCity, TheNightCabStopsShortOfWallsAndSurroundsItsTarget) {
  Make("Bosses/Miniboss25");
  WallAt(-0.5f);
  EXPECT_NEAR(Skill<Skill1_DriffCar>().DashEnd().y, 4, 0.05f);

  // Rows go by corner, in units of 2.2. The first point is the corner itself, the others the
  // middles of the two sides that don't touch it: corner 0, at the lower left, has the top and the
  // right.
  const Vec2 expected[4][3] = {
      {{-1, -1}, {0, 1}, {1, 0}}, {{-1, 1}, {0, -1}, {1, 0}}, {{1, -1}, {0, 1}, {-1, 0}}, {{1, 1}, {0, -1}, {-1, 0}}};
  for (int corner = 0; corner < 4; ++corner)
    for (int i = 0; i < 3; ++i)
      EXPECT_LT((Skill<Skill2_USung>().LandingPoints({}, corner)[i] - expected[corner][i] * 2.2f).Length(), 0.01f);
}

TEST_F(CandlelightCity, TheChandlersSpiralEndsAndItsDeathWaitsForTheFall) {
  Make("Bosses/Boss25");
  auto& spiral = Skill<Skill3_SpawnPosition>();
  spiral.deltaY = 0.3f;
  EXPECT_EQ(spiral.Spiral({1, 0}, {}).size(), 23);
  EXPECT_LE(spiral.Spiral({15, 0}, {}).size(), 33) << "nor is it circled for minutes if it fled";

  Ask(3);
  ASSERT_TRUE(RunUntil(world, 10, [this] { return world.FindAll<NewBossKillZone>().size() == 5; }));
  Fell(0);
  EXPECT_TRUE(world.FindAll<NewBossKillZone>().empty());
  // Death must fall between 2.8 and 3.2 seconds after the blow.
  Wait(2.8f);
  EXPECT_EQ(deaths, 0);
  Wait(0.4f);
  EXPECT_EQ(deaths, 1);
  EXPECT_NEAR(boss->transform.Position().y, 2.5f, 1.01f) << "around where it started";
  ExpectCleanEnd();
}

TEST_F(CandlelightCity, BothBossesStayInThePictureBesideATargetAtItsEdge) {
  vehicle.transform.SetPosition({3.2f, 2});
  Make("Bosses/Boss25");
  Ask(1);
  // Looked at ten times a second, so that a swing out of the picture and back fails too.
  for (int tenth = 0; tenth < 50; ++tenth) {
    Wait(0.1f);
    ASSERT_TRUE(Utils::IsPointInScreen(boss->transform.Position(), -1, -1)) << tenth;
  }
  boss->object.Destroy();
  Make("Bosses/Miniboss25");
  boss->transform.SetPosition({1, 2});
  // This turns its top to the right, toward the side where the target stands, so the dash has to
  // end in time without leaving its lane.
  boss->transform.SetAngle(-90);
  const Vec2 end = Skill<Skill1_DriffCar>().DashEnd();
  EXPECT_TRUE(Utils::IsPointInScreen(end, -1, -1)) << end.x;
  EXPECT_NEAR(end.y, 2, 0.01f) << "it keeps to its lane";
}

TEST_F(CandlelightCity, ARocketSplitsInSixAndNoMarkStays) {
  Place<RocketMiniBoss25>("Bullets/Enemy/SplittingTaper", {9, 9})
      .ShotRocket({{9, 12}}, {}, nullptr, 1, 1, Mark(world.Template("Marks/Circle"), {9, 12}));
  // Ending the parent is what releases the six; it is the only bullet at this point.
  world.FindAll<Bullet>()[0]->Despawn();
  EXPECT_EQ(world.FindAll<Boss24Rocket>().size(), 6);
  Wait(6);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(CandlelightCity, APersonWhoCarriesABossesVolleyFiresAgainAndAgain) {
  Place<Enemy>("Enemies/WaxChandler", {0, 5});
  int volleys = 0;
  // Rockets are counted each tenth for 20 seconds. A rise is one volley, however many left in that
  // tenth.
  for (size_t before = 0, aloft = 0, tenth = 0; tenth < 200; ++tenth, before = aloft) {
    Wait(0.1f);
    aloft = world.FindAll<RocketMiniBoss25>().size();
    if (aloft > before) ++volleys;
  }
  EXPECT_GE(volleys, 3);
}

TEST_F(CandlelightCity, ALickerRunsOnAndBurstsOnce) {
  const engine::LifeRef<Enemy> licker = Place<Enemy>("Enemies/WaxLicker", {0, 2});
  ASSERT_TRUE(RunUntil(world, 5, [this] { return Hurt() > 0; })) << "its tongue reaches";
  licker->TakeDamage(licker->HP());
  // Dying a second time must not burst it again: the last check allows exactly 9 points of harm,
  // and two bursts would give 18.
  licker->Die();
  Wait(1.9f);
  ASSERT_TRUE(licker);
  const float before = Hurt();
  licker->transform.SetPosition({0, 0.9f});
  Wait(0.2f);
  EXPECT_FALSE(licker);
  EXPECT_FLOAT_EQ(Hurt() - before, 1.5f * 6);
}

TEST_F(CandlelightCity, AHoundLeapsFromAfarWhenItIsHurtInEachLife) {
  for (int life = 0; life < 2; ++life) {
    Enemy& hound = Place<Enemy>("Enemies/WaxHound", {0, 7});
    const float usual = hound.AttackRange;
    Wait(0.1f);
    hound.TakeDamage(hound.HP() * 0.2f);
    Wait(0.1f);
    EXPECT_EQ(hound.AttackRange, 20);
    EXPECT_TRUE(RunUntil(world, 3, [this] { return world.FindAll<Bullet>().size() == 8; }));
    EXPECT_EQ(hound.AttackRange, usual);
    hound.TakeDamage(hound.HP());
    // Bullets left aloft would spoil the next life's count of exactly eight.
    Wait(3);
  }
}

TEST_F(CandlelightCity, AHitHurriesAWalkerButDoesntThawIt) {
  Enemy& walker = Place<Enemy>("Enemies/WaxWalker", {0, 7});
  Wait(0.1f);
  const float speed = walker.Mover->MoveSpeed();
  InstallSlowSpeedEnemy::Of(walker).InstallSlow(50);
  walker.TakeDamage(3);
  // The hit speeds it up past its slowed half; five seconds later it has to be back at exactly
  // half, not at full speed.
  EXPECT_GT(walker.Mover->MoveSpeed(), speed / 2);
  Wait(5);
  EXPECT_EQ(walker.Mover->MoveSpeed(), speed / 2);
  InstallSlowSpeedEnemy::Of(walker).ResetSpeed();
  EXPECT_EQ(walker.Mover->MoveSpeed(), speed);
}

TEST_F(CandlelightCity, APuddleCoolsOffAndAVentBeginsAnew) {
  LeavePuddle(world.Template("Bullets/Enemy/WaxPuddle")->Need<EnemyBullet>(), {}, 1, 1, nullptr);
  Wait(5);
  EXPECT_EQ(Hurt(), 7);

  engine::Object& vent = world.Copy(*world.Template("Hazards/SmokeVent"), {0, 1}, 0);
  // The second round shows that switching the vent off clears its timing as well as its zone.
  for (int life = 0; life < 2; ++life) {
    vent.SetActive(true);
    Wait(1.6f);
    EXPECT_EQ(world.FindAll<BossKillZone>().size(), 1);
    vent.SetActive(false);
    EXPECT_EQ(LeftBehind(world), "");
  }
}

TEST_F(CandlelightCity, AFigureMeltsUnlessItIsOutOfReach) {
  auto& figure = world.Copy(*world.Template("Props/City/Dummy"), {3, 0}, 0).Need<HiddenZombie>();
  figure.TakeDamage(figure.HP());
  EXPECT_NE(LeftBehind(world).find("Wax "), std::string::npos);
  figure.dieActive = false;
  figure.object.SetActive(true);
  // Both must be off, as either one alone makes the expression true.
  EXPECT_FALSE(figure.HitCollider2D->IsEnabled() || figure.CanBeAttacked);
}

TEST_F(CandlelightCity, ACarLosesItsSlideAndSteers) {
  auto& car = world.Copy(*world.Template("Bosses/Base/NightCabChassis"), {20, 0}, 0).Need<Miniboss25MoveController>();
  // A reference to the body's own field, so the checks below read the live speed. The sideways 10
  // dies down while the forward 2 stays.
  Vec2& velocity = car.object.Need<engine::Body>().velocity = {10, 2};
  Wait(0.41f);
  EXPECT_NEAR(velocity.x, 3.6f, 0.2f);
  EXPECT_NEAR(velocity.y, 2, 0.01f);
  car.SetInputVector({1, 1});
  Wait(0.21f);
  EXPECT_NEAR(car.transform.Angle(), 325, 4);
}

}  // namespace
}  // namespace ZD
