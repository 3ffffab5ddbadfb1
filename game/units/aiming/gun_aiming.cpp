#include "game/units/aiming/gun_aiming.h"

namespace ZD {

static const engine::Registered<SoldierGunAimingController> registered;

void SoldierGunAimingController::Fields(engine::FieldList& f) {
  f("unit", unit)("rootTransform", rootTransform)("angleOffset", angleOffset)("onlyAlert", onlyAlert);
  f("turnsBody", turnsBody)("hidesAtRest", hidesAtRest)("Neutral", &SoldierGunAimingController::Neutral);
}

void SoldierGunAimingController::OnCreated() {
  if (!unit) unit = object.GetInParents<Enemy>();
  if (!rootTransform) rootTransform = object;
}

void SoldierGunAimingController::OnLateFrame() {
  if (!unit || !unit->Target || unit->IsPausing) return;
  if (onlyAlert && !unit->IsAlert) {
    if (hidesAtRest) Neutral();
    return;
  }
  Show(true);
  const engine::Vec2 way = unit->Target->transform.Position() - unit->transform.Position();
  if (turnsBody) unit->Transformer->transform.SetUp(way);
  rootTransform->transform.SetAngle(engine::AngleOf(way) - 90 - angleOffset);
}

void SoldierGunAimingController::Neutral() {
  Show(!hidesAtRest);
  rootTransform->transform.SetLocalAngle(0);
}

void SoldierGunAimingController::Show(bool gun) {
  if (hidesAtRest && rootTransform != &object) rootTransform->SetActive(gun);
}

}  // namespace ZD
