// Box2D aborts the program on shapes without an area, on places that are not finite and on changes in its
// callbacks. So it is called from here alone, after looking.
#include "engine/physics/solids.h"

#include <box2d/box2d.h>

#include <algorithm>
#include <map>
#include <unordered_map>

#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/physics/listeners.h"
#include "engine/time/clock.h"

namespace engine {

namespace {

constexpr float STEP = static_cast<float>(Clock::STEP);
constexpr float SMALLEST = 0.01f;  // two corners closer than this are one
// With steps of 0.02 seconds this is a speed of 75. It also stays below the 2 units that Box2D by
// default lets a body go in one step.
constexpr float LEAP = 1.5f;       // farther in one step is no push but another place
constexpr float SURE = 0.15f;      // who goes no farther in one step passes through nothing

b2Vec2 To(Vec2 v) { return {v.x, v.y}; }
Vec2 From(const b2Vec2& v) { return {v.x, v.y}; }

// A place in the plane and an angle in degrees; Box2D counts in radians, so angles are converted
// wherever they cross over.
struct Pose {
  Vec2 place;
  float angle = 0;
};

Pose PoseOf(const Transform& transform) { return {transform.Position(), transform.Angle()}; }

// The weight lies at the object's own place, around which it turns. Box2D would look for its middle, and abort where a
// small collider stands far out; so its own shapes weigh nothing.
void SetMass(b2Body& body, float mass) {
  // A body that moves freely needs a weight above 0, so 0 and negative masses become a very light
  // one.
  mass = std::max(mass, 0.001f);
  if (body.GetMass() == mass) return;
  b2MassData all{0, {0, 0}, 0}, part;
  for (const b2Fixture* fixture = body.GetFixtureList(); fixture; fixture = fixture->GetNext()) {
    fixture->GetShape()->ComputeMass(&part, 1);
    all.mass += part.mass;
    all.I += part.I;
  }
  // The pieces are summed at density 1, with their inertia around the body's origin, and then
  // scaled to the wanted mass. A circle of radius 0.5 at the origin has 0.125 of inertia for each
  // unit of mass, so a mass of 2 gets 0.25. Without any pieces the inertia is 0.
  all = {mass, {0, 0}, all.mass > 0 ? all.I / all.mass * mass : 0};
  body.SetMassData(&all);
}

// --- Shapes

void AddFixture(b2Body& body, const b2Shape& shape, Collider& collider) {
  b2FixtureDef fixture;
  fixture.shape = &shape;
  // Box2D multiplies the frictions of both sides, so with 0 a body keeps its speed along a wall.
  fixture.friction = 0;
  // Contacts find their collider through this pointer. The fixture therefore has to go before the
  // collider does, which Solids::Remove takes care of.
  fixture.userData.pointer = reinterpret_cast<uintptr_t>(&collider);
  // Box2D copies the shape, so it may live on the caller's stack. The density stays 0, which
  // leaves the weight to SetMass.
  body.CreateFixture(&fixture);
}

void AddCircle(b2Body& body, Vec2 center, float radius, Collider& collider) {
  b2CircleShape circle;
  circle.m_p = To(center);
  circle.m_radius = radius;
  AddFixture(body, circle, collider);
}

// Hands a polygon to Box2D only if enough of it is left after close corners are merged. It may
// have no more than 8 corners, the default limit of Box2D and the most a Convex holds.
void AddCorners(b2Body& body, std::span<const Vec2> corners, Collider& collider) {
  std::vector<b2Vec2> kept;
  float twice = 0;
  for (Vec2 corner : corners)
    if (std::ranges::all_of(kept, [&](const b2Vec2& k) { return (From(k) - corner).Length() > SMALLEST; }))
      kept.push_back(To(corner));
  for (size_t i = 0; i < kept.size(); ++i) twice += b2Cross(kept[i], kept[(i + 1) % kept.size()]);
  // The sum is twice the area, negative when the corners run clockwise. A triangle with a base of
  // 0.02 and a height of 0.004 gives 0.00008, less than 0.0001, and is dropped, because Box2D
  // would abort on it.
  if (kept.size() < 3 || std::abs(twice) < SMALLEST * SMALLEST) return;
  b2PolygonShape polygon;
  polygon.Set(kept.data(), static_cast<int32>(kept.size()));
  AddFixture(body, polygon, collider);
}

// One corner becomes a circle; two become a circle at each end and a rectangle between them. A
// capsule from (0, -1) to (0, 1) with a rim of 0.5 gets aside = (0.5, 0) and so a rectangle 1 wide
// and 2 high. All its fixtures name the same collider, which is why contacts are counted by
// collider.
void AddPart(b2Body& body, const Convex& part, Vec2 place, Collider& collider) {
  Convex moved = part;
  for (int i = 0; i < part.count; ++i) moved.corners[i] += place;
  if (part.count > 2) return AddCorners(body, moved.Corners(), collider);
  for (Vec2 end : moved.Corners()) AddCircle(body, end, part.rim, collider);
  if (part.count < 2) return;
  Vec2 a = moved.corners[0], b = moved.corners[1], along = (b - a).Normalized();
  Vec2 aside = Vec2{along.y, -along.x} * part.rim;
  AddCorners(body, std::array{a + aside, b + aside, b - aside, a - aside}, collider);
}

}  // namespace

// Owns the Box2D world and serves as its filter and listener. Every solid collider has an entry in
// standing, whose body is either that of its carrier or one of its own. Step brings the engine's
// places and speeds into the world, lets it run and writes the results back; the callbacks in
// between only collect hits, which TellHits hands out later, when the world may be changed again.
struct Solids::Inside : b2ContactFilter, b2ContactListener {
  // A Body that is switched on.
  struct Mover {
    Body* owner;
    b2Body* body;
  };
  // A solid collider, on the body of a mover or standing alone.
  struct Standing {
    // Shared with the carrier's other colliders if there is a carrier, otherwise owned by this
    // entry and destroyed with it.
    b2Body* body = nullptr;
    Body* carrier = nullptr;
    bool isMoved = false;  // alone, and placed elsewhere since the last step
    int layer = 0;
    Vec2 place;  // in the body
    Vec2 scale;
    float angle = 0;

