// A boss whose parts' skills do the attacking. It picks a group from the list of its phase, another than last time,
// starts it, and waits until a skill reports that it is done. A boss of its own overrides the steps that differ.
#pragma once

#include "game/bosses/boss_frame.h"

namespace ZD {

class SkillBoss : public BossFrame {
 public:
  int currentPhase = 1;  // skills read it; GoPhase never takes it back
  // The groups to choose from. A phase without a list takes that of the one before.
  std::vector<int> phase1AttackSkillIndex, phase2AttackSkillIndex, phase3AttackSkillIndex;
  std::vector<int> spawnSkillIndex;  // groups that start with the first attack, and go on until it falls
  float percent = 0;                 // of its hit points, at which the second phase begins; never at 0
  bool debugSkills = false;          // every choice is TestId
  int TestId = 0;

  void SelectSkill();
  std::vector<int> PossibleAttacks() const override { return PhaseSkills(); }
  void Stop() override;  // the skills that it chooses from, and an attack that runs with its answer

  void Fields(engine::FieldList& f) override;

 protected:
  // --- The steps of an attack

  virtual engine::Routine FirstAttack();                       // once, before the first
  virtual int Choose() { return DrawAnother(PhaseSkills()); }  // a group; below 0 for none
  virtual engine::Routine PlaySkill();                         // of the group that was chosen, to its end
  virtual bool PausesWhenStopped() const { return true; }      // in an attack, until StartOver
  virtual void OnPhase(int /*phase*/) {}                       // when it has begun

  // --- What they are made of

  const std::vector<int>& SkillsOf(int phase) const;
  const std::vector<int>& PhaseSkills() const { return SkillsOf(currentPhase); }
  int DrawAnother(std::vector<int> groups);   // than last time, if there is another
  engine::Routine UntilDone(int group = -1);  // a skill says so, or that group has fallen and none ever will
  void GoPhase(int phase);
  void StartOver();  // a Resume with its tree from the beginning

  void OnBossPartHpChanged(float hp, GameUnit& unit) override;

  int lastIndex = 0;     // what was drawn last
  bool actived = false;  // it has attacked

 private:
  engine::Routine IEAttack(int level) final;
};

}  // namespace ZD
