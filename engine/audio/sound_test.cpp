/*
 * Plays sounds in a world whose frames the tests advance by hand, and asks voices, sources and
 * music whether they still sound. Time is mostly given in shares of the length of `tick`, so 1 is
 * one pass through it, however long the file is. Where the channels themselves matter, SDL_mixer
 * is asked directly.
 */
#include "engine/audio/sound.h"

#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/audio/music.h"
#include "engine/audio/sound_source.h"
#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/store/test_folder.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

class SoundTest : public testing::Test {
 protected:
  // Lets the world run for a share of the sound's length.
  void Wait(double share) {
    // Ten equal frames rather than one long one: a share of 0.6 advances the world by 0.06 of the
    // length each time.
    for (int i = 0; i < 10; ++i) world.Frame(tick->Length() * share / 10);
  }
  // Declared before the asset, so it exists when the asset is made and is destroyed after it.
  World world;
  Asset<Sound> tick{"sounds/ui/button"};
};

TEST_F(SoundTest, AVoiceKeepsItsPlaceWhilePaused) {
  ASSERT_TRUE(tick);
  Voice once, round;
  once.Play(tick);
  round.Play(tick, true);
  Wait(0.6);
  once.Pause();
  EXPECT_FALSE(once.IsPlaying());
  Wait(5);
  once.Resume();
  // Only unpaused time counts: 0.6 + 0.3 is 0.9 of the sound, still playing, and another 0.2 takes
  // it past its end.
  Wait(0.3);
  EXPECT_TRUE(once.IsPlaying());
  Wait(0.2);
  EXPECT_FALSE(once.IsPlaying());
  EXPECT_TRUE(round.IsPlaying());
  round.Stop();
  EXPECT_FALSE(round.IsPlaying());
}

TEST_F(SoundTest, NothingIsLostWhileTheApplicationIsAway) {
  Voice voice;
  voice.Play(tick);
  Wait(0.5);
  world.Pause(true);
  world.Pause(false);
  // The long frame after the return must not use up the sound. It stays at 0.5, and the 0.6 that
  // follows ends it.
  world.Frame(60);  // a minute in the background
  EXPECT_TRUE(voice.IsPlaying());
  Wait(0.6);
  EXPECT_FALSE(voice.IsPlaying());
}

TEST_F(SoundTest, AFloodOfOneSoundNeitherAddsUpNorTakesTheLoops) {
  const Asset<Sound> burst("sounds/battle/explosion_small");
  Voice siren, first;
  siren.Play(burst, true);
  first.Play(burst);
  for (int i = 0; i < 200; ++i) PlayOnce(burst);  // heard once
  EXPECT_TRUE(first.IsPlaying());
  // These are 0.04 seconds apart, so they no longer count as the same beginning and each may take
  // a channel.
  for (int i = 0; i < 4; ++i) {
    world.Frame(0.04);
    PlayOnce(burst);
  }
  EXPECT_FALSE(first.IsPlaying());  // newer ones took its place
  EXPECT_TRUE(siren.IsPlaying());
}

TEST_F(SoundTest, WhatIsStoppedFadesAlsoWhenAnotherBeginsAtOnce) {
  bool fades = false;
  for (int round = 0; round < 9 && !fades; ++round) {  // the card may have ended it before we look
    Voice siren;
    siren.Play(tick, true);
    for (int i = 0; i < 60; ++i) {
      PlayOnce(tick);
      world.Frame(0.04);
    }
    siren.Stop();
    PlayOnce(tick);
    // With -1, Mix_AllocateChannels changes nothing and just tells how many channels there are.
    for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel)
      fades |= Mix_FadingChannel(channel) == MIX_FADING_OUT;
  }
  EXPECT_TRUE(fades);
}

