// What there is to see in a battle: whom to fight, and what would hurt.
#pragma once

#include <string>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
}

namespace ZD {

class GameUnit;

// A turned box with a round rim; a circle is a rim alone.
struct Threat {
  engine::LifeRef<engine::Object> object;
  engine::Vec2 center, half, right{1, 0};
  float rim = 0;
  bool isTouch = false;   // a body or a patch that hurts who touches it: no bullet and no warning
  engine::Vec2 velocity;  // for who has watched it to fill in

  float DistanceTo(engine::Vec2 point, float secondsAhead) const;  // below 0 inside
};

std::vector<GameUnit*> FoesIn(const engine::Box& area);  // that can be hit now: buildings and parts of bosses too
std::vector<Threat> ThreatsIn(const engine::Box& area);  // bullets, warnings, ground and bodies that hurt
std::vector<GameUnit*> SkillHoldersIn(const engine::Box& area);  // parcels that shine
Threat BodyOf(const GameUnit& foe);
std::string WithoutNumber(const std::string& name);  // names on a map have one
std::string NameOf(const GameUnit& unit);            // the same for all of a kind
bool IsLineOfFireFree(engine::Vec2 from, const GameUnit& foe);

}  // namespace ZD
