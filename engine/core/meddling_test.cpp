// Objects do anything to any other in any of their callbacks. Whatever comes of it, every component lives its life in
// order; the sanitizers watch.
#include <gtest/gtest.h>

#include <random>

#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {
namespace {

// Seeded anew for each round, so that a failing seed can be run again with the same choices.
std::mt19937 chance;
// References, not pointers, because they read as none once their object is destroyed.
std::vector<Ref<Object>> all;
int depth = 0;

// Needs a count of at least 1: zero would wrap around to the greatest number.
size_t Any(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(chance); }

// GiveToPool does nothing to an object that is not taken, but the object is moved to the root all
// the same.
struct : PoolHome {
  void GiveBack(Object& object) override {
    object.GiveToPool();
    object.SetParent(nullptr);
  }
} pool;

// The flags record what the callbacks have told so far. Each callback checks them against the
// order of a life and then meddles, so changes strike while the engine is still in the midst of a
// step.
struct Meddler : Component {
  bool isOn = false, wasCreated = false, wasStarted = false, isGone = false;

  void OnCreated() override {
    EXPECT_FALSE(std::exchange(wasCreated, true));
    Meddle();
  }
  void OnEnabled() override {
    EXPECT_TRUE(wasCreated && !isGone);
    EXPECT_FALSE(std::exchange(isOn, true));
    Meddle();
  }
  void OnStarted() override {
    EXPECT_TRUE(isOn);
    EXPECT_FALSE(std::exchange(wasStarted, true));
    Meddle();
  }
  void OnFrame() override {
    EXPECT_TRUE(isOn && wasStarted);
    Meddle();
  }
  void OnDisabled() override {
    EXPECT_TRUE(std::exchange(isOn, false));
    Meddle();
  }
  void OnDestroyed() override {
    EXPECT_TRUE(wasCreated && !isOn);
    EXPECT_FALSE(std::exchange(isGone, true));
    Meddle();
  }

  void Meddle() {
    // Two times in three nothing happens, and at most five calls nest; otherwise callbacks could
    // set each other off without end.
    if (depth > 4 || Any(3) > 0) return;
    ++depth;
    Object *other = all[Any(all.size())].Get(), *another = all[Any(all.size())].Get();
    if (other) Meddle(*other, another);
    --depth;
  }
  void Meddle(Object& other, Object* another) {
    Meddler* meddler = other.Get<Meddler>();
    // SetParent throws for a parent that is the object itself, hangs below it or is destroyed, so
    // these are ruled out. No parent is fine.
    const bool mayCarry = !another || (another != &other && !another->IsDestroyed() && !another->IsBelow(other));
    switch (Any(11)) {
      case 0:
        return other.Destroy();
      case 1:
        if (meddler) meddler->Destroy();
        return;
      case 2:
        if (all.size() < 200) other.Add<Meddler>();
        return;
      case 3:
        if (mayCarry) other.SetParent(another);
        return;
      case 4:
        // The bound keeps copies of copies from growing without limit.
        if (all.size() < 200) all.emplace_back(other.world.Copy(other));
        return;
      case 5:
      case 6:
        if (meddler) meddler->SetEnabled(!meddler->IsEnabled());
        return;
      case 7:
        // The object serves as its own original, and one already taken is not taken twice.
        if (mayCarry && !other.IsTaken()) other.TakeFromPool(pool, other, {1, 2}, 3, another);
        return;
      case 8:
        return pool.GiveBack(other);
      default:
        return other.SetActive(!other.IsActive());
    }
  }
};
const Registered<Meddler> registered;

TEST(Meddling, NeverBreaksTheOrderOfALife) {
  std::string complaints;
  LogListener listener([&](ELog, std::string_view text) { complaints += std::string(text) + "\n"; });
  for (unsigned seed = 0; seed < 500 && !testing::Test::HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    depth = 0;
    chance.seed(seed);
    all.clear();
    World world;
    for (int i = 0; i < 12; ++i) {
      Object* parent = all.empty() ? nullptr : all[Any(all.size())].Get();
      Object& object = world.Create("it", parent);
      all.emplace_back(object);
      // The first Meddler may destroy the object from within Add.
      for (size_t k = 0; k < 2; ++k)
        if (!object.IsDestroyed()) object.Add<Meddler>();
    }
    for (int frame = 0; frame < 15; ++frame) {
      world.Frame(0.02);
      for (const Ref<Object>& object : all) {
        if (!object) continue;
        for (const auto& component : object->Components()) {
          const auto& meddler = static_cast<const Meddler&>(*component);
          // The cast holds because this test adds no other kind of component. Between frames, what
          // the callbacks told must match the engine's own state.
          EXPECT_EQ(meddler.isOn, meddler.IsRunning());
        }
      }
    }
    // Above the limit in Meddle, so a callback run by the world's destructor changes nothing.
    depth = 9;  // the world ends in peace
  }
  EXPECT_EQ(complaints, "");
}

}  // namespace
}  // namespace engine