    // The tolerances take up the rounding from turning places into the body and back. The outline
    // itself is not compared, so a collider whose size alone has changed must be removed before
    // Follow will rebuild it.
    bool HasShapeOf(const Standing& other) const {
      return carrier == other.carrier && layer == other.layer && scale == other.scale &&
             (place - other.place).Length() < 1e-3f && std::abs(AngleBetween(angle, other.angle)) < 0.01f;
    }
  };
  struct Hit {
    // Plain pointers that wait until TellHits; Solids::Remove strikes out the waiting hits of a
    // collider that goes.
    Collider *a, *b;
    Vec2 point, normal;  // from a to b
  };

  Inside() : solid({0, 0}) {
    solid.SetContactFilter(this);
    solid.SetContactListener(this);
    solid.SetAutoClearForces(false);  // there are none
  }

  // Box2D asks this when the bounds of two fixtures first meet, not at each step. A change of
  // layer thus needs new fixtures, and so HasShapeOf compares layers.
  bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
    return LayersMeeting(ColliderOf(a).object.Layer()).Has(ColliderOf(b).object.Layer());
  }
  // Colliders of several pieces touch once.
  void BeginContact(b2Contact* contact) override {
    Collider *a = &ColliderOf(contact->GetFixtureA()), *b = &ColliderOf(contact->GetFixtureB());
    // Counts the touching pairs of pieces. A capsule lying against a wall can bring three
    // contacts, and only the one that raises the count from 0 makes a hit. Ordering the two
    // pointers gives one key whichever side Box2D names first.
    if (pieces[std::minmax(a, b)]++ > 0) return;
    b2WorldManifold where;
    contact->GetWorldManifold(&where);
    hits.push_back({a, b, From(where.points[0]), From(where.normal)});
  }
  void EndContact(b2Contact* contact) override {
    // Box2D also calls this when a touching fixture or body is destroyed, so both colliders must
    // still exist then, and the count stays right. The key is built within this one statement
    // because minmax returns references to temporaries.
    auto touch = pieces.find(std::minmax(&ColliderOf(contact->GetFixtureA()), &ColliderOf(contact->GetFixtureB())));
    if (--touch->second == 0) pieces.erase(touch);
  }
  // Switching a contact off lasts for one step only, so this decides anew each time. The touch
  // still counts and is still told as a hit.
  void PreSolve(b2Contact* contact, const b2Manifold*) override {
    b2Body &a = *contact->GetFixtureA()->GetBody(), &b = *contact->GetFixtureB()->GetBody();
    if (LetsOut(a, b) || LetsOut(b, a)) contact->SetEnabled(false);
  }
  static Collider& ColliderOf(b2Fixture* fixture) {
    return *reinterpret_cast<Collider*>(fixture->GetUserData().pointer);
  }
  // None for a collider that stands alone.
  static Body* OwnerOf(b2Body& body) { return reinterpret_cast<Body*>(body.GetUserData().pointer); }
  // Lets a body that is coming out pass through colliders standing alone, but not through other
  // bodies.
  static bool LetsOut(b2Body& standing, b2Body& body) {
    return !OwnerOf(standing) && OwnerOf(body) && OwnerOf(body)->comesOut;
  }
  static bool IsOut(const b2Body& body) {
    // The list also holds neighbors whose bounds merely overlap, hence the question whether they
    // touch.
    for (const b2ContactEdge* touch = body.GetContactList(); touch; touch = touch->next)
      if (touch->contact->IsTouching() && !OwnerOf(*touch->other)) return false;
    return true;
  }

