// A shell that lies where it has landed until its fuse has burnt down. It hurts who touches it meanwhile, and may
// burst in rings.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"
#include "game/enemy/bullets/explosives/ring_damage.h"

namespace engine {
class Animator;
}

namespace ZD {

class FusedBullet : public EnemyBullet {
 public:
  float timeTriggerRocket = 0;  // seconds that it lies
  bool useExplode = false;      // else it only ends then
  float AlertTime = 1;          // seconds more, in which it blinks
  DamageRings DamageRadius;
  engine::LayerMask Layers;                             // whom the rings hurt
  engine::Ref<engine::Animator> AnimBullet, AnimAlert;  // "Status": 1 while it counts, 2 at the end
  engine::Ref<engine::Object> AlertGameObj;             // shown meanwhile
  engine::Ref<engine::Object> DestroyedMarkPrefab;
  engine::Event<> OnExplode;

  virtual engine::Routine CountDown();
  virtual void Explode() { HurtInRings(damage); }

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { ShowAlert(false); }

 protected:
  void HurtInRings(float most);

 private:
  void ShowAlert(bool show) const;
  void ShowStatus(float status) const;
};

}  // namespace ZD
