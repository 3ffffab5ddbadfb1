// What the vehicle costs at its wildest: two drones, ten skills, and 300 bullets with all effects among 40 enemies.
// The aim is 0.5 ms a frame.
#include <benchmark/benchmark.h>

#include "engine/render/camera.h"
#include "engine/time/random.h"
#include "game/battle/test_drive.h"
#include "game/profile/test_player.h"
#include "game/units/enemy.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/tank_weapon.h"

namespace ZD {

// Times frames in which a vehicle with drones and many skills fights 40 enemies. Storm seeds the
// random numbers first, then sets up camera, vehicle, skills and enemies, and runs 180 frames
// untimed to get the battle going. LearnTenSkills writes to the gun and bullet stats of the tank
// that Drive returns, so it has to come after Drive.
static void LearnTenSkills(BaseTank& tank) {
  TankWeapon& gun = *tank.mainWeapon;
  gun.UpdateBulletMultishot(2);
  gun.UpdateBulletFrontBullet(4);
  gun.UpdateBulletDiagonalBullet(9);
  BulletStats& bullets = tank.bulletStats;
  bullets.stats_piercing_shot.SetValue(2, 0.2f);
  bullets.stats_flame_strike.SetValue(0.3f, 0.2f, 0.5f, 3);
  bullets.stats_poison_strike.SetValue(0.3f, 0.2f, 0.5f, 3);
  bullets.stats_thunder_strike.SetValue(0.1f, 0.3f, 2, 3);
  bullets.stats_terrorist.SetValue(0.5f, 0.3f, 2);
  bullets.iceSkill_Stats.Setup(0.3f, 0.3f, 0.3f, 2);
  bullets.shockStrike_Stats.Setup(0.1f, 0.1f, 1);
}

static BaseTank& Drive(engine::World& world) {
  engine::Object& object = world.Create("Drive");
  // Off while the component is added and its drones are named, so that it becomes active with them
  // in place.
  object.SetActive(false);
  TestDrive& drive = object.Add<TestDrive>();
  drive.drones = {"PaperPigeon", "Beehive"};
  object.SetActive(true);
  return drive.Tank();
}

// They stand ahead in four ranks, and never fall.
static void LineUp(engine::World& world) {
  for (int i = 0; i < 40; ++i) {
    // The remainder picks the column, the whole quotient the rank: i = 23 stands in column 3 of
    // rank 2, at about (-1.05, 5.6).
    const engine::Vec2 place{static_cast<float>(i % 10) * 0.7f - 3.15f, 4.2f + static_cast<float>(i / 10) * 0.7f};
    Enemy& enemy = world.Copy(*world.Template("Enemies/Rifleman"), place).Need<Enemy>();
    enemy.GoDisable();
    enemy.unitAttribute.Install(1e9f, 0, 0);
  }
}

static void Storm(benchmark::State& state) {
  TestPlayer profile;
  engine::World& world = profile.world;
  engine::SeedRandom(1);
  world.Create("Camera").Add<engine::Camera>();
  BaseTank& tank = Drive(world);
  LearnTenSkills(tank);
  LineUp(world);
  tank.SetImmortaling(true);
  tank.tankStats.AttackSpeed.SetValueCount(20);
  world.Frames(180);
  for (auto _ : state) world.Frame(1.0 / 60);
  // Counted once, after the last frame, and only bullets still running.
  state.counters["bullets"] =
      static_cast<double>(std::ranges::count_if(world.FindAll<BaseBullet>(), &BaseBullet::IsRunning));
  state.SetLabel("a frame");
}
BENCHMARK(Storm)->Unit(benchmark::kMillisecond);

}  // namespace ZD

BENCHMARK_MAIN();
