#include "game/bosses/zone_25/boss_25.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/bosses/zone_25/wax_works.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/ai/movers/boss19_flying_mover.h"

namespace ZD {

static const engine::Registered<Boss25> registered;

static constexpr float FALL_SECONDS = 3, NOSE = 0.96f;

void Boss25::Fields(engine::FieldList& f) {
  SkillBoss::Fields(f);
  f.Required("iconBoss", iconBoss).Required("Shadow", Shadow).Required("fxlightning", fxlightning);
  f("bottomLeft", bottomLeft)("topRight", topRight)("dropDownAnglePhase2", dropDownAnglePhase2);
  f("dropDownCurve", dropDownCurve)("fxScalePhase2", fxScalePhase2);
  f.Required("exploseFx", exploseFx).Required("xacBoss2", xacBoss2);
}

void Boss25::OnStarted() {
  SkillBoss::OnStarted();
  Aim(true);
  iconBoss->SetActive(true);
  Shadow->SetActive(true);
  startPos = transform.Position();
}

void Boss25::Aim(bool on) {
  aimSkill = on;
  aimSpeed = RotateSpeed;
}

void Boss25::OnFrame() {
  if (!aimSkill || !actived || !Target || IsPausing || HasFallen()) return;
  const float most = aimSpeed * engine::DeltaTime();
  const float bearing = engine::AngleOf(Target->transform.Position() - transform.Position());
  transform.Turn(std::clamp(engine::AngleBetween(transform.Angle(), bearing), -most, most));
}

void Boss25::SetAttackDone(bool done) {
  attackDone = done;
  Aim(false);
}

void Boss25::MoveAround(bool circles) {
  auto& mover = dynamic_cast<Boss19FlyingMover&>(*Mover);
  circles ? mover.MoveAround() : mover.StopMoveAround();
}

engine::Routine Boss25::PlaySkill() {
  co_await SkillBoss::PlaySkill();
  Aim(true);
}

void Boss25::OnPhase(int /*phase*/) {
  lightning = Utils::Spawn(*fxlightning, transform.Position() + transform.Right() * NOSE, 0, &object);
}

engine::Routine Boss25::Dying() {
  PlayBursts();
  const engine::Vec2 crash = InPicture(startPos + Utils::RandomPlace({bottomLeft, topRight}));
  KeepInView(crash, FALL_SECONDS);
  engine::MoveTo(transform, crash, FALL_SECONDS).Ease(dropDownCurve);
  co_await engine::TurnBy(transform, transform.Angle() + dropDownAnglePhase2, FALL_SECONDS).Ease(dropDownCurve);
  BlowUp();
  Utils::Spawn(*exploseFx, transform.Position()).transform.SetLocalScale(fxScalePhase2);
  iconBoss->SetActive(false);
  Shadow->SetActive(false);
  Utils::Despawn(lightning.Get());
  Utils::Spawn(*xacBoss2, transform.Position(), transform.Angle());
  ReallyDie();
}

}  // namespace ZD
