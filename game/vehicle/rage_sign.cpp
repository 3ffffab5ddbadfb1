#include <algorithm>

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

// Shows that rage adds to the vehicle's attack: the more it adds, the larger the sign.
class RageSign : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f.Required("sign", sign)("largestAt", largestAt); }
  void OnCreated() override { tank = object.Need<BaseTank>(); }

  void OnLateFrame() override {
    const float rage = tank->IsAlive() ? tank->tankStats.UnitStats_Rage.TotalValue() : 0;
    sign->SetActive(rage > 0);
    if (rage > 0) sign->transform.SetScale(0.75f + 0.25f * std::min(rage / largestAt, 1.0f));
  }

 private:
  engine::Ref<BaseTank> tank;
  engine::Ref<engine::Object> sign;
  float largestAt = 0.5f;  // a share of the attack
};

static const engine::Registered<RageSign> registered;

}  // namespace ZD
