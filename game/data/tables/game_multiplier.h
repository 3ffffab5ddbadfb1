// How much stronger enemies are in this battle than their tables say.
#pragma once

#include <memory>
#include <string>

namespace ZD {

struct GameMultiplier {
  float HP = 1;
  float Damage = 1;  // of units, bullets of their skills, and dangerous ground
  float MoveSpeed = 1;
  float SkillBulletSpeed = 1;

  std::string ToString() const;

  // The battle's. The loader sets it up; who asks earlier gets the one that the mode and its level have.
  static GameMultiplier& GetInstance();
  static void Setup(const GameMultiplier& multiplier);
  static void Dispose();  // at the end of a battle: the next one has its own

 private:
  static std::unique_ptr<GameMultiplier> instance;
};

}  // namespace ZD
