// What 500 walking units of six parts cost in a frame: by animators that move objects, and as skeletons.
#include <benchmark/benchmark.h>

#include "engine/anim/animator.h"
#include "engine/anim/animator_states.h"
#include "engine/anim/skeleton.h"
#include "engine/core/world.h"

namespace {

using namespace engine;

// Both benchmarks give 500 units the same looping half-second clip, and only the frames after that
// are timed. Animators builds each unit as a parent with six children, 3,500 objects in all, with
// an Animator on the parent. Skeletons makes one object a unit and names the parts as bones in a
// text that all units share.
constexpr int UNITS = 500;
constexpr const char* PARTS[] = {"Body", "Gun", "Left", "Right", "Key", "Head"};
constexpr const char* TRACKS = R"(
    Left y 0.09 -0.09 0.09
    Right y -0.09 0.09 -0.09
    Body turn -4 4 -4
    Gun y OutQuad 0 -0.1@0.05 0
    Key scale-x 1 -1 1
    Head turn 0 10 -10 0
)";

void Animators(benchmark::State& state) {
  World world;
  Asset<AnimatorStates> states(std::make_shared<AnimatorStates>("Run loop 0.5" + std::string(TRACKS), "bench"));
  for (int i = 0; i < UNITS; ++i) {
    Object& unit = world.Create("unit");
    for (const char* part : PARTS) world.Create(part, &unit);
    unit.Add<Animator>().Use(states);
  }
  for (auto _ : state) world.Frame(1.0 / 60);
}

void Skeletons(benchmark::State& state) {
  World world;
  std::string text = "bones\n hip\n";
  for (const char* part : PARTS) text += "  " + std::string(part) + "\n";
  // TRACKS starts with a line break, so its tracks follow right below the clip's line, here as in
  // Animators.
  Asset<SkeletonData> data(std::make_shared<SkeletonData>(text + "clips\n  Run loop 0.5" + TRACKS, "bench"));
  for (int i = 0; i < UNITS; ++i) {
    Skeleton& unit = world.Create("unit").Add<Skeleton>();
    unit.Use(data);
    unit.Play("Run", true);
  }
  for (auto _ : state) world.Frame(1.0 / 60);
}

BENCHMARK(Animators)->Unit(benchmark::kMicrosecond);
BENCHMARK(Skeletons)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
