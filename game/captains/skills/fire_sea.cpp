// Oven Doors: two turrets, one on either side of the vehicle, throw flames that pass through everything.
#include "engine/render/particles.h"
#include "engine/time/random.h"
#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/skill_range.h"
#include "game/captains/skills/skill_tools.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/bullets/base_bullet.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

// It adds nothing to BaseBullet; the type of its own is what gets registered at the end.
class FireSeaBullet : public BaseBullet {};

// The turret's gun. Its flames fly as far as SetMaxDistance last said, so that call has to come
// before the first shot.
class CaptainFieSeaWeapon : public BaseWeapon {
 public:
  void SetMaxDistance(float distance) { maxDistance = distance; }

 protected:
  BaseBullet& GetBullet(const engine::Vec3& place, float angle) override {
    BaseBullet& flame = Skills::Shoot(*prefBullet, place, angle, Damage(), BulletSpeed(), maxDistance);
    flame.ThroughBullet();
    return flame;
  }

 private:
  float maxDistance = 0;
};

// A turret. It stays with one enemy for as long as it can, and fights until it is switched off.
class DroneSkillCaptain : public engine::Component {
 public:
  // First of three calls that Excute makes in a fixed order. Place and range have to be set before
  // InitDrone, because that one starts the fight that uses them.
  void Init(engine::Vec2 place) {
    transform.SetPosition(place);
    object.SetActive(true);
  }
  // One number serves both as the distance at which enemies are noticed and as the flight of a
  // flame.
  void SetAttackRange(float range) {
    droneRange->Init(range);
    weapon->SetMaxDistance(range);
  }
  // The attack speed is in shots per second and has to be above zero: 4 gives a wait of 0.25
  // seconds between shots.
  void InitDrone(float damage, float attackSpeed, float bulletSpeed) {
    weapon->SetDamage(damage);
    weapon->SetSpeed(bulletSpeed);
    Run(Fight(1 / attackSpeed));
  }

  void Fields(engine::FieldList& f) override {
    f.Required("fxFlame", fxFlame).Required("droneRange", droneRange);
    f.Required("transformRotate", transformRotate).Required("weapon", weapon);
  }

 private:
  engine::Routine Fight(float interval) {
    for (;;) {
      // The old target is tested only here, once per interval. The empty reference is ruled out
      // first, since the other two tests reach into the unit.
      if (!targetUnit || !targetUnit->IsAlive() || !droneRange->PositionInRange(targetUnit->HitCenter()))
        targetUnit = GetEnemyTarget();
      ShowFlame(static_cast<bool>(targetUnit));
      if (targetUnit) Attack();
      co_await engine::Seconds(interval);
    }
  }

  // Gives null when nobody is in range. Fight then puts the flame out and looks again after the
  // next interval.
  GameUnit* GetEnemyTarget() const {
    const SkillRange::Units& enemies = droneRange->Available();
    return enemies.empty() ? nullptr : enemies[engine::RandomInt(0, static_cast<int>(enemies.size()))].Get();
  }

  void Attack() {
    // AngleOf counts from the right, while a weapon at angle 0 points up, hence the 90. An enemy
    // straight to the right gives 0 - 90 = -90.
    weapon->Angle = engine::AngleOf(targetUnit->HitCenter() - engine::Vec2(transform.Position())) - 90;
    transformRotate->transform.SetLocalAngle(weapon->Angle);
    weapon->Shot();
  }

  void ShowFlame(bool on) {
    // The exchange stores the new state and hands back the old one, so the effect is touched only
    // on a change. Without it, Play would be called again at each shot.
    if (on != std::exchange(burns, on)) on ? fxFlame->Play() : fxFlame->Stop();
  }

  engine::Ref<engine::ParticleSystem> fxFlame;
  engine::Ref<DroneFireSeaRange> droneRange;
  engine::Ref<engine::Object> transformRotate;
  engine::Ref<CaptainFieSeaWeapon> weapon;
  // Kept from one shot to the next, so the unit may vanish in between; Fight tests it before each
  // use.
  engine::LifeRef<GameUnit> targetUnit;
  bool burns = false;
};

class SkillFireSea : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    const BaseTank& vehicle = *Skills::Vehicle();
    // The sideways step follows the icon, so the turrets flank the hull whichever way it faces.
    // With the icon's right along x and the vehicle at (0, 0), they stand at (1.5, 0) and (-1.5,
    // 0).
    const engine::Vec2 here = vehicle.transform.Position(), aside = vehicle.Icon->transform.Right() * 1.5f;
    for (size_t i = 0; i < turrets.size(); ++i) {
      turrets[i]->Init(i == 0 ? here + aside : here - aside);
      turrets[i]->SetAttackRange(attackRange);
      turrets[i]->InitDrone(damage, attackSpeed, bulletSpeed);
      // Comes after the turret's Init, because the effect is put where the turret now stands.
      PlayStartEffect(i);
    }
    Run(IEWaitForEnd());
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("_dronesSkillCaptains", turrets).Required("fxStartEffect", fxStartEffect);
  }

 protected:
  void Init() override {
    timeExits = Number("TimeExist");
    attackRange = Number("AttackRange");
    bulletSpeed = Number("BulletSpeed");
    attackSpeed = Number("AttackSpeed");
    damage = Attack();
  }

 private:
  void PlayStartEffect(size_t turret) {
    // The list needs an effect for each turret; at() throws if it is shorter.
    engine::Object& effect = *fxStartEffect.at(turret);
    // Switched off and on again, so that the effect used at the arrival starts afresh at the
    // departure.
    effect.SetActive(false);
    effect.transform.SetPosition(turrets[turret]->transform.Position());
    effect.SetActive(true);
  }

  engine::Routine IEWaitForEnd() {
    co_await engine::Seconds(timeExits);
    for (size_t i = 0; i < turrets.size(); ++i) {
      turrets[i]->object.SetActive(false);
      PlayStartEffect(i);
    }
    // The half second leaves the closing effects time to be seen before the skill's object goes.
    object.DestroyAfter(0.5f);
  }

  std::vector<engine::Ref<DroneSkillCaptain>> turrets;
  std::vector<engine::Ref<engine::Object>> fxStartEffect;  // one for each, as it comes and goes
  float timeExits = 0, attackRange = 0, bulletSpeed = 0, attackSpeed = 0, damage = 0;
};

static const engine::Registered<FireSeaBullet> registeredFlame;
static const engine::Registered<CaptainFieSeaWeapon> registeredGun;
static const engine::Registered<DroneSkillCaptain> registeredTurret;
static const engine::Registered<SkillFireSea> registered;

}  // namespace ZD
