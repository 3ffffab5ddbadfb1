// The boss that all players wear down together. Its hit points are the room's, and it only shows them: a hit on one of
// its body parts becomes score. It never dies here; the room ends the battle.
#pragma once

#include <vector>

#include "game/pvp/world_boss/boss/world_boss_attack_part.h"
#include "game/units/boss/boss.h"

namespace ZD {

class WorldBossHpPart;

class WorldBoss : public Boss {
 public:
  engine::Asset<WorldBossStats> worldBossStats;
  std::vector<WorldBossAttacker> AttackPart;  // in the order of the table's skills
  std::vector<engine::Ref<WorldBossHpPart>> HpPart;
  float HpPartActiveTime = 10;    // of steady hits, until a body part closes
  float HpPartCoolDownTime = 10;  // that it stays closed
  float timeCheckHit = 3;         // without a hit, until it begins to recover

  bool AttackDone() const { return attackDone; }
  virtual void OnChangeHpServer(float currentHp, float maxHp);
  // The arrows around the vehicle that point to the open parts.
  virtual void ActiveSupport();
  virtual void DeactiveSupport();

  using Boss::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  bool IsAlive() const override { return true; }
  void Die() override {}
  void GoActive(float delay = 0) override;
  void GoDisable(float delay = 0) override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  void OnBossPartHpChanged(float /*hp*/, GameUnit& /*unit*/) override { OnHpBossChanged.Raise(); }
  virtual void OnDirectionRect(WorldBossHpPart& /*reached*/) { DeactiveSupport(); }
  virtual void OnPartCanNotHit(WorldBossHpPart& /*closed*/) { ActiveSupport(); }

 private:
  void InitAttackers();
};

// Starts some groups for good with its first attack, and from then on lets the others take turns.
class WorldBoss1 : public WorldBoss {
 public:
  std::vector<int> RandomAttackPart, autoRunAttackPart;

  using WorldBoss::Attack;
  void Attack(std::function<void()> done, int level = -1) override;
  virtual void SelectSkill();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack(std::function<void()> done);

  bool debugSkill = false;  // always the group testId
  int testId = 0;
  bool firtAttack = true;
  int lastID = -1;
};

}  // namespace ZD
