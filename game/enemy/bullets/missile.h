// What players see coming at them from an enemy: bullets, and whatever else is thrown, laid or falls from the sky.
#pragma once

namespace ZD {

class GameUnit;

class Missile {
 public:
  virtual GameUnit* Shooter() const { return nullptr; }  // none when nobody says
  virtual bool IsSeen() const { return true; }           // false for one that only leads another, which is seen

 protected:
  ~Missile() = default;
};

}  // namespace ZD
