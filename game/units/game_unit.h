// Everything in a battle that has hit points: the vehicle and its drones, enemies, parts of bosses, gates, things that
// break. It takes damage, dies, and tells who listens.
#pragma once

#include "engine/core/object.h"
#include "engine/render/sorting.h"
#include "game/units/unit_stats.h"
#include "game/units/unit_types.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit : public engine::Component {
 public:
  using UnitHpChangedEvent = engine::Event<float, float>;  // current and full hit points

  // Its page in the encyclopedia: the group, and the number in that.
  EInforTypeChoice InforType = EInforTypeChoice::NONE;
  int idEnemy = -1, idOther = -1, idBoss = -1;

  EEnemyType unitType = EEnemyType::None;
  ETypePirotity typePirotity = ETypePirotity::None;
  int pirority = 0;  // inside its class
  bool AutoActive = true;
  bool IsSpawned = false;
  bool CanBeAttacked = true;
  bool TakeDamageByEnemyBullet = false, TakeDamageByPlayerBullet = true;
  bool isShowTextDamage = false;
  bool camShakeWhenDie = false;  // for the director, who hears of each death

  // What the attacker says of the hit to come; forgotten after it.
  bool isReceiveCritDamage = false, isReceiveEffectDamage = false;

  engine::Ref<engine::Object> Icon;  // the visible body
  engine::Ref<engine::Collider> HitCollider2D;
  engine::LifeRef<engine::Object> Target;  // what it aims at or follows
  bool IsInitialize = false, IsPausing = false;
  bool IsAlert = false;  // it has noticed its target

  UnitStats unitAttribute;

  engine::Event<GameUnit&> OnUnitDie;
  engine::Event<float, GameUnit&> OnTakeDamage;  // what was taken away, also beyond the last hit point
  engine::Event<float, GameUnit&> OnChangeHP;    // as it was asked, also below 0 and above full
  engine::Event<GameUnit&> OnInitUnit, OnInitStats;

  // Less than one hit point is none.
  virtual bool IsAlive() const;
  virtual float HP() const { return unitAttribute.MaxHp.Value(); }  // when full
  virtual void SetHP(float value) { unitAttribute.MaxHp.SetValueCount(value); }
  float CurrentHp() const { return unitAttribute.CurrentHp.Value(); }
  void SetCurrentHp(float value);
  virtual void AddCurrentHp(float addHp);

  virtual void Init();  // fresh stats
  virtual void TakeDamage(float value, bool needCalculateReduceDamage = true);
  virtual void TakeDamage(float value, GameUnit* owner);
  virtual void Die();
  void ExcuteEventOnDie() { OnUnitDie.Raise(*this); }
  virtual void Despawn(float delay = 0);  // back to its pool

  virtual void Pause() { IsPausing = true; }
  virtual void Resume() { IsPausing = false; }
  void Pause(float secondUnpause);  // who dies meanwhile stays paused
  // Wakes its mind, or lets it sleep.
  virtual void GoActive(float /*delay*/ = 0) {}
  virtual void GoDisable(float /*delay*/ = 0) {}

  // Whom a hit on the collider hurts: the unit on its object, else the nearest above.
  static GameUnit* Of(const engine::Collider& collider);

  // None when that has fallen: a vehicle is put far away then, until it comes back.
  static engine::Object* Living(engine::Object* target);
  engine::Object* LivingTarget() const { return Living(Target.Get()); }

  int Pirority() const;            // among all targets; the highest is shot first
  engine::Vec2 HitCenter() const;  // what shots aim at
  virtual bool IsEnemy() const { return false; }
  virtual bool IsBoss() const { return unitType == EEnemyType::Boss; }

  // Attackers say this right before their hit; who shows its number asks.
  void ReceiveCritDamage() { isReceiveCritDamage = true; }
  void ReceiveEffectDamage() { isReceiveEffectDamage = true; }

  // Draws it on another layer for a while.
  void GetCurrentLayer();  // notes the one to come back to, the first time
  void SetLayerSortingGroup(engine::SortingLayer layer);
  void ResetLayer();

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnDisabled() override;

 private:
  engine::Routine DespawnLater(float delay);

  engine::Ref<engine::SortingGroup> sortingGroup;  // found when its layer first changes
  engine::SortingLayer ownLayer;
};

}  // namespace ZD
