#include <gtest/gtest.h>

#include <cmath>
#include <map>

#include "engine/ai/behaviour_tree.h"
#include "engine/render/sprite.h"
#include "game/battle/hazards/auto_obstacle.h"
#include "game/battle/spawners/activators.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/enemy/test_leftovers.h"
#include "game/units/enemy.h"
#include "game/units/set_pieces/elevator_shaft.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

using engine::Vec2;

// One line of a map, with the vehicle four cells below it.
struct SmallMap : TestField, engine::Referable {
  explicit SmallMap(const std::string& line) : TestField(1e9f) {
    world.DefineTemplate("Small.map", R"(legend valley
needs start
root -WaveCampaign -Map
things
a )" + line + R"(
map
ggggggggggg  ...........  x3
             ..b..a..c..  | b Rifleman name Guard always -BehaviourTree | c Crate name Box
             ...........  x3
             .....S.....
             ...........  x3
)");
    map = world.Copy(*world.Template("Small"));
    const Vec2 start = map->Child("Start")->transform.Position();
    vehicle.transform.SetPosition(start);
    world.Part<engine::PathGrid>().ScanAll(
        {.area = {start - Vec2{5, 3}, start + Vec2{5, 6}}, .blocking = engine::LayerMask{"OBSTACLE"}});
    guard = FindGuard();
    it = map->GetInChildren<BaseActivator>();
  }
  Enemy* FindGuard() const {
    std::vector<Enemy*> all;
    map->Collect(all, true);
    return *std::ranges::find_if(all, [](Enemy* one) { return one->object.Name() == "Guard"; });
  }
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 20), 0.05); }
  // Those who came and can be hit.
  std::vector<Enemy*> Comers() {
    std::vector<Enemy*> found = world.FindAll<Enemy>();
    std::erase_if(found, [](Enemy* one) { return !one->object.IsTaken(); });
    return found;
  }
  static bool IsInPlay(const Enemy& enemy) {
    return enemy.HitCollider2D->IsEnabled() && enemy.transform.Position().Length() < 100;
  }
  int Shoot() {
    int shot = 0;
    for (Enemy* enemy : Comers())
      if (IsInPlay(*enemy) && enemy->object.Name() != "Paratrooper") {
        enemy->TakeDamage(1e6f);
        ++shot;
      }
    return shot;
  }
  Vec2 Around(const engine::Vec3& place) const { return place - it->transform.Position(); }

  engine::Ref<engine::Object> map;
  engine::Ref<BaseActivator> it;
  engine::Ref<Enemy> guard;
};

struct Kind {
  const char* line;
  int enemies;
  bool isAwaited = true;  // `cleared` comes to pass
};

void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.line; }

const Kind KINDS[] = {
    {"Roadside: Rifleman 2", 2},
    {"Waves use Spawners/HollowTree most 2: Rifleman 3, Sniper", 4},
    {"Doors: Rifleman 2", 2},
    {"Pincer: Rifleman 2", 2},
    {"Wedge marching: Rifleman 3", 3},
    {"StairTower: Rifleman 2", 2},
    {"JackBox: Rifleman 2", 3},
    {"Airship: Rifleman 2", 2},
    {"Lurker timeOut=0.5 timeHide=1: Rifleman 2", 2},
    {"Lift to (3,0): Rifleman 3, Rifleman 2", 5},
    {"Thicket: Rifleman 3 every 0.3, Buggy", 4},
    {"SnowTrail: Rifleman 3 every 0.3", 3},
    {"Turrets: GunBunker 2 every 0.5", 2},
    {"WallTurrets: GunBunker 2 every 0.5", 2},
    {"Holes: Rifleman 4 every 0.2", 4},
    {"Paradrop: Paratrooper 2 every 0.5", 2},
    {"Paraglide: Paratrooper 2 every 0.5", 2},
    {"RoofDrop: Paratrooper 2 every 0.5", 2},
    {"Transport: Paratrooper 2 every 0.5, Paratrooper", 3},
    {"Rope: Rifleman 3 every 0.5", 3},
    {"Lanes use Spawners/RopeRow together from (-4,0 4,0) to (-2,0 2,0): Rifleman 4", 4},
    {"Herd ranks 2 RateSpawnInWave=1", 6, false},
    {"Lorry way (0,2 4,2) stop (0,2) Rifleman 2 stop (3,2) Sniper 1", 3},
    {"Signal lasts 1", 0},
    {"Alarm wakes @Guard lasts 1", 0},
    {"Barriers lasts 1", 0},
    {"Recall near 8 takes @Box", 0},
};

struct SpawnerKinds : testing::TestWithParam<Kind> {};

