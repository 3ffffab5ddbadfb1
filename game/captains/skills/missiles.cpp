// Flying Start: for a while the vehicle launches homing missiles, and now and then a fan of straight ones.
#include <cmath>

#include "game/captains/skills/base_active_skill.h"
#include "game/captains/skills/seeking_bullet.h"
#include "game/captains/skills/skill_tools.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/screen_edges.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

// Wherever such a missile shows its hit, it also hurts those around.
template <class Bullet>
class Bursting : public Bullet {
 public:
  void SetRadiusExplosion(float radius) { radiusExplosion = radius; }
  void SetPercentDamageExplosion(float share) { percentDamageExplo = share; }

  // The blast is tied to the effect, so each call hurts again. With a Damage of 50 and a share of
  // 0.2, one call passes 10 to the blast. SeekingBullet ends its flight through this method too,
  // which is how homing missiles burst.
  void PlayFx(engine::Vec2 point) override {
    Bullet::PlayFx(point);
    Skills::BlastUntilCover(point, radiusExplosion, this->Damage * percentDamageExplo);
  }
  void Fields(engine::FieldList& f) override {
    Bullet::Fields(f);
    f("percentDamageExplo", percentDamageExplo);
  }

 private:
  float radiusExplosion = 1, percentDamageExplo = 0.2f;
};

// Steers towards a fixed point, and bursts there, on a unit, or when its flight time is over.
class BulletSkillMissilles : public Bursting<SeekingBullet> {
 public:
  void OnFrame() override {
    // Turns first and then checks for the end; the turn only changes the heading.
    MoveToTarget(turnSpeed);
    EndIfThere();
  }
  void Fields(engine::FieldList& f) override {
    Bursting::Fields(f);
    f("turnSpeed", turnSpeed);
  }

 private:
  // Share of the remaining angle turned per second: at 2 and a frame of 0.02 seconds, 4 percent of
  // it.
  float turnSpeed = 2;
};

// Of a fan. It bursts at its range, and twice where something stops it.
class BulletSkillMissileSpecial : public Bursting<BaseBullet> {
 public:
  void OnFar() override {
    PlayFx(transform.Position());
    Despawn();
  }
  void OnEnter(engine::Collider& other) override {
    // Taken before anything else, so that the effects and the blasts share one point.
    const engine::Vec2 point = ImpactPoint(other);
    GameUnit* unit = GameUnit::Of(other);
    if (!IsThroughTarget) PlayFx(point);
    PlayFx(point);
    ExcuteHitCollider();
    // The blasts above may already have killed the unit, so its life is checked only now.
    if (unit && unit->IsAlive()) unit->TakeDamage(Damage, true);
    EndUnlessThrough();
  }
};

class CaptainSkillMissile : public BaseActiveSkill {
 public:
  void Excute() override {
    Init();
    // The second argument is a rate, in shots per second, not a wait.
    ShootFor(timeExits, attackSpeed, [this] { Shoot(); });
  }

  void Fields(engine::FieldList& f) override {
    BaseActiveSkill::Fields(f);
    f.Required("prefBullet", prefBullet).Required("prefBulletSpecial", prefBulletSpecial);
  }

 protected:
  void Init() override {
    timeExits = Number("TimeExits");
    attackSpeed = Number("AttackSpeed");
    bulletSpeed = Number("BulletSpeed");
    angleBetweenBullet = Number("SpecialAngel");
    waveCounter = Number("BulletSpecialWave");
    numberCounterSpecial = Number("PerBulletSpecical");
    radiusExplo = Number("RadiusExplo");
    speedBulletSpecial = Number("SpeedBulletSpecial");
    maxDistance = Number("MaxDistanceSpecial");
    // The setting is in percent and the missile wants a share: 20 becomes 0.2.
    percentDamageExplo = Number("PercentDamageExplo") / 100;
    damage = Attack();
  }

 private:
  void Shoot() {
    // The 1 is added for the fan itself. With a setting of 3, counts 0 to 3 are single missiles, 4
    // is a fan, 5 to 7 are single and 8 is a fan. Count 0 is kept out because its remainder is
    // zero as well.
    const bool isFan = counter > 0 && std::fmod(static_cast<float>(counter), numberCounterSpecial + 1) == 0;
    isFan ? Shot_N_Wave(static_cast<int>(waveCounter)) : GetBaseBullet();
    ++counter;
  }

  // It leaves to the right. The target is kept until it is gone or off the screen.
  void GetBaseBullet() {
    if (!targetUnit || !Utils::IsPointInScreen(targetUnit->HitCenter()))
      targetUnit = Skills::RandomFoeAround(Utils::ScreenCentre());
    BulletSkillMissilles& missile = Utils::Spawn(*prefBullet, Skills::Vehicle()->transform.Position(), -90);
    // The missile gets a point, not the unit, so it flies to where the target was at launch even
    // if that moves on. With no foe about, it takes a random point in view.
    missile.SetTargetPosition(targetUnit ? targetUnit->HitCenter() : Skills::RandomPointInView());
    missile.SetRadiusExplosion(radiusExplo);
    missile.Init(damage, bulletSpeed);
  }

  void Shot_N_Wave(int count) {
    using Fan = BaseWeapon::Fan;
    const BaseTank& vehicle = *Skills::Vehicle();
    // The fan is laid around the way the icon faces, as the icon carries the vehicle's heading.
    // The same count has to go to Centered and to the fan, or the spread would sit off the middle.
    const Fan fan{Fan::Centered(vehicle.Icon->transform.Angle(), angleBetweenBullet, count), angleBetweenBullet, count};
    for (int i = 0; i < count; ++i) {
      auto& missile = Utils::Spawn(*prefBulletSpecial, vehicle.transform.Position(), fan.AngleOf(i));
      // Radius, share and range are set on every missile before Init sends it off.
      missile.SetRadiusExplosion(radiusExplo);
      missile.SetPercentDamageExplosion(percentDamageExplo);
      missile.SetMaxDistance(maxDistance);
      missile.SetPace(BaseBullet::DOUBLE_PACE);
      missile.Init(damage, speedBulletSpecial);
    }
  }

  engine::Ref<BulletSkillMissilles> prefBullet;
  engine::Ref<BulletSkillMissileSpecial> prefBulletSpecial;
  float timeExits = 0, attackSpeed = 0, bulletSpeed = 0, radiusExplo = 0, damage = 0;
  float numberCounterSpecial = 0;  // single missiles between two fans
  float waveCounter = 0, angleBetweenBullet = 0, speedBulletSpecial = 0, maxDistance = 0, percentDamageExplo = 0;
  // Counts launches of both kinds, a fan as one.
  int counter = 0;
  // May empty itself between two shots, so GetBaseBullet tests it before use.
  engine::LifeRef<GameUnit> targetUnit;
};

static const engine::Registered<BulletSkillMissilles> registeredHoming;
static const engine::Registered<BulletSkillMissileSpecial> registeredStraight;
static const engine::Registered<CaptainSkillMissile> registered;

}  // namespace ZD
