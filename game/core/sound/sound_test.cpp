/*
 * Runs the game with a test player and asks the mixer which clips are sounding. Covers the start,
 * volume and change of the music, and which sound a click or a touch makes.
 */
#include <gtest/gtest.h>

#include "engine/audio/mixer.h"
#include "game/app/test_app.h"
#include "game/core/sound/sound_manager.h"
#include "game/ui/window.h"

namespace ZD {
namespace {

struct Sounds : testing::Test, TestApp {
  bool IsHeard(const char* path) { return world.Part<engine::Mixer>().IsPlaying(Clip(path)); }
};

TEST_F(Sounds, TheMusicBeginsWhileLoadingUnlessItIsOff) {
  StartGame();
  ASSERT_TRUE(Reach("LoadingScene", 0.2));
  EXPECT_TRUE(IsHeard("music/home"));
  // Volume 0 pauses the piece and 1 lets it go on, so it must be heard again without a new
  // PlayMusic.
  SoundManager::SettingMusic(0);
  ASSERT_TRUE(Reach("MainUI", 4));
  EXPECT_FALSE(IsHeard("music/home"));
  SoundManager::SettingMusic(1);
  EXPECT_TRUE(IsHeard("music/home"));
  SoundManager::PlayMusicBossNew();
  SoundManager::PlayMusicHome();
  // One piece fades in while the other fades out; forty frames give the old one time to fall
  // silent.
  world.Frames(40);
  EXPECT_TRUE(IsHeard("music/home") && !IsHeard("music/boss_new"));
}

TEST_F(Sounds, AButtonWithASoundOfItsOwnMakesNoOther) {
  GoHome();
  WindowType::Find("UIUpgradeVehicle")->sample();
  world.Frames(60);
  player.Tap("Offer/Max");
  EXPECT_TRUE(IsHeard(SoundData::sound_Upgrade));
  EXPECT_FALSE(IsHeard(SoundData::sound_Button));
}

TEST_F(Sounds, TheBackKeyClicksLikeATap) {
  GoHome();
  WindowType::Find("UIUpgradeVehicle")->sample();
  world.Frames(60);
  player.Back();
  EXPECT_TRUE(IsHeard(SoundData::sound_Button));
}

TEST_F(Sounds, WhatIsNoButtonSoundsWhenItIsTouched) {
  GoHome();
  world.DefineTemplate("Gong",
                       R"({ "components": { "Rect": { "size": [200, 200] }, "Image": { "picture": "icons/coin" },
                                                    "SoundButton": { "type": "UNEQUIP" } } })");
  // The copy has a SoundButton but no Button, so its sound comes from OnTouched and not from a
  // click.
  world.Copy(*world.Template("Gong"), &player.Find("Popups"));
  world.Frames(2);
  player.Tap("Gong");
  EXPECT_TRUE(IsHeard(SoundData::sound_Unequip));
}

}  // namespace
}  // namespace ZD
