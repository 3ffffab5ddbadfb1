/*
 * Replaces the volley of the watcher by a routine that fires Weapons one by one, and arms itself
 * in the constructor. The groups play no part in its pause or its order of fire.
 */
#include "game/enemy/ai/skills/detect_weapon_skill.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// Fires its weapons one after another. It needs no tree.
class DetectWeaponSkillShot : public DetectWeaponSkill {
 public:
  float attackDelay = 1, timeBetweenWeapon = 0.3f;
  bool testShot = false;  // one salvo as it appears

  DetectWeaponSkillShot() { actived = true; }

  void Fields(engine::FieldList& f) override {
    DetectWeaponSkill::Fields(f);
    f("actived", actived)("attackDelay", attackDelay)("timeBetweenWeapon", timeBetweenWeapon)("testShot", testShot);
  }
  void OnStarted() override {
    if (testShot) Fire();
  }

 private:
  // Counts from the first shot, as OnFrame clears its timer before Fire: three weapons 0.3 apart
  // use up 0.6 of a delay of 1.
  float Pause() const override { return attackDelay; }
  void Fire() override { Run(Salvo()); }
  engine::Routine Salvo() {
    for (size_t i = 0; i < Weapons.size(); ++i) {
      if (i > 0) co_await engine::Seconds(timeBetweenWeapon);
      Weapons[i]->Shot();
    }
  }
};

static const engine::Registered<DetectWeaponSkillShot> registered;

}  // namespace ZD
