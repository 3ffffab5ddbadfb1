/*
 * Two tests go over the assets. The first loads tables, templates, languages, pictures and trees,
 * so that each loader can complain of its own files. The second gathers the words in the game's
 * code and data and demands that the path of each picture, sound and movement can be put together
 * from them. File names alone don't count as a use, because only the contents of files are read.
 */
#include <gtest/gtest.h>

#include <cctype>
#include <filesystem>
#include <fstream>
#include <string>
#include <unordered_set>
#include <utility>

#include "engine/ai/tree_graph.h"
#include "engine/core/asset_files.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/data/tables/table.h"

namespace ZD {
namespace {

// Asks for each file with this ending by its path below the folder and without the ending, as
// engine::Asset wants it: icons/coin.svg below art becomes icons/coin.
template <class T>
void LoadAll(const char* folder, const char* ending) {
  const std::filesystem::path top = engine::AssetFile(folder);
  for (const auto& entry : std::filesystem::recursive_directory_iterator(top)) {
    std::filesystem::path file = entry.path().lexically_relative(top);
    if (file.extension() == ending) engine::Asset<T>(file.replace_extension().generic_string());
  }
}

// Whatever is below assets/ can be shown to players. Each complaint names its file, the place in it and what was
// expected there. Maps are cases of their own (maps_test.cpp).
TEST(Content, HoldsNoMistakes) {
  engine::World world;
  for (TableEntry* table : TableEntry::All()) table->Load();
  world.LoadAll();
  // Each language is made the current one in turn, not just the one a game would start with.
  for (const engine::LanguageInfo& language : engine::Language::All()) world.Part<engine::Language>().Set(language);
  LoadAll<engine::Picture>("art", ".svg");
  LoadAll<engine::TreeGraph>("trees", ".tree");
}

using Words = std::unordered_set<std::string>;

// Cuts files into runs of letters, digits, underscores and slashes. A quoted "icons/coin.svg"
// gives the words icons/coin and svg.
void AddWords(const char* folder, Words& words) {
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    // A name that only a test mentions is not in use, so tests add no words.
    if (entry.is_directory() || entry.path().stem().string().ends_with("_test")) continue;
    std::ifstream file(entry.path());
    std::string word;
    for (char c; file.get(c);)
      if (std::isalnum(uint8_t(c)) || c == '_' || c == '/')
        word += c;
      else if (!word.empty())
        words.insert(std::exchange(word, {}));
  }
}

// Also in parts, as code does with "icons/" and "coin".
bool IsNamed(const std::string& path, const Words& words) {
  if (words.contains(path)) return true;
  // Cuts only behind a slash or an underscore, and the rest must be named in turn: icons/coin_big
  // passes if icons/, coin_ and big are all words. The rest is never empty and gets shorter with
  // each call, so the search ends.
  for (size_t end = 1; end < path.size(); ++end)
    if ((path[end - 1] == '/' || path[end - 1] == '_') && words.contains(path.substr(0, end)) &&
        IsNamed(path.substr(end), words))
      return true;
  return false;
}

TEST(Content, HasAUseForEachPictureSoundAndMovement) {
  Words words;
  for (const char* folder :
       {"game", "assets/anim", "assets/data", "assets/scenes", "assets/skeletons", "assets/templates"})
    AddWords(folder, words);
  for (const std::string folder : {"art", "anim", "skeletons", "sounds", "music"})
    for (const std::string& file : engine::AssetsBelow(folder)) {
      if (file.ends_with(".md")) continue;
      const std::string path = file.substr(0, file.rfind('.'));  // sounds are named with their folder
      // Either form will do: the path below the folder, or the one that begins with the folder.
      EXPECT_TRUE(IsNamed(path, words) || IsNamed(folder + "/" + path, words))
          << "nothing uses " << folder << "/" << file;
    }
}

}  // namespace
}  // namespace ZD
