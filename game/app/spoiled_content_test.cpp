// Templates of the game with wrong values in random places: whatever their authors write, the game goes on.
#include <gtest/gtest.h>

#include <filesystem>
#include <random>

#include "engine/core/asset.h"
#include "engine/core/data.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace ZD {
namespace {

using engine::Data;

std::mt19937 chance;
size_t Any(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(chance); }

// Puts something else in the place of a value somewhere below.
void Spoil(Data& data) {
  if (const auto& members = data.AsObject(); !members.empty() && Any(8) > 0) {
    auto [name, value] = members[Any(members.size())];
    Spoil(value);
    return data.Set(name, value);
  }
  if (Data::List list = data.AsList(); !list.empty() && Any(8) > 0) {
    Spoil(list[Any(list.size())]);
    data = list;
    return;
  }
  static const Data WRONG[] = {nullptr,
                               true,
                               0,
                               -1,
                               1e30,
                               "",
                               "@",
                               "@../..",
                               "Enemies/Nothing",
                               Data::List{},
                               Data::List{1, "x", Data::Members{}},
                               Data::Members{{"x", 1}}};
  data = WRONG[Any(std::size(WRONG))];
}

TEST(SpoiledContent, NeverEndsTheGame) {
  engine::LogListener listener([](engine::ELog, std::string_view) {});
  std::vector<std::string> names;
  const std::filesystem::path top = engine::AssetFile("templates");
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top))
    if (entry.path().extension() == ".json")
      names.push_back(entry.path().lexically_relative(top).replace_extension().generic_string());
  std::ranges::sort(names);
  for (unsigned seed = 0; seed < 500; ++seed) {
    chance.seed(seed);
    const std::string& name = names[Any(names.size())];
    std::string text;
    Data form;
    ASSERT_TRUE(engine::ReadAsset("templates/" + name + ".json", text) && engine::ParseJson(text, form)) << name;
    for (size_t i = 0, count = 1 + Any(3); i < count; ++i) Spoil(form);
    engine::World world;
    world.DefineTemplate(name, engine::ToJson(form));
    world.Copy(*world.Template(name));
    world.Frames(4, 0.03);
  }
}

}  // namespace
}  // namespace ZD
