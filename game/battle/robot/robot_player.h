// Plays a battle by the joystick alone, about as well as a fair player. Tests, measurements and pictures use it.
#pragma once

#include <memory>

#include "engine/core/math.h"

namespace ZD {

class BaseTank;
class RobotDodging;
class RobotRoute;

class RobotPlayer {
 public:
  RobotPlayer();
  ~RobotPlayer();
  void Play();  // once in each frame
  void LetGo() { Push(thumb = {}); }
  bool IsStuck() const;  // for long it has neither come to a new place nor hurt a target

 private:
  engine::Vec2 Think(const BaseTank& tank);
  void Push(engine::Vec2 direction);

  std::unique_ptr<RobotRoute> route;  // of the map that it is on
  std::unique_ptr<RobotDodging> dodging;
  engine::Vec2 thumb;
  int frames = 0;  // that it has played
  bool isTouching = false;
};

}  // namespace ZD
