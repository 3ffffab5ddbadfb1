// The swimmers of the Bathtub Sea: one alone, or several whom their controller gives their attacks.
#pragma once

#include "engine/core/layers.h"
#include "game/bosses/skill_boss.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss21 : public SkillBoss {
 public:
  bool isMiniBoss = false;  // it chooses by itself from the start, as the last of a team does
  engine::Ref<engine::Animator> bossAnim;
  engine::Ref<engine::Object> legWave, trailSlide;  // while it stands, and while it slides
  engine::LayerMask blockLayer;

  Boss21() { DeathCount = 1; }
  int CurrentPhase() const { return currentPhase; }
  void GoNextPhase();
  // A place on the way to another: that one, or so far short of the first wall.
  engine::Vec2 ShortOfWalls(engine::Vec2 from, engine::Vec2 to, float pullBack = 1) const;

  std::vector<int> PossibleAttacks() const override;
  void Stop() override;
  void Resume() override { StartOver(); }
  void Fields(engine::FieldList& f) override;

 protected:
  bool TakeRequest() override { return !IsAsked(); }  // two attacks can't share one body
  int Choose() override { return ChoosesFreely() ? DrawAnother(phase3AttackSkillIndex) : AttackIndex; }
  engine::Routine PlaySkill() override;
  bool PausesWhenStopped() const override { return false; }

 private:
  bool ChoosesFreely() const { return isMiniBoss || currentPhase == 3; }
  void Stand();
};

// Gives each of a team an attack of its own, and the survivors new ones.
class Boss21Controller : public engine::Component {
 public:
  std::vector<engine::Ref<Boss21>> bosses;

  void ActiveBoss();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void SetUpAttackID();
  void BossDie();

  int bossDie = 0;
};

}  // namespace ZD