TEST_F(SoundTest, WhatSoundsOftenPlaysItsTakesInTurn) {
  const Asset<Sound> rifle("sounds/battle/rifle");
  std::vector<const Mix_Chunk*> heard;
  for (int i = 0; i < 5; ++i) {
    Voice voice;
    voice.Play(rifle);
    // The voice of the round before was destroyed and may still be fading out on its channel.
    // Leaving out what fades finds the chunk that has just begun.
    for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel)
      if (Mix_Playing(channel) && Mix_FadingChannel(channel) == MIX_NO_FADING) heard.push_back(Mix_GetChunk(channel));
    world.Frame(0.04);
  }
  ASSERT_EQ(heard.size(), 5);
  // Four takes in turn: the fifth shot comes round to the first one again.
  EXPECT_EQ(std::set(heard.begin(), heard.end()).size(), 4);
  EXPECT_EQ(heard[0], heard[4]);
}

TEST_F(SoundTest, ASourceFallsSilentWithItsObject) {
  SoundSource& source = world.Create("siren").Add<SoundSource>();
  source.sound = tick;
  source.loop = true;
  source.Play();
  EXPECT_TRUE(source.IsPlaying());
  source.object.SetActive(false);
  // playWhenEnabled is false here, so coming back to life doesn't start the sound again.
  source.object.SetActive(true);
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(SoundTest, OfASwarmOneSpeaks) {
  SoundSource &first = world.Create("bat").Add<SoundSource>(), &next = world.Create("bat").Add<SoundSource>();
  first.sound = next.sound = tick;
  first.alone = next.alone = true;
  first.Play();
  Wait(0.6);
  next.Play();
  EXPECT_FALSE(next.IsPlaying());
  // The first source has now had 1.2 lengths, so its sound is over and the second may speak.
  Wait(0.6);
  next.Play();
  EXPECT_TRUE(next.IsPlaying());
}

TEST_F(SoundTest, OnlyLoopsOfSourcesWaitWhileTheGameStandsStill) {
  SoundSource &motor = world.Create("motor").Add<SoundSource>(), &click = world.Create("click").Add<SoundSource>();
  motor.sound = click.sound = tick;
  motor.loop = true;
  motor.Play();
  click.Play();
  SetTimeScale(0);
  EXPECT_FALSE(motor.IsPlaying());
  // Starting a loop anew while time stands still must leave it waiting too, ready to go on when
  // the scale changes.
  motor.Play();
  EXPECT_FALSE(motor.IsPlaying());
  EXPECT_TRUE(click.IsPlaying());
  SetTimeScale(1);
  EXPECT_TRUE(motor.IsPlaying());
}

TEST_F(SoundTest, MusicAtVolumeZeroWaitsAndGoesOn) {
  Music& music = world.Part<Music>();
  // Not as a loop, so that it can end: 0.5 before the silence and 0.6 after it make 1.1 lengths,
  // while the 5 in between don't count.
  music.Play(tick, false);
  Wait(0.5);
  music.SetVolume(0);
  Wait(5);
  music.SetVolume(1);
  EXPECT_TRUE(music.IsPlaying());
  Wait(0.6);
  EXPECT_FALSE(music.IsPlaying());
}

TEST_F(SoundTest, MissingSoundsAreSilent) {
  Voice voice;
  voice.Play(Asset<Sound>("sounds/nowhere", true));
  EXPECT_FALSE(voice.IsPlaying());
}

TEST_F(SoundTest, ADamagedSoundIsSilentToo) {
  const TestFolder folder;
  // Load takes a path relative to the asset folder and without the extension, so the one in the
  // test folder is rewritten that way.
  const std::string path = std::filesystem::relative(folder / "cut", AssetFile(""));
  std::string whole;
  ASSERT_TRUE(ReadAsset("sounds/ui/button.wav", whole));
  for (const size_t left : {size_t{0}, size_t{30}, size_t{44}, whole.size() / 2, whole.size()}) {
    // The stream is a temporary: it is closed at the end of this statement, so the file is fully
    // written before Load reads it.
    std::ofstream(folder / "cut.wav") << whole.substr(0, left);
    if (left < whole.size()) ExpectComplaint("cut.wav is damaged");
    EXPECT_EQ(Sound::Load(path) != nullptr, left == whole.size()) << left;
  }
}

}  // namespace
}  // namespace engine
