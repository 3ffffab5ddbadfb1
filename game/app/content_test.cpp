#include <gtest/gtest.h>

#include <filesystem>

#include "engine/ai/tree_graph.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/data/tables/table.h"

namespace ZD {
namespace {

template <class T>
void LoadAll(const char* folder, const char* ending) {
  const std::filesystem::path top = engine::AssetFile(folder);
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top)) {
    std::filesystem::path file = entry.path().lexically_relative(top);
    if (file.extension() == ending) engine::Asset<T>(file.replace_extension().generic_string());
  }
}

// Whatever is below assets/ can be shown to players. Each complaint names its file, the place in it and what was
// expected there.
TEST(Content, HoldsNoMistakes) {
  engine::World world;
  for (TableEntry* table : TableEntry::All()) table->Load();
  world.LoadAll();
  for (const engine::LanguageInfo& language : engine::Language::All()) world.Part<engine::Language>().Set(language);
  LoadAll<engine::Picture>("art", ".svg");
  LoadAll<engine::TreeGraph>("trees", ".tree");
}

}  // namespace
}  // namespace ZD
