// A ship whose crew fires from rope ladders. Once they are overboard its door opens, the captain comes out, and the
// hull can be hit.
#pragma once

#include "game/bosses/two_part_boss.h"

namespace ZD {

class Miniboss15 : public TwoPartBoss {
 public:
  float phaseHpConfigPhasePercent = 0.5f;  // below this share it looks battered
  engine::Ref<engine::Animator> anim;
  std::string PartHP = "PartHp", OpenDoor = "OpenDoor";
  engine::Ref<engine::Collider> BossCollider;
  float OffsetBossPhase2MoveDown = 1;
  engine::Ref<engine::Object> LastEnemy;
  float timeWaitOpenDoor = 1;

  Miniboss15() { DeathCount = 2; }
  void SetPhase2();
  std::vector<int> PossibleAttacks() const override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override { transform.SetAngle(0); }

 private:
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
  engine::Routine ComeOut();
};

}  // namespace ZD
