#include "game/battle/crane/pick_up_arm.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/render/sprite.h"
#include "game/battle/maps/grid_obstacles.h"
#include "game/core/pool/spawn.h"
#include "game/units/game_unit.h"

namespace ZD {

using engine::Seconds;
using engine::Vec2;
using engine::Vec3;

static const engine::Registered<PickUpArm> registered;

static constexpr float ROPE_WIDTH = 0.72f, ROPE_SECONDS = 1;

void PickUpArm::Fields(engine::FieldList& f) {
  f.Required("container", container);
  f("Path", Path)("BoxDamageSize", BoxDamageSize)("BoxDamageOffset", BoxDamageOffset)("layerTakeDamge", layerTakeDamge);
  f("speedPulley", speedPulley)("speedRotation", speedRotation)("distancePulleyMin", distancePulleyMin);
  f("animationCurve_Rotation", animationCurve_Rotation)("animationCurve_Pulley", animationCurve_Pulley);
  f("fxEnd", fxEnd)("fxEndOffset", fxEndOffset)("scaleFX", scaleFX);
  f("posCraneStart", posCraneStart)("posCraneEnd", posCraneEnd)("handleRotation", handleRotation);
  f("handlePosition", handlePosition)("pulley", pulley)("disk", disk)("sprPulley", sprPulley);
  f("OnStartActivation", OnStartActivation)("OnFinishActivation", OnFinishActivation);
  f("OnStartDeActivation", OnStartDeActivation)("OnFinishDeActivation", OnFinishDeActivation);
  f("MoveActivation", &PickUpArm::MoveActivation)("MoveDeActivation", &PickUpArm::MoveDeActivation);
  f("Neuture", &PickUpArm::Neuture);
}

// It may have been switched off with its arm out. Then that run hasn't happened.
void PickUpArm::OnEnabled() {
  distanceHandlePosionMin = Length() + handlePosition->transform.LocalPosition().y;
  if (!isPicking) return;
  container->transform.SetPosition(pickedAt);
  container->transform.SetAngle(0);
  LetGo();
}

void PickUpArm::OnFrame() {
  if (!engine::HasTweens(*pulley)) pulley->transform.SetAngle(0);  // unless it sways
  if (disk) disk->transform.SetAngle(0);
}

void PickUpArm::OnDisabled() { Halt(); }

// --- Its movements

float PickUpArm::Length() const {
  return (posCraneEnd->transform.Position() - posCraneStart->transform.Position()).Length();
}

float PickUpArm::SwingTime(float angle) const {
  const int degrees = static_cast<int>(std::abs(angle - handleRotation->transform.Angle())) % 360;
  return static_cast<float>(std::min(degrees, 360 - degrees)) / (speedRotation * 90);
}

PickUpArm::Aim PickUpArm::AimAt(const Vec3& point) const {
  const Vec3 back = handleRotation->transform.Position() - point;
  const float angle = engine::AngleOf(back) - 90, handleY = distanceHandlePosionMin - back.Length();
  return {angle, SwingTime(angle), handleY, std::abs(handleY - Length()) / (speedPulley * 2.5f)};
}

void PickUpArm::Swing(float angle, float seconds) {
  TurnTo(handleRotation->transform, angle, seconds, engine::ETurn::Shortest).Ease(animationCurve_Rotation);
}

engine::Tween PickUpArm::RopeTo(float length) {
  return engine::SizeTo(*sprPulley, {ROPE_WIDTH, length}, ROPE_SECONDS).Ease(animationCurve_Pulley);
}

engine::Tween PickUpArm::HoistBy(float height) {
  engine::Transform& load = container->transform;
  return MoveLocalYTo(load, load.LocalPosition().y + height, ROPE_SECONDS).Ease(animationCurve_Pulley);
}

void PickUpArm::Halt() {
  StopRoutines();
  for (const auto& part : {handleRotation, handlePosition, pulley, container})
    if (part) engine::KillTweens(*part);
  if (sprPulley) engine::KillTweens(*sprPulley);
}

// --- One run

void PickUpArm::Start(bool isActivation) {
  if (isPicking) return engine::LogWarning("Chua Pick xong: " + object.Path() + " is still at work");
  if (Path.size() < 4) return engine::LogError(object.Path() + ": a crane's path has four points");
  Halt();  // it may still be on its way to rest
  Run(Work(isActivation));
}

engine::Routine PickUpArm::Work(bool isActivation) {
  isPicking = true;
  yard = container->Parent();
  pickedAt = container->transform.Position();
  std::vector<Vec3> PathMove = Path;
  for (Vec3& point : PathMove) point = point + transform.Position();
  if (!isActivation) std::ranges::reverse(PathMove);

  (isActivation ? OnStartActivation : OnStartDeActivation).Raise();
  co_await Fetch(PathMove[1], PathMove[1].y - PathMove[0].y);
  co_await Deliver(PathMove[2], PathMove[2].y - PathMove[3].y);
  Crush();
  co_await Seconds(0.1);
  LetGo();
  Run(Rest());
  (isActivation ? OnFinishActivation : OnFinishDeActivation).Raise();
}

engine::Routine PickUpArm::Fetch(Vec3 pulleyPlace, float rope) {
  const Aim aim = AimAt(pulleyPlace);
  Swing(aim.angle, aim.swingTime);
  co_await MoveLocalYTo(handlePosition->transform, aim.handleY, aim.handleTime).Delay(aim.swingTime);
  co_await RopeTo(rope);
  co_await Seconds(0.2);
  container->SetParent(pulley.Get());
  SetSolid(false);
  RopeTo(distancePulleyMin);
  co_await HoistBy(rope - 1);
  co_await Seconds(0.2);
}

engine::Routine PickUpArm::Deliver(Vec3 pulleyPlace, float rope) {
  const Aim aim = AimAt(pulleyPlace);
  Swing(aim.angle, aim.swingTime);
  MoveLocalYTo(handlePosition->transform, aim.handleY, aim.handleTime).Ease(animationCurve_Rotation);
  co_await Seconds(std::max(aim.swingTime, aim.handleTime));
  co_await ShakeTurn(pulley->transform, 5, 0.2, 5);
  HoistBy(1 - rope);
  co_await RopeTo(rope);
}

void PickUpArm::Crush() {
  const engine::Transform& load = container->transform;
  if (fxEnd) Utils::Spawn(*fxEnd, load.ToWorld(fxEndOffset)).transform.SetScale(scaleFX);
  for (engine::Collider* under :
       engine::InBox(Vec2(load.Position()) + BoxDamageOffset, BoxDamageSize, 0, layerTakeDamge)) {
    auto* unit = under->Get<GameUnit>();
    if (!unit || !unit->IsRunning() || !unit->IsAlive()) continue;
    unit->SetCurrentHp(0);
    unit->Die();
  }
}

void PickUpArm::LetGo() {
  isPicking = false;
  container->SetParent(yard.Get());
  SetSolid(true);
}

// In the air it is in nobody's way.
void PickUpArm::SetSolid(bool on) {
  if (auto* collider = container->Get<engine::Collider>()) collider->SetEnabled(on);
  if (auto* obstacle = container->Get<GridObstacle>()) obstacle->DoUpdateGraphs();
}

void PickUpArm::Neuture() {
  if (!isPicking) Run(Rest());
}

engine::Routine PickUpArm::Rest() {
  co_await RopeTo(distancePulleyMin);
  const float seconds = SwingTime(0);
  MoveLocalYTo(handlePosition->transform, 0, seconds / 2);
  Swing(0, seconds);
}

}  // namespace ZD
