#include <gtest/gtest.h>

#include "engine/core/test_content.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/formations/boss18_line_up.h"
#include "game/enemy/formations/captain_summoner.h"
#include "game/enemy/formations/drone_line_up.h"
#include "game/enemy/formations/enemy_group.h"
#include "game/enemy/kinds/carriers.h"
#include "game/enemy/kinds/snake_charmer.h"
#include "game/enemy/test_leftovers.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/base_mover.h"
#include "game/units/set_pieces/gate_warning.h"
#include "game/units/set_pieces/trap_door.h"
#include "game/units/test_field.h"

namespace ZD {
namespace {

struct Field : TestField {
  Field() : TestField(100'000) {}
  template <class T>
  T& Put(const char* path, engine::Vec3 place = {0, 4}) {
    return Utils::Spawn(*world.Template(path), place).Need<T>();
  }
};
struct SetPieces : testing::Test, Field {};

struct SecondLives : engine::ContentTest, Field {};

// What leaves the field wounded, paused and out of reach comes back as it came the first time.
TEST_P(SecondLives, BeginLikeTheFirst) {
  std::vector<std::vector<float>> first;
  for (int life = 1; life <= 2; ++life) {
    engine::Object& object = Utils::Spawn(*world.Template(Path()), {0, 4});
    world.Frames(1);
    std::vector<std::vector<float>> states;
    for (const GameUnit* unit : world.FindAll<GameUnit>())
      if (unit != &vehicle) states.push_back({unit->CurrentHp(), 1.f * unit->IsPausing, 1.f * unit->CanBeAttacked});
    for (const Weapon* gun : world.FindAll<Weapon>()) {
      const engine::Vec3& place = gun->transform.LocalPosition();
      states.push_back({std::round(10 * place.x), std::round(10 * place.y)});
    }
    if (life == 1) first = states;
    EXPECT_EQ(states, first);
    if (auto* unit = object.Get<Enemy>()) {
      unit->TakeDamage(1);
      unit->CanBeAttacked = false;
      unit->Pause();
    }
    world.Frames(5);
    Utils::DespawnAll();
  }
}
PLAY_CONTENT(SecondLives, "templates/Enemies/", ".json");

struct SetPieceTemplates : engine::ContentTest, Field {};
TEST_P(SetPieceTemplates, StandWithoutComplaint) {
  Utils::Spawn(*world.Template(Path()), {0, 2});
  world.Frames(120);
}
PLAY_CONTENT(SetPieceTemplates, "templates/SetPieces/", ".json");

TEST_F(SetPieces, ARaftGoesDownWithItsRiderEachTime) {
  for (int life = 1; life <= 2; ++life) {
    Raft& raft = Put<Raft>("SetPieces/Raft");
    world.Frames(2);
    ASSERT_TRUE(raft.Unit->IsAlive());
    raft.Unit->TakeDamage(raft.Unit->HP());
    EXPECT_FALSE(raft.object.IsActive());
  }
}

TEST_F(SetPieces, ABossesGateClosesBehindWhoTurnsAsideAtOnce) {
  const GateWarning& gate = Put<GateWarning>("Maps/ValleyBossGate");
  vehicle.transform.SetPosition({0, 4});
  world.Frames(2);
  vehicle.transform.SetPosition({4, 4.82f});  // as low as the wall lets it drive
  world.Frames(2);
  EXPECT_EQ(gate.State(), GateWarningState::Close);
}

TEST_F(SetPieces, ABombBurstsAtATouchAndLeavesFire) {
  Put<GameUnit>("SetPieces/FireBomb", {0.3f, 0});
  ASSERT_TRUE(RunUntil(world, 1, [&] { return world.Find<AOEEffect>() != nullptr; }));
  EXPECT_EQ(vehicle.CurrentHp(), 100'000 - 40) << "a fifth, once";
  EXPECT_FLOAT_EQ(world.Find<AOEEffect>()->Radius, 1.4f);
}

TEST_F(SetPieces, ADoorThatClosesWhileItOpensStaysClosed) {
  TrapDoorZ20& door = Put<TrapDoorZ20>("SetPieces/TrapDoor");
  door.GoDisable();
  door.GoActive();
  world.Frames(120);
  EXPECT_TRUE(door.BlockDoor->IsActive());
  door.GoDisable();
  world.Frames(70);
  EXPECT_TRUE(door.BlockDoor->IsActive());
  world.Frames(20);
  EXPECT_FALSE(door.BlockDoor->IsActive());
}

TEST_F(SetPieces, APatrolBeginsOnceAllHaveArrivedAndClosesItsRanks) {
  AIEnemyGroup& group = Put<AIEnemyGroup>("SetPieces/Patrol");
  group.Columns = 3;
  group.Rows = 1;
  group.SpaceX = 1;
  group.CreateFormation();
  EXPECT_EQ(group.Positions, (std::vector<engine::Vec2>{{-1, 0}, {0, 0}, {1, 0}}));
  group.Spawn();
  ASSERT_TRUE(RunUntil(world, 12, [&] { return group.transform.Position().x < -1.9f; }));
  EXPECT_EQ(group.Enemies.at(1)->Mover->MoveSpeed(), 1) << "in step, whatever their own speed";
  group.Enemies.at(1)->Die();
  ASSERT_TRUE(RunUntil(world, 8, [&] { return group.Enemies.back()->transform.Position().x > 2; }));
  EXPECT_EQ(group.Positions, (std::vector<engine::Vec2>{{-1, 0}, {1, 0}}));
}

TEST_F(SetPieces, AParadeMarchesAsOneUntilTheLastHasFallen) {
  auto& squad = Put<Boss18EnemyLineUp>("SetPieces/Parade", {0, 6});
  int moves = 0, ends = 0;
  squad.OnTeamMoveDone.Add(&squad, [&] { ++moves; });
  squad.OnAllTeamDie.Add(&squad, [&] { ++ends; });
  squad.SetLineUp(squad.object.Need<Boss18SpawnLineupConfig>());
  squad.TeamMove({0, 4});
  ASSERT_TRUE(RunUntil(world, 4, [&] { return moves == 1; }));
  for (Enemy* member : world.FindAll<Enemy>()) {
    EXPECT_NEAR(member->transform.Position().y, 3.7f, 0.8f);
    member->Die();
  }
  EXPECT_EQ(ends, 1);
  EXPECT_FALSE(squad.object.IsActive());
}

TEST_F(SetPieces, DronesRingTheVehicleWhenTheirMotherAttacks) {
  for (int life = 1; life <= 2; ++life) {
    auto& mother = Put<DynamicEnemy>("Enemies/FlyerMother", {0, 5});
    auto& drone = Put<EnemyLineUp>("Enemies/FlyerDrone", {3, 8});
    drone.leader = mother;
    drone.StartSetUp();
    EXPECT_TRUE(RunUntil(world, 12, [&] { return std::abs(drone.transform.Position().Length() - 3.6f) < 0.01f; }));
    Utils::DespawnAll();
  }
}

TEST_F(SetPieces, SnakesCannotHideWhileTheirCharmerPlays) {
  const engine::Object& pit = Utils::Spawn(*world.Template("SetPieces/SnakePit"), {0, 7});
  SnakeCharmer& charmer = *pit.GetInChildren<SnakeCharmer>();
  const Enemy& snake = *charmer.InEffectEnemy.at(0);
  world.Frames(120);
  EXPECT_FALSE(snake.CanBeAttacked) << "the vehicle is far";
  EXPECT_TRUE(RunUntil(world, charmer.IdleTime, [&] { return snake.CanBeAttacked; }));
  world.Frames(120);
  EXPECT_TRUE(snake.CanBeAttacked);
  charmer.Die();
  world.Frames(5);
  EXPECT_FALSE(snake.CanBeAttacked);
}

TEST_F(SetPieces, TheCaptainGetsHisOwnSpeedBackAndRestsInCover) {
  auto& captain = Put<CaptainSummonerAimingController>("Enemies/SoldierCaptain");
  const BaseMover& legs = *captain.object.Need<Enemy>().Mover;
  const float speed = legs.MoveSpeed();
  captain.lsHidePos = {{3, 5}};
  world.Frames(30);
  captain.StartAttack();  // a second time
  ASSERT_TRUE(RunUntil(world, 12, [&] { return captain.hideDone; }));
  EXPECT_EQ(legs.MoveSpeed(), speed);
  EXPECT_LT((captain.transform.Position() - captain.hidePos).Length(), 0.5f);
}

}  // namespace
}  // namespace ZD
