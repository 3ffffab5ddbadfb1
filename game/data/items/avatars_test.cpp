/*
 * Feeds avatar texts that are malformed, unknown, links or paths and expects the default pictures,
 * then checks that good ids are found.
 */
#include "game/data/items/avatars.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/render/picture.h"

namespace ZD {
namespace {

TEST(Avatars, WhateverOthersSendShowsAsAPictureOfOurs) {
  engine::World world;
  // Nothing has been saved in this world, so both ids are the defaults.
  EXPECT_EQ(Helper::ConvertAvatarToServer(), "a0|f1");
  for (const char* text :
       {"a0|f1|x", "", "|", "a0", "a999|f999", "https://example.org/a.png|f1", "../icons/coin|../icons/cash"}) {
    EXPECT_TRUE(Helper::GetAvatarLocal(text) && Helper::GetFrameLocal(text)) << text;
    EXPECT_EQ(Helper::GetAvatarLocal(text).Path(), "avatars/a0") << text;
    EXPECT_EQ(Helper::GetFrameLocal(text).Path(), "frames/f1") << text;
  }
  // The third part is ignored, for the avatar and for the frame.
  EXPECT_EQ(Helper::GetAvatarLocal("ae3|fe2|x").Path(), "avatars/ae3");
  EXPECT_EQ(Helper::GetFrameLocal("ae3|fe2|x").Path(), "frames/fe2");
}

}  // namespace
}  // namespace ZD
