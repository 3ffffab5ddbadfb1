/*
 * Tests the world through its frames. A Speaker writes the callbacks it hears into one shared text
 * and can act inside one of them; a test steps the world with small times and compares the text,
 * which Said hands over and empties. The fixture owns a world for each test and collects what is
 * logged. After the order of callbacks come scenes and templates, transforms, pools, and the end
 * of the parts.
 */
#include "engine/core/world.h"

#include <gtest/gtest.h>

#include "engine/core/log.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

// Shared by the speakers, as those made from templates are not handed anything by the test. SetUp,
// Add and Said empty it.
std::string said;  // what happened, in order

// Says what it hears, and does what it is told in the callback of that name.
struct Speaker : Component {
  std::string when;
  std::function<void()> act;

  void Say(const std::string& what) {
    said += object.Name() + " " + what + ", ";
    // The act is taken out before it runs, so it runs once even if it makes the same callback come
    // again.
    if (what == when) std::exchange(act, {})();
  }
  void On(const std::string& callback, std::function<void()> run) {
    when = callback;
    act = std::move(run);
  }
  void OnCreated() override { Say("created"); }
  void OnEnabled() override { Say("enabled"); }
  void OnStarted() override { Say("started"); }
  void OnStep() override { Say("step"); }
  void OnFrame() override { Say("frame"); }
  void OnLateFrame() override { Say("late"); }
  void OnDisabled() override { Say("disabled"); }
  void OnDestroyed() override { Say("destroyed"); }
  void OnPause(bool paused) override { Say(paused ? "paused" : "resumed"); }
  void OnFocus(bool focused) override { Say(focused ? "focused" : "left"); }
  void OnQuit() override { Say("quit"); }
};
// Lets the templates below name Speaker among their components.
const Registered<Speaker> registered;

class WorldTest : public testing::Test {
 protected:
  void SetUp() override { said.clear(); }
  std::string Said() { return std::exchange(said, {}); }
  Speaker& Add(std::string_view name, Object* parent = nullptr) {
    Speaker& speaker = world.Create(name, parent).Add<Speaker>();
    // Forgets the "created" and "enabled" of the new speaker, so a test's text begins with what it
    // does itself.
    said.clear();
    return speaker;
  }

  World world;
  std::vector<std::string> complaints;
  // Declared last and so ended first: it no longer listens when the texts it writes to and the
  // world go.
  LogListener listener{[this](ELog, std::string_view text) { complaints.emplace_back(text); }};
};

TEST_F(WorldTest, CallbacksRunInTheirOrder) {
  Object& a = world.Create("a");
  a.Add<Speaker>();
  EXPECT_EQ(Said(), "a created, a enabled, ");
  // Long enough for one step, so each callback of a frame is heard once.
  world.Frame(0.02);
  EXPECT_EQ(Said(), "a started, a step, a frame, a late, ");
  a.SetActive(false);
  world.Frame(0.02);
  a.SetActive(true);
  EXPECT_EQ(Said(), "a disabled, a enabled, ") << "started runs once in a life";
  world.Pause(true);
  world.Pause(false);
  world.Focus(false);
  world.Focus(true);
  EXPECT_EQ(Said(), "a paused, a resumed, a left, a focused, ");
  world.Quit();
  EXPECT_FALSE(world.HasQuit()) << "what asked for it goes on to its end";
  // No time passes, so no step comes, but the visits of the frame still run. The quit follows
  // them, near the frame's end.
  world.Frame(0);
  EXPECT_TRUE(world.HasQuit());
  EXPECT_EQ(Said(), "a frame, a late, a quit, ");
  a.Destroy();
  EXPECT_EQ(Said(), "a disabled, a destroyed, ");
}

TEST_F(WorldTest, ATemplatesObjectsAreAllCreatedBeforeAnyIsEnabled) {
  world.DefineTemplate("Tree", R"({ "components": { "Speaker": {} }, "children": {
      "a": { "components": { "Speaker": {} }, "children": { "b": { "components": { "Speaker": {} } } } },
      "off": { "active": false, "components": { "Speaker": {} } } } })");
  // The order is parents before children, first for "created" and then for "enabled". The inactive
  // child says nothing yet.
  Object& tree = world.Copy(*world.Template("Tree"));
  EXPECT_EQ(Said(), "Tree created, a created, b created, Tree enabled, a enabled, b enabled, ");
  tree.Child("off")->SetActive(true);
  EXPECT_EQ(Said(), "off created, off enabled, ") << "one that begins inactive is created at its first activation";
}

