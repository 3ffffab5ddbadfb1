// A boss of one body whose phase goes by the hit points that it has left when it is asked to attack. It keeps a group
// for an attack or more, and waits for that group's Rest, not for its skills. From the second phase on it may glow.
#pragma once

#include "game/bosses/skill_boss.h"

namespace engine {
class Drawable;
}

namespace ZD {

class HpPhaseBoss : public SkillBoss {
 public:
  float phase2HpConfig = 0.66f, phase3HpConfig = 0.33f;  // shares below which they begin; never at 0
  int maxRandomAttack = 2;                               // of one group in a row

  std::vector<engine::Ref<engine::Drawable>> spineMaterial;  // what glows
  engine::Color startColor, fadeColor;
  float fadeColorSpeed = 1;  // radians a second; twice that in the third phase

  HpPhaseBoss() { DeathCount = 1; }
  std::vector<int> PossibleAttacks() const override { return SkillsOf(PhaseByHp()); }

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 protected:
  virtual int PhaseByHp() const;
  virtual int DrawGroup() { return DrawAnother(PhaseSkills()); }  // for the next row of attacks

  bool TakeRequest() override;
  int Choose() override;
  engine::Routine PlaySkill() override { return AttackAndRest(AttackIndex); }
  void ReallyDie() override;

 private:
  void Tint(const engine::Color& color);

  int attackNumb = 0;  // left of the row
  int lastPhase = 0;
  float t = 0;  // of the glow
};

}  // namespace ZD
