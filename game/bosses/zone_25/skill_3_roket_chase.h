// A rocket from each launcher of the cab winds its way to a mark near the target.
#pragma once

#include "game/bosses/zone_25/wax_works.h"
#include "game/enemy/bullets/rockets/steered_rockets.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class Skill3_RoketChase : public WaxBossSkill {
 public:
  WindingShot shot;
  std::vector<engine::Ref<engine::Object>> pointShoot;
  std::vector<engine::Ref<engine::SpriteRenderer>> sprites;  // blink one after another
  float radiusRandom = 1;                                    // around the target
  float bulletSpeedMin = 5, bulletSpeedMax = 7;
  bool thisIsSkill3 = false;  // the volley is an attack of its own, and reports its end

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack() override;
  void ShotBullet(engine::Vec2 start, const engine::Object& launcher);
};

}  // namespace ZD
