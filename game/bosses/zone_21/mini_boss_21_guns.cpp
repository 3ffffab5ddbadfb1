// Guns that drip one bullet after another, until they are stopped or their owner falls.
#include "engine/time/random.h"
#include "game/enemy/weapons/gun_weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

class DrippingGun : public GunWeapon {
 public:
  using GunWeapon::Attack;
  void Attack() override {
    Stop();
    loop = Run(IEAttack());
  }
  void Stop() override { loop.Stop(); }
  void PlayFx() override {}  // with each bullet instead

 protected:
  virtual float FireOne(size_t number) = 0;  // says how long to wait for the next
  void FireFrom(const engine::Transform& muzzle, float direction) {
    Fire(muzzle.Position(), bulletSpeed, direction + angle);
    PlayFxAt(muzzle.Position());
  }

 private:
  engine::Routine IEAttack() {
    for (size_t number = 0; Owner && Owner->IsAlive(); ++number) co_await engine::Seconds(FireOne(number));
  }

  engine::RoutineHandle loop;
};

// By chance within a cone.
class MiniBoss21Skill1ShotRandomWeapon : public DrippingGun {
 public:
  void Fields(engine::FieldList& f) override {
    DrippingGun::Fields(f);
    f("randomAngle", randomAngle)("minTimeInterval", minTimeInterval)("maxTimeInterval", maxTimeInterval);
  }

 private:
  float FireOne(size_t /*number*/) override {
    FireFrom(transform, transform.Angle() + engine::RandomFloat(-randomAngle / 2, randomAngle / 2));
    return engine::RandomFloat(minTimeInterval, maxTimeInterval);
  }

  float randomAngle = 120, minTimeInterval = 0.1f, maxTimeInterval = 0.5f;
};

// From each muzzle in turn; with an `angle` of -90 where that looks.
class MiniBoss21Skill2SelftRotateWeapon : public DrippingGun {
 public:
  void Fields(engine::FieldList& f) override {
    DrippingGun::Fields(f);
    f.Required("shotpoint", shotpoint)("timeWaveShot", timeWaveShot);
  }

 private:
  float FireOne(size_t number) override {
    const engine::Transform& muzzle = shotpoint.empty() ? transform : shotpoint[number % shotpoint.size()]->transform;
    FireFrom(muzzle, engine::AngleOf(muzzle.Up()));
    return timeWaveShot;
  }

  std::vector<engine::Ref<engine::Object>> shotpoint;
  float timeWaveShot = 5;
};

static const engine::Registered<MiniBoss21Skill1ShotRandomWeapon> registeredCone;
static const engine::Registered<MiniBoss21Skill2SelftRotateWeapon> registeredMuzzles;

}  // namespace ZD
