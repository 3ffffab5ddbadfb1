#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// Flies along its right axis after its owner's target, ever faster and more nimbly, until its time is up. The pool
// hands it out again as fast and as old as it was.
class Boss22RocketFlower : public Rocket {
 public:
  GainingChase chase;
  float timeAlive = 0;

  void Init() override {
    EndFlight();
    if (FX && !flight.smoke) flight.smoke = Utils::Spawn(*FX, transform.Position());
    FollowSmoke();
  }

  void Fields(engine::FieldList& f) override {
    Rocket::Fields(f);
    chase.Fields(f);
    f.Required("timeAlive", timeAlive);
  }

  void OnStep() override {}
  void OnFrame() override {
    chase.Fly(transform, weapon ? weapon->OwnerTarget() : nullptr);
    FollowSmoke();
    tcountdown += engine::DeltaTime();
    if (tcountdown < timeAlive) return;
    tcountdown = 0;
    Despawn();
  }

 private:
  float tcountdown = 0;
};

static const engine::Registered<Boss22RocketFlower> registered;

}  // namespace ZD
