/*
 * Runs an Animator on a small robot of nested objects and checks what its clips do to transforms,
 * colours, switches and calls. Most tests use the states in STATES, let time pass in frames of
 * 0.05 s and compare with values worked out from the keys. Expected values include the rest of the
 * part, such as 2 for the y of Body.
 */
#include "engine/anim/animator.h"

#include <gtest/gtest.h>

#include "engine/anim/animator_states.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/ui/group.h"

namespace engine {
namespace {

struct TestGun : Component {
  std::string said;
  // Makes both methods known by name, which is how lines such as `@0 Say go` reach them.
  void Fields(FieldList& f) override { f("Shot", &TestGun::Shot)("Say", &TestGun::Say); }
  void Shot() { said += "shot "; }
  void Say(const std::string& text) { said += text + " "; }
};
const Registered<TestGun> registeredGun;

constexpr const char* STATES = R"(
Idle loop 1
  Body y Linear 0 1 0
Run loop 1 when Speed > 0.1
  Body turn Linear 0 90
Attack 0.4 then Idle
  Gun x Linear 0 -0.4@0.1 0
  Flash on 1 0@0.2
  @0 Say go
  @0.2 Shot
Land 0.5 firm
  Body scale Linear 2 1
Die 0.3
  Gun alpha Linear 1 0
layer Face
Calm loop 1
Blink 0.2 then Calm
)";

// The members are built in the order they stand, parents before children, and only then does the
// constructor set the rest: half the alpha for the gun, and a flash that is off.
struct AnimatorTest : testing::Test {
  AnimatorTest() {
    gun.Add<SpriteRenderer>().color = {1, 1, 1, 0.5f};
    flash.SetActive(false);
    Use(STATES);
  }
  void Use(const char* text) { animator.Use(Asset<AnimatorStates>(std::make_shared<AnimatorStates>(text, "test"))); }
  // Adding 0.5 rounds to the nearest count of frames, so a quotient just under 5 still gives 5.
  void Pass(float seconds) { world.Frames(static_cast<int>(seconds / 0.05f + 0.5f), 0.05); }

