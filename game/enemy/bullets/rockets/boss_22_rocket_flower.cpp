#include <algorithm>

#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// Flies along its right axis after its owner's target, ever faster and more nimbly, until its time is up. The pool
// hands it out again as fast and as old as it was.
class Boss22RocketFlower : public Rocket {
 public:
  float maxBulletSpeed = 5, speedAcceleration = 0.5f;
  float maxAngularSpeed = 1080, angularAcceleration = 10;
  float timeAlive = 0;

  void Init() override {
    EndFlight();
    if (FX && !flight.smoke) flight.smoke = Utils::Spawn(*FX, transform.Position());
    FollowSmoke();
  }

  void Fields(engine::FieldList& f) override {
    Rocket::Fields(f);
    f("maxBulletSpeed", maxBulletSpeed)("speedAcceleration", speedAcceleration)("maxAngularSpeed", maxAngularSpeed);
    f("angularAcceleration", angularAcceleration).Required("timeAlive", timeAlive);
  }

  void OnStep() override {}
  void OnFrame() override {
    const float seconds = engine::DeltaTime();
    if (currentBulletSpeed < maxBulletSpeed) currentBulletSpeed += speedAcceleration * seconds;
    if (currentAngularSpeed < maxAngularSpeed) currentAngularSpeed += angularAcceleration * seconds;
    transform.Turn(CalculatorAngleToRotate());
    transform.Move(transform.Right() * (currentBulletSpeed * seconds));
    FollowSmoke();
    tcountdown += seconds;
    if (tcountdown < timeAlive) return;
    tcountdown = 0;
    Despawn();
  }

 private:
  float CalculatorAngleToRotate() const {
    const engine::Object* chased = weapon ? weapon->OwnerTarget() : nullptr;
    if (!chased) return 0;
    const engine::Vec2 to = engine::Vec2(chased->transform.Position() - transform.Position()).Normalized();
    if (to.SquaredLength() == 0) return 0;
    const float left = engine::AngleOf(to) - transform.Angle(), most = currentAngularSpeed * engine::DeltaTime();
    const float turn = std::remainder(left, 360.0f);
    return std::clamp(turn == -180 ? 180 : turn, -most, most);
  }

  float currentBulletSpeed = 0, currentAngularSpeed = 0, tcountdown = 0;
};

static const engine::Registered<Boss22RocketFlower> registered;

}  // namespace ZD
