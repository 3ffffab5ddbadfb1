// The physics of a world: follows what moves, tells who touches whom, and answers queries.
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/physics/solids.h"
#include "engine/physics/space.h"

namespace engine {

class Collider;

class Physics {
 public:
  explicit Physics(World& world);
  static Physics& Of(const Component& component) { return component.object.world.Part<Physics>(); }

  void SwitchOn(Collider& collider);
  void SwitchOff(Collider& collider);  // exits at once what it touches
  void Changed(Collider& collider);    // its shape or kind, not its place

  Solids& GetSolids() { return solids; }
  // Everything as it stands now. `mask` says which layers will be asked for.
  const Space& Now(LayerMask mask);

 private:
  enum class EState { New, Inside, Leaving, Over };
  // Two colliders that touch. The older one goes first, and so do pairs of older ones.
  struct Touch {
    uint64_t order;
    Collider *older, *younger;
    EState state = EState::New;
    bool olderKnows = false, youngerKnows = false;  // who was told of the beginning hears of the end
    bool isOwn = false;                             // of one object or body: never told
  };

  void Step();
  void Enter(Collider& collider);
  void Leave(Collider& collider);
  static void Place(Item& item);
  void Follow(Collider& collider);
  void FollowMoved();
  void FollowSwarm();
  size_t FindTouches();
  void TellTouches(size_t count);
  void TellExit(Touch& touch);
  static Touch MakeTouch(Collider& a, Collider& b);

  World& world;
  Space space;
  Solids solids;
  std::vector<Touch> touches, before;
  std::vector<Space::Pair> found;
  std::vector<Transform*> moved;
  std::unordered_map<const Transform*, Collider*> collidersOf;  // the first one of each object
};

}  // namespace engine
