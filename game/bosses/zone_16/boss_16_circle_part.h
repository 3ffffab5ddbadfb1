// A turning ring of guns. It flashes each muzzle, holds still for a moment, and fires each straight out. The more its
// part is hurt, the faster it turns and the more often it fires.
#pragma once

#include "game/bosses/zone_16/boss_16_dial.h"

namespace ZD {

class NoWeaponEnemyBullet;

class Boss16CirclePart : public BaseSkillAction {
 public:
  engine::Ref<BossPart> parentPart;
  std::vector<engine::Ref<engine::Object>> Weapons;  // each fires along its right axis
  engine::Ref<NoWeaponEnemyBullet> bulletPrefabs;
  engine::Ref<engine::Object> muzzleFX;
  engine::Asset<engine::Sound> gunSfx;
  float bulletSpeed = 5, maxDistance = 10;

  Winding winding;
  bool stayWhenAttack = false;                  // it stands through a whole round of shots
  float startInterval = 2, maxInterval = 0.5f;  // between rounds, whole and at its end
  float openAnimDelay = 0;
  float gunDelay = 0.1f, warningTime = 0.2f, bulletTime = 0.2f;

  float phase1HpConfig = 0.66f, phase2HpConfig = 0.33f;  // shares below which phases 2 and 3 begin
  engine::Ref<engine::Animator> anim;
  std::string animIntTrigger;  // is told the phase
  int currentPhase = 1;

  float Interval() const { return engine::Lerp(startInterval, maxInterval, winding.lost); }
  bool AttackDone() const { return !attacking; }
  void OnHpChangedHandler(float currentHp, float Hp);

  void Play() override;
  void Stop() override;
  void Kill() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  engine::Routine IEShot();
  engine::Routine IEChangePhase(int phase);
  void ShotBullet(const engine::Vec3& position, float angle);

  bool playAnim = false, attacking = false, shoting = false;
  engine::RoutineHandle turning;
};

}  // namespace ZD
