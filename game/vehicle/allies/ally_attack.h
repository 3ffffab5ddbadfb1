// An allied soldier's gun, with the circle in which he notices enemies. It holds him while it has one in its sights.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "game/vehicle/allies/ally_gun_order.h"

namespace ZD {

class AllySoldier;
class BaseWeapon;
class GameUnit;

class AllyAttack : public engine::Component {
 public:
  bool StopAlly = false;

  void Init(float damage);
  void SetAttack(bool allowed) { life.IsAttack = allowed; }  // an enemy who comes into the circle allows it again
  void SetWeapon(bool inFront) const { order.SetWeapon(inFront); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { life = {}; }
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;

 private:
  const GameUnit* Aim();  // at one after another, until it has a clear shot
  void Attack(const GameUnit& enemy);

  engine::Ref<AllySoldier> ownerController;
  std::vector<engine::Ref<BaseWeapon>> weapon;
  float timeIntervalBullet = 0.5f, bulletSpeed = 9;
  float StockAngle = 0;     // at rest, in his hands
  engine::LayerMask layer;  // that he can't shoot through
  AllyGunOrder order;

  struct Life {
    std::vector<engine::LifeRef<GameUnit>> listTarget;  // as they came; one entry for each collider
    bool IsAttack = true;
    float timer = 0;  // until the next volley
  };
  Life life;
};

}  // namespace ZD
