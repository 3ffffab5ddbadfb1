// What bullets and triggers cost in a step, beside a Box2D world that does the same: bullets fly through a map of
// moving units and standing obstacles, and begin anew when they touch one.
#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

#include <random>

#include "engine/bullets/bullet.h"
#include "engine/core/layers.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"

namespace {

using namespace engine;

// Runs the same battle in two ways: OurWorld with the engine's bullets and trigger circles,
// Box2dWorld with bodies and sensors. Map lays out both from one fixed seed, and Walk moves the
// units in both, so that the times can be compared. In each, all bullets start again every FLIGHT
// steps with the timer paused, while one that touches something goes back to its own start within
// the timed part. The counter of touches lets one check that both worlds do similar work.
constexpr int UNITS = 300, OBSTACLES = 500;
constexpr int FLIGHT = 50;                 // steps before the bullets begin anew, so that they stay in the battle
constexpr float WIDTH = 11, HEIGHT = 300;  // a level
constexpr float BULLET = 0.15f, UNIT = 0.5f, SPEED = 5;

struct Shot {
  Vec2 place;
  float angle;
};

// The same map for both worlds. Bullets begin where they touch nothing.
struct Map {
  std::vector<Vec2> obstacles, units;
  std::vector<Shot> shots;

  explicit Map(int bullets) {
    std::mt19937 random{7};
    auto any = [&](float max) { return std::uniform_real_distribution<float>(0, max)(random); };
    for (int i = 0; i < OBSTACLES; ++i) obstacles.push_back({any(WIDTH), any(HEIGHT)});
    for (int i = 0; i < UNITS; ++i) units.push_back({any(WIDTH), any(HEIGHT)});
    // Takes a place and gives back a test for others closer than 1 to it. That is wide enough for
    // the Box2D shapes: a bullet's 0.15 and the 0.71 from the middle of a box to its corner make
    // 0.86.
    auto isNear = [](Vec2 a) { return [a](Vec2 b) { return (a - b).Length() < 1; }; };
    while (static_cast<int>(shots.size()) < bullets) {
      Vec2 place{any(WIDTH), any(HEIGHT)};
      if (std::ranges::none_of(obstacles, isNear(place)) && std::ranges::none_of(units, isNear(place)))
        shots.push_back({place, any(360)});
    }
  }
};

// Units walk up and down.
float Walk(int step) { return (step / FLIGHT % 2 ? -1.0f : 1.0f) * 2 * static_cast<float>(Clock::STEP); }

struct Bullet : BulletBase {
  static inline int touches = 0;
  Shot shot;
  void Shoot() {
    transform.SetPosition(shot.place);
    Launch({.speed = SPEED, .angle = shot.angle});
  }
  void OnEnter(Collider&) override {
    ++touches;
    Shoot();
  }
};

void OurWorld(benchmark::State& state) {
  Map map(static_cast<int>(state.range(0)));
  World world;
  auto make = [&](const char* name, const char* layer, Vec2 place) -> Object& {
    Object& object = world.Create(name, nullptr, place);
    object.SetLayer(LayerNumber(layer));
    return object;
  };
  auto addCircle = [](Object& object, float radius) {
    auto& circle = object.Add<CircleCollider>();
    circle.SetRadius(radius);
    circle.SetTrigger(true);
  };
  for (Vec2 place : map.obstacles) make("obstacle", "OBSTACLE", place).Add<BoxCollider>();
  std::vector<Object*> units;
  for (Vec2 place : map.units) {
    units.push_back(&make("unit", "HITABLE", place));
    addCircle(*units.back(), UNIT);
  }
  std::vector<Bullet*> bullets;
  for (const Shot& shot : map.shots) {
    Object& object = make("bullet", "ENEMY_BULLET", shot.place);
    addCircle(object, BULLET);
    bullets.push_back(&object.Add<Bullet>());
    bullets.back()->shot = shot;
  }
  world.Frame(Clock::STEP);

  int step = 0;
  for (auto _ : state) {
    if (step % FLIGHT == 0) {
      state.PauseTiming();
      for (Bullet* bullet : bullets) bullet->Shoot();
      state.ResumeTiming();
    }
    // Up for 50 steps, then down for 50, at a speed of 2: after 100 steps the units are back where
    // they began.
    for (Object* unit : units) unit->transform.Move({0, Walk(step)});
    world.Frame(Clock::STEP);
    ++step;
  }
  state.counters["touches"] = benchmark::Counter(Bullet::touches, benchmark::Counter::kAvgIterations);
  // touches is static and outlives this call, and the library calls the function several times;
  // without this the next result would include these touches.
  Bullet::touches = 0;
}

void Box2dWorld(benchmark::State& state) {
  struct Start {
    b2Body* bullet;
    b2Vec2 place, velocity;
    void Shoot() const {
      bullet->SetTransform(place, 0);
      bullet->SetLinearVelocity(velocity);
    }
  };
  // Only collects: BeginContact runs inside world.Step, where Box2D doesn't allow bodies to be
  // moved. The bullets in hit start again after the step.
  struct Touches : b2ContactListener {
    std::vector<b2Body*> hit;
    int count = 0;
    void BeginContact(b2Contact* contact) override {
      b2Body* a = contact->GetFixtureA()->GetBody();
      // Either fixture may be the bullet's. Bullets are the only dynamic bodies and don't meet
      // each other, so a contact has exactly one.
      hit.push_back(a->GetType() == b2_dynamicBody ? a : contact->GetFixtureB()->GetBody());
      ++count;
    }
  } touches;
  b2World world({0, 0});
  world.SetContactListener(&touches);
  Map map(static_cast<int>(state.range(0)));
  enum : uint16_t { OBSTACLE = 1, UNIT_LAYER = 2, BULLET_LAYER = 4 };
  auto make = [&](b2BodyType type, Vec2 place, const b2Shape& shape, uint16_t layer, uint16_t meets) {
    b2BodyDef body;
    body.type = type;
    body.position = {place.x, place.y};
    b2FixtureDef fixture;
    fixture.shape = &shape;
    // Sensors report touches but push nothing away, so bullets aren't deflected by the obstacles,
    // which are solid.
    fixture.isSensor = type != b2_staticBody;
    fixture.filter.categoryBits = layer;
    // In Box2D both sides must agree: a bullet's mask names obstacles and units, and theirs name
    // bullets, so no other pairs make contact.
    fixture.filter.maskBits = meets;
    b2Body* made = world.CreateBody(&body);
    made->CreateFixture(&fixture);
    return made;
  };
  b2PolygonShape box;
  // Box2D takes half the sides, so the box is 1 by 1.
  box.SetAsBox(0.5f, 0.5f);
  b2CircleShape unit, bullet;
  unit.m_radius = UNIT;
  bullet.m_radius = BULLET;
  for (Vec2 place : map.obstacles) make(b2_staticBody, place, box, OBSTACLE, BULLET_LAYER);
  std::vector<b2Body*> units;
  for (Vec2 place : map.units) units.push_back(make(b2_kinematicBody, place, unit, UNIT_LAYER, BULLET_LAYER));
  std::vector<Start> bullets;
  for (const Shot& shot : map.shots) {
    b2Body* body = make(b2_dynamicBody, shot.place, bullet, BULLET_LAYER, OBSTACLE | UNIT_LAYER);
    Vec2 velocity = Direction(shot.angle + 90) * SPEED;
    // The index that the entry gets on the next line, by which a body that was hit leads back to
    // its Start.
    body->GetUserData().pointer = bullets.size();
    bullets.push_back({body, body->GetPosition(), {velocity.x, velocity.y}});
  }
  int step = 0;
  for (auto _ : state) {
    if (step % FLIGHT == 0) {
      state.PauseTiming();
      for (const Start& start : bullets) start.Shoot();
      state.ResumeTiming();
    }
    for (b2Body* body : units) body->SetTransform(body->GetPosition() + b2Vec2(0, Walk(step)), 0);
    world.Step(static_cast<float>(Clock::STEP), 8, 3);
    // A bullet that touched two things in the step stands here twice; starting it a second time
    // changes nothing.
    for (b2Body* body : touches.hit) bullets[body->GetUserData().pointer].Shoot();
    touches.hit.clear();
    ++step;
  }
  state.counters["touches"] = benchmark::Counter(touches.count, benchmark::Counter::kAvgIterations);
}

BENCHMARK(OurWorld)->Arg(3000)->Arg(10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(Box2dWorld)->Arg(3000)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
