// A random scene of moving, growing, switching and dying objects, checked step by step against a plain test of all
// pairs.
#include <gtest/gtest.h>

#include <map>
#include <random>
#include <set>

#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"

namespace engine {
namespace {

using Pair = std::pair<int, int>;  // who was told, of whom
// Multisets, so that a pair told twice in one step is seen as a mistake and not swallowed.
std::multiset<Pair> entered, stayed, left;
std::function<void()> meddle;  // in any of their callbacks

struct Watcher : Component {
  void Note(std::multiset<Pair>& in, const Collider& other) {
    // Each side notes itself first, so one touch appears as (a, b) and as (b, a).
    in.emplace(object.Id(), other.object.Id());
    if (meddle) meddle();
  }
  void OnEnter(Collider& other) override { Note(entered, other); }
  void OnStay(Collider& other) override { Note(stayed, other); }
  void OnExit(Collider& other) override { Note(left, other); }
  void OnHit(const Contact&) override {
    if (meddle) meddle();
  }
};

class RandomScene : public testing::TestWithParam<int> {
 protected:
  // Two arguments give a float in a range, one gives a whole number from 0 to count - 1. Any(0,
  // 360) is therefore an angle.
  float Any(float min, float max) { return std::uniform_real_distribution<float>(min, max)(random); }
  int Any(int count) { return std::uniform_int_distribution<int>(0, count - 1)(random); }

  struct Thing {
    Object* object;
    Collider* collider;
    Shape shape;  // as it was made
  };

  // Gives the same numbers to the collider and to a plain Shape, which Touching later places by
  // itself as the standard to compare with.
  void Make() {
    // Names listed twice come up twice as often.
    static constexpr const char* LAYERS[] = {"PLAYER",        "ENEMY",        "ENEMY",        "AREA",   "OBSTACLE",
                                             "PLAYER_BULLET", "ENEMY_BULLET", "ENEMY_BULLET", "HITABLE"};
    Object& object = world.Create("thing", nullptr, {Any(-12, 12), Any(-12, 12)});
    object.SetLayer(LayerNumber(LAYERS[Any(std::size(LAYERS))]));
    object.Add<Watcher>();
    Thing thing{&object, nullptr, {}};
    Vec2 size{Any(0.2f, 3), Any(0.2f, 3)};
    // One in twenty is six times as big, up to 18 units across, so that large and small things
    // mix.
    if (Any(20) == 0) size *= 6;
    if (Any(3) > 0) {
      auto& circle = object.Add<CircleCollider>();
      circle.SetRadius(size.x / 2);
      thing.shape.Add(MakeCircle({}, size.x / 2));
      thing.collider = &circle;
    } else {
      auto& box = object.Add<BoxCollider>();
      box.SetSize(size);
      // Off the centre, so that turning and mirroring really move the box.
      box.SetOffset({0.5f, 0});
      thing.shape.Add(MakeBox({0.5f, 0}, size));
      thing.collider = &box;
    }
    thing.collider->SetTrigger(Any(4) > 0);
    things.push_back(thing);
  }

  void Disturb(size_t at) {
    Object& object = *things[at].object;
    // Six of sixteen cases do something special; half of the other ten move the object a little,
    // the rest leave it alone.
    switch (Any(16)) {
      case 0:
        return things[at].collider->SetEnabled(Any(2));
      case 1:
        return object.SetActive(Any(2));
      case 2:
        return object.transform.SetAngle(Any(0, 360));
      case 3:
        return object.transform.SetLocalScale({Any(2) ? 1.0f : -1.5f, 1, 1});
      case 4:
        return object.SetLayer(LayerNumber(Any(2) ? "ENEMY" : "ENEMY_BULLET"));
      case 5:
        // Goes off the list before it is destroyed: destroying can call OnExit, and a meddling
        // callback must not pick this thing again. `object` refers to the object and not to the
        // list, so it outlives the erase.
        things.erase(things.begin() + static_cast<long>(at));
        object.Destroy();
        return Make();
      default:
        if (Any(2)) object.transform.Move({Any(-0.8f, 0.8f), Any(-0.8f, 0.8f)});
    }
  }

