#include "engine/physics/physics.h"

#include <algorithm>
#include <utility>

#include "engine/physics/listeners.h"

namespace engine {

Physics::Physics(World& world) : world(world) {
  world.At(EPhase::Step, [this] { Step(); });
}

void Physics::Step() {
  solids.Step();
  FollowMoved();
  FollowSwarm();
  TellTouches(FindTouches());
  solids.TellHits();
}

const Space& Physics::Now(LayerMask mask) {
  FollowMoved();
  if (mask.bits & SwarmLayers().bits) FollowSwarm();
  return space;
}

// --- What is switched on, and where it stands

void Physics::SwitchOn(Collider& collider) {
  if (collider.place < 0) Enter(collider);
}

void Physics::Enter(Collider& collider) {
  Item item;
  item.collider = &collider;
  item.isSwarm = SwarmLayers().Has(collider.object.Layer());
  collider.place = space.Add(item);
  if (!item.isSwarm) {
    collider.transform.Watch();
    collider.sibling = std::exchange(collidersOf[&collider.transform], &collider);
  }
  Follow(collider);
}

void Physics::Leave(Collider& collider) {
  bool isSwarm = space[collider.place].isSwarm;
  space.Remove(std::exchange(collider.place, -1));
  if (isSwarm) return;
  auto first = collidersOf.find(&collider.transform);
  Collider** link = &first->second;
  while (*link != &collider) link = &(*link)->sibling;
  *link = std::exchange(collider.sibling, nullptr);
  if (!first->second) collidersOf.erase(first);
}

void Physics::SwitchOff(Collider& collider) {
  if (collider.place < 0) return;
  Leave(collider);
  solids.Remove(collider);
  for (size_t i = 0; i < touches.size(); ++i)
    if (touches[i].older == &collider || touches[i].younger == &collider) TellExit(touches[i]);
}

void Physics::Changed(Collider& collider) {
  solids.Remove(collider);
  Follow(collider);
}

void Physics::Place(Item& item) {
  item.position = item.collider->transform.Position();
  item.shape = &item.collider->Placed();
  item.bounds = {item.position + item.shape->Bounds().min, item.position + item.shape->Bounds().max};
}

void Physics::Follow(Collider& collider) {
  int layer = collider.object.Layer();
  if (SwarmLayers().Has(layer) != space[collider.place].isSwarm) {
    Leave(collider);
    return Enter(collider);
  }
  Item& item = space.Edit(collider.place);
  item.layer = 1u << layer;
  item.meets = LayersMeeting(layer).bits;
  item.isTrigger = collider.isTrigger;
  Place(item);
  space.Moved(collider.place);
  if (!item.isTrigger) solids.Follow(collider);
}

void Physics::FollowMoved() {
  moved.clear();
  world.TakeMoved(moved);
  for (const Transform* transform : moved) {
    auto first = collidersOf.find(transform);
    if (first == collidersOf.end()) continue;
    for (Collider *next, *collider = first->second; collider; collider = next) {
      next = collider->sibling;
      Follow(*collider);
    }
  }
}

// Backwards, because a bullet that changes its layer may leave the list.
void Physics::FollowSwarm() {
  for (size_t i = space.Swarm().size(); i-- > 0;) {
    Item& item = space.Edit(space.Swarm()[i]);
    const Collider& collider = *item.collider;
    const bool hasOnlyMoved = item.isTrigger && collider.isTrigger && item.layer == 1u << collider.object.Layer();
    hasOnlyMoved ? Place(item) : Follow(*item.collider);
  }
}

// --- Who touches whom

Physics::Touch Physics::MakeTouch(Collider& a, Collider& b) {
  auto [older, younger] = a.age < b.age ? std::pair(&a, &b) : std::pair(&b, &a);
  return {uint64_t(older->age) << 32 | uint64_t(younger->age), older, younger};
}

// Puts the touches of this step in their order, then those that ended. Answers how many there are of the
// first.
size_t Physics::FindTouches() {
  std::erase_if(touches, [](const Touch& touch) { return touch.state == EState::Over; });
  before.swap(touches);
  touches.clear();
  found.clear();
  space.FindTouches(found);
  for (Space::Pair pair : found) touches.push_back(MakeTouch(*space[pair.a].collider, *space[pair.b].collider));
  auto rests = [&](const Collider* c) { return !space[c->place].isSwarm && !space[c->place].hasChanged; };
  for (const Touch& touch : before)
    if (rests(touch.older) && rests(touch.younger)) touches.push_back(touch);
  space.ForgetChanges();
  std::ranges::sort(touches, {}, &Touch::order);

  size_t at = 0, count = touches.size();
  for (const Touch& touch : before) {
    while (at < count && touches[at].order < touch.order) ++at;
    if (at < count && touches[at].order == touch.order) {
      touches[at] = touch;
    } else {
      touches.push_back(touch);
      touches.back().state = EState::Leaving;
    }
  }
  return count;
}

// Callbacks may switch off what others would hear of next: that ends the touch, which is then left out.
void Physics::TellTouches(size_t count) {
  for (size_t i = count; i < touches.size(); ++i) TellExit(touches[i]);

  for (size_t i = 0; i < count; ++i) {
    Touch& touch = touches[i];
    auto tell = [&](Collider& own, Collider& other, bool Overrides::*overrides, auto callback) {
      if (touch.state != EState::Inside) return;
      ForListeners(own, [&](Component& component) {
        if (touch.state == EState::Inside && component.Type().overrides.*overrides) Call(component, callback, other);
      });
    };
    if (touch.state == EState::Inside && !touch.isOwn) {
      tell(*touch.older, *touch.younger, &Overrides::stay, &Component::OnStay);
      tell(*touch.younger, *touch.older, &Overrides::stay, &Component::OnStay);
    } else if (touch.state == EState::New) {
      touch.state = EState::Inside;
      touch.isOwn = AreOne(*touch.older, *touch.younger);
      if (touch.isOwn) continue;
      touch.olderKnows = true;
      tell(*touch.older, *touch.younger, &Overrides::enter, &Component::OnEnter);
      touch.youngerKnows = touch.state == EState::Inside;
      tell(*touch.younger, *touch.older, &Overrides::enter, &Component::OnEnter);
    }
  }
}

void Physics::TellExit(Touch& touch) {
  if (touch.state == EState::Over) return;
  touch.state = EState::Over;
  auto tell = [](Collider& own, Collider& other) {
    ForListeners(own, [&](Component& component) {
      if (component.Type().overrides.exit) Call(component, &Component::OnExit, other);
    });
  };
  if (touch.olderKnows) tell(*touch.older, *touch.younger);
  if (touch.youngerKnows) tell(*touch.younger, *touch.older);
}

}  // namespace engine
