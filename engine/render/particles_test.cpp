/*
 * Plays particle systems in small worlds by frames of 0.02 s and checks how many particles live,
 * where they are and when their end is told. The number of frames times 0.02 gives the seconds on
 * which the expected counts rest. These moments lie a little beside those at which particles are
 * sent or die, so that rounding can't tip a count.
 */
#include "engine/render/particles.h"

#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

TEST(Particles, AreSentOutByBurstsAndRateAndEndByThemselves) {
  World world;
  auto& smoke = world.Create("Smoke", nullptr, {5, 0}).Add<ParticleSystem>();
  smoke.rate = 10;
  smoke.bursts = {{0, 4}, {0.5f, 3}};
  smoke.lifetime = 0.25f;
  smoke.speed = 0;
  // 0.24 s: the first burst gives 4 and the rate 0.24 * 10 = 2.4, of which 2 whole ones are out;
  // none is 0.25 s old yet.
  world.Frames(12, 0.02);
  EXPECT_EQ(smoke.Particles().size(), 6u);
  EXPECT_EQ(smoke.Particles()[0].at, Vec2(5, 0));
  world.Frames(14, 0.02);  // 0.52 s
  // 3 of the second burst and the 3 that the rate sent at about 0.3, 0.4 and 0.5 s.
  EXPECT_EQ(smoke.Particles().size(), 6u) << "the first ones are gone, the second burst is there";
  EXPECT_TRUE(smoke.IsPlaying());
  // 1.42 s in all: the round ends after its default second, the last particles about 0.25 s later.
  world.Frames(45, 0.02);
  EXPECT_FALSE(smoke.IsPlaying());

  smoke.object.SetActive(false);
  smoke.object.SetActive(true);
  EXPECT_TRUE(smoke.IsPlaying()) << "each activation plays anew";
  world.Frames(1, 0.02);
  EXPECT_EQ(smoke.Particles().size(), 4u);
}

struct TestWaiter : Component {
  int heard = 0;
  void Hear() { ++heard; }
};

TEST(Particles, ReportOnceWhenAllBelowHaveEnded) {
  World world;
  auto& flash = world.Create("Flash").Add<ParticleSystem>();
  auto& smoke = world.Create("Smoke", &flash.object).Add<ParticleSystem>();
  auto& waiter = flash.object.Add<TestWaiter>();
  flash.Stopped.Add(&waiter, &TestWaiter::Hear);
  flash.bursts = smoke.bursts = {{0, 1}};
  flash.duration = smoke.duration = 0.1f;
  flash.lifetime = 0.1f;
  smoke.lifetime = 1;
  // After 0.6 s flash itself is long over, but the particle of its child smoke lives for a second
  // and holds the report back.
  world.Frames(30, 0.02);
  EXPECT_EQ(waiter.heard, 0);
  world.Frames(30, 0.02);
  EXPECT_EQ(waiter.heard, 1);
  flash.Play();
  world.Frames(5, 0.02);
  flash.Stop();
  // Stop alone would let smoke's new particle live on, far beyond the next 5 frames.
  flash.Clear();
  world.Frames(5, 0.02);
  EXPECT_EQ(waiter.heard, 2);
}

TEST(Particles, StayWhereTheyWereSentOutUnlessToldOtherwise) {
  World world;
  Object& car = world.Create("Car");
  car.transform.SetScale(2);
  for (bool inWorld : {true, false}) {
    auto& dust = world.Create("Dust", &car, {1, 0}).Add<ParticleSystem>();
    dust.inWorld = inWorld;
    dust.speed = 0;
    dust.size = 0.5f;
    dust.Emit(1);
    EXPECT_EQ(dust.Particles()[0].at, inWorld ? Vec2(1, 0) : Vec2());
    // In the world the size is 0.5 times the car's scale of 2.
    EXPECT_EQ(dust.Particles()[0].size, inWorld ? 1 : 0.5f) << "the object's own scale comes with the drawing";
  }
}

TEST(Particles, RunInTheInterfaceWhileTheGameStandsStill) {
  World world;
  Object& popup = world.Create("Popup");
  popup.Add<SortingGroup>().sorting.layer = "UI";
  popup.SetActive(false);
  auto& shine = world.Create("Shine", &popup).Add<ParticleSystem>();
  auto& smoke = world.Create("Smoke").Add<ParticleSystem>();
  shine.rate = smoke.rate = 10;
  popup.SetActive(true);
  SetTimeScale(0);
  // 0.64 s at 10 a second owe 6.4, so 6 are out, and a default lifetime of 1 s lets none die.
  world.Frames(32, 0.02);
  EXPECT_EQ(shine.Particles().size(), 6u);
  EXPECT_EQ(smoke.Particles().size(), 0u);
}

TEST(Particles, ReadTheirSettings) {
  World world;
  world.DefineTemplate("Smoke", R"({ "components": { "ParticleSystem": { "lifetime": [0.5, 1], "size": 0.2,
      "sizeOverLife": [[0, 0.5], [1, 2]], "colorOverLife": [[0, "#ffffff"], [1, "#ffffff00"]] } } })");
  auto& smoke = world.Copy(*world.Template("Smoke")).Need<ParticleSystem>();
  EXPECT_EQ(smoke.lifetime.least, 0.5f);
  EXPECT_EQ(smoke.lifetime.most, 1);
  EXPECT_EQ(smoke.size.most, 0.2f);
  EXPECT_EQ(smoke.sizeOverLife.at(1).value, 2);
  EXPECT_EQ(smoke.colorOverLife.at(1).value.a, 0);
}

}  // namespace
}  // namespace engine
