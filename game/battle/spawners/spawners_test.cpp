/*
 * Runs the spawners, the activator and the barn in a small engine world and checks when they
 * start, how many soldiers they let out and in what order they raise their events. A test builds
 * its objects from JSON with Make, moves the vehicle or kills units, lets simulated time go by
 * with Pass, then looks at Soldiers or at the words a Hearer has gathered. The waits are tied to
 * the delays and intervals in the JSON, so the two have to change together.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/battle/spawners/auto_activator.h"
#include "game/battle/spawners/campaign_enemy_spawner.h"
#include "game/battle/spawners/enemy_spawner.h"
#include "game/core/pool/object_pooler.h"
#include "game/units/base_mover.h"
#include "game/units/battle_targets.h"

namespace ZD {
namespace {

// Is where it is sent to at once.
struct JumpMover : BaseMover {
  // The handlers of OnDone run inside this call, so a soldier has arrived before Go returns and
  // the tests need no travel time.
  void Go(const engine::Vec3& position) override {
    ToPosition = position;
    OnDone.Raise(*Owner);
  }
  void Stop() override {}
  void Pause() override {}
  void Resume() override {}
};
const engine::Registered<JumpMover> registered;

struct Hearer : engine::Referable {
  std::string heard;
  void Start() { heard += "start "; }
  void Finish() { heard += "finish "; }
  void Died() { heard += "died "; }
  void AllDied() { heard += "all "; }
};

class SpawnersTest : public testing::Test {
 public:
  SpawnersTest() {
    world.Create("Pool").Add<ObjectPooler>();
    // Far from the detect areas, which lie around the origin, so nothing is set off until a test
    // moves it.
    vehicle.transform.SetPosition({0, -50});
    BattleTargets::Current().Vehicle = vehicle;
    world.DefineTemplate(
        "Soldier",
        R"({ "components": { "Enemy": { "Mover": "@", "unitType": "Human" }, "JumpMover": { "Owner": "@" } } })");
  }
  // All in one template, so that they can refer to each other.
  engine::Object& Make(const std::string& children) {
    std::string name = "Map" + std::to_string(++maps);
    world.DefineTemplate(name, R"({ "children": {)" + children + "} }");
    return world.Copy(*world.Template(name));
  }
  // Adding 0.5 before the cast rounds to the nearest whole frame, so a product that comes out
  // slightly low loses none. Pass(0.7) runs 35 frames of 0.02 seconds.
  void Pass(double seconds) { world.Frames(static_cast<int>(seconds * 50 + 0.5), 0.02); }
  // Looks through the whole world, not one map, and returns a list of its own, so a loop may kill
  // soldiers while it walks over it.
  std::vector<Enemy*> Soldiers() { return world.FindAll<Enemy>(); }

  int maps = 0;
  engine::World world;
  // Has to stay below world, because members are built in the order they are declared and this one
  // is made in the world.
  GameUnit& vehicle = world.Create("Vehicle").Add<GameUnit>();
};

TEST_F(SpawnersTest, EnemiesComeInWavesAndWaitForRoom) {
  auto& spawner = Make(R"("Hole": { "position": [5, 5], "components": { "CampaignEnemySpawner": {
      "Loop": false, "MaxEnemiesInMap": 2, "DelayForSpawnAnim": 0.5, "EndPosition": [1, 0], "PatrolBox": [4, 4, 6, 6],
      "Data": [ { "Prefab": "Soldier", "NumEnemies": 3, "Interval": 1 }, { "NumEnemies": 9 } ] } } })")
                      .Child("Hole")
                      ->Need<CampaignEnemySpawner>();
  Hearer hearer;
  spawner.OnEnemyDied.Add(&hearer, &Hearer::Died);
  spawner.OnAllGameUnitDied.Add(&hearer, &Hearer::AllDied);
  spawner.OnFinish.Add(&hearer, &Hearer::Finish);
  EXPECT_EQ(spawner.TotalUnit(), 3) << "a wave without a kind counts nothing";

  Pass(0.7);
  ASSERT_EQ(Soldiers().size(), 1u);
  // EndPosition counts from the spawner, 5 + 1 and 5 + 0, while PatrolBox is taken as it stands in
  // the world.
  EXPECT_EQ(Soldiers()[0]->Mover->ToPosition, (engine::Vec3{6, 5}));
  EXPECT_EQ(Soldiers()[0]->PatrolBox.max, (engine::Vec2{6, 6}));
  Pass(5);
  EXPECT_EQ(Soldiers().size(), 2u) << "there is no room for the third";
  Soldiers()[0]->Die();
  Pass(3);
  EXPECT_EQ(Soldiers().size(), 2u);
  // The finish comes once the last soldier is out, not when the last is dead. It had to wait for
  // this first death, which made room for the third.
  EXPECT_EQ(hearer.heard, "died finish ");
  while (!Soldiers().empty()) Soldiers()[0]->Die();
  EXPECT_EQ(hearer.heard, "died finish died died all ");
  EXPECT_TRUE(spawner.allUnitInThisSpawnerDie);
}

// Without Loop in the JSON the spawner loops: one soldier by second 1, and after the EndDelay of 2
// another by second 3.
TEST_F(SpawnersTest, ALoopingSpawnerBeginsAnewAndEndsWhenSwitchedOff) {
  auto& spawner = Make(R"("Hole": { "components": { "CampaignEnemySpawner": {
      "EndDelay": 2, "DelayForSpawnAnim": 0, "Data": [ { "Prefab": "Soldier", "NumEnemies": 1 } ] } } })")
                      .Child("Hole")
                      ->Need<CampaignEnemySpawner>();
  Pass(1);
  EXPECT_EQ(Soldiers().size(), 1u);
  Pass(2);
  EXPECT_EQ(Soldiers().size(), 2u);
  EXPECT_EQ(spawner.TotalUnit(), 0);
  spawner.object.SetActive(false);
  Pass(5);
  EXPECT_EQ(Soldiers().size(), 2u);
  spawner.object.SetActive(true);
  Pass(1);
  EXPECT_EQ(Soldiers().size(), 3u) << "it begins by itself, as at first";
}

// Each begins a spawner: what makes its condition come true.
TEST_F(SpawnersTest, ASpawnerBeginsWhenItsConditionHolds) {
  const struct {
    const char* fields;
    std::function<void(SpawnersTest&, engine::Object&)> make;
  } CASES[] = {
      {R"("StartAction": "ByDetectTarget", "DetectPosition": [0, 0], "DetectRadius": 3)",
       [](SpawnersTest& test, engine::Object&) {
         test.vehicle.transform.SetPosition({0, -2.9f});
       }},
      {R"("StartAction": "ByDetectTarget", "DetectShape": "Polygon", "DetectPolygon": [[-9, -2], [9, -2], [0, 9]])",
       [](SpawnersTest& test, engine::Object&) {
         test.vehicle.transform.SetPosition({0, 0});
       }},
      {R"("StartAction": "ByUnitsDie", "StartByUnitsDie": ["@../Guard", "@../Other"])",
       [](SpawnersTest&, engine::Object& map) {
         map.Child("Guard")->Need<Enemy>().Die();
         map.Child("Other")->Need<Enemy>().Die();
       }},
      {R"("StartAction": "ByAllUnitsInSpawnersDie", "StartWhenEndSpawners": ["@../First"])",
       [](SpawnersTest& test, engine::Object& map) {
         // First has StartAction None and must be sent off by hand. The half second lets its
         // soldier appear, whose death is what counts.
         map.Child("First")->Need<BaseSpawner>().Go();
         test.Pass(0.5);
         for (Enemy* soldier : test.Soldiers()) soldier->Die();
       }},
      {R"("StartAction": "ByEndSpawners", "StartWhenEndSpawners": ["@../First"])",
       [](SpawnersTest&, engine::Object& map) { map.Child("First")->Need<BaseSpawner>().Go(); }},
      {R"("StartAction": "ByTimer", "Time": 2)", [](SpawnersTest& test, engine::Object&) { test.Pass(2); }},
      {R"("StartAction": "ByCustomEvent")",
       [](SpawnersTest&, engine::Object& map) { map.Child("Hole")->Need<BaseSpawner>().Go(); }},
  };
  for (const auto& one : CASES) {
    SCOPED_TRACE(one.fields);
    vehicle.transform.SetPosition({0, -50});
    engine::Object& map = Make(R"("Guard": { "use": "Soldier" }, "Other": { "use": "Soldier" },
        "First": { "components": { "CampaignEnemySpawner": { "Loop": false, "StartAction": "None", "DelayForSpawnAnim": 0,
                                                             "Data": [ { "Prefab": "Soldier", "NumEnemies": 1 } ] } } },
        "Hole": { "components": { "CampaignEnemySpawner": {)" +
                               std::string(one.fields) + "} } }");
    BaseSpawner& spawner = map.Child("Hole")->Need<BaseSpawner>();
    // A second without the condition shows that the spawner doesn't begin by itself. It has to
    // stay below the 2 seconds of the timer case.
    Pass(1);
    EXPECT_FALSE(spawner.IsActive());
    one.make(*this, map);
    Pass(0.5);
    EXPECT_TRUE(spawner.IsActive());
    map.Destroy();
    for (Enemy* soldier : Soldiers()) soldier->Die();
  }
}

TEST_F(SpawnersTest, AnActivatorCountsHowOftenTheVehicleComes) {
  auto& activator = Make(R"("Trap": { "components": { "AutoActivator": {
      "ActiveAction": "ByDetectTarget", "ActiveDetectPosition": [0, 0], "ActiveDetectRadius": 5, "DetectNumActivate": 2 } } })")
                        .Child("Trap")
                        ->Need<AutoActivator>();
  Hearer hearer;
  activator.OnStart.Add(&hearer, &Hearer::Start);
  activator.OnFinish.Add(&hearer, &Hearer::Finish);
  // The visit at 0 is the first of the two needed. At 5 the distance equals the radius, which
  // counts as outside, so the vehicle has left and its return is the second visit.
  for (float y : {0.0f, 5.0f}) {
    vehicle.transform.SetPosition({0, y});
    Pass(0.5);
    EXPECT_FALSE(activator.IsActive());
  }
  vehicle.transform.SetPosition({0, 0});
  Pass(0.2);
  EXPECT_EQ(hearer.heard, "finish start ") << "its end needs nothing, so it comes first";
}

TEST_F(SpawnersTest, NothingBeginsForADeadOwner) {
  engine::Object& map = Make(R"("Barn": { "use": "Soldier" },
      "Hole": { "components": { "CampaignEnemySpawner": { "owner": "@../Barn", "StartAction": "ByTimer", "Time": 1 } } })");
  Pass(0.5);
  // The barn dies at 0.5 seconds, before the timer of 1 runs out, so the owner has to be looked at
  // when the time is up and not only at the start.
  map.Child("Barn")->Need<Enemy>().Die();
  Pass(2);
  EXPECT_FALSE(map.Child("Hole")->Need<BaseSpawner>().IsActive());
}

TEST_F(SpawnersTest, NothingBeginsForAnOwnerWhoFellBeforeItWasShown) {
  engine::Object& map = Make(R"("Barn": { "use": "Soldier" },
      "Hole": { "active": false, "components": { "CampaignEnemySpawner": { "owner": "@../Barn", "StartAction": "ByTimer", "Time": 1 } } })");
  Pass(0.1);
  // The hit points are taken while Hole is still inactive, so its spawner has to read the owner's
  // state and can't rely on hearing of a death.
  map.Child("Barn")->Need<GameUnit>().SetCurrentHp(0);
  map.Child("Hole")->SetActive(true);
  Pass(2);
  EXPECT_FALSE(map.Child("Hole")->Need<BaseSpawner>().IsActive());
}

TEST_F(SpawnersTest, ABuildingThatIsEmptiedAndThenFallsCountsOnce) {
  engine::Object& map = Make(R"("Barn": { "components": { "EnemySpawner": {}, "CampaignEnemySpawner": {
          "Loop": false, "DelayForSpawnAnim": 0, "Data": [ { "Prefab": "Soldier", "NumEnemies": 1 } ] } } },
      "Shed": { "components": { "EnemySpawner": {}, "CampaignEnemySpawner": { "Loop": false, "StartAction": "None" } } },
      "Gate": { "components": { "AutoActivator": { "ActiveAction": "ByAllUnitsInSpawnersDie",
          "ActiveByAllUnitsInSpanwersDie": ["@../Barn", "@../Shed"] } } })");
  Pass(0.5);
  // The last soldier's death counts the barn as done, the first of the two Gate waits for. If the
  // barn's own fall counted again, Gate would start with the shed still standing.
  Soldiers().at(0)->Die();
  map.Child("Barn")->Need<GameUnit>().Die();
  EXPECT_FALSE(map.Child("Gate")->Need<AutoActivator>().IsActive()) << "the shed stands";
  map.Child("Shed")->Need<GameUnit>().Die();
  EXPECT_TRUE(map.Child("Gate")->Need<AutoActivator>().IsActive());
}

TEST_F(SpawnersTest, EnemiesJumpOutOrComeFromACarrierThatLives) {
  engine::Object& map = Make(R"("Hole": { "components": { "CampaignMovementEnemySpawner": {
          "StartAction": "None", "BeginPosition": [2, 0], "DelayForSpawnAnim": 9, "Data": [ { "Prefab": "Soldier" } ] } } },
      "Plane": { "use": "Soldier", "components": { "CampainPlaneSpawner": {
          "StartAction": "None", "DelayForSpawnAnim": 0, "Loop": false, "Data": [ { "Prefab": "Soldier", "NumEnemies": 1 } ] } } })");
  map.Child("Hole")->Need<BaseSpawner>().Go();
  // DelayForSpawnAnim is 9, yet the soldier is there as soon as Go returns: this kind doesn't wait
  // for it. The other one found is the plane, which is made from the Soldier template.
  ASSERT_EQ(Soldiers().size(), 2u) << "one beside the plane";
  Pass(1.1);
  EXPECT_EQ(world.FindAll<Enemy>().back()->transform.Position(), (engine::Vec3{2, 0}));

  auto& plane = map.Child("Plane")->Need<BaseSpawner>();
  plane.Go();
  Pass(0.5);
  EXPECT_EQ(plane.EnemyCount(), 1);
  // The first run is switched off so that the last check sees only what the second Go does: with
  // its carrier at no hit points, it must not begin.
  plane.SetIsActive(false);
  plane.Get<Enemy>()->SetCurrentHp(0);
  plane.Go();
  EXPECT_FALSE(plane.IsActive());
}

TEST_F(SpawnersTest, ABarnLetsOutItsWavesUntilItFalls) {
  auto& barn =
      Make(R"("Barn": { "components": { "EnemySpawner": { "FormationPosition": [0, -2], "PatrolType": "RandomInBox",
      "SpawnList": [ { "EnemyTemplate": "Soldier", "NumEnemy": 2, "SpawnInterval": 2 },
                     { "EnemyTemplate": "Soldier", "UseGroup": true, "Columns": 3 } ] } } })")
          .Child("Barn")
          ->Need<EnemySpawner>();
  EXPECT_EQ(barn.TotalEnemy(), 8);
  Pass(3);
  EXPECT_TRUE(Soldiers().empty()) << "nobody is near";
  vehicle.transform.SetPosition({0, -2.9f});
  Pass(2.6);
  ASSERT_EQ(Soldiers().size(), 1u);
  EXPECT_EQ(Soldiers()[0]->MoveSpeed, 5) << "it has arrived, and patrols";
  Pass(2);
  EXPECT_EQ(Soldiers().size(), 2u);
  Pass(20);
  EXPECT_EQ(barn.ActiveEnemy(), 8);
  // Counted from the FormationPosition (0, -2), the place is 0.5 to the right and 0.25 up, as with
  // three columns and two rows that are 0.5 apart.
  EXPECT_EQ(Soldiers().back()->Mover->ToPosition, (engine::Vec3{0.5f, -1.75f})) << "the upper right place of the group";
  barn.TakeDamage(1);
  EXPECT_TRUE(barn.object.IsDestroyed() || !barn.object.IsActive());
}

}  // namespace
}  // namespace ZD
