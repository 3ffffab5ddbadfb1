// Wave after wave, some of its guns each mark spots in a fan before them, and there the ground bursts.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace ZD {

class HiddenExplosionBullet;

class LineFromPositionSkill : public PerformanceSkill {
 public:
  struct LineFromPosition {
    engine::Vec3 RootPosition;
    int Angle = 0;  // from the skill's right
    void Fields(engine::FieldList& f);
  };

  engine::Ref<HiddenExplosionBullet> bulletPrefab;
  std::vector<LineFromPosition> GunPostions;
  int numberOfWave = 4;
  float intervalEachWave = 1, timeWarning = 2;

  bool useRandomGun = false;
  int numberGun = 5, numberGunMin = 5, numberGunMax = 5;  // of a wave
  bool useRandomGunDelay = false;
  float randomGunDelayMin = 0, randomGunDelayMax = 1;

  // A gun's fan: so many directions, and so many distances in each.
  int gunAngleRange = 20, numberGunStepAngle = 5;
  float gunMinimumDistance = 1.5f, gunStepDistancing = 0.5f, numberGunStepDistanceMax = 3;
  engine::LayerMask layerCantSpawn;
  bool useRandomBullet = false;
  int numberBullet = 1, numberBulletMin = 1, numberBulletMax = 1;  // of its spots

  float radiusAttack = 1, playerDamageRatio = 1;
  engine::LayerMask layerHit;
  engine::Ref<engine::Object> effectGun;  // at a gun, until its spots burst
  float rotateFxGun = 0;
  engine::Vec3 scaleFxGun{1, 1, 1};

  void Play() override;
  void Stop() override { StopRoutines(); }
  std::vector<engine::Vec2> FreeSpots(const LineFromPosition& gun) const;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine ShotWave(int idx);
  engine::Routine ShotOne(LineFromPosition gun);
  void SpawnHiddenBullet(engine::Vec2 place) const;
};

}  // namespace ZD
