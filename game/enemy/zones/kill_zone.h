// Trigger areas that hurt the player who touches them: a boss's body, a flame, a trap. Their owners may change their
// numbers at any time.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace ZD {

class CommonFXAction;
class GameUnit;

// Hurts on entry, and again and again who stays if it is told to.
class BossKillZone : public engine::Component {
 public:
  engine::Event<> OnCollisionPlayer;
  engine::Ref<GameUnit> Owner;  // who hurts
  bool EnableTriggerStay = false;
  float HitInterval = 1;
  engine::Ref<CommonFXAction> FxHitTarget;  // on the player, with its first sound
  bool playFxIfStay = false;
  float damage = 0;

  static bool IsPlayer(const engine::Collider& collider);  // by tag and layer

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;
  void OnDisabled() override { isHitPlayer = false; }

 protected:
  virtual void HitEntering(GameUnit& player);
  virtual void HitStaying(GameUnit& player);
  virtual void PlayFx(engine::Object& hit);

  float timer = 0;  // seconds since the last hit
  bool isHitPlayer = false;
  engine::LifeRef<GameUnit> target;
};

// Hurts only who stays, always in its owner's name. Its clock runs on while nobody is inside.
class NewBossKillZone : public BossKillZone {
 protected:
  void HitEntering(GameUnit& /*player*/) override {}
  void HitStaying(GameUnit& player) override;
};

}  // namespace ZD
