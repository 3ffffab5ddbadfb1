// The player's experience and level.
#pragma once

namespace ZD {

class PlayerLevel {
 public:
  float Exp() const { return exp; }  // gathered towards the next level
  // May raise the level: that gives cash and gas, and "LevelUp" on the bus.
  void SetExp(float value);
  int Level() const;

 protected:
  ~PlayerLevel() = default;
  void LoadLevel();

 private:
  float exp = 0;
  int level = 1;
};

}  // namespace ZD
