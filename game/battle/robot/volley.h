// How enemies shoot, as seen on the screen: a behaviour is how many bullets leave at once, how they are spread and how
// they fly. Names, pictures and speeds don't matter.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/object.h"
#include "game/battle/robot/deeds.h"

namespace engine {
class World;
}

namespace ZD {

enum class ESpread { Single, Row, Fan, Ring, Burst };  // a burst leaves one after another
// The later ones are more remarkable. Touch is no bullet, but a body that hurts.
enum class EFlight { Straight, Bent, Homing, Bouncing, Resting, Growing, Lobbed, Beam, Touch };

struct Behaviour {
  ESpread spread = ESpread::Single;
  int size = 0;  // how often the number of bullets has doubled, 3 at most
  EFlight flight = EFlight::Straight;

  static constexpr int SIZES = 4, FLIGHTS = 9, COUNT = 5 * SIZES * FLIGHTS;
  int Number() const { return (static_cast<int>(spread) * SIZES + size) * FLIGHTS + static_cast<int>(flight); }
  static Behaviour Of(int number);
  std::string Name() const;  // "fan4-bent": 4 to 7 bullets
};

// Those that players see coming, thrown and falling ones too. Some are sent at enemies.
std::vector<engine::Object*> MissilesOf(const engine::World& world);
bool IsMissile(const engine::Object& object);
float BreadthOf(const engine::Object& missile);

// What a missile did while it was watched.
class BulletTrack {
 public:
  static constexpr float STEP = 0.05f;  // seconds between two looks

  BulletTrack(engine::Object& missile, engine::Vec2 vehicle);
  bool Follow(engine::Vec2 vehicle, const engine::Box& screen);  // false when it is gone

  engine::Vec2 Place() const { return place; }  // the last one
  float Flown() const { return (place - start).Length(); }
  float Pace() const { return moves ? way / (static_cast<float>(moves) * STEP) : 0; }  // units a second, on average
  float Breadth() const { return size; }                                               // as it left
  float Heading() const { return hasMoved ? left : facing; }                           // degrees, in which it left
  EFlight Flight() const;
  int Steps() const { return moves + rests; }
  bool CameNear() const;  // to the vehicle, in view, or over half the way
  bool WasFelt() const;   // right beside it, or where it had stood when something was thrown at it

 private:
  void Measure(const engine::Object& seen);
  void Turn(float next);

  engine::LifeRef<engine::Object> missile;
  engine::Vec2 start, place, aim;           // aim: where the vehicle was when it left
  float facing = 0, left = 0, heading = 0;  // degrees: of its picture, when it left, now
  float turned = 0, sharpest = 0;           // degrees on the whole way, and in one step
  int moves = 0, rests = 0, untouchable = 0;
  float way = 0;  // the whole, with its bends
  float size = 0, largest = 0;
  float distance = 0, nearest = 0;  // of the vehicle, at first and at least
  bool hasMoved = false, isBeam = false, isChasing = false, wasInView = false;
};

// Bullets that one enemy fires at once or right after each other.
struct Volley {
  int shooter = 0;
  bool isBoss = false;
  std::string who, bullet;               // by name
  double first = 0, last = 0, seen = 0;  // game times: when its bullets left, and when one was there last
  Deeds::Deed deed;
  std::vector<BulletTrack> bullets, remains;  // remains: what they left or burst into

  Behaviour Shape() const;  // all but the flight
  bool CameNear() const;
  bool WasFelt() const;
};

}  // namespace ZD
