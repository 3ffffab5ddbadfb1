// The robot's reflexes, which are a person's: it sees late, misjudges courses, overlooks some things and can mind only
// a few at once. All levels are measured by these numbers: change none to make a level come out right.
#pragma once

#include <random>
#include <unordered_map>
#include <vector>

#include "game/battle/robot/robot_sight.h"

namespace ZD {

class RobotGround;

class RobotDodging {
 public:
  struct Vehicle {
    engine::Vec2 place;
    float radius = 0, speed = 0;
  };

  // Who is daring no longer minds what has lain there for long: it may bar the only way.
  void Watch(const std::vector<Threat>& inView, engine::Vec2 place, bool isDaring);
  // The direction, or none, that keeps nearest to the wish and out of harm.
  engine::Vec2 Steer(const Vehicle& vehicle, engine::Vec2 wish, const RobotGround& ground) const;

 private:
  struct Watched {
    Threat threat;
    double seen = 0, noticed = 0;  // game times: the last look, and from when on it counts
    float misjudged = 0;           // degrees
  };
  float Chance();  // 0 to 1
  float Harm(const Vehicle& vehicle, engine::Vec2 direction, float freeLength) const;

  std::unordered_map<int, Watched> watched;  // by their objects' ids
  std::vector<Threat> minded;
  std::minstd_rand chance;  // its own, or looking would change the battle
};

}  // namespace ZD
