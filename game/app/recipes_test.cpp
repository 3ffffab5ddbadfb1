// What authors of sounds are told of their mistakes.
#include <gtest/gtest.h>

#include <fstream>

#include "engine/store/test_folder.h"

namespace ZD {
namespace {

// What make_sound, which stands beside the tests, says of a recipe.
std::string Told(const std::string& recipe) {
  const engine::TestFolder folder;
  std::ofstream(folder / "recipe.txt") << recipe;
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "make_sound";
  FILE* answer = popen(("cd " + folder.path.string() + "; '" + program + "' recipe.txt sound.wav 2>&1").c_str(), "r");
  char text[200] = "";
  fgets(text, sizeof text, answer);
  EXPECT_EQ(pclose(answer) == 0, *text == 0);
  return text;
}

TEST(Recipes, EachMistakeIsToldWithItsLine) {
  const std::string music = "instrument horn\nlayer saw\npattern verse\nhorn ";
  const std::pair<std::string, const char*> cases[] = {
      {"layer sine pitch C3E4", "recipe.txt:1: \"C3E4\" is no note\n"},
      {"layer sine pitch 400>/0.2", "recipe.txt:1: \"\" is no number\n"},
      {"layer sine\nroom 0.1\nroom_size 0", "recipe.txt:3: \"room_size\" is too small\n"},
      {"length 1 2\nlayer sine", "recipe.txt:1: \"2\" is too much\n"},
      {music + "C4 H4\nsong verse", "recipe.txt:4: \"H4\" is no note\n"},
      {music + "\nsong verse", "recipe.txt:4: a row needs cells\n"},
      {music + "C4\nsong verse+chorus", "recipe.txt:5: no pattern \"chorus\"; there are verse\n"},
      {"loop\nlength 0.05\nlayer sine", ""},  // shorter than the seam of a loop
  };
  for (const auto& [recipe, told] : cases) EXPECT_EQ(Told(recipe), told) << recipe;
}

}  // namespace
}  // namespace ZD
