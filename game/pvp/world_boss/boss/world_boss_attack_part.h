// A gun of the world boss, with one skill. It can't be hurt. Those that attack together are a WorldBossAttacker.
#pragma once

#include <string>
#include <vector>

#include "engine/audio/sound.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseSkillAction;
class WorldBoss;

class WorldBossAttackPart : public GameUnit {
 public:
  engine::Ref<WorldBoss> Owner;            // the nearest above unless said
  engine::Ref<BaseSkillAction> Skill;      // on its object unless said
  engine::Ref<engine::Collider> Collider;  // most have none
  engine::Ref<engine::Animator> Anim;
  std::string AttackTrigger = "Attack";
  engine::Asset<engine::Sound> soundAttack;
  WorldBossAttackPartStats Stats;
  engine::Event<> OnStart, OnActive, OnDeactivate;

  bool CanAttack() const;
  virtual void SetAttribute(float mulSpeed, float mulDamage);  // of its bullets, times what its table says
  virtual void Attack();
  virtual void Warning(bool show);
  virtual void SetCanHit(bool enable);
  virtual void Active(bool active);

  using GameUnit::TakeDamage;
  void Init() override;
  void TakeDamage(float /*value*/, bool /*needCalculateReduceDamage*/ = true) override {}
  void AddCurrentHp(float /*addHp*/) override {}
  void Die() override {}
  bool IsBoss() const override { return true; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { OnStart.Raise(); }
  void OnDisabled() override;
};

// Parts whose skill was killed are passed over, but for being switched off.
class WorldBossAttacker {
 public:
  std::vector<engine::Ref<WorldBossAttackPart>> Parts;

  void Init(const WorldBossAttackPartStats& stats);
  void Attack();
  void Warning(bool show);
  void Active(bool active);
  void SetAttribute(float mulBulletSpeed, float mulBulletDamage);
  void SetCanHit(bool enable);
  void Show(bool show);

  void Fields(engine::FieldList& f);
};

}  // namespace ZD
