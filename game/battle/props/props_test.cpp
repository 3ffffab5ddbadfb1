/*
 * Copies sample objects from templates, drives them through their public calls or by letting time
 * pass, and checks what shows: clips, places, scales, health and callbacks. Each test makes its
 * own samples on the shared range. Waits are chosen to fall just before and just after a change,
 * so timings in the templates and these numbers have to be altered together.
 */
#include "engine/anim/skeleton.h"
#include "engine/physics/collider.h"
#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "game/battle/props/animator_hooks.h"
#include "game/battle/props/areas.h"
#include "game/battle/props/followers.h"
#include "game/battle/props/scrolling.h"
#include "game/battle/props/skeleton_players.h"
#include "game/battle/props/static_objects.h"
#include "game/battle/props/timers.h"
#include "game/units/enemy.h"
#include "game/units/looks/moving_effects.h"
#include "game/vehicle/weapons/test_range.h"

namespace ZD {
namespace {

struct Props : TestRange {
  Props() { Wear(); }
  // Takes the short name: "Pen" stands for the template "Props/Samples/Pen".
  engine::Object& Make(const std::string& name, engine::Object* parent = nullptr) {
    return world.Copy(*world.Template("Props/Samples/" + name), parent);
  }
};

TEST_F(Props, SkeletonsPlayWhatTheirDriversSay) {
  engine::Object& cars = Make("ToyCars");
  auto plays = [&](const char* car, int track = 0) { return cars.Child(car)->Need<engine::Skeleton>().Playing(track); };
  // Both cars get Move and then Attack with no time between. The plain one replaces its clip,
  // while the vehicle keeps moving on track 0 and attacks on track 1.
  for (const char* car : {"Plain", "Vehicle"})
    for (AnimationState state : {AnimationState::Move, AnimationState::Attack})
      cars.Child(car)->Need<CharacterState>().ChangeState(state);
  Pass(0.1f);
  EXPECT_EQ(plays("Plain"), "attack");
  EXPECT_EQ(plays("Vehicle"), "move");
  EXPECT_EQ(plays("Vehicle", 1), "attack");
  EXPECT_EQ(plays("Listed"), "move");
  // The waits add up: the looks are at 0.1, 1.8, 2.2 and 2.6 s after the start.
  Pass(1.7f);
  EXPECT_EQ(plays("Listed"), "idle");
  EXPECT_EQ(plays("Idler"), "idle");
  Pass(0.4f);
  EXPECT_EQ(plays("Idler"), "move") << "after two rounds";
  Pass(0.4f);
  EXPECT_EQ(plays("Idler"), "idle");
}

TEST_F(Props, WhatIsThrownLandsWhenItRestsAndGoesWhenItsTimeIsUp) {
  const engine::Ref barrel = &Make("Thrown");
  int landings = 0;
  barrel->Need<EventAnimator>().SetEvent([&] { ++landings; });
  barrel->Need<SkillCheckExistTime>().SetupTime(2);
  // The flight ends after 1 s, so at 2.3 s the barrel has lain still for over a second, and that
  // must still count as one landing.
  MoveTo(barrel->transform, {3, 0}, 1).Ease(engine::EEase::Linear);
  Pass(2.3f);
  EXPECT_EQ(landings, 1);
  EXPECT_TRUE(barrel);
  // Now 2.5 s have passed. The reference itself has to turn empty, which shows that the barrel is
  // destroyed and not just hidden.
  Pass(0.2f);
  EXPECT_FALSE(barrel);
}

TEST_F(Props, PiecesOfAMapStandWhereTheyWereSavedAndGoBack) {
  // The parent stands away from the origin on purpose: the rock is expected at (0, 4) in the
  // world, not shifted by (5, 5).
  engine::Object& rockery = Make("Rockery", &world.Create("Map", nullptr, {5, 5}));
  // The second round shows that pieces can be fetched again after they were given back, and that
  // none pile up beyond three.
  for (int time = 0; time < 2; ++time) {
    rockery.SetActive(true);
    ASSERT_EQ(rockery.Children().size(), 3u);
    const engine::Object& rock = *rockery.Children()[1];
    EXPECT_EQ(rock.transform.Position(), engine::Vec3(0, 4));
    EXPECT_EQ(rock.transform.Scale().x, 1.5f);
    rockery.SetActive(false);
    EXPECT_FALSE(rock.IsTaken());
  }
}

TEST_F(Props, ATugGetsItsWakeAndItsBowHurts) {
  auto& tug = Spawn<Enemy>("Props/Samples/Tug", {0, 6});
  Pass(0.1f);
  EXPECT_TRUE(tug.Get<ShipMovingAnimatorController>()->WaveFx);
  EXPECT_EQ(tug.object.Child("Stern")->Children().size(), 1u);
  tank->isImmortaling = false;
  // Given in the tug's own space, so the vehicle lands at the same spot of the hull however the
  // tug is turned.
  tank->transform.SetPosition(tug.transform.ToWorld({0, 1.5f}));
  Pass(0.1f);
  EXPECT_LT(tank->CurrentHp(), tank->HP());
}

TEST_F(Props, ThePenMakesOneAreaAndShowsItsArrowLate) {
  engine::Object& pen = Make("Pen");
  pen.transform.SetPosition({10, 0});
  // The second call has to find the child of the first; a new one would make six children.
  for (int time = 0; time < 2; ++time) pen.Need<BoxArea>().InitArea();
  EXPECT_EQ(pen.Children().size(), 5u);
  // The pen stands at (10, 0), so this point is covered only if the outline was not shifted by the
  // pen's place a second time.
  EXPECT_TRUE(pen.Child("DestroyArea")->Need<engine::Collider>().Covers({11.9f, 0.9f}));
  pen.transform.SetAngle(270);
  Pass(0.9f);
  auto& arrow = pen.Child("Arrow")->Need<ArrowPointer>();
  EXPECT_FALSE(arrow.IsActive());
  Pass(0.2f);
  EXPECT_TRUE(arrow.IsActive());
  // At 270 degrees the direction points straight down, its height is -1, and the pennant is
  // mirrored at full width.
  EXPECT_NEAR(pen.Child("Pennant")->transform.LocalScale().x, -1, 0.001f);
}

TEST_F(Props, PicturesRunAndTheSkyStopsBeforeItsEdgeShows) {
  engine::Object &stream = Make("Stream"), &sky = Make("Sky");
  Pass(1.5f);
  EXPECT_NEAR(stream.Need<engine::SpriteRenderer>().offset.y, 0.2f, 0.03f);
  // Called on the far layer but checked on the near one: the call has to travel down the chain.
  // One frame's step is 0.2 * 0.02 = 0.004.
  sky.Child("Far")->Need<ScrollingBackground>().UpdateBg();
  EXPECT_NEAR(sky.Child("Near")->Need<engine::SpriteRenderer>().offset.y, 0.2f * 0.02f, 1e-5f);

  auto& background = sky.Need<BackgroundGame>();
  background.StartWave();
  EXPECT_FALSE(background.CanMoveBackground());
  background.EndWave();
  EXPECT_TRUE(background.CanMoveBackground());
  // A speed of 2 is cut to 1, so the first step goes the whole 4 down. The second would end at -8
  // and is refused, which leaves -4.
  for (int step = 0; step < 2; ++step) background.MoveBackground(4, 2);
  EXPECT_EQ(sky.transform.Position().y, -4);
}

TEST_F(Props, TheBossFrameTellsWhenItHasMoved) {
  auto& frame = Make("BossFrame").Need<BattleBossCamera>();
  bool isClosed = false;
  // The end of opening starts the closing, so isClosed turns true only if both clips report their
  // end.
  frame.onCompleteAnimationOpen.Add(&frame, &BattleBossCamera::PlayAnimationClose);
  frame.onCompleteAnimationClose.Add(&frame, [&] { isClosed = true; });
  frame.PlayAnimationOpen();
  Pass(1.1f);
  EXPECT_TRUE(isClosed);
}

}  // namespace
}  // namespace ZD
