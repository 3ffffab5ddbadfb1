#include "game/units/set_pieces/gate_warning.h"

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "engine/render/camera.h"
#include "engine/time/routine.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<GateWarning> registered;

void GateWarning::Fields(engine::FieldList& f) {
  GameUnit::Fields(f);
  f("gateCollider", gateCollider)("gateAnim", gateAnim)("warningBandAnim", warningBandAnim);
  f("warningBandOffset", warningBandOffset)("warningAudioClip", warningAudioClip);
  f("openBox", openBox)("warningBox", warningBox);
  f("OnOpen", OnOpen)("OnClose", OnClose)("OnWarning", OnWarning)("OnEndWarning", OnEndWarning);
  f("Open", &GateWarning::Open)("Warning", &GateWarning::Warning);
}

void GateWarning::OnFrame() {
  if (state == GateWarningState::Warning) PlaceBand();
  if (!Target && BattleTargets::Current().Vehicle) Target = BattleTargets::Current().Vehicle->object;
  if (!Target) return;
  if (state == GateWarningState::Idle && IsIn(openBox)) Open();
  if (state == GateWarningState::Open && IsIn(warningBox)) Warning();
}

bool GateWarning::IsIn(const engine::Box& box) const {
  return box.Contains(Target->transform.Position() - transform.Position());
}

void GateWarning::Open() {
  OnOpen.Raise();
  state = GateWarningState::Open;
  if (gateCollider) gateCollider->SetEnabled(false);
  if (gateAnim) gateAnim->Trigger("Open");
}

void GateWarning::Warning() { Run(Warn()); }

engine::Routine GateWarning::Warn() {
  isWarning = true;
  OnClose.Raise();
  state = GateWarningState::Close;
  if (gateCollider) gateCollider->SetEnabled(true);
  if (gateAnim) gateAnim->Trigger("Close");
  co_await engine::Seconds(1);

  OnWarning.Raise();
  state = GateWarningState::Warning;
  if (warningBandAnim) {
    PlaceBand();
    warningBandAnim->object.SetActive(true);
    warningBandAnim->Trigger("In");
  }
  for (int i = 0; i < 5; ++i) {
    engine::PlayOnce(warningAudioClip);
    co_await engine::Seconds(0.8f);
  }
  co_await engine::Seconds(1);
  if (warningBandAnim) warningBandAnim->Trigger("Out");
  isWarning = false;
  OnEndWarning.Raise();
}

void GateWarning::PlaceBand() {
  engine::Camera* camera = engine::Camera::Main();
  if (!camera || !warningBandAnim) return;
  engine::Vec2 middle = camera->transform.Position();
  warningBandAnim->transform.SetPosition(engine::Vec3(middle) + warningBandOffset);
}

}  // namespace ZD