TEST_F(WorldTest, ObjectsAndComponentsHaveSwitchesOfTheirOwn) {
  Speaker& parent = Add("parent");
  Speaker& child = Add("child", &parent.object);
  parent.object.SetActive(false);
  EXPECT_EQ(Said(), "parent disabled, child disabled, ");
  EXPECT_TRUE(child.object.IsActive());
  EXPECT_FALSE(child.object.IsActiveInScene());
  EXPECT_TRUE(child.IsEnabled());
  EXPECT_FALSE(child.IsRunning());
  // Silent, as the child was stopped with its parent already. It does keep the child from waking
  // with the parent in the next line.
  child.SetEnabled(false);
  parent.object.SetActive(true);
  EXPECT_EQ(Said(), "parent enabled, ");
  child.SetEnabled(true);
  EXPECT_EQ(Said(), "child enabled, ");
}

TEST_F(WorldTest, AnObjectMayEndItselfInAnyOfItsCallbacks) {
  // Seven callbacks with two ways to end make fourteen rounds, and each must leave the world fit
  // for the next.
  for (const char* callback : {"created", "enabled", "started", "step", "frame", "late", "disabled"}) {
    for (bool destroy : {true, false}) {
      Object& object = world.Create("it");
      // Switched off before the speaker is added, so that "created" waits until the act is set.
      object.SetActive(false);
      Speaker& speaker = object.Add<Speaker>();
      Ref<Object> ref = object;
      speaker.On(callback, [&] {
        destroy ? object.Destroy() : object.SetActive(false);
        // The reference is empty right after Destroy, yet the speaker can still be asked in the
        // next line: its memory lasts until FreeDead.
        EXPECT_EQ(static_cast<bool>(ref), !destroy) << callback;
        EXPECT_FALSE(speaker.IsRunning());
      });
      object.SetActive(true);
      world.Frame(0.02);
      // No frame brings this callback by itself, so it is caused here.
      if (std::string_view(callback) == "disabled") object.SetActive(false);
      Said();
      // A second frame shows whether the ended object is still on one of the call lists.
      world.Frame(0.02);
      EXPECT_EQ(Said(), "") << callback << " was followed by others";
      if (ref) ref->Destroy();
      world.Frame(0.02);
    }
  }
}

TEST_F(WorldTest, ObjectsThatComeInAFrameWaitForTheNextPhase) {
  Speaker& maker = Add("maker");
  maker.On("frame", [&] { world.Create("new").Add<Speaker>(); });
  // Too short for a step. The new object comes while the frame callbacks run and misses them; it
  // is started before the late ones and hears those.
  world.Frame(0.001);
  EXPECT_EQ(Said(), "maker started, maker frame, new created, new enabled, new started, maker late, new late, ");
}

TEST_F(WorldTest, AnExceptionEndsOnlyItsCallback) {
  Speaker& first = Add("first", &world.Create("root"));
  Add("second");
  // The second speaker must still hear this phase, and the first one the next phase.
  first.On("frame", [] { throw std::runtime_error("no fuel"); });
  world.Frame(0.001);
  EXPECT_EQ(Said(), "first started, second started, first frame, second frame, first late, second late, ");
  EXPECT_EQ(complaints, std::vector<std::string>{"root/first:Speaker: no fuel"});
}

TEST_F(WorldTest, ComponentsComeAndGoWhileTheObjectLives) {
  Speaker& first = Add("it");
  Speaker& second = first.object.Add<Speaker>();
  Ref<Speaker> ref = second;
  Said();
  second.On("frame", [&] { second.Destroy(); });
  world.Frame(0.001);
  // Both speakers bear the name of their object. The second ends itself in its frame callback, so
  // "late" comes once, from the first.
  EXPECT_EQ(Said(), "it started, it started, it frame, it frame, it disabled, it destroyed, it late, ");
  EXPECT_FALSE(ref);
  EXPECT_EQ(first.object.Components().size(), 1u);
}

TEST_F(WorldTest, TheFrameHasItsOrder) {
  // Hooked in an order other than that of the frame, so the result must come from the phases and
  // not from the order of hooking.
  for (auto [phase, name] : {std::pair(EPhase::Draw, "draw"),
                             {EPhase::Input, "input"},
                             {EPhase::Step, "step"},
                             {EPhase::Tweens, "tweens"},
                             {EPhase::Routines, "routines"},
                             {EPhase::LateRoutines, "late routines"},
                             {EPhase::EndOfFrame, "end"},
                             {EPhase::Removal, "removal"}})
    world.At(phase, [name] { said += std::string(name) + ", "; });
  Add("it");
  // Makes two steps. The start comes once, before the first of them, and the Step hooks follow the
  // components' own callback in both.
  world.Frame(0.04);
  EXPECT_EQ(Said(),
            "input, it started, it step, step, it step, step, tweens, it frame, routines, it late, "
            "late routines, end, removal, draw, ");
}

