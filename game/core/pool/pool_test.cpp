/*
 * Checks that the pool reuses its objects in the right order and copes with users who switch off,
 * give back twice or destroy what they got. Objects are told apart by address, and a small
 * component counts how often each was switched on and where it stood then.
 */
#include <gtest/gtest.h>

#include "engine/core/world.h"
#include "game/core/pool/object_pooler.h"
#include "game/core/pool/spawn.h"

namespace ZD {
namespace {

struct Shell : engine::Component {
  int lives = 0;
  float bornAt = 0;
  void OnEnabled() override {
    ++lives;
    bornAt = transform.Position().x;
  }
};

class PoolTest : public testing::Test {
 protected:
  PoolTest() {
    world.Create("Pool").Add<ObjectPooler>();
    original.Add<Shell>();
    original.SetActive(false);
    original.SetActive(true);
  }
  engine::World world;
  engine::Object& original = world.Create("Shell");
};

TEST_F(PoolTest, GivesTheOldestFreeObjectAndNeverOneInUse) {
  Shell& first = Utils::Spawn(original, {1, 0}).Need<Shell>();
  EXPECT_EQ(first.lives, 1);
  EXPECT_EQ(first.bornAt, 1) << "placed before it was switched on";
  Shell& second = Utils::Spawn(original, {2, 0}).Need<Shell>();
  EXPECT_NE(&first, &second);

  // The pool goes by what was given back, not by whether an object is active.
  first.object.SetActive(false);  // switched off by its user is not free
  EXPECT_NE(&Utils::Spawn(original, {3, 0}), &first.object);

  Utils::Despawn(first.object);
  // Were this queued again, the free list would read first, first, second, and the spawn at 5
  // would get the first object instead of the second.
  Utils::Despawn(first.object);  // twice does no harm
  Utils::Despawn(second.object);
  EXPECT_EQ(&Utils::Spawn(original, {4, 0}), &first.object);
  EXPECT_EQ(&Utils::Spawn(original, {5, 0}), &second.object);
  // Reuse switches the same component on again, so its count goes on from 1 to 2 and isn't reset.
  EXPECT_EQ(first.lives, 2);
  EXPECT_EQ(first.bornAt, 4);
}

TEST_F(PoolTest, OutlivesWhatItsUsersDoToItsObjects) {
  engine::Object& carrier = world.Create("Carrier");
  engine::Object& rider = Utils::Spawn(original, {}, 0, &carrier);
  carrier.Destroy();
  EXPECT_FALSE(rider.IsDestroyed()) << "went back to the pool first";
  EXPECT_EQ(&Utils::Spawn(original, {}), &rider);

  engine::Ref<engine::Object> gone = rider;
  rider.Destroy();
  world.Frame(0.02);
  // The reference is empty by now, so this passes null, which must do nothing.
  Utils::Despawn(gone.Get());
  engine::Object& fresh = Utils::Spawn(original, {});
  engine::Object& stranger = world.Create("Stranger");
  Utils::Despawn(stranger);
  EXPECT_TRUE(stranger.IsDestroyed()) << "no pool has made it";
  Utils::DespawnAll();
  EXPECT_TRUE(fresh.IsDestroyed());
}

TEST_F(PoolTest, ASceneMayEndItBeforeWhatCarriesItsObjects) {
  engine::Object& carrier = world.Create("Carrier");
  engine::Ref<engine::Object> rider = Utils::Spawn(original, {}, 0, &carrier);
  // With the pool gone first, the rider can't go back to it and has to end with its carrier.
  ObjectPooler::Instance->object.Destroy();
  carrier.Destroy();
  EXPECT_FALSE(rider);
}

}  // namespace
}  // namespace ZD
