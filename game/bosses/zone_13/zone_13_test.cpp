/*
 * Plays the zone's bosses in a simulated world and checks what they leave there: the order of
 * attacks, the changes of phase, and the shells, oil, planes and torpedoes they send out.
 * LagoonBosses adds searches of the scene and a way to set a boss's health to the helpers of
 * TestBoss. The tests let time run with Wait or RunUntil, so many expected numbers follow from a
 * speed times a time.
 */
#include "game/bosses/test_boss.h"
#include "game/bosses/zone_13/boss_13.h"
#include "game/bosses/zone_13/boss_13_guns.h"
#include "game/bosses/zone_13/boss_13_oil_controller.h"
#include "game/bosses/zone_13/mini_boss_13.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/bullets/explosives/time_bullet.h"
#include "game/enemy/bullets/rockets/rocket_kinds.h"

namespace ZD {
namespace {

struct LagoonBosses : testing::Test, TestBoss {
  // In the order of the platform's attack groups, since the values are passed as their numbers.
  enum EPlatformGroup { GUNS, TUBE, OIL, PLANES, FAN, CAROUSELS };

  template <class T>
  T& Find() {
    return *boss->object.GetInChildren<T>(true);
  }
  template <class T>
  std::vector<T*> Active() {
    std::vector<T*> found = world.FindAll<T>();
    std::erase_if(found, [](T* one) { return !one->object.IsActiveInScene(); });
    return found;
  }
  size_t Count(std::string_view name) {
    // Looks at the roots alone, so what hangs below another object isn't counted. A part of the
    // name is enough.
    return std::ranges::count_if(world.Roots(), [name](const engine::Object* root) {
      return root->IsActive() && root->Name().find(name) != std::string::npos;
    });
  }
  void HurtTo(float share) {
    BossPart& body = *boss->Attackers[0].Parts[0];
    // The share is of full health: with 65 of 100 left, a share of 0.3 deals 35. It has to lie
    // below what is left.
    body.TakeDamage(body.CurrentHp() - body.HP() * share);
  }
};

TEST_F(LagoonBosses, TheGalleyKeepsAGroupTwiceAndChangesItWithThePhase) {
  auto& galley = Make<MiniBoss13>("Bosses/MiniBoss13");
  std::vector<int> played;
  for (int i = 0; i < 4; ++i) {
    Perform();
    played.push_back(galley.AttackIndex);
  }
  // The first two are fixed at 0. The draw comes with the third attack and must bring one of the
  // phase's others, which is then kept for the fourth.
  EXPECT_EQ(played, (std::vector{0, 0, played[2], played[2]}));
  EXPECT_TRUE(played[2] == 1 || played[2] == 2);

  const auto answers = Ask();
  HurtTo(0.65f);
  EXPECT_EQ(galley.currentPhase, 2);
  EXPECT_GE(galley.AttackIndex, 3);
  EXPECT_EQ(*answers, 0) << "it rests as long as it meant to";
  EXPECT_TRUE(RunUntil(world, 10, [&] { return *answers == 1; }));

  EXPECT_TRUE(Active<MiniBoss13DiverJump>().empty());
  // Two hits, yet one wreck is expected below: the second finds the phase already changed and must
  // not spawn another.
  for (const float share : {0.3f, 0.2f}) HurtTo(share);
  for (int i = 0; i < 3; ++i) {
    Perform();
    EXPECT_EQ(galley.AttackIndex, 6);
  }
  EXPECT_EQ(Count("GalleyRoofWreck"), 1u);
  EXPECT_FALSE(galley.FireGunGO->IsActive());

  const auto rowers = galley.rowingMans;
  Fell(0);
  Wait(5);
  for (const auto& rower : rowers) {
    const float side = rower->transform.Position().x;
    EXPECT_GT(std::abs(side), 4);
    EXPECT_GT(side * rower->transform.Up().x, 0) << "each swims off on his own side";
  }
  ExpectCleanEnd();
}

TEST_F(LagoonBosses, TheGalleysShellsLieApartAsBombsAndTheLastOnesDrift) {
  Make("Bosses/MiniBoss13");
  vehicle.transform.SetPosition({0, -20});
  for (const int group : {1, 6}) {
    Ask(group);
    ASSERT_TRUE(RunUntil(world, 8, [&] { return Active<TimeBullet>().size() >= 4; }));
    const auto bombs = Active<TimeBullet>();
    const engine::Vec3 before = bombs[0]->transform.Position();
    Wait(0.5f);
    // Compares two truths: the bomb of group 6 has to sink by more than 0.2, and that of group 1
    // must not.
    EXPECT_EQ(bombs[0]->transform.Position().y < before.y - 0.2f, group == 6);
    if (group == 1) EXPECT_GE((bombs[1]->transform.Position() - before).Length(), 0.9f);
    // Gives the bombs time to go, or the next group's count of four would include them.
    Wait(15);
  }
}

TEST_F(LagoonBosses, ThePlatformOpensGroupByGroupAndOnlyItsPlanesGoOn) {
  auto& platform = Make<Boss13_Test>("Bosses/Boss13_Test");
  platform.selectSkill = false;
  Perform();
  EXPECT_GE(platform.AttackIndex, 0) << "the first choice is always made";
  Wait(8);

  Perform(PLANES);
  const auto oil = Ask(OIL);
  Wait(1);
  EXPECT_GT(Count("OilBlob"), 0u);
  EXPECT_FALSE(CanBeHit(CAROUSELS));
  Fell(GUNS);
  EXPECT_EQ(*oil, 1);
  EXPECT_TRUE(CanBeHit(CAROUSELS));
  EXPECT_FALSE(CanBeHit(TUBE));
  Wait(2);
  EXPECT_EQ(Count("OilBlob") + Active<HazardZone>().size(), 0u) << "the oil fades unlit";

  Wait(30);
  EXPECT_EQ(Count("FlyerSeaplane"), 2u);
  FellBroughtForth();
  EXPECT_EQ(Count("PlaneShadow"), 0u);
  const auto planes = Ask(PLANES);
  Fell(CAROUSELS);
  // Unlike the oil above, the planes' attack isn't cut short by the fall of another group, so it
  // has no answer yet.
  EXPECT_EQ(*planes, 0);
  EXPECT_TRUE(RunUntil(world, 20, [&] { return Count("FlyerSeaplane") > 0; }));
  Fell(TUBE);
  ExpectCleanEnd();
  EXPECT_EQ(*oil + *planes, 2);
}

TEST_F(LagoonBosses, ThePlatformsGunsFireAsTheyAreTuned) {
  Make("Bosses/Boss13_Test");
  const auto& tuning = Find<Boss13CustomSkill>();
  int shots = 0;
  tuning.SkillNormal[0]->OnShot.Add(&vehicle, [&](Bullet& bullet) {
    ++shots;
    EXPECT_GE(bullet.bulletSpeed, tuning.MinSpeed);
    EXPECT_LE(bullet.bulletSpeed, tuning.MaxSpeed + 1);
  });
  Perform(GUNS);
  EXPECT_EQ(shots, tuning.QuantityBulletShot);

  for (const auto& gun : tuning.SkillRotate) gun->transform.SetLocalAngle(0);
  Ask(CAROUSELS);
  // A quarter turn is expected after 45 / SpeedRotate seconds, so a gun turns by twice SpeedRotate
  // degrees a second: at 30 it takes 1.5 seconds for 90 degrees.
  Wait(tuning.TimeDelayWarningSkill4 + 45.0f / static_cast<float>(tuning.SpeedRotate));
  for (const auto& gun : tuning.SkillRotate) EXPECT_NEAR(gun->transform.LocalAngle(), gun->LeftRight ? 270 : 90, 8);
  Wait(8);
  // Measured as a difference of angles, so that 359 counts as 1 off.
  for (const auto& gun : tuning.SkillRotate) EXPECT_NEAR(engine::AngleBetween(0, gun->transform.LocalAngle()), 0, 4);
}

TEST_F(LagoonBosses, ATorpedoBurstsAtItsPlaceAndTheSmallOnesSpreadChaseAndRush) {
  vehicle.transform.SetPosition({40, 0});
  auto& big = Utils::Spawn(*world.Template("Bullets/Enemy/Torpedo"), {0, 0}).Need<Boss13TorpadoSpawn>();
  // Speeds of 1, 2 and 3 for the stages, with 1 second of spreading and 1 of chasing.
  big.mini = {1, 2, 3, 1, 1};
  big.MoveTo(world.Create("Place", nullptr, {-4, -4}), 6, &vehicle.object, nullptr, 7);
  EXPECT_NEAR(big.icon->transform.LocalAngle(), 315, 0.01f);
  ASSERT_TRUE(RunUntil(world, 2, [&] { return !big.icon->IsActive(); }));
  const engine::Vec3 burst = big.transform.Position();
  // The way is 5.66 long and the burst comes within 5 percent of its end, about 0.28, which is 0.2
  // along x.
  EXPECT_NEAR(burst.x, -4, 0.25f);
  const auto small = Active<Boss13RocketMini>();
  ASSERT_EQ(small.size(), 6u);
  Wait(0.5f);
  // The first speed of 1 is doubled, so half a second makes 1 unit. Measuring it along Up also
  // proves that each one points the way it moves.
  for (const auto* one : small) EXPECT_NEAR(one->transform.Up().Dot(one->transform.Position() - burst), 1, 0.1f);
  for (const float speed : {2.0f, 3.0f}) {
    // The checks fall 1.5 and 2.5 seconds after the burst, in the middle of the chase and then in
    // the rush.
    Wait(1);
    EXPECT_EQ(small[0]->bulletSpeed, speed);
  }
  EXPECT_EQ(small[0]->damage, 7);
  Wait(12);
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(LagoonBosses, BurningOilWidensRowByRow) {
  Make("Bosses/Boss13_Test");
  auto& oil = Find<Boss13OilController>();
  OilTubeController& tube = *oil.oilTubes[0];
  tube.circleDir = {0, -5};
  tube.circleDistance = 9;
  tube.randomCircleRadius = 2;
  oil.unitRadius = 1;
  oil.Init({}, {});
  // Pairs a step with the sideways offsets of its row, listed from the middle outwards. An even
  // row has no middle and starts at half a unit. Row 4 lies 4 units down although circleDir is 5
  // long, so only the direction's way counts.
  const std::pair<int, std::vector<float>> rows[] = {
      {0, {0}}, {1, {0}}, {2, {0.5f, -0.5f}}, {4, {0, 1, -1}}, {7, {0, 1, -1, 2, -2}}};
  for (const auto& [step, expected] : rows) {
    const std::vector<engine::Vec2> row = oil.Row(tube, step);
    ASSERT_EQ(row.size(), expected.size()) << step;
    for (size_t i = 0; i < row.size(); ++i)
      EXPECT_LT((row[i] - tube.transform.Position() - engine::Vec2{expected[i], -1.0f * step}).Length(), 1e-3f);
  }

  // With no distance between rows and no pause between blobs, the spray and the fire must still
  // come to an end.
  oil.unitRadius = oil.minRate = oil.maxRate = 0;
  oil.Init({}, {});
  oil.Play();
  Wait(8);
  EXPECT_EQ(LeftBehind(world), "") << "it ends without those numbers too";
}

}  // namespace
}  // namespace ZD
