// A ship whose crew fires from rope ladders. Once they are overboard its door opens, the captain comes out, and the
// hull can be hit.
#pragma once

#include "game/bosses/skill_boss.h"

namespace ZD {

class Miniboss15 : public SkillBoss {
 public:
  engine::Ref<ComboFx> backPartComboFx;
  float phaseHpConfigPhasePercent = 0.5f;  // below this share it looks battered
  std::vector<int> phase1AttackIndex, phase2AttackIndex;
  engine::Ref<engine::Animator> anim;
  std::string PartHP = "PartHp", OpenDoor = "OpenDoor";
  engine::Ref<engine::Collider> BossCollider;
  float OffsetBossPhase2MoveDown = 1;
  engine::Ref<engine::Object> LastEnemy;
  float timeWaitOpenDoor = 1;

  Miniboss15() { DeathCount = 2; }
  void SetPhase2();
  std::vector<int> PossibleAttacks() const override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { transform.SetAngle(0); }

 private:
  int Choose() override;
  engine::Routine PlaySkill() override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
  engine::Routine Dying() override;
  engine::Routine ComeOut();
};

}  // namespace ZD
