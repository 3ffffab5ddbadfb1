// The ring of enemies that turns round a target, without a leader. Its places move up when one falls, and its gap is
// the way out.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class Enemy;

// On the target itself; it comes with the first who joins.
class TurningRing : public engine::Component {
 public:
  static constexpr float GAP = 60;       // degrees
  static constexpr float ASTERN = 0.8f;  // so far below the target lies its middle, or they would drive it back
  static constexpr size_t MOST = 20;

  float radius = 2.8f;
  float speed = 3;    // along the ring, units a second
  float rolling = 3;  // after the target, the same

  bool Join(Enemy& enemy);  // where it stands; false when the ring is full
  void Leave(Enemy& enemy);
  engine::Vec2 PlaceOf(const Enemy& enemy, float secondsAhead = 0) const;

  void OnFrame() override;

 private:
  engine::Vec2 InTheOpen(engine::Vec2 middle) const;
  void DropTheFallen();

  std::vector<engine::LifeRef<Enemy>> members;  // in the order of their places, counter-clockwise
  engine::Vec2 middle;
  float bearing = 0;  // of the first place
};

}  // namespace ZD
