#include "game/units/player_mate.h"
#include "game/units/unit_kind.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/turrets/bunker_throw_bomb.h"
#include "game/vehicle/turrets/free_fire_action.h"
#include "game/vehicle/turrets/turret.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

class TurretsTest : public TestRange {
 protected:
  void SetUp() override { Wear(); }
};

TEST_F(TurretsTest, ATowerShootsEnemiesBeforeCratesInEachOfItsLives) {
  GameUnit& crate = world.Create("Crate", nullptr, {21.5f, 0}).Add<GameUnit>();
  crate.object.SetLayer(engine::LayerNumber("HITABLE"));
  crate.object.Add<engine::CircleCollider>().SetRadius(0.3f);
  crate.unitAttribute.Install(1e5f, 0, 0);
  TestTarget& enemy = Stand({20, 3});
  auto raise = [&] {
    auto& tower = Spawn<MiniTower>("Allies/MiniTower", {20, 0});
    tower.SetUp(2.2f, 20, 2, 1.5f);
    tower.Init(*tank);
    Pass(3);
  };
  raise();
  EXPECT_EQ(Percent(enemy), 4 * 150) << "twice a second, once it has seen him";
  EXPECT_EQ(crate.CurrentHp(), 1e5f);
  EXPECT_TRUE(Active<MiniTower>().empty());
  enemy.SetCurrentHp(0);
  raise();
  EXPECT_FLOAT_EQ(1e5f - crate.CurrentHp(), 4 * 1.5f * tank->Damage());
}

TEST_F(TurretsTest, AWiderCircleFindsMoreAndOfEqualsTheFirstStays) {
  auto& tower = Spawn<MiniTower>("Allies/MiniTower", {30, 0});
  tower.Init(*tank);
  TestTarget& first = Stand({30, 12});
  Pass(0.1f);
  EXPECT_EQ(tower.GetNearestUnit(), nullptr);
  tower.object.GetInChildren<LoCot_Range>()->UpdateRadius(12);
  Pass(0.1f);
  Stand({30, -12});
  Pass(0.1f);
  tower.AddUnit(first);  // as by a second collider
  EXPECT_EQ(tower.GetNearestUnit(), &first);
}

TEST_F(TurretsTest, ASalvoIsSharedAmongTheFourNearest) {
  std::vector<TestTarget*> enemies;
  for (int i = 0; i < 5; ++i)
    enemies.push_back(&Stand(engine::Direction(72.0f * static_cast<float>(i)) * (4 + 0.4f * static_cast<float>(i))));
  Spawn<FreeFireAction>("Allies/RocketSalvo").Init(*tank);
  Pass(3);
  std::vector<int> lost;
  for (TestTarget* enemy : enemies) lost.push_back(Percent(*enemy));
  EXPECT_EQ(lost, (std::vector{200, 200, 100, 100, 0}));

  Spawn<FreeFireAction>("Allies/RocketSalvo", {40, 0}).Init(*tank);
  Pass(0.2f);
  EXPECT_EQ(Active<BaseBullet>().size(), 6u) << "all around, with nobody there";
  Pass(3);
  drive.SetState(GameState::Ready);
  Spawn<FreeFireAction>("Allies/RocketSalvo").Init(*tank);
  Pass(0.2f);
  EXPECT_TRUE(Active<BaseBullet>().empty());
}

TEST_F(TurretsTest, APostBoxThrowsUntilItsTimeIsUp) {
  auto& box = Spawn<BunkerThrowBomb>("Bullet/Player/Bunker Bomb Throw");
  box.UpdateStats(10, 3.5f, 1);
  box.StartAttack();
  std::vector<size_t> flying;
  Pass(0.1f);
  for (int second = 0; second < 5; ++second, Pass(1)) flying.push_back(Active<BaseBullet>().size());
  EXPECT_EQ(flying, (std::vector<size_t>{0, 1, 1, 1, 0}));
  EXPECT_FALSE(box.IsRunning());
}

TEST_F(TurretsTest, AMateHurtsEnemiesAndIsNone) {
  const TestTarget& enemy = Stand({20, 3});
  auto& mate = Spawn<PlayerMate>("Allies/TowerGun", {20, 0});
  mate.unitType = EEnemyType::Town;
  EXPECT_FALSE(mate.IsEnemy() || AsEnemy(&mate) || KindOf(mate) != EEnemyType::None);
  mate.Attack();
  Pass(1);
  EXPECT_GT(enemy.Lost(), 0);
}

}  // namespace
}  // namespace ZD
