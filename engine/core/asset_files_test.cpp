#include <gtest/gtest.h>

#include "engine/core/asset.h"

namespace engine {
namespace {

TEST(AssetFiles, ContentIsReadByItsPathBelowAssets) {
  std::string text = "kept";
  EXPECT_FALSE(ReadAsset("nowhere.json", text));
  EXPECT_EQ(text, "kept");
  EXPECT_TRUE(ReadAsset("layers.json", text));
  EXPECT_NE(text, "kept");
}

}  // namespace
}  // namespace engine