  // Looks at each pair in both orders and builds the placed shapes afresh, with nothing carried
  // over from earlier steps. Pairs of two solids are skipped since only triggers report.
  std::set<Pair> Touching() const {
    std::set<Pair> pairs;
    std::map<int, Shape> placed;
    for (const Thing& thing : things)
      placed[thing.object->Id()].Place(thing.shape, thing.object->transform.Scale(), thing.object->transform.Angle());
    for (const Thing& a : things)
      for (const Thing& b : things) {
        if (a.object == b.object || !a.collider->IsRunning() || !b.collider->IsRunning()) continue;
        if (!a.collider->IsTrigger() && !b.collider->IsTrigger()) continue;
        if (!LayersMeeting(a.object->Layer()).Has(b.object->Layer())) continue;
        Vec2 way = b.object->transform.Position() - a.object->transform.Position();
        if (placed[a.object->Id()].Touches(placed[b.object->Id()], way)) pairs.emplace(a.object->Id(), b.object->Id());
      }
    return pairs;
  }

  World world;
  // Each parameter seeds its own scene, so a failing one can be run again.
  std::mt19937 random{static_cast<unsigned>(GetParam())};
  std::vector<Thing> things;
};

TEST_P(RandomScene, NeverDiffersFromAPlainTestOfAllPairs) {
  entered.clear(), stayed.clear(), left.clear();
  for (int i = 0; i < 60; ++i) Make();
  std::set<Pair> inside;
  size_t touches = 0;
  for (int step = 0; step < 300; ++step) {
    // Exits that switching causes arrive here, before the frame. Each must end a touch that was
    // open, and taking it out of `inside` keeps it from being expected again below.
    for (size_t i = 0; i < things.size(); ++i) Disturb(i);
    // Those that were switched off have left already.
    for (const Pair& pair : left) ASSERT_EQ(inside.erase(pair), 1u) << "step " << step;
    left.clear();

    world.Frame(Clock::STEP);
    std::set<Pair> now = Touching();
    // The expected calls follow from two sets: in both means stays, only now means enters, only
    // before means leaves.
    std::multiset<Pair> enters, stays, leaves;
    for (const Pair& pair : now) (inside.contains(pair) ? stays : enters).insert(pair);
    for (const Pair& pair : inside)
      if (!now.contains(pair)) leaves.insert(pair);
    ASSERT_EQ(entered, enters) << "step " << step;
    ASSERT_EQ(stayed, stays) << "step " << step;
    ASSERT_EQ(left, leaves) << "step " << step;
    touches += enters.size();
    inside = now;
    entered.clear(), stayed.clear(), left.clear();
  }
  // Guards against a scene in which so little meets that the comparisons above prove nothing.
  EXPECT_GT(touches, 1000u);
}

TEST_P(RandomScene, TellsOfEachEndOnceWhateverCallbacksDo) {
  entered.clear(), left.clear();
  for (int i = 0; i < 60; ++i) {
    Make();
    // Every third thing gets a body and a speed, so things also move without being disturbed.
    if (i % 3 == 0) things.back().object->Add<Body>().velocity = {Any(-2, 2), Any(-2, 2)};
  }
  int depth = 0;
  meddle = [&] {
    // A disturbance can set off callbacks that disturb again; this allows three levels of it and
    // acts in one call of three.
    if (depth > 2 || Any(3) > 0) return;
    ++depth;
    Disturb(static_cast<size_t>(Any(static_cast<int>(things.size()))));
    --depth;
  };
  for (int step = 0; step < 300; ++step) {
    world.Frame(Clock::STEP);
    std::set<int> there;
    for (const Thing& thing : things)
      if (thing.collider->IsRunning()) there.insert(thing.object->Id());
    // `entered` is not cleared between steps but holds the touches still open. Each exit takes out
    // one entry, by iterator, because erasing by value would remove duplicates too.
    for (const Pair& pair : left) {
      auto began = entered.find(pair);
      ASSERT_NE(began, entered.end()) << "step " << step;
      entered.erase(began);
    }
    left.clear();
    // What remains must be open once only, and between two that are both still running.
    for (const Pair& pair : entered) {
      ASSERT_EQ(entered.count(pair), 1u) << "step " << step;
      ASSERT_TRUE(there.contains(pair.first) && there.contains(pair.second)) << "step " << step;
    }
  }
  // The function refers to `depth`, a local of this test, so it must not be called after the test
  // has ended.
  meddle = {};
}

// The range leaves out its end: seeds 1 to 6.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomScene, testing::Range(1, 7));

}  // namespace
}  // namespace engine
