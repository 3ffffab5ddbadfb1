// What bullets and triggers cost in a step, beside a Box2D world that does the same: bullets fly through a battle of
// moving units and standing obstacles, and each touch is told.
#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

#include <random>

#include "engine/bullets/bullet.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "engine/time/clock.h"

namespace {

using namespace engine;

constexpr int UNITS = 300, OBSTACLES = 500;
constexpr int FLIGHT = 50;  // steps before the bullets begin anew, so that they stay in the battle
constexpr float WIDTH = 22, HEIGHT = 60;
constexpr float BULLET = 0.15f, UNIT = 0.5f, SPEED = 5;

class Scatter {
 public:
  Vec2 Place() { return {Any(0, WIDTH), Any(0, HEIGHT)}; }
  float Any(float min, float max) { return std::uniform_real_distribution<float>(min, max)(random); }

 private:
  std::mt19937 random{7};
};

// Units walk up and down.
float Walk(int step) { return (step / FLIGHT % 2 ? -1.0f : 1.0f) * 2 * static_cast<float>(Clock::STEP); }

struct Bullet : BulletBase {
  static inline int touches = 0;
  void OnEnter(Collider&) override { ++touches; }
};

void OurWorld(benchmark::State& state) {
  World world;
  Scatter scatter;
  auto make = [&](const char* name, const char* layer) -> Object& {
    Object& object = world.Create(name, nullptr, scatter.Place());
    object.SetLayer(LayerNumber(layer));
    return object;
  };
  for (int i = 0; i < OBSTACLES; ++i) make("obstacle", "OBSTACLE").Add<BoxCollider>();
  std::vector<Object*> units;
  for (int i = 0; i < UNITS; ++i) {
    units.push_back(&make("unit", "HITABLE"));
    auto& circle = units.back()->Add<CircleCollider>();
    circle.SetRadius(UNIT);
    circle.SetTrigger(true);
  }
  struct Start {
    Bullet* bullet;
    Vec2 place;
    float angle;
  };
  std::vector<Start> bullets;
  for (int i = 0; i < state.range(0); ++i) {
    Object& object = make("bullet", "ENEMY_BULLET");
    auto& circle = object.Add<CircleCollider>();
    circle.SetRadius(BULLET);
    circle.SetTrigger(true);
    bullets.push_back({&object.Add<Bullet>(), object.transform.Position(), scatter.Any(0, 360)});
  }
  world.Frame(Clock::STEP);

  int step = 0;
  for (auto _ : state) {
    if (step % FLIGHT == 0) {
      state.PauseTiming();
      for (const Start& start : bullets) {
        start.bullet->transform.SetPosition(start.place);
        start.bullet->Launch({.speed = SPEED, .angle = start.angle});
      }
      state.ResumeTiming();
    }
    for (Object* unit : units) unit->transform.Move({0, Walk(step)});
    world.Frame(Clock::STEP);
    ++step;
  }
  state.counters["touches"] = benchmark::Counter(Bullet::touches, benchmark::Counter::kAvgIterations);
  Bullet::touches = 0;
}

void Box2dWorld(benchmark::State& state) {
  struct Touches : b2ContactListener {
    int count = 0;
    void BeginContact(b2Contact*) override { ++count; }
  } touches;
  b2World world({0, 0});
  world.SetContactListener(&touches);
  Scatter scatter;
  enum : uint16_t { OBSTACLE = 1, UNIT_LAYER = 2, BULLET_LAYER = 4 };
  auto make = [&](b2BodyType type, const b2Shape& shape, uint16_t layer, uint16_t meets) {
    Vec2 place = scatter.Place();
    b2BodyDef body;
    body.type = type;
    body.position = {place.x, place.y};
    b2FixtureDef fixture;
    fixture.shape = &shape;
    fixture.isSensor = type != b2_staticBody;
    fixture.filter.categoryBits = layer;
    fixture.filter.maskBits = meets;
    b2Body* made = world.CreateBody(&body);
    made->CreateFixture(&fixture);
    return made;
  };
  b2PolygonShape box;
  box.SetAsBox(0.5f, 0.5f);
  b2CircleShape unit, bullet;
  unit.m_radius = UNIT;
  bullet.m_radius = BULLET;
  for (int i = 0; i < OBSTACLES; ++i) make(b2_staticBody, box, OBSTACLE, BULLET_LAYER);
  std::vector<b2Body*> units;
  for (int i = 0; i < UNITS; ++i) units.push_back(make(b2_kinematicBody, unit, UNIT_LAYER, BULLET_LAYER));
  struct Start {
    b2Body* bullet;
    b2Vec2 place;
    float angle;
  };
  std::vector<Start> bullets;
  for (int i = 0; i < state.range(0); ++i) {
    b2Body* body = make(b2_dynamicBody, bullet, BULLET_LAYER, OBSTACLE | UNIT_LAYER);
    bullets.push_back({body, body->GetPosition(), scatter.Any(0, 360)});
  }
  int step = 0;
  for (auto _ : state) {
    if (step % FLIGHT == 0) {
      state.PauseTiming();
      for (const Start& start : bullets) {
        Vec2 way = Direction(start.angle + 90) * SPEED;
        start.bullet->SetTransform(start.place, 0);
        start.bullet->SetLinearVelocity({way.x, way.y});
      }
      state.ResumeTiming();
    }
    for (b2Body* body : units) body->SetTransform(body->GetPosition() + b2Vec2(0, Walk(step)), 0);
    world.Step(static_cast<float>(Clock::STEP), 8, 3);
    ++step;
  }
  state.counters["touches"] = benchmark::Counter(touches.count, benchmark::Counter::kAvgIterations);
}

BENCHMARK(OurWorld)->Arg(3000)->Arg(10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(Box2dWorld)->Arg(3000)->Arg(10000)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
