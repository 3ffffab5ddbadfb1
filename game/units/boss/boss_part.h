// A part of a boss that can be shot at, with hit points and one skill of its own.
#pragma once

#include "engine/audio/sound.h"
#include "game/data/tables/unit_stat_tables.h"
#include "game/units/game_unit.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseMover;
class BaseSkillAction;
class Boss;

class BossPart : public GameUnit {
 public:
  engine::Ref<Boss> Owner;             // the nearest above unless said
  engine::Ref<BaseSkillAction> Skill;  // on its object unless said; without one it is only a target
  engine::Ref<BaseMover> Mover;
  engine::Ref<engine::Object> Transformer;  // the part that moves
  engine::Ref<engine::Collider> Collider;   // what shots hit; on its object unless said
  engine::Ref<engine::Animator> Anim;
  std::string AttackTrigger = "Attack", DieTrigger = "Die";
  engine::Asset<engine::Sound> soundAttack;
  BossPartStats Stats;
  float Damage = 0;

  engine::Event<> OnStart, OnDie, OnNeutral, OnActive, OnDeactivate;
  UnitHpChangedEvent OnHpChanged;

  bool CanAttack() const;
  virtual void SetAttribute(float mulSpeed, float mulDamage);  // of its bullets, times what its table says
  virtual void Attack();
  virtual void Warning(bool show);
  virtual void SetCanHit(bool enable);
  virtual void Active(bool active);
  void StopSkill();  // with all that it runs

  using GameUnit::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void AddCurrentHp(float addHp) override;
  void Die() override;
  bool IsBoss() const override { return true; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  bool died = false;
};

}  // namespace ZD
