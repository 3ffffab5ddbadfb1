// What a full battle costs to prepare for drawing, and how soon its pictures are there.
#include <benchmark/benchmark.h>

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/core/asset_files.h"
#include "engine/core/world.h"
#include "engine/render/camera.h"
#include "engine/render/draw_list.h"
#include "engine/render/drawing.h"
#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/render/window.h"
#include "engine/store/folder.h"

namespace engine {
namespace {

// Times filling a draw list from a crowded battle, then loading every SVG below art. Somewhere
// scatters objects without random numbers, so each run has the same picture: it keeps the fraction
// of two products and stretches it over x from -3.5 to 3.5 and y from -6 to 6. Number 2 gives
// 0.236 and 0.762, so about (-1.85, 3.14). The program's entry sends data and cache to a temporary
// folder before anything runs, and deletes it last.
Vec2 Somewhere(int number) {
  return {std::fmod(number * 0.618f, 1.0f) * 7 - 3.5f, std::fmod(number * 0.381f, 1.0f) * 12 - 6};
}

void AddSprite(World& world, Object* parent, const char* picture, const char* layer, Vec2 at, int order = 0) {
  auto& sprite = world.Create("Sprite", parent, at).Add<SpriteRenderer>();
  sprite.picture = Asset<Picture>(picture);
  sprite.sorting = {layer, order};
}

// 3,000 bullets, 500 units of 6 parts, each unit sorted as one by its height, and 2,000 particles.
void FillBattle(World& world) {
  world.Create("Camera").Add<Camera>();
  for (int i = 0; i < 3000; ++i) AddSprite(world, nullptr, "bullets/rifle_bullet", "Bullet", Somewhere(i));
  for (int i = 0; i < 500; ++i) {
    Object& unit = world.Create("Unit", nullptr, Somewhere(i));
    // A lower unit gets a larger order: y = 2 gives 9900, y = -2 gives 10100.
    unit.Add<SortingGroup>().sorting = {"Objects", 10000 - int(unit.transform.Position().y * 50)};
    for (int part = 0; part < 6; ++part)
      AddSprite(world, &unit,
                part < 2   ? "enemies/soldier_foot"
                : part < 4 ? "enemies/rifleman_body"
                           : "enemies/rifleman_gun",
                "Default", Somewhere(i), part);
  }
  for (int i = 0; i < 20; ++i) {
    auto& smoke = world.Create("Smoke", nullptr, Somewhere(i)).Add<ParticleSystem>();
    smoke.pictures = {Asset<Picture>("effects/smoke_puff")};
    smoke.sorting.layer = "Effects";
    // Far longer than the run should last, so the number of particles holds steady.
    smoke.lifetime = 1000;
    smoke.speed = 0.001f;
    smoke.spin = 90;
    smoke.Emit(100);
  }
}

void PrepareBattle(benchmark::State& state) {
  Window window({"bench", 720, 1280, true});
  World world;
  FillBattle(world);
  world.Frames(2);
  window.Draw(world);  // makes the pictures
  DrawList list;
  for (auto _ : state) {
    world.Part<Drawing>().Draw(list);
    benchmark::DoNotOptimize(list.vertices.data());
  }
  // Each quad has four vertices.
  state.counters["quads"] = double(list.vertices.size()) / 4;
  state.counters["calls"] = double(list.batches.size());
}
BENCHMARK(PrepareBattle)->Unit(benchmark::kMicrosecond);

std::vector<std::string> AllPictures() {
  std::vector<std::string> paths;
  // Cuts at the last dot: "units/tank.svg" becomes "units/tank".
  for (const std::string& file : AssetsBelow("art"))
    if (file.ends_with(".svg")) paths.push_back(file.substr(0, file.rfind('.')));
  return paths;
}

// All that we have, for a large phone; argument 1 takes them from the cache on disk.
void LoadPictures(benchmark::State& state) {
  Window window({"bench", 1080, 2340, true});
  auto paths = AllPictures();
  for (auto _ : state) {
    // The run with 0 comes first, so its last pass leaves the cache that the run with 1 reads.
    if (!state.range(0)) std::filesystem::remove_all(CacheFolder() + "/pictures");
    // Holds the pictures until the pass ends, then lets go of them before the next.
    std::vector<std::shared_ptr<Picture>> pictures;
    for (const std::string& path : paths) pictures.push_back(Picture::Load(path));
    Picture::SetPatience(60);
    for (const auto& picture : pictures) picture->Find();
  }
  state.counters["pictures"] = double(paths.size());
}
BENCHMARK(LoadPictures)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
}  // namespace engine

int main(int count, char** words) {
  std::string folder = std::filesystem::temp_directory_path() / "varlok-bench";
  // Has to come before OpenDataFolder, and replaces values that are already set.
  setenv("XDG_DATA_HOME", folder.c_str(), true);
  setenv("XDG_CACHE_HOME", (folder + "/cache").c_str(), true);
  engine::OpenDataFolder("bench");
  benchmark::Initialize(&count, words);
  benchmark::RunSpecifiedBenchmarks();
  std::filesystem::remove_all(folder);
}
