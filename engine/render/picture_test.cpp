/*
 * Checks pictures from their text to their pixels: the assets load without a complaint, sizes and
 * pivots are read right, a missing picture gets a placeholder, and the disk cache gives back what
 * was drawn. The last test goes to the maker directly with Order and WaitFor and needs no atlas.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"
#include "engine/core/log.h"
#include "engine/render/picture.h"
#include "engine/render/picture_maker.h"
#include "engine/render/svg_check.h"
#include "engine/store/test_folder.h"

namespace engine {
namespace {

TEST(Art, EveryPictureIsDrawnWhole) {
  // While it lives, each logged line fails the test, so loading alone is the check.
  LogListener complaints([](ELog, std::string_view text) { ADD_FAILURE() << text; });
  for (const std::string& file : AssetsBelow("art"))
    if (file.ends_with(".svg")) Picture::Load(file.substr(0, file.rfind('.')));
}

TEST(Art, WhatIsNotDrawnHasAName) {
  // A tag within an XML comment doesn't count, and url(#abcd) isn't taken for a color with alpha,
  // though #ffc84080 is.
  const std::pair<const char*, const char*> CASES[] = {
      {"<?xml version='1.0'?><!-- <use> --><svg><g><path fill='#ffc840' d='M0 0'/></g></svg>", ""},
      {"<svg><defs><clipPath id='a'/></defs></svg>", "<clipPath>"},
      {"<svg><use href='#a'/></svg>", "<use>"},
      {"<svg><path fill='url(#abcd)'/><path fill='#ffc84080'/></svg>", "#ffc84080"},
      {"<svg><path style='fill:rgba(1,2,3,0.5)'/></svg>", "rgba()"},
  };
  for (auto [svg, undrawn] : CASES) EXPECT_EQ(UndrawnIn(svg), undrawn);
}

TEST(Picture, TellsItsPivotAndBorder) {
  auto picture = Picture::FromBytes(
      "<svg width='9' viewBox='10 20 200 100' data-pivot='60 100' data-border='16'><path d='M0 0h9'/></svg>");
  ASSERT_TRUE(picture);
  EXPECT_EQ(picture->Size(), Vec2(200, 100));
  // The viewBox begins at 10, 20: x is 60 - 10 = 50, and y is 80 from the top, so 100 - 80 = 20
  // from the bottom.
  EXPECT_EQ(picture->Pivot(), Vec2(50, 20)) << "from the lower left corner";
  EXPECT_EQ(picture->Border(), Margins(16, 16, 16, 16));
  EXPECT_FALSE(Picture::FromBytes("no picture"));
  EXPECT_FALSE(Picture::FromBytes(""));
}

TEST(Picture, AMissingOneIsStrikingAndToldOnce) {
  int complaints = 0;
  LogListener listener([&](ELog, std::string_view) { ++complaints; });
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(Picture::Shown(Asset<Picture>("nowhere/to_be_seen")));
  EXPECT_EQ(complaints, 1);
  EXPECT_FALSE(Picture::Shown({})) << "nobody set one";
}

TEST(Picture, IsTheSameFromTheCache) {
  const TestDataFolder data;
  auto source = std::make_shared<PictureSource>();
  source->path = "icon_0";
  ASSERT_TRUE(ReadAsset("art/icon_0.svg", source->bytes) && ReadSize(*source));
  const auto make = [&] {
    auto job = std::make_shared<PictureJob>();
    job->source = source;
    job->width = job->height = 64;
    Order(job);
    EXPECT_TRUE(WaitFor(*job, 10));
    return job->pixels.colors;
  };
  const auto drawn = make();
  // The first entry will do, as one picture has been drawn into this folder.
  const std::filesystem::path file = *std::filesystem::directory_iterator(CacheFolder() + "/pictures");
  // A pixel has 4 bytes, so twice their number is half their size.
  EXPECT_LT(std::filesystem::file_size(file), drawn.size() * 2) << "half of its pixels' size at most";
  EXPECT_EQ(make(), drawn);
  // The head of 16 bytes survives and still matches; unpacking the rest fails, so it is drawn
  // anew.
  std::filesystem::resize_file(file, 100);
  EXPECT_EQ(make(), drawn) << "a torn file";
  EXPECT_TRUE(EmptyCache());
  EXPECT_FALSE(EmptyCache()) << "nothing is left";
}

}  // namespace
}  // namespace engine
