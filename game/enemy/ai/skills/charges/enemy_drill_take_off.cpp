/*
 * Wraps the inherited charge in a change of icons. Perform waits a tenth of a second, shows the
 * charging state and then runs the base routine to its end. EndCharge and Relax both bring back
 * the resting state, so the icons go back before the throw back as well as when the skill relaxes.
 */
#include "game/enemy/ai/skills/charges/armored_vehicle_skills.h"
#include "game/units/looks/icon_controller.h"

namespace ZD {

// The charge of a digger, whose body and drill show it by their third state.
class EnemyDrillTakeOff : public ArmoredVehicleSkill2 {
 public:
  void Fields(engine::FieldList& f) override {
    ArmoredVehicleSkill2::Fields(f);
    f.Required("iconController", iconController).Required("iconGunController", iconGunController);
    f("IconSprite", IconSprite);
  }
  void OnFrame() override {
    if (IconSprite) IconSprite->transform.SetAngle(0);
  }

 private:
  // Passed on to the icons as a number counted from 0, so 2 is their third state.
  enum EStatus { RESTING = 0, CHARGING = 2 };

  engine::Routine Perform() override {
    co_await Wait(0.1f);
    Show(CHARGING);
    co_await ArmoredVehicleSkill2::Perform();
  }
  void EndCharge() override { Show(RESTING); }
  void Relax() override {
    ArmoredVehicleSkill2::Relax();
    Show(RESTING);
  }
  void Show(EStatus status) {
    for (const auto& icon : {iconController, iconGunController})
      if (icon) icon->Show(status);
  }

  engine::Ref<IconControllerByQuorr> iconController, iconGunController;
  engine::Ref<engine::Object> IconSprite;  // stays upright
};

static const engine::Registered<EnemyDrillTakeOff> registered;

}  // namespace ZD
