// A wall on wheels, and what it knows of the vehicle.
#include "engine/ai/task.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/enemy/zones/sensor_detect_player.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/enemy.h"

namespace ZD {

// Whether the target is between the limits of a gun.
class DetectPlayerByAngle : public engine::Component {
 public:
  engine::Ref<VerticalAiming> aimingController;

  bool DetectTarget() const {
    const float dir = aimingController->Direction();
    return dir > aimingController->MinAngle && dir < aimingController->MaxAngle;
  }
  void Fields(engine::FieldList& f) override { f.Required("aimingController", aimingController); }
};

// Rolls straight on while the vehicle is in its way, up to whatever stops it.
class BigShieldMoving : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<DetectPlayer> movingDetect, shootingDetect;
  engine::LayerMask collisionLayer;
  float moveAngle = 90;          // from +x
  float thicknessOffset = 0.3f;  // from its middle up to the edge that feels the way
  engine::Ref<engine::Collider> colliderBox;
  engine::Ref<engine::Object> direction, reloadObj;  // an arrow until it sets off; shown while it reloads
  int bulletInWave = 30;
  float reloadDelay = 2.5f, bulletMinInterval = 0.2f, bulletMaxInterval = 0.2f;

  bool Reload() const { return reloadObj->IsActive(); }
  void SetReload(bool on) { reloadObj->SetActive(on); }
  bool Shooting() const { return shootingDetect->detected; }

  void Fields(engine::FieldList& f) override {
    f.Required("Owner", Owner).Required("movingDetect", movingDetect).Required("shootingDetect", shootingDetect);
    f.Required("colliderBox", colliderBox).Required("direction", direction).Required("reloadObj", reloadObj);
    f("collisionLayer", collisionLayer)("moveAngle", moveAngle)("thicknessOffset", thicknessOffset);
    f("bulletInWave", bulletInWave)("reloadDelay", reloadDelay);
    f("bulletMinInterval", bulletMinInterval)("bulletMaxInterval", bulletMaxInterval);
  }
  void OnEnabled() override {
    direction->SetActive(true);
    SetReload(false);
  }
  void OnLateFrame() override {
    if (!movingDetect->detected) return;
    direction->SetActive(false);
    Owner->transform.Move(engine::Direction(moveAngle) * FreeWay(Owner->MoveSpeed * engine::DeltaTime()));
  }

 private:
  bool IsBlockedAfter(float way) const {
    const engine::Vec2 edge = engine::Vec2{0, thicknessOffset} + Owner->transform.Position();
    const engine::Vec2 size{colliderBox->Bounds().Size().x, 0.1f};
    return engine::FirstInBox(edge + engine::Direction(moveAngle) * way, size, 0, collisionLayer, &Owner->object);
  }
  // A step is shorter than the edge is thick, so halving finds the first touch.
  float FreeWay(float step) const {
    if (!IsBlockedAfter(step)) return step;
    float way = 0;
    for (int i = 0; i < 6; ++i)
      if (step /= 2; !IsBlockedAfter(way + step)) way += step;
    return way;
  }
};

static const engine::Registered<DetectPlayerByAngle> registeredDetector;
static const engine::Registered<BigShieldMoving> registered;

namespace {

// Fires a wave of shots while the vehicle is near and before its gun, and reloads.
struct ShieldWave : engine::TaskOf<BigShieldMoving> {
  int fired = 0;
  float pause = 0;

  void OnStart() override { fired = 0; }
  void OnTick() override {
    if ((pause -= engine::DeltaTime()) > 0) return;
    if (agent->Reload()) return End();
    if (fired >= agent->bulletInWave) {
      agent->SetReload(true);
      pause = agent->reloadDelay;
    } else if (agent->Shooting() && object->Need<DetectPlayerByAngle>().DetectTarget()) {
      agent->Owner->Attack();
      ++fired;
      pause = engine::RandomFloat(agent->bulletMinInterval, agent->bulletMaxInterval);
    }
  }
  void OnStop(bool /*interrupted*/) override {
    if (agent) agent->SetReload(false);
  }
};
const engine::RegisteredLeaf<ShieldWave> shieldWave;

}  // namespace

}  // namespace ZD
