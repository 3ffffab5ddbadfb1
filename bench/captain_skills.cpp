// What each captain's skill costs among 70 enemies who never fall, over its first eight seconds. The aim is 0.5 ms a
// frame; "nobody" is the same crowd without a skill.
#include <benchmark/benchmark.h>

#include "engine/render/camera.h"
#include "engine/time/random.h"
#include "game/battle/test_drive.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/profile/test_player.h"
#include "game/units/enemy.h"

namespace ZD {

static constexpr int SKILLS = 20;

static void Surround(engine::World& world) {
  for (int i = 0; i < 70; ++i) {
    const engine::Vec2 place{static_cast<float>(i % 7) - 3, static_cast<float>(i / 7) * 1.2f - 5.4f};
    Enemy& enemy = world.Copy(*world.Template("Enemies/Rifleman"), place).Need<Enemy>();
    enemy.GoDisable();
    enemy.unitAttribute.Install(1e9f, 0, 0);
  }
}

static void Skill(benchmark::State& state) {
  TestPlayer profile;
  engine::World& world = profile.world;
  engine::SeedRandom(1);
  world.Create("Camera").Add<engine::Camera>();
  world.Create("Drive").Add<TestDrive>().Tank().SetCanShoot(false);
  Surround(world);
  world.Frames(30);
  const auto skill = static_cast<ESkillCaptain>(state.range());
  if (state.range() < SKILLS) {
    CaptainInventory::Current().AddCaptain(static_cast<ECaptain>(skill));
    BaseActiveSkill::Cast(skill, {});
  }
  for (auto _ : state) world.Frame(1.0 / 60);
  state.SetLabel(state.range() < SKILLS ? std::string(engine::NameOf(skill)) : "nobody");
}
BENCHMARK(Skill)->DenseRange(0, SKILLS)->Iterations(8 * 60)->Unit(benchmark::kMillisecond);

}  // namespace ZD

BENCHMARK_MAIN();
