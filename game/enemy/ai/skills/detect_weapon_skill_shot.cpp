#include "engine/time/clock.h"
#include "game/enemy/ai/skills/common_weapon_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

// Fires its weapons one after another whenever the target is in a box around it. It needs no tree.
class DetectWeaponSkillShot : public CommonWeaponSkill {
 public:
  engine::Vec3 bottomLeft, topRight;  // from here
  bool actived = true;                // it watches
  float attackDelay = 1, timeBetweenWeapon = 0.3f;
  bool testShot = false;  // one salvo as it appears

  void Play() override { actived = true; }

  void Fields(engine::FieldList& f) override {
    CommonWeaponSkill::Fields(f);
    f("bottomLeft", bottomLeft)("topRight", topRight)("actived", actived)("attackDelay", attackDelay);
    f("timeBetweenWeapon", timeBetweenWeapon)("testShot", testShot);
  }

  void OnStarted() override {
    if (testShot) Run(Shot());
  }
  void OnFrame() override {
    if (!actived || Owner->IsPausing) return;
    tAttack += engine::DeltaTime();
    if (tAttack > attackDelay && Detects()) Run(Shot());
  }

 private:
  bool Detects() const {
    constexpr float FAR_AWAY = 100;  // from there on it fires blindly
    if (!OwnerTarget()) return false;
    const engine::Vec3 way = OwnerTarget()->transform.Position() - transform.Position();
    return way.Length() > FAR_AWAY ||
           (way.x >= bottomLeft.x && way.x <= topRight.x && way.y >= bottomLeft.y && way.y <= topRight.y);
  }

  engine::Routine Shot() {
    tAttack = 0;
    for (size_t i = 0; i < Weapons.size(); ++i) {
      if (i > 0) co_await engine::Seconds(timeBetweenWeapon);
      Weapons[i]->Shot();
    }
  }

  float tAttack = 0;  // since the last salvo
};

static const engine::Registered<DetectWeaponSkillShot> registered;

}  // namespace ZD
