// Charges that turn to the target by themselves.
#pragma once

#include "engine/core/layers.h"
#include "engine/physics/collider.h"
#include "game/enemy/ai/skills/charges/charge_skill.h"

namespace ZD {

class CommonFXAction;
class SensorDetectPlayer;

// Backs up, and charges a limited way by its mover. It stops short of a near target: it strikes with what it carries
// ahead.
class GoreBossSkillBelmo : public ChargeSkill {
 public:
  GoreBossSkillBelmo() { MoveSpeedGore = 6; }

  float TakeRunUp = 1, KnockbackDistance = 2, distanceToGore = 4;
  engine::Ref<engine::Collider> MyEnemyCollider2D;  // on while it charges
  engine::Ref<CommonFXAction> FxWhenHitTarget;      // is put on who was hit
  engine::Event<> OnBeforeGore, OnHitEvent, EndGoreThatDontHit;
  bool isEndGore = false;  // it has hit and is back, or was stopped

  void Stop() override;
  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  bool MayBegin() const override { return CanPlay; }
  engine::Routine Perform() override;
  engine::Routine Charge();
  void Relax() override;

  engine::LifeRef<GameUnit> target;
};

// Revs up, and slides straight on while its body keeps looking at the target.
class GoreDriftSkill : public ChargeSkill {
 public:
  GoreDriftSkill() { MoveSpeedGore = 10; }

  float PrepareTime = 1;
  float DistanceToGore = 8, DistanceThroughtPlayer = 2;  // at most, and beyond a near target
  engine::Curve MoveCurve;
  engine::LayerMask LayerCheckCollision;
  float RadiusCheckCollison = 0.2f;
  engine::Vec2 CheckOffset;  // where it feels, and so how far from a wall it stops
  engine::Event<> StartPrepare, StartGore, CompleteGore;
  bool isEndGore = false;

  void Fields(engine::FieldList& f) override;

 private:
  bool MayBegin() const override { return OwnerTarget(); }
  engine::Routine Perform() override;
  void Relax() override;
  engine::Vec3 Destination() const;
  void LookAtPlayer();

  bool hasArrived = false;
};

// Backs away from where the target stood, and charges a fixed way or up to a wall. Animals don't stop it.
class GorePositionSkill : public ChargeSkill {
 public:
  GorePositionSkill() { MoveSpeedGore = 10; }

  float TakeRunUp = 1, distanceToGore = 4;
  engine::LayerMask layerCheckCollision;
  engine::Vec3 offsetDetectFront, offsetDetectBack;
  float radiusCheckLayerFront = 0.2f, radiusCheckLayerBack = 0.2f;
  engine::Ref<SensorDetectPlayer> sensorDetectPlayer;
  engine::Ref<CommonFXAction> FxHitTarget;
  engine::Event<> OnBeforeGore, OnHitEvent;  // the second once a charge
  engine::Event<> EndGoreThatDontHit;        // at each end, also after a hit

  // For a boss that ends the charge with a blow of its own.
  engine::Ref<engine::BoxCollider> MyEnemyCollider2D;
  bool isEndGore = false;

  void Fields(engine::FieldList& f) override;

 private:
  bool MayBegin() const override { return OwnerTarget(); }
  engine::Routine Perform() override;
  engine::Routine GoreBack(engine::Vec3 from);
  bool GoesOn();
  void FeelForPlayer();

  bool playedFx = false;
};

}  // namespace ZD