  b2Body* MakeBody(const Pose& pose, Body* owner = nullptr) {
    b2BodyDef def;
    def.userData.pointer = reinterpret_cast<uintptr_t>(owner);
    def.type = b2_kinematicBody;
    def.position = To(pose.place);
    def.angle = Radians(pose.angle);
    return solid.CreateBody(&def);
  }

  Standing Place(Collider& collider);
  void Prepare(Mover& mover);
  void Push(b2Body& body, const Pose& pose);
  void Finish(Mover& mover);

  b2World solid;
  // Measured anew by each step, before the world runs, to choose whether fast bodies need the
  // costly test.
  float longest = 0;  // way of a body in this step
  // A Body's place is its index here, and Remove keeps the two in step.
  std::vector<Mover> movers;
  std::unordered_map<Collider*, Standing> standing;
  std::vector<Collider*> moved;  // of those that stand alone
  std::map<std::pair<Collider*, Collider*>, int> pieces;
  // Two lists that swap roles, so hits that come in while others are told don't disturb the loop.
  std::vector<Hit> hits, telling;
};

Solids::Solids() : inside(std::make_unique<Inside>()) {}
Solids::~Solids() = default;

// --- What there is

void Solids::Add(Body& body) {
  // Set before the colliders are followed, because Place takes a carrier into account only with a
  // place of 0 or more. Colliders that stood alone until now then find a new carrier and are
  // rebuilt on its body.
  body.place = static_cast<int>(inside->movers.size());
  inside->movers.push_back({&body, inside->MakeBody(PoseOf(body.transform), &body)});
  std::vector<Collider*> carried;
  body.object.Collect(carried);
  for (Collider* collider : carried)
    if (inside->standing.contains(collider)) Follow(*collider);
}

void Solids::Remove(Body& body) {
  // Collected first, since removing a collider changes the map being walked.
  std::vector<Collider*> carried;
  for (auto& [collider, stand] : inside->standing)
    if (stand.carrier == &body) carried.push_back(collider);
  // The map's order depends on addresses. Sorting by age gives the colliders the same order in
  // every run when they are set up again.
  std::ranges::sort(carried, {}, &Collider::age);
  for (Collider* collider : carried) Remove(*collider);

  auto& movers = inside->movers;
  inside->solid.DestroyBody(movers[body.place].body);
  // The last mover fills the gap: of movers 0, 1 and 2, removing 0 puts 2 at index 0 and tells its
  // owner. If the body is itself the last, this changes nothing, and its place becomes -1 only
  // afterwards.
  movers[body.place] = movers.back();
  movers[body.place].owner->place = body.place;
  movers.pop_back();
  body.place = -1;
  // With the carrier's place at -1 these now get bodies of their own and stay solid.
  for (Collider* collider : carried)
    if (collider->IsRunning()) Follow(*collider);
}

