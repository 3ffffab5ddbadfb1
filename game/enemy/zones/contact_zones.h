// Kill zones with rules of their own: a drill, a live wire, embers, a blade.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

class Enemy;

// Bores as hard as its owner's table says, and is blunt some time after its first touch.
class DrillMachineBullet : public NewBossKillZone {
 public:
  float TimeTakeDame = 2;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  void HitEntering(GameUnit& player) override;

 private:
  engine::Routine WearOut();
  bool isBlunt = false;
};

// Hurts on entry, and never who stays.
class ElectricShockZone : public BossKillZone {
 public:
  void OnFrame() override {}
};

// Shows an effect on whom it touches. Its clock runs on while nobody is inside.
class SparkingZone : public BossKillZone {
 public:
  engine::Ref<engine::Object> FxInKillZone;
  float fxScale = 1;

  SparkingZone();
  void Fields(engine::FieldList& f) override;

 protected:
  void PlayFx(engine::Object& hit) override;
};

// Hurts only who stays, with its owner's damage if it has one.
class QuorrBossKillZone : public SparkingZone {
 public:
  void SetUp(float strength, Enemy* owner);
  void OnEnabled() override;

 protected:
  void HitEntering(GameUnit& /*player*/) override {}
};

// Cuts and blocks only while two points are near each other: while it is out of its housing.
class BladeTakeDamage : public SparkingZone {
 public:
  engine::Ref<engine::Object> TargetCheckDis, StartCheckDis;
  float MaxDisDisableCollider = 2;
  engine::Ref<engine::Collider> thisCollider, thisColliderBlock;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 protected:
  void HitEntering(GameUnit& player) override { HitStaying(player); }
  void HitStaying(GameUnit& player) override;

 private:
  float Damage = 1;  // its damage in this battle
};

}  // namespace ZD
