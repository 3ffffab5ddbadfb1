// A rocket from each launcher of the cab winds its way to a mark near the target.
#pragma once

#include "game/bosses/zone_25/wax_works.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class RocketMiniBoss25;

class Skill3_RoketChase : public WaxBossSkill {
 public:
  engine::Ref<RocketMiniBoss25> rocketPrefabs;
  engine::Curve rocketCurve;
  engine::Ref<engine::Object> fxExplose, warningObj;
  std::vector<engine::Ref<engine::Object>> pointShoot;
  std::vector<engine::Ref<engine::SpriteRenderer>> sprites;  // blink one after another
  float fxScale = 1, exploseDamageRadius = 1;
  float radiusRandom = 1;  // around the target
  float bulletSpeedMin = 5, bulletSpeedMax = 7;
  float firstCircleOffset = 0.3f;  // how much the way bends
  bool thisIsSkill3 = false;       // the volley is an attack of its own, and ends that

  void ShotBullet(const engine::Vec3& start, const engine::Object& launcher);

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
};

}  // namespace ZD
