#include "engine/core/event.h"
#include "engine/physics/collider.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

// A round shield: shots of the vehicle's side glance off it, and fly on into whoever stands beside. Its object is
// tagged DamageObstacle, or they would end there.
class GlancingShield : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("range", range)("OnGlance", OnGlance); }

  void OnEnter(engine::Collider& other) override {
    auto* shot = other.Get<BaseBullet>();
    if (!shot) return;
    const engine::Vec2 place = shot->transform.Position(), heading = shot->transform.Up();
    const engine::Vec2 out = (place - engine::Vec2(transform.Position())).Normalized();
    const float into = heading.Dot(out);
    if (into >= 0) return;  // from behind him
    shot->transform.SetUp(heading - out * (2 * into));
    shot->MeasureFrom(place, range);
    shot->PlayFx(place);
    OnGlance.Raise();
  }

 private:
  float range = 2.5f;  // from there on
  engine::Event<> OnGlance;
};
static const engine::Registered<GlancingShield> registered;

}  // namespace ZD
