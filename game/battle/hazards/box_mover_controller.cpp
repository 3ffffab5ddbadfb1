#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/game_unit.h"

namespace ZD {

// A box that slides away from the side where the vehicle presses, until something is in its way.
class BoxMoverController : public engine::Component {
 public:
  engine::Ref<DetectPlayer> Down, Up, Left, Right;
  engine::LayerMask collisionLayer;
  engine::Ref<engine::Collider> colliderBox;
  float moveSpeed = 1;
  float thicknessOffset = 0.3f, thicknessOffset4 = 0.3f;  // where it feels ahead: up and down, sideways
  engine::Ref<engine::Object> direction;                  // a hint, until it is first pushed

  void Fields(engine::FieldList& f) override {
    f.Required("Down", Down).Required("Up", Up).Required("Left", Left).Required("Right", Right);
    f("collisionLayer", collisionLayer).Required("colliderBox", colliderBox)("moveSpeed", moveSpeed);
    f("thicknessOffset", thicknessOffset)("thicknessOffset4", thicknessOffset4)("direction", direction);
  }

  void OnFrame() override {
    transform.SetLocalAngle(0);
    if (Down->detected) return Slide({0, 1});
    if (Up->detected) return Slide({0, -1});
    if (Left->detected) return Slide({1, 0});
    if (Right->detected) return Slide({-1, 0});
  }

 private:
  void Slide(engine::Vec2 way) {
    if (direction) direction->SetActive(false);
    transform.SetPosition(transform.Position() + engine::Vec3(way * Room(way, moveSpeed * engine::DeltaTime())));
  }

  // How much of a step is free, for a thin probe as broad as the box.
  float Room(engine::Vec2 way, float step) const {
    constexpr float PROBE = 0.1f;
    const bool sideways = way.x != 0;
    const engine::Vec2 size = colliderBox->Bounds().Size();
    const engine::Vec2 start =
        engine::Vec2(transform.Position()) + way * (sideways ? thicknessOffset4 : thicknessOffset);
    const engine::Vec2 swept = sideways ? engine::Vec2(PROBE + step, size.y) : engine::Vec2(size.x, PROBE + step);
    float room = step;
    for (const engine::Collider* other : engine::InBox(start + way * (step / 2), swept, 0, collisionLayer, &object)) {
      const engine::Vec2 gap = other->ClosestPoint(start) - start;
      room = std::clamp(gap.x * way.x + gap.y * way.y - PROBE / 2, 0.f, room);
    }
    return room;
  }
};

static const engine::Registered<BoxMoverController> registered;

}  // namespace ZD