TEST_P(SpawnerKinds, RunToTheirEnd) {
  SmallMap map(GetParam().line);
  bool finished = false;
  map.it->OnFinish.Add(&map, [&] { finished = true; });
  int shot = 0;
  for (int second = 0; second < 18; ++second) {
    map.Pass(1);
    shot += map.Shoot();
  }
  EXPECT_EQ(shot, GetParam().enemies);
  const auto* spawner = dynamic_cast<BaseSpawner*>(map.it.Get());
  EXPECT_EQ(spawner ? spawner->allUnitInThisSpawnerDie : finished, GetParam().isAwaited);
  EXPECT_TRUE(map.Comers().empty());
}

// Whenever that happens, nothing complains, and nobody is left where he can't be shot or doesn't think.
TEST_P(SpawnerKinds, MayBeSwitchedOffDestroyedOrHiddenAtAnyStep) {
  enum EFate { SwitchedOff, Destroyed, HiddenForAWhile, FATES };
  for (int step = 0; step < 12; ++step) {
    SCOPED_TRACE("step " + std::to_string(step));
    SmallMap map(GetParam().line);
    map.Pass(step * 0.6 + (std::string_view(GetParam().line).starts_with("Snow") ? 3 : 0));
    const int fate = step % FATES;
    if (fate == SwitchedOff) map.it->SetEnabled(false);
    if (fate == Destroyed) map.it->object.Destroy();
    if (fate == HiddenForAWhile) map.it->object.Parent()->SetActive(false);
    map.Pass(4.5);
    if (fate == HiddenForAWhile) map.it->object.Parent()->SetActive(true);
    map.Pass(0.1);
    for (Enemy* enemy : map.Comers()) {
      EXPECT_TRUE(SmallMap::IsInPlay(*enemy));
      EXPECT_EQ(enemy->object.GetInChildren<engine::SpriteRenderer>()->masked, engine::EMasked::No);
      const auto* mind = enemy->Get<engine::BehaviourTree>();
      EXPECT_TRUE(!mind || mind->IsEnabled());
    }
    EXPECT_EQ(LeftBehind(map.world).find("Plane"), std::string::npos);
  }
}

INSTANTIATE_TEST_SUITE_P(All, SpawnerKinds, testing::ValuesIn(KINDS), [](const auto& kind) {
  const std::string line = kind.param.line;
  return line.substr(0, line.find_first_of(" :"));
});

TEST(Spawners, ALiftSetsOutItsGridAndStaysUpUnderTheVehicle) {
  SmallMap map("Lift to (3,0): Rifleman 5, Rifleman");
  const auto& shaft = map.it->object.Need<ElevatorEnemySpriteController>();
  ASSERT_TRUE(RunUntil(map.world, 5, [&] { return shaft.panelHigh >= shaft.Size().y * 0.75f; }));
  EXPECT_NEAR(shaft.upShadowRenderer->Size().y, shaft.Size().y / 2, 0.05);
  EXPECT_NEAR(map.Around(map.Comers().at(0)->transform.Position()).x, -0.32, 0.05);
  EXPECT_EQ(map.Shoot(), 0);
  map.Pass(1);
  map.vehicle.transform.SetPosition(map.it->transform.Position());
  EXPECT_EQ(map.Shoot(), 5);
  map.Pass(5);
  EXPECT_EQ(shaft.panelHigh, shaft.Size().y);
  map.vehicle.transform.Move({0, -4});
  map.Pass(6);
  EXPECT_EQ(map.Shoot(), 1);
}

TEST(Spawners, ATurretWaitsForTheVehicleToLeaveItsHatch) {
  SmallMap map("Turrets: GunBunker");
  map.vehicle.transform.SetPosition(map.it->transform.Position());
  map.Pass(4);
  EXPECT_TRUE(map.Comers().empty());
  map.vehicle.transform.Move({0, -3});
  map.Pass(1.5);
  EXPECT_EQ(map.Shoot(), 1);
}

TEST(Spawners, AHerdRunsOverWhoStandsInItsWay) {
  SmallMap map("Herd to (0,-10) ranks 1 abreast 1 RateSpawnInWave=1");
  map.vehicle.SetHP(100);
  map.vehicle.SetCurrentHp(100);
  map.Pass(3);
  EXPECT_LT(map.vehicle.CurrentHp(), 100);
}

TEST(Spawners, ALurkerDucksAndFallsAtHisBush) {
  SmallMap map("Lurker: Rifleman");
  map.Pass(4);
  Enemy& lurker = *map.Comers().at(0);
  EXPECT_FALSE(SmallMap::IsInPlay(lurker));
  lurker.TakeDamage(1e6f);  // he was burning
  EXPECT_LT(map.Around(lurker.transform.Position()).Length(), 0.1);
}

