// Cars that ram. They charge to where they look: their tree turns them to the target first.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/ai/skills/charges/charge_skill.h"

namespace ZD {

class RamSkill : public ChargeSkill {
 public:
  float KnockbackDistance = 1;
  engine::Ref<engine::Object> hitFx, goreFx;  // where it strikes, and at its nose when it sets off
  engine::Vec2 hitFxScale{1, 1}, goreScale{1, 1};
  float goreOffset = 0.25f, goreRotation = 0;

  void PlayFXGore();
  void Fields(engine::FieldList& f) override;

 protected:
  void PlayHitFx(engine::Vec2 place) const;
};

// Backs up, drives through the player by its mover, and bounces back when it has hit him.
class ArmoredVehicleSkill : public RamSkill {
 public:
  float TakeRunUpDistance = 1, ThroughDistance = 0.5f;
  engine::Event<> OnHitEvent;  // once a charge, at its end

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine Perform() override;
  void Relax() override;

  engine::Vec2 hitPos;
  bool canHit = true;  // not while it bounces back
};

// Faster, and thrown back by the first thing that it meets.
class ArmoredVehicleSkill2 : public RamSkill {
 public:
  float KnockbackDistanceByCol = 1, TimeKnockback = 0.2f;
  float TimeDelayFXKnockback = 0.2f, timebettwenfx = 0.2f;  // before the two effects at its nose
  engine::Curve curveGore;
  float goreTargetOffset = 1;  // beyond the target
  engine::LayerMask layerCheckCollision;
  engine::Vec3 offsetFront{0, 1}, offsetBehind{0, -1};  // where it feels
  float radiusCheckLayerFront = 0.2f, radiusCheckLayer = 0.2f;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform() override;
  virtual void EndCharge() {}  // before it is thrown back

 private:
  engine::Routine PlayGoreEffects();
  engine::Routine BackOff(float most);
  bool MeetsSomething();

  engine::Vec3 destination;
};

}  // namespace ZD
