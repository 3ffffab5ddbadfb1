// A rack of fireworks that goes off shell by shell, from where it stood when it was lit. Each is by chance a mortar
// shell that comes down near by, or a missile that loops off. Both hurt the rack's own side most.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/q_shot_bullet.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

class ExplodeBulletV2New;

class WorkfireBullet : public Weapon {
 public:
  std::vector<engine::Ref<engine::Object>> listFxPos;  // its tubes
  int QuantityBullet = 10;
  float TimeWaitBulletShot = 0.5f;  // between two, at most
  float maxRadius = 1, MultiTakeDamageEnemy = 10;
  engine::LayerMask Layers;
  bool TestSkill = false;  // all are missiles at an indexPlay of 0, and else all mortar shells
  int indexPlay = 0;

  engine::Ref<ExplodeBulletV2New> BulletPrefab2;  // the mortar shell
  float RadiusFire = 3, OffsetHeightMin = 3, OffsetHeightMax = 5;
  float TimeWaitBullet = 0.1f;  // its fuse
  engine::Curve animationCurveCrack;
  engine::Ref<engine::Object> fxAlert;

  QShotFlight flight;  // of the missile, a QShotNew

  void Attack() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Burst();
  void LobShell(engine::Vec2 fxPos);
  void SendMissile(engine::Vec2 fxPos);
};

}  // namespace ZD
