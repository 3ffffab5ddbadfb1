/*
 * Plays the bosses of this zone and their weapons in a test world and checks what comes out: the
 * board under both rules, planes launched and called to dive, lightning, fire bombs, the mortar
 * and a splitting bullet. The fixture supplies the common steps, such as felling towers until no
 * more come or arming the vehicle with an enemy weapon. Many checks rest on time, with one wait
 * just short of an event and the next just past it.
 */
#include <set>

#include "game/bosses/test_boss.h"
#include "game/bosses/zone_19/boss_19.h"
#include "game/bosses/zone_19/boss_19_skills.h"
#include "game/bosses/zone_19/boss_19_weapons.h"
#include "game/bosses/zone_19/mini_boss_19.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/tower_z21_bullets.h"

namespace ZD {
namespace {

struct WindsockHeights : testing::Test, TestBoss {
  using ERule = MiniBoss19SpawnSkill::ConditionType;

  MiniBoss19SpawnSkill& Board() const { return *world.FindAll<MiniBoss19SpawnSkill>().at(0); }
  // Fells each tower as it comes, until a line is full. Says of what type they were.
  std::vector<MiniBoss19TowerType> PlayBoard(ERule rule) {
    Board().conditionType = rule;
    Ask();
    std::vector<MiniBoss19TowerType> types;
    // Ends when 2 s pass without a new tower, which is how a full line shows. The limit of 500
    // stops a board that is never won.
    while (RunUntil(world, 2, [this] { return world.Find<MB19Tower>() != nullptr; }) && types.size() < 500) {
      EXPECT_EQ(world.FindAll<MB19Tower>().size(), 1u);
      MB19Tower& tower = *world.Find<MB19Tower>();
      EXPECT_FALSE(tower.HitCollider2D->IsRunning()) << "it is still rising";
      EXPECT_FALSE(CanBeHit(0));
      if (types.empty() && rule == ERule::Sorvik) EXPECT_EQ(std::pair(tower.idI, tower.idJ), std::pair(1, 1));
      types.push_back(tower.towerType);
      // The damage is given directly, so the tower falls although its collider is still off.
      tower.TakeDamage(tower.HP());
    }
    return types;
  }
  int Launched() const {
    const auto isOut = [](const Boss19MiniPlane* plane) { return plane->hitCollider->IsRunning(); };
    return static_cast<int>(std::ranges::count_if(world.FindAll<Boss19MiniPlane>(), isOut));
  }
  Weapon& Arm(const char* path) {
    Weapon& weapon = world.Copy(*world.Template(path), {0, -3}).Need<Weapon>();
    weapon.Owner = vehicle;
    // The weapon looks for its target through its owner, so the vehicle is made its own target and
    // gets shot at.
    vehicle.Target = vehicle.object;
    return weapon;
  }
};

TEST_F(WindsockHeights, TheControllerOpensForAFullLineAndPointsTheWay) {
  auto& controller = Make<MiniBoss19>("Bosses/MiniBoss19");
  controller.GoDisable(0.1f);
  const auto types = PlayBoard(ERule::Sorvik);
  // Three signs are the least that fill a line. Seven leave two cells empty, too few to break all
  // three rows, so a line is full by then.
  EXPECT_TRUE(types.size() >= 3 && types.size() <= 7) << types.size();
  EXPECT_EQ(std::ranges::adjacent_find(types), types.end()) << "each differs from the last";
  EXPECT_TRUE(RunUntil(world, 3, [this] { return CanBeHit(0); }));
  EXPECT_TRUE(controller.guide.directionIcon->IsActive());
  EXPECT_NEAR(controller.guide.directionIcon->transform.Position().y, controller.guide.followDistance, 0.01f);
  vehicle.transform.SetPosition(controller.guide.pointer->transform.Position() - engine::Vec3(0, 2));
  world.Frames(2);
  EXPECT_FALSE(controller.guide.directionIcon->IsActive());
}

TEST_F(WindsockHeights, ByTheOtherRuleALineIsOfOneType) {
  Make("Bosses/MiniBoss19");
  // No type comes twice running, so three of one type need at least five towers, as in A B A B A.
  EXPECT_GE(PlayBoard(ERule::Quorr).size(), 5u);
  EXPECT_TRUE(RunUntil(world, 3, [this] { return CanBeHit(0); }));
  Fell(0);
  ExpectCleanEnd();
}

TEST_F(WindsockHeights, ABoardWithOneTypeOfTowerIsStillPlayed) {
  Make("Bosses/MiniBoss19");
  // With one type left, leaving out the last type would leave nothing to draw, so towers have to
  // repeat and three can be enough.
  Board().TowerPrefabs.resize(1);
  EXPECT_GE(PlayBoard(ERule::Quorr).size(), 3u);
}

TEST_F(WindsockHeights, TheHenLaunchesChicksOnWholeSecondsAndCallsThemToDive) {
  Make("Bosses/Boss19");
  auto& docks = *world.Find<Boss19SpawnSkill>();
  docks.spawnDelay = 2.5f;
  docks.timeCallPlane = 7.5f;
  Ask();
  // The checks fall at 2.9, 3.2, 7.7 and 10.8 s after the request. A delay of 2.5 thus launches at
  // 3 s and not before.
  Wait(2.9f);
  EXPECT_EQ(Launched(), 0);
  Wait(0.3f);
  EXPECT_EQ(Launched(), 1);
  Wait(4.5f);
  EXPECT_EQ(Launched(), 2);
  EXPECT_EQ(world.FindAll<Boss19MiniPlane>().size(), 4u);
  Wait(3.1f);
  EXPECT_EQ(Launched(), 0) << "both have crashed, and the count has begun anew";
}

TEST_F(WindsockHeights, TheHelicopterCanBeHitOnceThePlaneHasCrashed) {
  auto& hen = Make<Boss19>("Bosses/Boss19");
  const auto answers = Ask(1);
  Wait(0.5f);
  Fell(0);
  EXPECT_EQ(*answers, 1);
  // Counted from the plane's fall: still covered at 2.9 s, open at 3.2.
  Wait(2.9f);
  EXPECT_FALSE(CanBeHit(4));
  Wait(0.3f);
  EXPECT_TRUE(CanBeHit(4));
  EXPECT_TRUE(world.FindAll<Boss19MiniPlane>().empty()) << "the docked ones went down with it";
  Ask();
  EXPECT_EQ(hen.AttackIndex, 4);
  EXPECT_TRUE(hen.needAim());
}

TEST_F(WindsockHeights, TheHenFallsCleanlyAtOneBlow) {
  Make("Bosses/Boss19");
  Ask(2);
  Wait(2);
  Fell(0);
  Fell(4);
  ExpectCleanEnd();
}

TEST_F(WindsockHeights, AVolleyOfLightningHurtsOnceForEachCoil) {
  Make("Bosses/Boss19");
  // Keeps the planes out of it, so that the damage counted comes from the coils.
  world.Find<Boss19SpawnSkill>()->CanPlay = false;
  auto& coils = *world.Find<Boss19LightningStrike>();
  coils.waveNumb = 1;
  Ask(1);
  ASSERT_TRUE(RunUntil(world, 2, [this] { return Hurt() > 0; }));
  const float one = Hurt();
  Wait(3);
  EXPECT_EQ(Hurt(), 4 * one);
}

TEST_F(WindsockHeights, AFireBombBurnsTheVehicleAloneAndOnlyWhileItsOwnerStands) {
  GameUnit& bomber = Make("Bosses/Boss19");
  boss->GoDisable();
  Weapon& rack = Arm("EnemyWeapons/FireBombRack");
  rack.Owner = bomber;
  rack.damage = 10;
  vehicle.transform.SetPosition({3, 0});
  // It stands on the player's layer and inside the fire but is no vehicle, so it shows that the
  // layer alone doesn't get a unit burned. The vehicle waits at 3, out of reach of both blast and
  // fire.
  auto& bystander = world.Copy(*world.Template("Props/Jungle/Drum"), {0.7f, 0}).Need<GameUnit>();
  bystander.object.SetLayer(engine::LayerNumber("PLAYER"));
  rack.SpawnBullet({0, 0}).EndWay();
  Wait(0.5f);
  EXPECT_EQ(bystander.CurrentHp(), bystander.HP());
  EXPECT_EQ(Hurt(), 0);
  bystander.object.Destroy();
  vehicle.transform.SetPosition({});
  Wait(0.6f);
  // Two hits of 3: the fire's timer had run out before the vehicle came in, so the first lands at
  // once.
  EXPECT_FLOAT_EQ(Hurt(), 6) << "at once, and after its interval";
  bomber.object.SetActive(false);
  Wait(1);
  EXPECT_FLOAT_EQ(Hurt(), 6);
}

TEST_F(WindsockHeights, AMortarKeepsOneLoopAndItsShellLandsWhereTheVehicleStood) {
  Weapon& mortar = Arm("EnemyWeapons/SkyMortar");
  mortar.Shot();
  mortar.Shot();
  // The first throw winds up for 0.6 s, so one shell is out by now; a second loop would have sent
  // another. Switching the mortar off then keeps further shells from adding damage.
  Wait(0.7f);
  ASSERT_EQ(world.FindAll<Bullet>().size(), 1u);
  mortar.object.SetActive(false);
  vehicle.transform.SetPosition({0, -2.25f});
  vehicle.object.Need<engine::CircleCollider>().SetRadius(0.1f);
  Wait(4);
  EXPECT_EQ(Hurt(), mortar.damage) << "by the last fire of the ray that runs down";
  EXPECT_EQ(LeftBehind(world), "");
}

TEST_F(WindsockHeights, ASplittingShotOfFourIsLopsided) {
  auto& shot = Utils::Spawn(*world.Template("Bullets/Enemy/Splitter"), {0, 20}).Need<TowerZ21_BulletFarent>();
  shot.directionNumb = 4;
  shot.damage = 100;
  shot.EndWay();
  std::set<long> angles;
  for (const auto* child : world.FindAll<TowerZ21_BulletChild>()) {
    // Rounded to whole degrees so that the angles compare exactly. The set drops repeats, so it
    // checks the directions and not the number of children.
    angles.insert(std::lround(child->transform.Angle()));
    EXPECT_EQ(child->damage, 50);
  }
  EXPECT_EQ(angles, (std::set<long>{45, 90, 135, 180}));
  Wait(1.4f);
  EXPECT_EQ(LeftBehind(world), "");
}

}  // namespace
}  // namespace ZD
