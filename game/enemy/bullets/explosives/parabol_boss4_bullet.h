// A cannon ball that is lobbed to a place, and lies there with its fuse burning.
#pragma once

#include "game/enemy/bullets/explosives/fused_bullet.h"

namespace ZD {

class ParabolBoss4Bullet : public FusedBullet {
 public:
  engine::Ref<engine::Object> FxExplosion;
  engine::Vec3 offsetFx;
  float scaleFX = 1;
  float powerMultiplier = 1;                      // of the arc's height
  float time2MaxScale = 0.5f;                     // the share of its flight in which it grows
  engine::Callback<Bullet&> OnExplosionCallback;  // of who threw it, if it has landed

  void Go(const engine::Vec3& destination);
  void PlayFx() override;
  void Despawn() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Fly(engine::Vec3 destination);
  void SetLanded(bool landed);
  bool selfDestroy = false;  // it has landed
};

}  // namespace ZD
