// Skills of bosses that only say when their weapons fire.
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/enemy.h"

namespace ZD {

// All at once, and that is the whole attack.
class BossCommonWeaponSkill : public WeaponSkill {
 public:
  void Play() override {
    UseWeapons();
    ReportDone();
  }
};

class Skill1_DropOil : public BossCommonWeaponSkill {};

// All at once, again and again while the boss lives. It never reports.
class Boss22WallGunExplose : public WeaponSkill {
 public:
  float timeDelaySkill = 1;

  void Play() override {
    StopRoutines();
    Run(IEAttack());
  }
  void Stop() override {
    StopRoutines();
    WeaponSkill::Stop();
  }
  void Fields(engine::FieldList& f) override {
    WeaponSkill::Fields(f);
    f("timeDelaySkill", timeDelaySkill);
  }

 private:
  engine::Routine IEAttack() {
    while (Owner && Owner->IsAlive()) {
      UseWeapons();
      co_await engine::Seconds(timeDelaySkill);
    }
  }
};

// One after the other, there and back, for `numbullet` turns.
class B22Skill1FollowRocket : public WeaponSkill {
 public:
  float attackInterval = 0.5f, attackTurn = 1;  // seconds after each shot, and before the way back
  float numbullet = 1;

  void Play() override {
    StopRoutines();
    Run(IEAttack());
  }
  void Fields(engine::FieldList& f) override {
    WeaponSkill::Fields(f);
    f("attackInterval", attackInterval)("attackTurn", attackTurn)("numbullet", numbullet);
  }

 private:
  engine::Routine IEAttack() {
    for (float turn = 0; turn < numbullet; ++turn) {
      for (size_t gun = 0; gun < Weapons.size(); ++gun) co_await Fire(gun);
      co_await engine::Seconds(attackTurn);
      for (size_t gun = Weapons.size(); gun-- > 0;) co_await Fire(gun);
    }
    ReportDone();
  }
  engine::Routine Fire(size_t gun) {
    Weapons[gun]->Shot();
    co_await engine::Seconds(attackInterval);
  }
};

static const engine::Registered<BossCommonWeaponSkill> registeredCommon;
static const engine::Registered<Skill1_DropOil> registeredOil;
static const engine::Registered<Boss22WallGunExplose> registeredWalls;
static const engine::Registered<B22Skill1FollowRocket> registeredRockets;

}  // namespace ZD
