// The ring of enemies that turns round a target, without a leader. Its places move up when one falls, and its gap is
// the way out. An audience sits in one that is closed and doesn't turn.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class Enemy;

struct RingStyle {
  float radius = 2.8f;
  float gap = 60;       // degrees
  float speed = 3;      // along the ring, units a second
  float rolling = 3;    // after the target, the same
  float astern = 0.8f;  // so far below the target lies its middle, or they would drive it back
  float slack = 0;      // so far the target gets before the ring comes along
};

// On the target itself; it comes with the first who joins.
class TurningRing : public engine::Component {
 public:
  static constexpr size_t MOST = 20;

  RingStyle style;

  // Where it stands; false when the ring is full. Who is the first says what ring it is.
  bool Join(Enemy& enemy, const RingStyle& wanted = {});
  void Leave(Enemy& enemy);
  engine::Vec2 PlaceOf(const Enemy& enemy, float secondsAhead = 0) const;

  void OnFrame() override;

 private:
  engine::Vec2 Goal() const;  // of its middle
  float Step() const;         // degrees from one place to the next
  void DropTheFallen();

  std::vector<engine::LifeRef<Enemy>> members;  // in the order of their places, counter-clockwise
  engine::Vec2 middle;
  float bearing = 0;  // of the first place
};

}  // namespace ZD
