// Lets an animation fire a weapon: clips call Attack.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class Weapon;

class AttackByAnimWeapon : public engine::Component {
 public:
  engine::Ref<Weapon> weapon;
  void Attack();
  void Fields(engine::FieldList& f) override;
};

// Lets an animation do whatever its template wires to the event: clips call AnimEventHandler1.
class AnimationEventHandler : public engine::Component {
 public:
  engine::Event<> AnimEventCallback1;
  void AnimEventHandler1() { AnimEventCallback1.Raise(); }
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