TEST(Spawners, ABlockOfTroopersComesDownInRanks) {
  SmallMap map("Paradrop Columns=3 onto (-3,0..3,4): Paratrooper 6 every 0.02");
  ASSERT_TRUE(RunUntil(map.world, 8, [&] { return map.Comers().size() == 6; }));
  std::map<int, int> files;
  for (const Enemy* trooper : map.Comers())
    ++files[static_cast<int>(std::round(map.Around(trooper->transform.Position()).x * 10))];
  EXPECT_EQ(files, (std::map<int, int>{{-13, 2}, {0, 2}, {13, 2}}));
}

TEST(Spawners, ATransportKeepsItsTimetableAndItsLastTrooperLandsWithoutIt) {
  SmallMap map("Transport: Paratrooper 3, Paratrooper 2 after 2");
  auto& plane = map.it->object.Need<BaseSpawner>();
  const auto dropped = [&] { return map.Comers().size(); };
  map.Pass(8.8);
  EXPECT_EQ(dropped(), 3u);
  map.Pass(0.8);
  EXPECT_EQ(dropped(), 4u) << "after 3 + 4 seconds and its own delay";
  plane.owner->TakeDamage(1e6f);
  map.Pass(5);
  EXPECT_EQ(map.Shoot(), 4);
}

TEST(Spawners, ATimerEndsWithItsSpawnerAndACallWaitsUntilThatIsShown) {
  SmallMap map("Roadside timer 1: Rifleman");
  map.Pass(0.5);
  map.it->object.SetActive(false);
  map.Pass(2);
  EXPECT_FALSE(map.it->object.IsActive());
  map.it->object.Parent()->SetActive(false);
  map.it->object.Need<BaseSpawner>().Go();
  map.it->object.Parent()->SetActive(true);
  map.Pass(1);
  EXPECT_EQ(map.Shoot(), 1);
}

TEST(Spawners, ASquadPatrolsAsItsLeaderOnTheMapDoes) {
  SmallMap map("Squad marching useLeaderInMap=true leaderInMap=@Guard: Rifleman 3");
  map.Pass(1);
  ASSERT_EQ(map.Comers().size(), 3u);
  for (Enemy* enemy : map.Comers()) EXPECT_EQ(enemy->StartPosition, map.guard->StartPosition);
}

TEST(Spawners, AGroupMarchesWithoutThoseWhoFellOnTheirWay) {
  SmallMap map("Barracks route (-2,-2 2,-2): Rifleman group 2 1");
  ASSERT_TRUE(RunUntil(map.world, 5, [&] { return map.Shoot() == 1; }));
  map.Pass(8);
  EXPECT_TRUE(map.map->Child("Things/Barracks/EnemyGroup"));
}

TEST(Activators, BarriersRiseInOrderAndSinkLastFirst) {
  SmallMap map("Barriers posts (-1,1..1,1/3) until @Guard ActiveInterval=1 DeactivateInterval=1");
  const auto standing = [&] {
    std::string posts;
    for (const engine::Object* post : map.it->object.Children())
      if (post->IsActive() && post->Need<engine::Collider>().IsEnabled())
        posts += std::to_string(std::lround(map.Around(post->transform.Position()).x / 0.64f) + 1);
    return posts;
  };
  map.Pass(1.6);
  EXPECT_EQ(standing(), "01");
  map.Pass(3);
  map.guard->TakeDamage(1e6f);
  EXPECT_EQ(standing(), "012");
  map.Pass(1.7);
  EXPECT_EQ(standing(), "0");
  map.Pass(2);
  EXPECT_TRUE(map.world.FindAll<BaseAutoObstacle>().empty());
}

TEST(Activators, ARoadblockOpensForWhoHasFelledThoseBelowItOrStandsThereAlone) {
  for (const bool fells : {true, false}) {
    SmallMap map("Roadblock YieldsAt=0");
    const Vec2 start = map.vehicle.transform.Position(), below = start - Vec2{0, 9};
    map.vehicle.transform.SetPosition(below);
    map.guard->transform.SetPosition(below);
    map.Pass(4);
    EXPECT_FALSE(map.world.FindAll<BaseAutoObstacle>().empty());
    if (fells)
      map.guard->TakeDamage(1e6f);
    else
      map.vehicle.transform.SetPosition(start);
    map.Pass(4);
    EXPECT_TRUE(map.world.FindAll<BaseAutoObstacle>().empty());
  }
}

TEST(Activators, AnAlarmShowsItsUnitsAndARecallTakesThemAway) {
  SmallMap map("Alarm wakes @Guard\na Recall near 8 BeginDelay=2 takes @Guard");
  map.Pass(0.5);
  EXPECT_FALSE(map.guard->object.IsActive());
  map.Pass(1);
  EXPECT_TRUE(map.guard->object.IsActive());
  map.Pass(2);
  EXPECT_FALSE(map.guard);
}

}  // namespace
}  // namespace ZD
