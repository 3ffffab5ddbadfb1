// Draws all pictures of a folder side by side, with their names: what does not belong is seen at once.
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/world.h"
#include "engine/render/camera.h"
#include "engine/render/sprite.h"
#include "engine/render/text.h"
#include "engine/render/window.h"

using namespace engine;

namespace {

constexpr float CELL = 1.44f, ROOM = 1.2f;  // world units

std::vector<std::string> PicturesIn(const std::string& folder) {
  std::vector<std::string> paths;
  for (const auto& file : std::filesystem::recursive_directory_iterator("assets/art/" + folder))
    if (file.path().extension() == ".svg")
      paths.push_back(std::filesystem::relative(file.path(), "assets/art").replace_extension().string());
  if (paths.empty()) throw std::invalid_argument("There is no picture in assets/art/" + folder + ".");
  std::sort(paths.begin(), paths.end());
  return paths;
}

void Add(World& world, const std::string& path, Vec2 middle, ELook look) {
  auto& sprite = world.Create(path, nullptr, middle + Vec2{0, 0.1f}).Add<SpriteRenderer>();
  sprite.picture = Asset<Picture>(path);
  sprite.look = look;
  Box box = sprite.LocalBounds();
  float scale = std::min(1.0f, ROOM / std::max(box.Size().x, box.Size().y));
  sprite.transform.SetScale(scale);
  sprite.transform.Move(-(box.Center() * scale));

  auto& name = world.Create("Name", nullptr, middle - Vec2{0, CELL / 2 - 0.08f}).Add<WorldText>();
  name.style.size = 13;
  name.style.align = ELineAlign::Middle;
  name.width = CELL * 100;
  name.SetText(path.substr(path.rfind('/') + 1) +
               (scale < 1 ? " <color=#ffffff80>÷" + std::to_string(1 / scale).substr(0, 3) : ""));
}

}  // namespace

int main(int count, char** words) try {
  ELook look = ELook::Normal;
  if (count < 3 || (count > 3 && !FromJson('"' + std::string(words[3]) + '"', look))) {
    std::puts("sheet FOLDER FILE.png [Grey|White]\n  FOLDER is below assets/art/: \"enemies\"");
    return 1;
  }
  auto paths = PicturesIn(words[1]);
  const size_t columns = std::max(5.0, std::ceil(std::sqrt(double(paths.size()) * 9 / 16)));  // as high as a screen
  const size_t rows = (paths.size() + columns - 1) / columns;
  float width = CELL * float(columns), height = std::max(CELL * float(rows), width * 16 / 9);
  constexpr float PIXELS = 150;  // a world unit
  Window window({"sheet", int(width * PIXELS), int(height * PIXELS), true});
  World world;
  world.Create("Camera", nullptr, {width / 2, -height / 2}).Add<Camera>().SetSize(height / 2);
  auto& ground = world.Create("Ground", nullptr, {width / 2, -height / 2}).Add<SpriteRenderer>();
  ground.picture =
      Asset<Picture>(Picture::FromBytes("<svg viewBox='0 0 8 8'><path fill='#6f8560' d='M0 0h8v8H0z'/></svg>"));
  ground.SetSize({width, height});
  ground.sorting.layer = "Background";
  for (size_t i = 0; i < paths.size(); ++i)
    Add(world, paths[i], {(float(i % columns) + 0.5f) * CELL, -(float(i / columns) + 0.5f) * CELL}, look);
  world.Frame(0.02);
  window.Draw(world);
  Pixels shot = window.Screenshot();  // higher than needed for a few pictures
  shot.height = std::min(shot.height, int(CELL * float(rows) * PIXELS));
  return SavePng(shot, words[2]) ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
