/*
 * Passes calls from the captain's animations on: shots to the left or right gun, and turns to the
 * aiming controller, which holds the angles. It keeps no state of its own.
 */
#include "game/enemy/formations/captain_summoner.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

// What the captain's animations call.
class CaptainSummonerAnimController : public engine::Component {
 public:
  engine::Ref<CaptainSummonerAimingController> aimingController;
  engine::Ref<Weapon> leftGun, rightGun;

  void AttackLeft() { leftGun->Shot(); }
  void AttackRight() { rightGun->Shot(); }
  void SetBack() { aimingController->SetBack(); }
  void SetFront() { aimingController->SetFront(); }

  void Fields(engine::FieldList& f) override {
    using Self = CaptainSummonerAnimController;
    // The calls use these three without a null check, hence Required.
    f.Required("aimingController", aimingController).Required("leftGun", leftGun).Required("rightGun", rightGun);
    f("AttackLeft", &Self::AttackLeft)("AttackRight", &Self::AttackRight);
    f("SetBack", &Self::SetBack)("SetFront", &Self::SetFront);
  }
};

static const engine::Registered<CaptainSummonerAnimController> registered;

}  // namespace ZD
