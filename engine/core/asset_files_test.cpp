/*
 * Reads and lists the real content beside the test program, so the files named here have to stay
 * in it.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"

namespace engine {
namespace {

TEST(AssetFiles, ContentIsReadByItsPathBelowAssets) {
  std::string text = "kept";
  EXPECT_FALSE(ReadAsset("nowhere.json", text));
  EXPECT_EQ(text, "kept");
  EXPECT_TRUE(ReadAsset("layers.json", text));
  EXPECT_NE(text, "kept");
}

TEST(AssetFiles, ContentIsFoundFromAnyWorkingFolder) {
  const std::filesystem::path before = std::filesystem::current_path();
  // A path relative to the working folder would now miss.
  std::filesystem::current_path("/");
  EXPECT_TRUE(HasAsset("layers.json"));
  EXPECT_TRUE(HasAsset("fonts/NotoSans-Bold.ttf"));
  EXPECT_EQ(std::ranges::count(AssetsBelow("templates"), "Kit/Button.json"), 1);
  // The working folder belongs to the whole process, so later tests would otherwise start in the
  // root.
  std::filesystem::current_path(before);
}

}  // namespace
}  // namespace engine