TEST_F(WorldTest, ObjectsAreDestroyedAfterAWhile) {
  Object& doomed = world.Create("doomed");
  Ref<Object> ref = doomed;
  doomed.DestroyAfter(0.1f);
  // Five times 0.0199 is 0.0995, just short of 0.1. The sixth frame brings it to 0.1194, and the
  // object goes at that frame's end.
  world.Frames(5, 0.0199);
  EXPECT_TRUE(ref);
  world.Frame(0.0199);
  EXPECT_FALSE(ref);
}

TEST_F(WorldTest, ScenesReplaceAllButWhatIsKept) {
  // Defined out of order: the scene must follow the names, the wall before the door.
  world.DefineInScene("Home/2 door", R"({ "components": { "Speaker": {} } })");
  world.DefineInScene("Home/1 wall", R"({ "components": { "Speaker": {} } })");
  world.DefineInScene("Home/3 lamp", R"({ "active": false, "components": { "Speaker": {} } })");
  Object& manager = world.Create("manager");
  world.Keep(manager);
  Ref<Object> old = world.Create("old");
  // The smoke appears while ReplaceScene clears the roots, and its renewed search finds that one,
  // too.
  old->Add<Speaker>().On("disabled", [&] { world.Create("smoke"); });
  Said();
  Load load = world.LoadScene("Home");
  EXPECT_TRUE(old) << "loading never happens inside the call";
  // The limit of ten frames keeps a load that does not end from hanging the test.
  for (int i = 0; i < 10 && !load.IsDone(); ++i) world.Frame(0.001);
  EXPECT_TRUE(load.IsDone());
  EXPECT_EQ(load.Progress(), 1);
  EXPECT_FALSE(old);
  EXPECT_EQ(world.SceneName(), "Home");
  EXPECT_EQ(world.FindObject("manager"), &manager);
  EXPECT_EQ(world.FindObject("smoke"), nullptr) << "what the old scene leaves behind goes with it";
  const std::string heard = Said();
  // Skips what the old scene said as it ended. The lamp begins inactive and so is missing from the
  // order.
  EXPECT_TRUE(heard.substr(heard.find("1 wall"))
                  .starts_with("1 wall created, 2 door created, 1 wall enabled, 2 door enabled, 1 wall started, "))
      << "as if they stood in one template";
}

TEST_F(WorldTest, AMissingSceneLeavesTheOneThatRuns) {
  world.DefineInScene("Home/door", "{}");
  Ref<Object> old = world.Create("old");
  // A wrong name still ends the load, so nobody waits for it in vain, but the running scene stays.
  Load load = world.LoadScene("Hime");
  world.Frame(0.001);
  EXPECT_TRUE(load.IsDone());
  EXPECT_TRUE(old);
  EXPECT_EQ(complaints, std::vector<std::string>{"there is no scene 'Hime'; did you mean 'Home'?"});
}

struct Album : Component {
  std::vector<Ref<Object>> pages;
  void Fields(FieldList& f) override { f("pages", pages); }
};
const Registered<Album> registeredAlbum;

TEST_F(WorldTest, ASceneIsLoadedOnceAllThatItRefersToIs) {
  std::string pages;
  // The pages become one list of names in the album's field, so the scene refers to 3000
  // templates.
  for (int i = 0; i < 3000; ++i) {  // more than a frame loads
    const std::string path = "Page" + std::to_string(i);
    world.DefineTemplate(path, "{}");
    pages += (i ? ",\"" : "\"") + path + "\"";
  }
  world.DefineInScene("Home/album", R"({ "components": { "Album": { "pages": [)" + pages + "] } } }");
  Load load = world.LoadScene("Home");
  while (!load.IsDone()) {
    // Asked for before each frame, so unloading comes again and again between two parts of the
    // loading. It must spare what has been begun.
    world.UnloadUnused();  // this may come at any time
    world.Frame(0.001);
  }
  world.Frame(0.001);
  for (const Ref<Object>& page : world.Find<Album>()->pages) ASSERT_TRUE(page);
}

TEST_F(WorldTest, WhatIsLoadedAfterUnloadingStays) {
  world.DefineTemplate("Map", "{}");
  // The wish is older than the load. Frame unloads before it goes on loading, so the map comes
  // after the unloading and stays.
  world.UnloadUnused();
  Load load = world.LoadTemplate("Map");
  while (!load.IsDone()) world.Frame(0.001);
  EXPECT_EQ(world.PathOf(*load.Result()), "Map");
}

