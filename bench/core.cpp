// What objects cost: a frame over many, a copy of a template, one taken from a pool; and what a frame allocates.
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/core/world.h"
#include "game/core/pool/object_pooler.h"

namespace {

using namespace engine;

// Times three things apart: a running world, copies of a template, and the same template taken
// from a pool. Still does nothing and Turning only adds two numbers, so the figures show what the
// engine itself takes. Copy and TakeAHundredFromPool use the same five objects from ENEMY, and put
// away what they made with the timer paused.
struct Still : Component {};
struct Turning : Component {
  float speed = 90;
  void Fields(FieldList& f) override { f("speed", speed); }
  void OnFrame() override { angle += speed; }
  float angle = 0;
};
const Registered<Still> still;
const Registered<Turning> turning;

// 10,000 objects in groups of ten; 3,000 do something in each frame.
void Frame(benchmark::State& state) {
  World world;
  for (int i = 0; i < 1000; ++i) {
    Object& parent = world.Create("group");
    for (int k = 0; k < 9; ++k) {
      Object& object = world.Create("object", &parent);
      // Three of nine children turn, so the 1,000 groups give 3,000 objects with work, 6,000 Still
      // ones and 1,000 parents with neither.
      if (k < 3)
        object.Add<Turning>();
      else
        object.Add<Still>();
    }
  }
  // What the first frames allocate is left out: the count begins only after them.
  world.Frames(3);
  const size_t before = allocations;
  for (auto _ : state) world.Frame(0.001);
  state.counters["allocations"] = static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}
BENCHMARK(Frame)->Unit(benchmark::kMicrosecond);

// Five objects with eight components.
const char* const ENEMY = R"({ "components": { "Turning": {}, "Still": {} }, "children": {
    "Body": { "components": { "Turning": {}, "Still": {} }, "children": {
        "Gun": { "components": { "Turning": {} } }, "Wheels": { "components": { "Turning": {} } } } },
    "Shadow": { "components": { "Still": {}, "Turning": {} } } } })";

void Copy(benchmark::State& state) {
  World world;
  world.DefineTemplate("Enemy", ENEMY);
  const Object& original = *world.Template("Enemy");
  for (auto _ : state) {
    Object& copy = world.Copy(original);
    state.PauseTiming();
    copy.Destroy();
    world.Frame(0);
    state.ResumeTiming();
  }
}
BENCHMARK(Copy)->Unit(benchmark::kMicrosecond);

void TakeAHundredFromPool(benchmark::State& state) {
  World world;
  world.DefineTemplate("Enemy", ENEMY);
  const Object& original = *world.Template("Enemy");
  ZD::ObjectPooler& pool = world.Create("Pool").Add<ZD::ObjectPooler>();
  std::vector<Object*> taken(100);
  for (auto _ : state) {
    // The time reported is for a hundred, so divide it by 100 to compare it with Copy. All go back
    // before the next round, which can then take them again.
    for (Object*& one : taken) one = &pool.Spawn(original, {1, 2}, 90);
    state.PauseTiming();
    for (Object* one : taken) pool.Despawn(*one);
    world.Frame(0);
    state.ResumeTiming();
  }
}
BENCHMARK(TakeAHundredFromPool)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