  World world;
  Object& object = world.Create("Robot");
  Object& body = world.Create("Body", &object, {0, 2});
  Object& gun = world.Create("Gun", &body, {1, 0});
  Object& flash = world.Create("Flash", &gun);
  std::string& said = object.Add<TestGun>().said;
  Animator& animator = object.Add<Animator>();
};

TEST_F(AnimatorTest, MovesPartsFromTheirRest) {
  // The keys 0 1 0 fall at 0, 0.5 and 1 s, so at 0.25 s half of 1 is added to the rest of 2.
  Pass(0.25f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 2.5f, 1e-4f);
  body.transform.Move({3, 1});  // the game moves it too
  Pass(0.25f);
  EXPECT_NEAR(body.transform.LocalPosition().x, 3, 1e-4f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 4, 1e-4f);

  // Land begins at twice the rest, so a mirrored rest of -2 shows -4; switching the object off
  // gives the rest back.
  body.transform.SetLocalScale({-2, 2, 1});
  animator.Play("Land");
  EXPECT_EQ(body.transform.LocalScale().x, -4);
  object.SetActive(false);
  EXPECT_EQ(body.transform.LocalScale().x, -2);
  EXPECT_NEAR(body.transform.LocalPosition().y, 3, 1e-4f);
}

TEST_F(AnimatorTest, TriggersLeadFromStateToState) {
  struct Case {
    const char* state;
    float length, seconds;
    const char* after;
  };
  // One after another.
  for (const Case& c : std::initializer_list<Case>{{"Attack", 0.4f, 0.3f, "Attack"},
                                                   {"Idle", 0.4f, 0.05f, "Attack"},  // leads there itself, later
                                                   {"Land", 0.5f, 0.3f, "Land"},
                                                   {"Attack", 0.4f, 0.1f, "Land"},  // waits until it has landed
                                                   {"", 0.5f, 0.2f, "Attack"},
                                                   {"", 0.4f, 0.4f, "Idle"},
                                                   {"Die", 0.3f, 2, "Die"}}) {
    // The rows share one animator, so their times add up: Land has played 0.4 s when the fifth
    // begins, ends 0.1 s later and leaves Attack 0.1 s old.
    animator.Trigger(c.state);
    EXPECT_EQ(animator.StateLength(), c.length) << c.state;  // at once that of the state asked for
    Pass(c.seconds);
    EXPECT_EQ(animator.State(), c.after) << c.state;
  }
  EXPECT_EQ(gun.drawable->color.a, 0);  // holds its last moment
  animator.Play("Idle");
  EXPECT_EQ(gun.drawable->color.a, 0.5f);
}

TEST_F(AnimatorTest, ALoopGoesOnWhenItIsAskedForAgain) {
  // Ten frames come to 0.5 s, the top of the loop; starting again at each request would keep y
  // near 2.
  for (int i = 0; i < 10; ++i) {
    animator.Trigger("Idle");
    Pass(0.05f);
  }
  EXPECT_NEAR(body.transform.LocalPosition().y, 3, 1e-4f);
}

TEST_F(AnimatorTest, ConditionsActWhenTheyChange) {
  animator.Set("Speed", 1);
  Pass(0.05f);
  EXPECT_TRUE(animator.IsIn("Run"));
  // Attack is over after 0.4 s; since Speed is still 1, Run takes the place of the state that
  // follows.
  animator.Trigger("Attack");
  Pass(0.45f);
  EXPECT_EQ(animator.State(), "Run") << "instead of Idle";
  animator.Trigger("Idle");
  Pass(0.1f);
  EXPECT_EQ(animator.State(), "Idle") << "the speed is still what it was";
  animator.Trigger("Run");
  animator.Set("Speed", 0);
  Pass(0.1f);
  EXPECT_EQ(animator.State(), "Run") << "asked for by name";
  animator.Set("Speed", 1);
  Pass(0.05f);
  animator.Set("Speed", 0);
  Pass(0.05f);
  EXPECT_EQ(animator.State(), "Idle");
}

TEST_F(AnimatorTest, ANewLifeKnowsNoNumberOfTheLast) {
  struct : PoolHome {
    void GiveBack(Object& given) override { given.GiveToPool(); }
  } pool;
  animator.Set("Speed", 1);
  object.SetActive(false);
  object.SetActive(true);
  EXPECT_TRUE(animator.IsIn("Run")) << "the same life";
  // Going through the pool begins a new life, in which Run has no number left to start it.
  object.SetActive(false);
  object.TakeFromPool(pool, object, {});
  EXPECT_TRUE(animator.IsIn("Idle"));
}

TEST_F(AnimatorTest, ClipsCallAndSwitch) {
  animator.Trigger("Attack");
  animator.Trigger("Attack");  // once more before it moves: no second call
  EXPECT_TRUE(flash.IsActive());
  // The pose is shown at once, but the call at 0 s waits for the first frame that passes time.
  EXPECT_EQ(said, "");
  Pass(0.1f);
  EXPECT_EQ(said, "go ");
  EXPECT_NEAR(gun.transform.LocalPosition().x, 0.6f, 1e-4f);
  Pass(0.1f);
  EXPECT_EQ(said, "go shot ");
  EXPECT_FALSE(flash.IsActive());
  Pass(0.4f);
  EXPECT_FALSE(flash.IsActive()) << "as before";
}

TEST_F(AnimatorTest, SpeedTimeAndSwitches) {
  animator.speed = 2;
  Pass(0.25f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 3, 1e-4f);
  animator.speed = 1;
  animator.SetEnabled(false);
  Pass(0.5f);
  animator.SetEnabled(true);
  EXPECT_NEAR(body.transform.LocalPosition().y, 3, 1e-4f) << "held";
  world.Frame(0);
  SetTimeScale(0);
  animator.Set("Speed", 1);
  Pass(0.25f);
  EXPECT_EQ(animator.State(), "Idle") << "nothing begins or ends while the game stands still";
  EXPECT_NEAR(body.transform.LocalPosition().y, 3, 1e-4f);
  // Speed goes back to 0 before time runs again, or Run would begin. 0.25 s of real time then lead
  // from the top at 0.5 s to 0.75 s, where 0.5 is added.
  animator.Set("Speed", 0);
  animator.realTime = true;
  Pass(0.25f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 2.5f, 1e-4f);
  object.SetActive(false);
  animator.Play("Run");  // harmless
  object.SetActive(true);
  EXPECT_EQ(animator.State(), "Idle") << "anew";
}

TEST_F(AnimatorTest, LayersPlaySideBySide) {
  animator.Trigger("Blink");
  EXPECT_EQ(animator.State(1), "Blink");
  EXPECT_EQ(animator.State(0), "Idle");
  Pass(0.25f);
  EXPECT_EQ(animator.State(1), "Calm");
}

TEST_F(AnimatorTest, MixesFromOneStateIntoTheNext) {
  // The added y goes from 0 to 4 within 0.2 s, so on the rest of 2 it shows 2, then 4 halfway,
  // then 6.
  Use("Low loop 1\n Body y 0\nHigh loop 1 mix 0.2\n Body y 4");
  animator.Trigger("High");
  EXPECT_NEAR(body.transform.LocalPosition().y, 2, 1e-4f);
  Pass(0.1f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 4, 1e-4f);
  Pass(0.1f);
  EXPECT_NEAR(body.transform.LocalPosition().y, 6, 1e-4f);
}

TEST_F(AnimatorTest, WidgetsFadeAsOneWhileTheGameIsPaused) {
  Group::On(object).Lift("UI", 0);
  object.SetActive(false);
  object.SetActive(true);
  Use("Open 0.5\n  Body alpha Linear 0 1");
  SetTimeScale(0);
  Pass(0.25f);
  EXPECT_NEAR(body.Get<Group>()->alpha, 0.5f, 1e-4f);
}

TEST_F(AnimatorTest, MistakesAreNamedAndHarmless) {
  std::vector<std::string> heard;
  LogListener listener([&](ELog, std::string_view text) { heard.emplace_back(text); });
  Use(R"(
Idle loop
Walk 1 then Ilde
  Body y 0 2@3
  Body jump 1
  Body color red
  @4 Shot
  @0.1 Fly
Run loop 1 whenever Speed
Spin 0 then Spin
)");
  const char* lines[] = {":2: expected the length",
                         ":4: '2@3' is no key of 'y'",
                         ":5: expected a part",
                         ":6: 'red'",
                         ":7: '@4' is no moment",
                         ":9: unknown word 'whenever'",
                         ":3: unknown state 'Ilde'; did you mean 'Idle'?"};
  ASSERT_EQ(heard.size(), std::size(lines));
  for (size_t i = 0; i < heard.size(); ++i) EXPECT_NE(heard[i].find(lines[i]), std::string::npos) << heard[i];
  heard.clear();
  for (int i = 0; i < 2; ++i) {
    animator.Trigger("Nowhere");
    animator.Play(AnimId(""));
    animator.Set("Nothing", 1);
    animator.Play("Walk");
    Pass(0.2f);
  }
  EXPECT_EQ(heard.size(), 3u) << "each once";
  // A state of no length that leads to itself must not keep a frame from ending.
  animator.Play("Spin");
  Pass(0.1f);
}

}  // namespace
}  // namespace engine
