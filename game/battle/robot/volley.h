// How enemies shoot, as seen on the screen: a behaviour is how many bullets leave at once, how they are spread and how
// they fly. Names, pictures and speeds don't matter.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class Bullet;

enum class ESpread { Single, Row, Fan, Ring, Burst };  // a burst leaves one after another
enum class EFlight { Straight, Bent, Homing, Bouncing, Lobbed, Resting, Growing, Beam, Touch };

struct Behaviour {
  ESpread spread = ESpread::Single;
  int size = 0;  // how often the number of bullets has doubled, 3 at most
  EFlight flight = EFlight::Straight;

  static constexpr int SIZES = 4, FLIGHTS = 9, COUNT = 5 * SIZES * FLIGHTS;
  int Number() const { return (static_cast<int>(spread) * SIZES + size) * FLIGHTS + static_cast<int>(flight); }
  static Behaviour Of(int number);
  std::string Name() const;  // "fan of 4 bent"
};

// What a bullet did while it was watched, at even times.
class BulletTrack {
 public:
  static constexpr float STEP = 0.05f;  // seconds between two looks

  BulletTrack(const Bullet& bullet, engine::Vec2 vehicle);
  bool Follow(engine::Vec2 vehicle, const engine::Box& screen);  // false when it is gone

  float Heading() const { return hasMoved ? firstHeading : facing; }  // degrees, in which it left
  EFlight Flight() const;
  bool CameNear() const;  // to the vehicle, in view
  int Steps() const { return steps; }

 private:
  void Measure(const Bullet& bullet);
  void Turn(engine::Vec2 way, engine::Vec2 toVehicle);

  engine::LifeRef<Bullet> bullet;
  engine::Vec2 place;
  float facing = 0, firstHeading = 0, heading = 0;
  bool hasMoved = false, isBeam = false, wasInView = false;
  int steps = 0, moves = 0, rests = 0, untouchable = 0;
  float size = 0, largest = 0;
  float distance = 0, nearest = 0;                                        // of the vehicle, at first and at least
  float turned = 0, squaredTurns = 0, turnedToVehicle = 0, sharpest = 0;  // degrees
};

// Bullets that one enemy fires at once or right after each other.
struct Volley {
  int shooter = 0;
  double first = 0, last = 0;  // game times
  std::vector<BulletTrack> bullets;

  Behaviour Seen() const;
  bool CameNear() const;
};

}  // namespace ZD
