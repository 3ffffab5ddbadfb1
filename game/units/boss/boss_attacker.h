// Parts of a boss that attack together.
#pragma once

#include <vector>

#include "engine/core/event.h"
#include "engine/core/fields.h"
#include "game/units/boss/boss_part.h"

namespace ZD {

class BossAttacker {
 public:
  // How the boss repeats an attack: seconds between, how often, seconds of rest after it.
  float Rate = 1;
  int Loops = 1;
  float Rest = 1;
  std::vector<engine::Ref<BossPart>> Parts;
  // Can be hit once all these groups have fallen, and so many of any. Until then it attacks, unless it is hidden.
  std::vector<int> HittableAfter;
  int HittableAfterCount = 0;
  bool HiddenUntilHittable = false;
  engine::Event<BossAttacker&> OnDie;  // the last part died

  void Init(const BossPartStats& stats);  // each part gets the same
  bool CanAttack() const { return canAttack; }

  // To all parts that can still attack.
  void Attack();
  void Warning(bool show);
  void Active(bool active);
  void SetAttribute(float mulBulletSpeed, float mulBulletDamage);
  // Hiding and covering reach the dead ones too.
  void SetCanHit(bool enable);
  void Show(bool show);
  void StopSkills();  // with all that they run

  // For the boss, while other groups guard it and when they have fallen.
  void Cover();
  void Uncover();

  void PowerUp(const PowerItem& power);  // of what the template says, however often it comes

  void Fields(engine::FieldList& f);

 private:
  template <class Do>
  void ForEach(bool deadToo, Do run);
  void CountDeath();

  int partDied = 0;
  bool canAttack = true, isCovered = false;
  int ownLoops = 1;
  float ownRate = 1;
};

}  // namespace ZD
