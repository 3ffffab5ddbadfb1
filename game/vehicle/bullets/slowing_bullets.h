// Straight bullets of skills and equipment that may slow the enemy they hit.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class FxSkeletonShow;
class GameUnit;

class SlowingBullet : public BaseBullet {
 public:
  void SetSpeedSlow(float percent, bool on);  // 100 takes all speed away

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  virtual void AfterDamage(GameUnit& /*unit*/) {}
  virtual void AfterSlow(GameUnit& /*enemy*/) {}  // also of one that was slow before

 private:
  void Strike(GameUnit& unit);
  bool checkSlow = false;
  float percentSlow = 0;
};

// Always poisons.
class BulletPiercingEngine : public SlowingBullet {
 public:
  void InitBullet() { SetMaxDistance(_maxDistance); }
  void Fields(engine::FieldList& f) override;

 protected:
  void AfterDamage(GameUnit& unit) override;

 private:
  float _maxDistance = 10;
  float _percentToxic = 10;  // of its damage, each tick; 100 is all
  float _timeInterval = 0.5f, _timeExcute = 10;
};

// Soldiers that it slows show their clockwork for a blink.
class BulletSpikeWorld : public SlowingBullet {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  void AfterSlow(GameUnit& enemy) override;

 private:
  engine::Ref<FxSkeletonShow> skeletonElectric;
};

}  // namespace ZD