void Solids::Remove(Collider& collider) {
  auto found = inside->standing.find(&collider);
  if (found == inside->standing.end()) return;
  b2Body* body = found->second.body;
  if (found->second.carrier) {
    for (b2Fixture *next, *fixture = body->GetFixtureList(); fixture; fixture = next) {
      // Read before the fixture is destroyed, as its link goes with it.
      next = fixture->GetNext();
      if (&Inside::ColliderOf(fixture) == &collider) body->DestroyFixture(fixture);
    }
  } else {
    inside->solid.DestroyBody(body);
    std::erase(inside->moved, &collider);
  }
  inside->standing.erase(found);
  std::erase_if(inside->hits, [&](const Inside::Hit& hit) { return hit.a == &collider || hit.b == &collider; });
}

// Where a collider is in its body. One that stands alone has a body that never turns: its shape does.
Solids::Inside::Standing Solids::Inside::Place(Collider& collider) {
  Standing stand;
  Body* carrier = collider.GetBody();
  if (carrier && carrier->place >= 0) {
    Pose pose = PoseOf(carrier->transform);
    stand.carrier = carrier;
    stand.body = movers[carrier->place].body;
    // The offset is turned back by the carrier's angle. With the carrier at (1, 0) turned by 90
    // degrees, a collider at (1, 2) has the place (2, 0) in the body.
    stand.place = Rotated(Vec2(collider.transform.Position()) - pose.place, -pose.angle);
    stand.angle = AngleBetween(pose.angle, collider.transform.Angle());
  } else {
    // The angle in the world. A collider standing alone that turns therefore no longer has the
    // shape of its old entry and is rebuilt, while one that only moves is pushed.
    stand.angle = collider.transform.Angle();
  }
  stand.scale = collider.transform.Scale();
  stand.layer = collider.object.Layer();
  return stand;
}

void Solids::Follow(Collider& collider) {
  Inside::Standing now = inside->Place(collider);
  auto found = inside->standing.find(&collider);
  if (found != inside->standing.end()) {
    Inside::Standing& old = found->second;
    if (old.HasShapeOf(now)) {
      // The flag keeps a collider from being listed twice however often it moves between steps. A
      // carried one with the same shape needs nothing, as its body takes it along.
      if (!old.carrier && !std::exchange(old.isMoved, true)) inside->moved.push_back(&collider);
      return;
    }
    Remove(collider);
  }
  if (!now.carrier) now.body = inside->MakeBody({collider.transform.Position()});
  Shape shape;
  // Takes out the carrier's turn, which the Box2D body adds again. A collider standing alone keeps
  // its turn in the shape.
  shape.Place(collider.Placed(), {1, 1}, now.carrier ? -now.carrier->transform.Angle() : 0);
  for (const Convex& part : shape.Parts()) AddPart(*now.body, part, now.place, collider);
  inside->standing.emplace(&collider, now);
}

// --- Steps

void Solids::Step() {
  // Touches need a freely moving body, and without movers or moved colliders nothing could change.
  if (inside->movers.empty() && inside->moved.empty()) return;
  inside->longest = 0;
  for (auto& mover : inside->movers) inside->Prepare(mover);
  for (Collider* collider : inside->moved)
    inside->Push(*inside->standing.at(collider).body, {collider->transform.Position()});
  // Must come after all ways are known. At 0.02 seconds a step, any speed above 7.5 switches it on
  // for the whole world.
  inside->solid.SetContinuousPhysics(inside->longest > SURE);  // it is dear
  inside->solid.Step(STEP, 8, 3);
  for (auto& mover : inside->movers) inside->Finish(mover);
  for (Collider* collider : inside->moved) {
    inside->standing.at(collider).isMoved = false;
    // A pushed collider has arrived; with its speed left on, it would drift on in the next step.
    inside->standing.at(collider).body->SetLinearVelocity({0, 0});
  }
  inside->moved.clear();
}

