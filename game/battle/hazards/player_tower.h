// A friendly tower. It charges while the vehicle stands in its ring, fires for a while as long as that stays, and
// cools.
#pragma once

#include "engine/core/component.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class BaseTank;
class Enemy;
class PlayerMate;
class TowerPlayerAimingController;
class TowerPlayerBGBarSpriteController;

// Keeps the gun on the nearest enemy in its circle.
class TowerPlayerDetectEnemy : public engine::Component {
 public:
  engine::Ref<PlayerMate> unit;
  engine::Ref<TowerPlayerAimingController> aimingController;
  bool active = false;
  engine::LifeRef<Enemy> closestEnemy;  // until it falls or another comes nearer

  void Attack();
  void Stop();

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override;
  void OnFrame() override;
};

// Its trigger is the ring. The bar times the phases.
class TowerPlayerController : public engine::Component {
 public:
  engine::Ref<TowerPlayerBGBarSpriteController> bgController;
  engine::Ref<TowerPlayerDetectEnemy> detectObj;
  float timeCharging = 3, timeAttack = 5, timeCooling = 5;
  float detectRange = 5;
  bool waitCharging = false, attacking = false, cooling = false;

  void Charging() { waitCharging = true; }
  void Attack() { attacking = true; }
  void Cooling();
  void ChargingDone();
  void AttackDone();
  void CoolingDone();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Ref<BaseTank> chargeTank;
};

// Green fills with the charge, and drains blinking as the tower fires; the bar below it then drains as it cools.
class TowerPlayerBGBarSpriteController : public engine::Component {
 public:
  engine::Ref<TowerPlayerController> controller;
  engine::Ref<engine::Object> topPoint, bottomPoint;
  engine::Ref<engine::SpriteRenderer> greenBar, redBar;
  float fadeTime = 0.2f;  // half a blink

  void Charging(float seconds);  // below 0 it loses its charge
  void Firing(float seconds);
  void Cooling(float seconds);
  void ChargingDone();
  void FiringDone();
  void CoolingDone();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void Show(float greenShare, float redShare);

  float green = 0, red = 0;  // shares of the whole bar
  float sizeX = 0, barHigh = 0;
  bool startFaded = false;
};

}  // namespace ZD
