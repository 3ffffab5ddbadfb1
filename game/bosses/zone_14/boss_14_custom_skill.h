// The one place where the spider's guns are tuned: its numbers replace theirs whenever it appears.
#pragma once

#include <vector>

#include "game/bosses/sighted_gun.h"
#include "game/enemy/bullets/q_shot_bullet.h"

namespace ZD {

class Boss14Skill1GunNormal;
class Boss14Skill4Laser;
class Boss14Skill5QShot;

class Boss14CustomSkill : public SightedGunTuning {
 public:
  std::vector<engine::Ref<Boss14Skill1GunNormal>> SkillNormal;
  bool SetLazer = true;
  float bulletRotateSpeed = 30, bulletMaxDistance = 15;

  std::vector<engine::Ref<Boss14Skill4Laser>> SkillLaser4;
  float SpeedChase = 0.5f, TimeBetweenFire = 10, TimeFireSkill = 80, TimeExist = 3;

  std::vector<engine::Ref<Boss14Skill5QShot>> Skill5List;
  float TimeDelayBullet = 0.5f, QuantityQShot = 10, offSetAngleRandomSkill5 = 80, OffsetTimeWaitOpenClose = 0.5f;
  QShotFlight flight;

  void SetSkill1() const;
  void SetSkill4() const;
  void SetSkill5() const;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD
