/*
 * Copies one set of numbers into five lists of guns when the component is created. Each SetSkill
 * method serves one list and overwrites what its guns held, whether or not a number here was
 * changed from its default. Guns in the same list therefore end up with the same values, and an
 * empty list is simply passed over.
 */
#include "game/bosses/zone_18/miniboss_18_guns.h"
#include "game/bosses/zone_18/ropes.h"

namespace ZD {

// The numbers of all the keep's guns in one place, so that a keep that returns says only those that differ. They are
// handed to the guns as it is made.
class Miniboss18CustomSkill : public engine::Component {
 public:
  // The muzzle list is replaced as well, so PosHeadWeapon has to be filled here even if the turret
  // has its own. By default a turret fires all muzzles at once, five times, 0.5 s apart, and turns
  // 15 degrees after each volley, 75 in all.
  void SetSkill1() const {
    for (const auto& gun : Skill1) {
      gun->PosHeadWeapon = PosHeadWeapon;
      gun->SumLoop = SumLoop;
      gun->TimeBetweenLoop = TimeBetweenLoop;
      gun->TimeBetweenWeapon = TimeBetweenWeapon;
      gun->TimeRotate = TimeRotate;
      gun->AngleRotateOnce = AngleRotateOnce;
    }
  }
  void SetSkill2() const {
    for (const auto& gun : Skill2) {
      gun->QuantityBullet = QuantityBullet;
      gun->TimeWaitBulletShot = TimeWaitBulletShot;
      // Only the speed is kept from the gun. The values go in by position, so their order must
      // match the members of QShotFlight. The gun's own maxRadius, which sizes the blast, is a
      // different field and stays as it was.
      gun->flight = {gun->flight.speed, minRadius, maxRadius, Distance1, Distance2};
    }
  }
  void SetSkill3() const {
    for (const auto& gun : Skill3) {
      // Some names differ from the gun's because this class holds the numbers of several guns:
      // QuantityBulletskill3 fills QuantityBullet here, and TimeBetweenLoopSpawn fills
      // TimeBetweenLoop in SetSkill4.
      gun->QuantityBullet = QuantityBulletskill3;
      gun->TimeBetweenBullet = TimeBetweenBullet;
      gun->RandomPlayer = RandomPlayer;
      gun->maxRadiusTakeDamage = maxRadiusTakeDamage;
    }
  }
  void SetSkill4() const {
    for (const auto& gun : Skill4) {
      // An upper limit only: a gun throws no more ropes than it has points.
      gun->LoopShot = LoopShot;
      gun->RandomOffset = RandomOffset;
      gun->TimeBetweenLoop = TimeBetweenLoopSpawn;
      gun->OffsetShotAroundThis = OffsetShotAroundThis;
      gun->RadiusTakeDamage = RadiusTakeDamage;
      gun->TimeExist = TimeExist;
    }
  }
  void SetSkill5() const {
    for (const auto& gun : Skill5) {
      gun->QuantityBulletSkill5 = QuantityBulletSkill5;
      gun->TimeWaitBullet = TimeWaitBullet;
    }
  }

  void OnCreated() override {
    SetSkill1();
    SetSkill2();
    SetSkill3();
    SetSkill4();
    SetSkill5();
  }
  void Fields(engine::FieldList& f) override {
    f("Skill1", Skill1)("PosHeadWeapon", PosHeadWeapon)("SumLoop", SumLoop)("TimeBetweenLoop", TimeBetweenLoop);
    f("TimeBetweenWeapon", TimeBetweenWeapon)("TimeRotate", TimeRotate)("AngleRotateOnce", AngleRotateOnce);
    f("Skill2", Skill2)("QuantityBullet", QuantityBullet)("TimeWaitBulletShot", TimeWaitBulletShot);
    f("minRadius", minRadius)("maxRadius", maxRadius)("Distance1", Distance1)("Distance2", Distance2);
    f("Skill3", Skill3)("QuantityBulletskill3", QuantityBulletskill3)("TimeBetweenBullet", TimeBetweenBullet);
    f("RandomPlayer", RandomPlayer)("maxRadiusTakeDamage", maxRadiusTakeDamage);
    f("Skill4", Skill4)("LoopShot", LoopShot)("RandomOffset", RandomOffset)("TimeExist", TimeExist);
    f("TimeBetweenLoopSpawn", TimeBetweenLoopSpawn)("RadiusTakeDamage", RadiusTakeDamage);
    f("OffsetShotAroundThis", OffsetShotAroundThis);
    f("Skill5", Skill5)("QuantityBulletSkill5", QuantityBulletSkill5)("TimeWaitBullet", TimeWaitBullet);
  }

 private:
  std::vector<engine::Ref<Miniboss18GunRotate>> Skill1;
  ScenePoints PosHeadWeapon;
  int SumLoop = 5;
  float TimeBetweenLoop = 0.5f, TimeBetweenWeapon = 0, TimeRotate = 0.2f, AngleRotateOnce = 15;

  std::vector<engine::Ref<Miniboss18Skill2>> Skill2;
  int QuantityBullet = 5;
  float TimeWaitBulletShot = 0.3f, minRadius = 0.3f, maxRadius = 1, Distance1 = 0.5f, Distance2 = 3;

  std::vector<engine::Ref<Miniboss18Skill3>> Skill3;
  int QuantityBulletskill3 = 5;
  float TimeBetweenBullet = 0.3f, RandomPlayer = 1, maxRadiusTakeDamage = 1;

  std::vector<engine::Ref<Miniboss18Skill4Spawner>> Skill4;
  int LoopShot = 5;
  float RandomOffset = 1, TimeBetweenLoopSpawn = 0.3f, TimeExist = 5, RadiusTakeDamage = 1, OffsetShotAroundThis = 6;

  std::vector<engine::Ref<Miniboss18Skill5>> Skill5;
  int QuantityBulletSkill5 = 5;
  float TimeWaitBullet = 0.2f;
};

static const engine::Registered<Miniboss18CustomSkill> registered;

}  // namespace ZD
