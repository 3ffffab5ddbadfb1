/*
 * Checks when the two kinds of reference read as none: Ref after its target's destruction, LifeRef
 * also after the target went back to its pool.
 */
#include "engine/core/ref.h"

#include <gtest/gtest.h>

#include <memory>

namespace engine {
namespace {

struct Thing : Referable {
  int value = 7;
  void End() { EndReferences(); }
  void Pool() { EndLifeReferences(); }
  void Take() { BeginLifeReferences(); }
};

TEST(Ref, ReadsAsNoneOnceItsTargetIsGone) {
  auto thing = std::make_unique<Thing>();
  Ref<Thing> ref = *thing;
  EXPECT_EQ(ref->value, 7);
  thing->End();  // destroyed, the memory still stands
  EXPECT_FALSE(ref);
  EXPECT_THROW((void)ref->value, std::exception);
  thing.reset();
  // The slot keeps its count of destructions when it is used again, so the old reference still
  // doesn't match.
  Thing next;  // takes the slot of the old one
  EXPECT_FALSE(ref);
}

TEST(Ref, TheSecondKindFollowsOneLifeOfAPooledObject) {
  Thing thing;
  Ref<Thing> thingRef = thing;
  LifeRef<Thing> lifeRef = thing;
  thing.Pool();
  EXPECT_TRUE(thingRef);
  EXPECT_FALSE(lifeRef);
  // Made while the target lies in its pool, it holds no target at all, and taking the thing out
  // later doesn't revive it.
  LifeRef<Thing> whileFree = thing;
  EXPECT_FALSE(whileFree);
  thing.Take();
  EXPECT_FALSE(whileFree);
  EXPECT_TRUE(LifeRef<Thing>(thing));
}

}  // namespace
}  // namespace engine