// Sends a body that nothing stops to a place, so that it pushes what is in its way.
void Solids::Inside::Push(b2Body& body, const Pose& pose) {
  // The way starts where Box2D has the body, so a place set by hand pushes just as a velocity
  // does. A way of 0.04 in a step of 0.02 seconds becomes a speed of 2.
  Vec2 way = pose.place - From(body.GetPosition());
  float turn = AngleBetween(Degrees(body.GetAngle()), pose.angle);
  if (way.Length() > LEAP || std::abs(turn) > 45) {
    body.SetTransform(To(pose.place), Radians(pose.angle));
    way = {};
    turn = 0;
  }
  // Taken after a leap was set to 0, so being put elsewhere doesn't make the step costly.
  longest = std::max(longest, way.Length());
  body.SetLinearVelocity(To(way / STEP));
  body.SetAngularVelocity(Radians(turn / STEP));
}

void Solids::Inside::Prepare(Mover& mover) {
  Body& owner = *mover.owner;
  b2Body& body = *mover.body;
  if (!IsFinite(owner.velocity) || !std::isfinite(owner.turnSpeed)) {
    LogOnce(ELog::Error, owner.object.Path() + ": a velocity that is not finite");
    owner.velocity = {};
    owner.turnSpeed = 0;
  }
  Pose pose = PoseOf(owner.transform);
  if (owner.motion == EMotion::Moved) {
    body.SetType(b2_kinematicBody);
    return Push(body, {pose.place + owner.velocity * STEP, pose.angle + owner.turnSpeed * STEP});
  }
  // The order matters: Box2D ignores a mass for other kinds of bodies, and changing the kind or
  // the fixed rotation makes it work out the mass anew. So SetMass comes last.
  body.SetType(b2_dynamicBody);
  body.SetFixedRotation(!owner.turnedByTouch);
  SetMass(body, owner.mass);
  // An object put elsewhere since the last step is set there without pushing. Comparing exactly
  // works for the place because Finish writes back the very numbers Box2D holds.
  if (From(body.GetPosition()) != pose.place || body.GetAngle() != Radians(pose.angle)) {
    body.SetTransform(To(pose.place), Radians(pose.angle));
    body.SetAwake(true);  // two that sleep don't touch
  }
  longest = std::max(longest, owner.velocity.Length() * STEP);
  body.SetLinearVelocity(To(owner.velocity));
  // A fixed rotation only keeps touches from turning the body; it still turns at this speed.
  body.SetAngularVelocity(Radians(owner.turnSpeed));
}

// Writes back only what the step changed, so that nothing creeps.
void Solids::Inside::Finish(Mover& mover) {
  Body& owner = *mover.owner;
  Transform& transform = owner.transform;
  bool isFree = owner.motion == EMotion::Free;
  Vec2 place = From(mover.body->GetPosition());
  // A Moved body without a velocity keeps its transform untouched, so whoever sets its position
  // stays in charge. The depth z is kept in any case.
  if ((isFree || owner.velocity != Vec2{}) && place != Vec2(transform.Position()))
    transform.SetPosition({place, transform.Position().z});
  if (owner.turnSpeed != 0 || (isFree && owner.turnedByTouch)) transform.SetAngle(Degrees(mover.body->GetAngle()));
  if (!isFree) return;
  // Once the body touches no collider standing alone, the flag drops and walls stop it again from
  // the next step on.
  if (owner.comesOut) owner.comesOut = !IsOut(*mover.body);
  // What touches left of the velocity: one that ran straight into a wall reads about 0 here.
  owner.velocity = From(mover.body->GetLinearVelocity());
  if (owner.turnedByTouch) owner.turnSpeed = Degrees(mover.body->GetAngularVelocity());
}

void Solids::TellHits() {
  auto& telling = inside->telling;
  telling.clear();
  telling.swap(inside->hits);
  auto tell = [](const Contact& contact) {
    ForListeners(contact.own, [&](Component& component) {
      // Asked before each listener, as an earlier one may have taken either collider away.
      bool lasts = contact.own.place >= 0 && contact.other.place >= 0;
      if (lasts && component.Type().overrides.hit) Call(component, &Component::OnHit, contact);
    });
  };
  for (const Inside::Hit& hit : telling) {
    // The stored normal goes from a to b, while a contact's normal goes from the other to the own,
    // so it is turned around for a.
    tell({*hit.a, *hit.b, hit.point, -hit.normal});
    tell({*hit.b, *hit.a, hit.point, hit.normal});
  }
}

}  // namespace engine
