// A bullet of the player's side: flies straight, hurts what it touches and leaves a spark there.
#pragma once

#include "engine/bullets/bullet.h"
#include "engine/core/event.h"

namespace engine {
class Collider;
}

namespace ZD {

class BaseEffect;

class BaseBullet : public engine::BulletBase {
 public:
  float Damage = 0;
  bool IsThroughTarget = false;  // flies on after a hit
  engine::Event<> EventHitCollider;

  // It flies from where it stands to where it looks.
  virtual void Init(float damage, float speed);
  void SetMaxDistance(float distance) { maxDistance = distance; }  // before Init
  void EnableCollider(bool on);
  virtual void Despawn();

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;
  void OnFar() override { Despawn(); }

 protected:
  virtual void PlayFx(const engine::Collider& struck) { ShowHit(struck); }
  BaseEffect* ShowHit(const engine::Collider& struck);  // none when it leaves nothing to see

 private:
  engine::Ref<engine::Collider> collider2D;
  engine::Ref<BaseEffect> effectHit;
  float maxDistance = 14;
};

}  // namespace ZD
