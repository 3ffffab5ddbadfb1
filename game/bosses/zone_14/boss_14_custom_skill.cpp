#include "game/bosses/zone_14/boss_14_custom_skill.h"

#include "game/bosses/zone_14/boss_14_guns.h"
#include "game/bosses/zone_14/boss_14_laser.h"

namespace ZD {

static const engine::Registered<Boss14CustomSkill> registered;

void Boss14CustomSkill::Fields(engine::FieldList& f) {
  SightedGunTuning::Fields(f);
  f("SkillNormal", SkillNormal)("SetLazer", SetLazer);
  f("bulletRotateSpeed", bulletRotateSpeed)("bulletMaxDistance", bulletMaxDistance);
  f("SkillLaser4", SkillLaser4)("SpeedChase", SpeedChase)("TimeBetweenFire", TimeBetweenFire);
  f("TimeFireSkill", TimeFireSkill)("TimeExist", TimeExist);
  f("Skill5List", Skill5List)("TimeDelayBullet", TimeDelayBullet)("QuantityQShot", QuantityQShot);
  f("offSetAngleRandomSkill5", offSetAngleRandomSkill5)("OffsetTimeWaitOpenClose", OffsetTimeWaitOpenClose);
  f("SpeedRocket", flight.speed);
  flight.Fields(f);
}

void Boss14CustomSkill::OnEnabled() {
  SetSkill1();
  SetSkill5();
  SetSkill4();
}

void Boss14CustomSkill::SetSkill1() const {
  for (const auto& gun : SkillNormal) {
    Tune(*gun);
    gun->SetLazer = SetLazer;
    gun->MaxDistance = bulletMaxDistance;
    gun->bulletRotateSpeed = bulletRotateSpeed;
  }
}

void Boss14CustomSkill::SetSkill4() const {
  for (const auto& laser : SkillLaser4) {
    laser->Speed = SpeedChase;
    laser->TimeBetweenFire = TimeBetweenFire;
    laser->TimeFireSkill = TimeFireSkill;
    laser->TimeExist = TimeExist;
  }
}

void Boss14CustomSkill::SetSkill5() const {
  for (const auto& pod : Skill5List) {
    pod->QuantityQShot = QuantityQShot;
    pod->TimeDelayBullet = TimeDelayBullet;
    pod->offSetAngleRandom = offSetAngleRandomSkill5;
    pod->OffsetWaitToOpenAndClose = OffsetTimeWaitOpenClose;
    pod->flight = flight;
  }
}

}  // namespace ZD
