// What 3,000 real bullets of enemies cost in a frame with one physics step: straight, curving, waving and homing ones
// and some rockets, among walls and around a vehicle. Those that end are fired anew, which is counted too.
#include <benchmark/benchmark.h>

#include "engine/time/clock.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/units/test_field.h"

namespace ZD {

// Keeps 3,000 bullets in flight: each has a number and a slot in flying, and the frame function
// fills the slots whose bullets have ended before it runs the world for one step. The number alone
// settles gun and course, so the mixture stays the same however often bullets are replaced. Place
// and angle are drawn at random.
constexpr int BULLETS = 3000, WALLS = 100;
constexpr float WIDTH = 11, HEIGHT = 60;

static engine::Vec2 Anywhere() { return {engine::RandomFloat(-WIDTH, WIDTH), engine::RandomFloat(-HEIGHT, HEIGHT)}; }

static Bullet& Fire(Weapon& gun, int number, engine::Object& target) {
  Bullet& bullet = gun.SpawnBullet(Anywhere());
  // A rocket gets its speed and target directly and starts with Init; it takes no Flight.
  if (auto* rocket = dynamic_cast<Rocket*>(&bullet)) {
    rocket->bulletSpeed = 4;
    rocket->target = target;
    rocket->Init();
    return bullet;
  }
  engine::Flight flight = gun.MakeFlight(3, engine::RandomFloat(0, 360));
  // Of the numbers 0 to 99, 10 curve, 10 wave and 5 home in (3, 23, 43, 63 and 83); 0 is a rocket,
  // and the rest fly straight.
  if (number % 10 == 1) flight.turn = 20;
  if (number % 10 == 2) flight.course = engine::ECourse::Waving, flight.waveSpeed = 8, flight.waveRange = 40;
  if (number % 20 == 3) flight.course = engine::ECourse::Homing, flight.target = target, flight.homingSpeed = 30;
  BulletService::ShotBullet(bullet, 1, flight);
  return bullet;
}

static void MixedBullets(benchmark::State& state) {
  TestField field(1e7f);
  engine::World& world = field.world;
  for (int i = 0; i < WALLS; ++i) {
    engine::Object& wall = world.Create("Wall", nullptr, Anywhere());
    wall.SetLayer(engine::LayerNumber("OBSTACLE"));
    wall.Add<engine::BoxCollider>();
  }
  std::vector<Weapon*> guns;
  for (const char* kind : {"Small", "Ball", "Big", "Dart", "Plasma", "Rocket"}) {
    guns.push_back(&world.Create("Gun").Add<Weapon>());
    guns.back()->bulletTemplate = world.Template(std::string("Bullets/Enemy/") + kind);
  }
  std::vector<engine::LifeRef<Bullet>> flying(BULLETS);
  const auto frame = [&] {
    for (int i = 0; i < BULLETS; ++i)
      if (!flying[i]) flying[i] = Fire(*guns[i % 100 == 0 ? 5 : i % 5], i, field.vehicle.object);
    world.Frame(engine::Clock::STEP);
  };
  // The first call fires all 3,000, as the slots are still empty; these untimed frames keep that
  // out of the result.
  for (int i = 0; i < 300; ++i) frame();
  for (auto _ : state) frame();
  state.SetLabel("a frame of 3,000; the aim is 0.6 ms");
}
BENCHMARK(MixedBullets)->Unit(benchmark::kMillisecond);

}  // namespace ZD

BENCHMARK_MAIN();