TEST_F(WorldTest, UnusedTemplatesAreLetGo) {
  for (const char* path : {"Used", "Named", "Unused"}) world.DefineTemplate(path, "{}");
  world.DefineInScene("Home/door", "{}");
  // A plain reference in a local variable does not hold a template; it just shows when the
  // template is gone.
  Ref<Object> unused = world.Template("Unused");
  world.LoadScene("Home");
  world.Frames(3);
  // Asked for after the scene has come. The other one was asked for before, and the change of
  // scene has made the templates forget that.
  Ref<Object> used = world.Template("Used");
  world.UnloadUnused();
  EXPECT_TRUE(unused) << "until the next frame";
  world.Frame(0);
  EXPECT_FALSE(unused);
  EXPECT_TRUE(used);
}

// --- Transforms

TEST_F(WorldTest, ChildrenFollowTheirParents) {
  Object& parent = world.Create("parent", nullptr, {10, 0});
  // Given in the world, so its local place is 1, 0, 2.
  Object& child = world.Create("child", &parent, {11, 0, 2});
  parent.transform.SetAngle(90);
  parent.transform.SetScale(2);
  // The local 1 is scaled to 2 and turned by 90 degrees to 0, 2; the parent's 10, 0 is added,
  // which makes 10, 2.
  EXPECT_NEAR(child.transform.Position().x, 10, 1e-5);
  EXPECT_NEAR(child.transform.Position().y, 2, 1e-5);
  EXPECT_EQ(child.transform.Angle(), 90);

  child.SetParent(nullptr);
  EXPECT_NEAR(child.transform.Position().y, 2, 1e-5) << "it keeps its place in the world";
  // Without the parent, its scale of 2 has to pass into the child's own for the looks to stay.
  EXPECT_EQ(child.transform.Scale(), Vec3(2, 2, 1));
  child.SetParent(&parent, false);
  EXPECT_NEAR(child.transform.LocalPosition().y, 2, 1e-5) << "it keeps its place in the parent";
  // A parent cannot hang below its own child; that would close a ring.
  EXPECT_THROW(parent.SetParent(&child), std::exception);
}

TEST_F(WorldTest, MirrorsFlatScalesAndBrokenNumbersDoNoHarm) {
  Object& parent = world.Create("parent");
  Object& child = world.Create("child", &parent);
  // Mirrored in x and flat in z, so it tests the turned angles and the division by zero at once.
  parent.transform.SetLocalScale({-1, 1, 0});
  child.transform.SetLocalAngle(30);
  // The mirror makes -30 of 30, which reads as 330. Setting 30 in the world below must come back
  // as 30.
  EXPECT_NEAR(child.transform.Angle(), 330, 1e-3);
  child.transform.SetAngle(30);
  EXPECT_NEAR(child.transform.Angle(), 30, 1e-3);
  child.transform.SetPosition({3, 4, 5});
  // Depth is left out of the comparison: the flat parent brings any z to 0.
  EXPECT_EQ(Vec2(child.transform.Position()), Vec2(3, 4));
  child.transform.SetPosition({NAN, 0});
  EXPECT_EQ(Vec2(child.transform.Position()), Vec2(3, 4));
  // One complaint in all: the broken number was logged, and the flat axis before it was not taken
  // for one.
  EXPECT_EQ(complaints.size(), 1u);
  child.transform.SetLocalAngle(-30);
  EXPECT_EQ(child.transform.LocalAngle(), 330);
}

TEST_F(WorldTest, MovedTransformsAreListedOnceAfterEachChange) {
  Object& parent = world.Create("parent");
  Object& child = world.Create("child", &parent);
  // The parent is not watched, so the child alone is listed, though it moves just through its
  // parent.
  child.transform.Watch();
  std::vector<Transform*> moved;
  // The later rounds show that taking the list makes the transform ready to be listed again.
  for (int round = 0; round < 3; ++round) {
    parent.transform.Move({1, 0});
    parent.transform.Move({1, 0});
    world.TakeMoved(moved);
    EXPECT_EQ(moved, std::vector<Transform*>{&child.transform}) << round;
  }
  // Listed and then destroyed before the list is taken: the frame must remove the pointer, or it
  // would point to freed memory.
  parent.transform.Move({1, 0});
  child.Destroy();
  world.Frame(0);
  world.TakeMoved(moved);
  EXPECT_TRUE(moved.empty());
}

// --- Pools

