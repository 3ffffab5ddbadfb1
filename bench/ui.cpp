// What a busy screen costs a frame: 400 widgets and a list of 1,000 rows, at rest and while it scrolls; and how long a
// popup takes to open.
#include <benchmark/benchmark.h>

#include "engine/core/world.h"
#include "engine/render/draw_list.h"
#include "engine/render/drawing.h"
#include "engine/render/window.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"

namespace engine {
namespace {

constexpr const char* SCREEN = R"({ "extends": "Kit/Canvas", "children": {
    "Cells": { "components": { "Rect": { "anchors": "FillTop", "pivot": [0.5, 1], "size": [0, 600] }, "Grid": { "cell": [60, 60] } } },
    "List": { "use": "Kit/List", "components": { "Rect": { "anchors": "Bottom", "pivot": [0.5, 0], "size": [700, 600] }, "List": { "cell": "Kit/Row" } } } } })";

void BusyScreen(benchmark::State& state) {
  Window window({"bench", 720, 1280, true});
  World world;
  world.DefineTemplate("Busy", SCREEN);
  Object& screen = world.Copy(*world.Template("Busy"));
  for (int i = 0; i < 90; ++i) world.Copy(*world.Template("Kit/Cell"), screen.Child("Cells"));
  List& list = *world.Find<List>();
  list.Show(1000, [](Object& row, int i) { row.Child("Title")->Need<Label>().SetText("Row " + std::to_string(i)); });
  world.Frames(2);
  window.Draw(world);  // makes the pictures
  DrawList triangles;
  for (auto _ : state) {
    if (state.range(0)) world.Find<Scroll>()->SetVelocity({0, 1000});
    world.Frame(1.0 / 60);
    world.Part<Drawing>().Draw(triangles);
  }
  state.counters["widgets"] = static_cast<double>(world.FindAll<Graphic>().size());
  state.counters["batches"] = static_cast<double>(triangles.batches.size());
}
BENCHMARK(BusyScreen)->ArgName("scrolls")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

// From the call to its triangles, the first frame with it included.
void OpenPopup(benchmark::State& state) {
  Window window({"bench", 720, 1280, true});
  World world;
  for (auto _ : state) {
    Object& popup = world.Copy(*world.Template("Kit/SamplePopup"));
    window.Draw(world);
    state.PauseTiming();
    popup.Destroy();
    world.Frame(1.0 / 60);
    state.ResumeTiming();
  }
}
BENCHMARK(OpenPopup)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace engine

BENCHMARK_MAIN();
