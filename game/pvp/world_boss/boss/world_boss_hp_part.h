// Where the world boss can be hit. It hands each hit on and loses nothing itself, but steady fire uses up its gauge:
// then it closes for a while and throws out coins. An arrow beside the vehicle points to it while it is open.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/units/boss/boss_part.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class WorldBoss;

// Red and draining while its part is under fire, green and filling while that rests. A full bar is 1 wide.
class WorldBossHpPartCooldownBar : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> redBar, greenBar;

  void SetHit(float value);
  void SetCooldown(float value);
  void Cooldown(float timeCooldown);

  void Fields(engine::FieldList& f) override;

 private:
  void Show(engine::SpriteRenderer& bar, float width);
  engine::Routine Fill(float seconds);
};

class WorldBossHpPart : public BossPart {
 public:
  engine::Ref<WorldBossHpPartCooldownBar> cooldownBar;
  engine::Event<> OnCanNotHit, OnCanHit;
  engine::Event<WorldBossHpPart&> OnDirectionReact;  // the vehicle has followed its arrow
  engine::Event<WorldBossHpPart&> OnSetCanNotHit;

  bool CanHit() const { return canHit; }
  virtual void ActiveSupport();
  virtual void DeactiveSupport();
  const engine::Object& DirectionIcon() const { return *directionIcon; }
  static std::vector<int> CoinPiles(int coins, int maxDropCount);

  using BossPart::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void SetCanHit(bool enable) override;
  void AddCurrentHp(float /*addHp*/) override {}
  void Die() override {}
  void Attack() override {}
  void Warning(bool /*show*/) override {}

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDestroyed() override;

 private:
  WorldBoss& TheBoss() const;
  float GaugeLeft() const;
  engine::Routine IEDeactive();
  engine::Routine IECheckHit();
  engine::Routine IEActive();
  void DropCoin();
  engine::Routine IEDrop(std::vector<int> piles);

  engine::Ref<engine::Object> canNotHitShadow, directionIconPrefabs, directionIcon;
  float followDistance = 2;                         // of the arrow from the vehicle; so near the part it goes
  engine::Vec2 bottomLeft{-1, -1}, topRight{1, 1};  // where its coins land, in the world
  float dropForce = 2, coinFlySpeed = 2;            // how high and how long they fly
  int maxDropCount = 20;
  float dropInterval = 0.01f;
  engine::Asset<engine::Sound> coinDropSound;

  engine::RoutineHandle checkHitCoroutine, deactiveCorutine;
  bool canHit = true;
  float timeTakeHit = 0;  // of the gauge, used up
};

}  // namespace ZD
