#include "game/bosses/zone_14/boss_14_laser.h"

#include <algorithm>
#include <utility>

#include "engine/physics/query.h"
#include "engine/render/line.h"
#include "engine/time/clock.h"
#include "game/enemy/bullets/boss_14_bullet_skill_4.h"
#include "game/units/aiming/aiming_controller.h"

namespace ZD {

static const engine::Registered<Boss14Skill4Laser> registered;
static const engine::Registered<Boss14ControllerLaserAlert> registeredAlert;

using engine::Vec2;

void Boss14Skill4Laser::Fields(engine::FieldList& f) {
  Boss13GunController::Fields(f);
  f.Required("Alert", Alert).Required("StartPos", StartPos).Required("EndPos", EndPos);
  f.Required("StartFx", StartFx).Required("EndFx", EndFx).Required("LineLaser", LineLaser);
  f("Speed", Speed)("TimeFireSkill", TimeFireSkill)("TimeBetweenFire", TimeBetweenFire)("TimeExist", TimeExist);
  f("layer", layer)("offsetFix", offsetFix);
}

void Boss14Skill4Laser::Attack() { Alert->controller = true; }

void Boss14Skill4Laser::ShotNewAttackFromAlert() {
  StopRoutines();
  ShowBeam(true);
  Run(LayPatches());
  Run(BurnOut());
}

void Boss14Skill4Laser::Stop() {
  Boss13GunController::Stop();
  Alert->Cancel();
  ShowBeam(false);
}

void Boss14Skill4Laser::ShowBeam(bool on) {
  CheckShot = on;
  StartFx->SetActive(on);
  EndFx->SetActive(on);
  LineLaser->SetEnabled(on);
}

engine::Routine Boss14Skill4Laser::BurnOut() {
  co_await engine::Seconds(TimeFireSkill);
  ShowBeam(false);
}

engine::Routine Boss14Skill4Laser::LayPatches() {
  while (CheckShot) {
    co_await engine::Seconds(TimeBetweenFire);
    OnStartAttack.Raise(*this);
    Bullet& patch = Fire(EndPos->transform.Position() + setBack, bulletSpeed, FiringAngle());
    patch.object.Need<Boss14BulletSkill4>().SetupParameter(TimeExist);
  }
}

void Boss14Skill4Laser::OnFrame() {
  engine::Transform& end = EndPos->transform;
  const engine::Object* target = OwnerTarget();
  const engine::Vec3 aimed = target ? target->transform.Position() : end.Position();
  end.SetPosition(engine::Lerp(end.Position(), aimed, std::clamp(Speed * engine::DeltaTime(), 0.0f, 1.0f)));
  if (!CheckShot) return;
  Cast(aimed);
  LineLaser->points = {StartPos->transform.Position(), end.Position()};
}

void Boss14Skill4Laser::Cast(const engine::Vec3& aimed) {
  const Vec2 start = StartPos->transform.Position(), way = (Vec2(EndPos->transform.Position()) - start).Normalized();
  const engine::Hit hit = engine::CastRay(start, way, (Vec2(aimed) - start).Length(), layer);
  setBack = hit ? (start - hit.point).Normalized() * offsetFix : Vec2();
  if (hit) EndPos->transform.SetPosition(hit.point);
}

// --- Its warning

void Boss14ControllerLaserAlert::Fields(engine::FieldList& f) {
  f.Required("LineLaser1", LineLaser1).Required("LineLaser2", LineLaser2).Required("controllerSkill", controllerSkill);
  f("offsetAngle", offsetAngle)("SpeedRotate", SpeedRotate)("Aiming", Aiming);
}

void Boss14ControllerLaserAlert::OnFrame() {
  if (std::exchange(controller, false)) {
    ShowLines(true);
    tempOffset = 0;
    rotateCheck = true;
  }
  if (!rotateCheck) return;
  tempOffset += engine::DeltaTime() * SpeedRotate;
  SetAngle(offsetAngle - tempOffset);
  if (tempOffset >= offsetAngle) HideLaser();
}

void Boss14ControllerLaserAlert::SetAngle(float open) {
  LineLaser1->transform.SetLocalAngle(-90 + open);
  LineLaser2->transform.SetLocalAngle(-90 - open);
}

void Boss14ControllerLaserAlert::HideLaser() {
  Cancel();
  if (Aiming) Aiming->Active();
  controllerSkill->ShotNewAttackFromAlert();
}

engine::Routine Boss14ControllerLaserAlert::AlertPhase2() {
  co_await engine::Seconds(1);
  Cancel();
  controllerSkill->ShotNewAttackFromAlert();
}

void Boss14ControllerLaserAlert::Cancel() {
  controller = rotateCheck = false;
  ShowLines(false);
}

void Boss14ControllerLaserAlert::ShowLines(bool show) {
  LineLaser1->SetActive(show);
  LineLaser2->SetActive(show);
}

}  // namespace ZD
