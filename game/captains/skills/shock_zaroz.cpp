// Remote Control: drones fly the squadron's rounds, some with guns, some with shock waves and some with rockets.
#include "game/captains/skills/fighter_zaroz.h"
#include "game/captains/skills/ghost_screams.h"
#include "game/captains/skills/seeking_bullet.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/effects/base_effect.h"
#include "game/enemy/bullets/q_shot_bullet.h"
#include "game/units/game_unit.h"
#include "game/vehicle/summon.h"

namespace ZD {

// Only what it touches is hurt.
class RocketRandomShockZaroz : public QShotBullet {
 public:
  // The damage is stored before the rocket sets off, so that a hit finds it in place.
  void SetupInfor(float value) {
    damage = value;
    SetOff();
  }

  // The dead and those who can't be attacked don't stop the rocket; it flies on. The first unit
  // that can be hurt takes the damage and uses the rocket up.
  void OnEnter(engine::Collider& other) override {
    GameUnit* unit = UnitStruckBySeeker(other);
    if (!unit || !unit->IsAlive() || !unit->CanBeAttacked) return;
    unit->TakeDamage(damage, true);
    PlayHitEffect(effectHit, transform.Position());
    Utils::Despawn(object);
  }

  void Fields(engine::FieldList& f) override {
    QShotBullet::Fields(f);
    f("effectHit", effectHit);
  }

 private:
  // Reached when the leg ends without a hit: the rocket shows its blast and goes, but hurts
  // nobody.
  engine::Routine WaitShot(float Dis2) override {
    co_await FlyLeg(Dis2);
    ShowBlast(effectHit, transform.Position());
    Utils::Despawn(object);
  }

  engine::Ref<BaseEffect> effectHit;
  float damage = 0;
};

// One launching point on a drone. Setup must come before Shot, or its rockets carry a damage of 0.
class WeaponSkillShockZarozRocket : public engine::Component {
 public:
  void Setup(float value) { damage = value; }
  void Shot() { Utils::Spawn(*prefBullet, transform.Position()).SetupInfor(damage); }
  void Fields(engine::FieldList& f) override { f.Required("prefBullet", prefBullet); }

 private:
  engine::Ref<RocketRandomShockZaroz> prefBullet;
  float damage = 0;
};

// All drones of the squadron are this one type, and SetupType decides which weapon and look each
// has. It must be called after each spawn, before the drone attacks.
class DroneSkillShockZaroz : public SkillDrone {
 public:
  enum EShot { GUNS, SCREAM, ROCKETS };  // with another number it only flies
  struct Arms {
    float damageScream = 400, damageRocket = 400, intervalScreamShot = 0, intervalRocketShot = 0;
  };

  void SetupType(int type, const Arms& arms) {
    typeShot = type;
    scream.damage = arms.damageScream;
    scream.pause = arms.intervalScreamShot;
    // The warning of the scream starts dark whatever the type, as drones without a scream would
    // have nothing to turn it off.
    scream.FxAlert->SetActive(false);
    intervalRocketShot = arms.intervalRocketShot;
    for (const auto& launcher : weaponShotRocket) launcher->Setup(arms.damageRocket);
    // Shows the look whose index equals the type and hides the others; a type beyond the list
    // leaves all of them hidden.
    for (int i = 0; i < std::ssize(looks); ++i) looks[i]->SetActive(i == type);
  }

  void Fields(engine::FieldList& f) override {
    SkillDrone::Fields(f);
    scream.ListIn(f);
    f("timeInterval", scream.timeInterval)("timeExist", scream.timeExist)("offsetRotation", scream.offsetRotation);
    f("weaponShotRocket", weaponShotRocket)("looks", looks);
  }

 protected:
  // The loops choose by type rather than count: nothing in them changes typeShot, so a drone stays
  // in the one that fits. An attackSpeed of 4 means a shot every 0.25 s. With an unknown type the
  // routine ends at once.
  engine::Routine Attack() override {
    while (typeShot == GUNS) {
      FireGuns();
      co_await engine::Seconds(1 / orders.attackSpeed);
    }
    while (typeShot == SCREAM) co_await scream.Once(object);
    while (typeShot == ROCKETS) {
      for (const auto& launcher : weaponShotRocket) launcher->Shot();
      co_await engine::Seconds(intervalRocketShot);
    }
  }

 private:
  Scream scream{.goesAlong = true};
  std::vector<engine::Ref<WeaponSkillShockZarozRocket>> weaponShotRocket;
  std::vector<engine::Ref<engine::Object>> looks;  // of its arms, by EShot
  int typeShot = GUNS;
  float intervalRocketShot = 0;
};

class CaptainSkillShockZaroz : public SquadronSkill {
 public:
  void Fields(engine::FieldList& f) override {
    SquadronSkill::Fields(f);
    f.Required("posPlaneTypeShot", posPlaneTypeShot).Required("prefDrone", prefDrone);
  }

 protected:
  void Init() override {
    SquadronSkill::Init();
    // One drone for each point of the template, set after the base's Init so that this number has
    // the last word.
    quantityPlane = static_cast<int>(posPlane.size());
    // A rocket is reckoned from the guns: with a PercentDmgRocket of 2 and a gun damage of 150 it
    // deals 300. The scream has an attack value of its own.
    arms = {.damageScream = SecondAttack(),
            .damageRocket = Number("PercentDmgRocket") * GunDamage(),
            .intervalScreamShot = Number("IntervalScream"),
            .intervalRocketShot = Number("IntervalRocket")};
  }
  float GunDamage() const override { return FirstAttack(); }

  // Both lists run in parallel: entry 2 of posPlaneTypeShot arms the drone that starts at point 2.
  // If the types are fewer than the points, at() throws instead of reading past the end. Init must
  // have filled in arms before.
  SkillDrone& Spawn(size_t point) override {
    const int typeShot = posPlaneTypeShot.at(point);
    DroneSkillShockZaroz& drone = Utils::Spawn(*prefDrone, posPlane[point]->transform.Position());
    drone.SetupType(typeShot, arms);
    return drone;
  }

 private:
  std::vector<int> posPlaneTypeShot;  // for each point
  engine::Ref<DroneSkillShockZaroz> prefDrone;
  DroneSkillShockZaroz::Arms arms;
};

static const engine::Registered<RocketRandomShockZaroz> registeredRocket;
static const engine::Registered<WeaponSkillShockZarozRocket> registeredLauncher;
static const engine::Registered<DroneSkillShockZaroz> registeredDrone;
static const engine::Registered<CaptainSkillShockZaroz> registered;

}  // namespace ZD
