// Plays a battle by the joystick alone, as a careful player does: drives on while nobody is near, dodges while it
// fights, and leaves by the gate. Tests, measurements and pictures use it.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace ZD {

class RobotPlayer : public engine::Referable {
 public:
  ~RobotPlayer();
  void Play();  // once in each frame

 private:
  engine::Vec2 Goal() const;
  engine::Vec2 Dodge(engine::Vec2 from) const;
  engine::Vec2 Follow(engine::Vec2 place);
  void FindWay(engine::Vec2 place, engine::Vec2 goal);
  void Push(engine::Vec2 direction);

  std::vector<engine::Vec2> way;  // corners to the goal
  double nextLook = 0;            // game time at which it looks for the way anew
  int request = 0;
  bool isTouching = false;
};

}  // namespace ZD
