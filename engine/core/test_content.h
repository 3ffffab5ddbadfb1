// Tests that every file of a folder of the content goes through, one named case each, so that nobody keeps a list:
//
//   struct Bosses : engine::ContentTest {};
//   TEST_P(Bosses, Fall) { ... world.Template(Path()) ... }
//   PLAY_CONTENT(Bosses, "templates/Bosses/", ".json");
//
// `./test assets/templates/Bosses/Boss1.json` runs the cases of that file alone. Folders named Base are left out.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"

namespace engine {

// Its parameter is the file: "assets/templates/Bosses/Boss1.json".
struct ContentTest : testing::TestWithParam<std::string> {
  static std::string Path() { return PathOf(GetParam()); }  // as content names it: "Bosses/Boss1"
  // Whether the file has these words: so the comment of a file tells a test what is special about it.
  static bool Says(std::string_view words) {
    std::string text;
    return ReadAsset(GetParam().substr(ASSETS.size()), text) && text.find(words) != std::string::npos;
  }

  // Those whose path below assets/ begins and ends so.
  static std::vector<std::string> Files(const std::string& beginning, std::string_view ending) {
    std::vector<std::string> files;
    const std::string folder = beginning.substr(0, beginning.rfind('/'));
    for (const std::string& below : AssetsBelow(folder)) {
      const std::string file = folder + "/" + below;
      if (file.starts_with(beginning) && file.ends_with(ending) && file.find("/Base/") == std::string::npos)
        files.push_back(std::string(ASSETS) + file);
    }
    return files;
  }
  static std::string CaseName(const testing::TestParamInfo<std::string>& file) {
    std::string name = PathOf(file.param);
    std::replace_if(
        name.begin(), name.end(), [](unsigned char letter) { return !std::isalnum(letter); }, '_');
    return name;
  }

 private:
  static constexpr std::string_view ASSETS = "assets/";
  static std::string PathOf(const std::string& file) {
    const size_t begin = file.find('/', ASSETS.size()) + 1;
    return file.substr(begin, file.rfind('.') - begin);
  }
};

}  // namespace engine

#define PLAY_CONTENT(Suite, beginning, ending)                                                               \
  INSTANTIATE_TEST_SUITE_P(Content, Suite, testing::ValuesIn(engine::ContentTest::Files(beginning, ending)), \
                           engine::ContentTest::CaseName)