struct Paint : Component {
  int color = 1, damage = 1;
  void Fields(FieldList& f) override { f("color", color)("damage", damage); }
  // Takes the color alone from the original, so the test can tell a field that is restored from
  // one that is left as it was.
  void OnTaken(const Component& original) override { color = static_cast<const Paint&>(original).color; }
  // Keeps the place seen at this moment, which shows whether the object was placed before or after
  // it was activated.
  void OnEnabled() override { place = transform.Position(); }
  Vec3 place;
};

struct TestPool : PoolHome {
  std::string returned;
  void GiveBack(Object& object) override {
    // An object that is back already is left alone, so giving it back twice names it once.
    if (!object.IsTaken()) return;
    object.GiveToPool();
    // Takes it off what it hangs on, so it does not end with a parent that is being destroyed.
    object.SetParent(nullptr);
    returned += object.Name() + " ";
  }
};

TEST_F(WorldTest, APooledObjectComesBackWithItsLooksAndKeepsItsFields) {
  Object& original = world.Create("bullet");
  original.Add<Paint>();
  original.transform.SetScale(2);
  // One unit away in the world, below a parent of scale 2, is a local 0.5. Each life must begin
  // with that again.
  Object& part = world.Create("part", &original, {1, 0});
  Object& copy = world.Copy(original);
  TestPool pool;
  copy.SetActive(false);
  // The first life spoils fields, scale and the part's place; the second shows which of them are
  // restored.
  for (int life = 0; life < 2; ++life) {
    copy.TakeFromPool(pool, original, {3, 4}, 90);
    Paint& paint = *copy.Get<Paint>();
    EXPECT_EQ(paint.place, Vec3(3, 4)) << "it is placed before it is activated";
    EXPECT_EQ(paint.color, 1);
    // Begins as 1 and is set to 2 in the first life, and the second life still finds the 2, as
    // nothing restores it.
    EXPECT_EQ(paint.damage, 1 + life);
    EXPECT_EQ(copy.transform.LocalScale(), Vec3(2, 2, 1));
    EXPECT_EQ(copy.Child("part")->transform.LocalPosition(), part.transform.LocalPosition());
    paint.color = 7;
    paint.damage = 2;
    copy.transform.SetScale(9);
    copy.Child("part")->transform.Move({5, 5});

    // The two kinds of reference part here: one ends when the object goes back, the other holds as
    // long as the object exists.
    LifeRef<Paint> thisLife = paint;
    Ref<Paint> always = paint;
    copy.GiveToPool();
    // Giving back a second time must do no harm.
    copy.GiveToPool();
    EXPECT_FALSE(thisLife);
    EXPECT_TRUE(always);
    EXPECT_FALSE(copy.IsActive());
    EXPECT_EQ(copy.transform.Position(), Vec3(3, 4)) << "where it stood can still be read";
  }
}

TEST_F(WorldTest, PooledObjectsGoBackBeforeWhatTheyHangOnEnds) {
  TestPool pool;
  Object& boss = world.Create("boss");
  Object& arm = world.Create("arm", &boss);
  Object& flame = world.Create("flame");
  Object& spark = world.Create("spark");
  // Makes a chain: the spark hangs on the flame, the flame on the arm, the arm on the boss.
  flame.TakeFromPool(pool, flame, {}, 0, &arm);
  spark.TakeFromPool(pool, spark, {}, 0, &flame);
  boss.Destroy();
  // The innermost goes back first, so the spark has left the flame before the flame leaves the
  // arm.
  EXPECT_EQ(pool.returned, "spark flame ");
  EXPECT_FALSE(flame.IsDestroyed());
  // The flame is no longer taken, so the pool ignores it and the text stays the same.
  pool.GiveBack(flame);
  EXPECT_EQ(pool.returned, "spark flame ");
}

struct Register {
  explicit Register(World&) {}
};
struct Clerk {
  // Asks for the register while the clerk is still being made, so the register is the earlier part
  // and ends later.
  explicit Clerk(World& world) : book(world.Part<Register>()) {}
  // Were the register gone by now, Part would make another one, and the addresses would differ.
  ~Clerk() { found = &World::Current().Part<Register>() == &book; }
  Register& book;
  // Static, because the clerk is gone when the test reads it.
  static inline bool found = false;
};

TEST_F(WorldTest, PartsReachEarlierOnesWhileTheyEnd) {
  {
    // Becomes the current world inside the braces, beside the one of the fixture, and its end
    // there destroys the clerk.
    World inner;
    inner.Part<Clerk>();
  }
  EXPECT_TRUE(Clerk::found);
}

}  // namespace
}  // namespace engine
