#include "game/enemy/weapons/shocks/shock_gun_skill.h"

#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/timer.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/shock_gun_dead.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ShockGunKillZone> registeredZone;
static const engine::Registered<Shock_Gun_Skill> registered;
static const engine::Registered<ShockGunDieBounce> registeredBounce;

constexpr float REACH_STEP = 0.1f;  // seconds

void ShockGunKillZone::HitStaying(GameUnit& player) { player.TakeDamage(damage, Owner.Get()); }

void Shock_Gun_Skill::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("prfFXLightning", prfFXLightning)("prfFXLightning2", prfFXLightning2);
  f.Required("StartPos", StartPos).Required("EndPos", EndPos).Required("EndPos2", EndPos2);
  f.Required("BoxDamage", BoxDamage).Required("KillZone", KillZone)("Offset", Offset)("layerDamage", layerDamage);
  f("Radius", Radius)("SensorDistance", SensorDistance)("timeDelayAttack", timeDelayAttack)("DamageRate", DamageRate);
}

void Shock_Gun_Skill::Shot() {
  ShowLine();
  distanceDamage = 0;
  OnStartAttack.Raise(*this);
  if (DamageRate > 0) {
    isAttacking = true;
    timer = DamageRate / SensorDistance;
  } else {
    engine::After(1, {this, [this] { Stop(); }});
  }
  IEUpdateDistance.Stop();
  IEUpdateDistance = Run(Reach());
}

void Shock_Gun_Skill::ShowLine() {
  if (prfFXLightning && !fxLightning) {
    fxLightning = Utils::Spawn(*prfFXLightning, {});
    if (prfFXLightning2) fxLightning2 = Utils::Spawn(*prfFXLightning2, {});
  }
  DrawBolts();
  KillZone->SetDamage(damage);
  BoxDamage->SetEnabled(true);
}

void Shock_Gun_Skill::DrawBolts() {
  if (fxLightning) fxLightning->ShowLine(StartPos->transform.Position(), EndPos->transform.Position());
  if (fxLightning2) fxLightning2->ShowLine(EndPos2->transform.Position(), StartPos->transform.Position());
}

engine::Routine Shock_Gun_Skill::Reach() {
  while (timeDelayAttack >= REACH_STEP && distanceDamage < SensorDistance) {
    co_await engine::Seconds(REACH_STEP);
    distanceDamage += SensorDistance * REACH_STEP / timeDelayAttack;
  }
  distanceDamage = SensorDistance;
}

void Shock_Gun_Skill::OnFrame() {
  if (isAttacking && isOut != IsHeld()) (isOut = !isOut) ? HideLine() : ShowLine();
  DrawBolts();
  if (!isAttacking || isOut) return;
  timer += engine::DeltaTime();
  if (timer > DamageRate && distanceDamage > 0) Probe();
}

void Shock_Gun_Skill::Probe() {
  const engine::Vec2 here = transform.Position(), ahead = (engine::Vec2(transform.ToWorld(Offset)) - here).Normalized();
  const engine::Hit hit = CastCircle(here, Radius, ahead, distanceDamage, layerDamage);
  timer = hit ? 0 : DamageRate - engine::DeltaTime();
  if (GameUnit* unit = hit ? GameUnit::Of(*hit.collider) : nullptr) unit->TakeDamage(damage, Owner.Get());
}

void Shock_Gun_Skill::HideLine() {
  for (auto* shown : {&fxLightning, &fxLightning2})
    if (const auto bolt = std::exchange(*shown, nullptr)) bolt->HideLine();
  if (BoxDamage) BoxDamage->SetEnabled(false);
}

void Shock_Gun_Skill::Stop() {
  HideLine();
  isAttacking = isOut = false;
  timer = distanceDamage = 0;
  OnEndAttack.Raise(*this);
  IEUpdateDistance.Stop();
}

void Shock_Gun_Skill::OnDisabled() {
  GunWeapon::OnDisabled();
  Stop();
}

void ShockGunDieBounce::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("SizeTurnOut", SizeTurnOut);
}

void ShockGunDieBounce::Attack() {
  auto& cell = SpawnBullet(transform.Position()).object.Need<ShockGunDead>();
  cell.Setup(*this, MaxDistance, transform.Position());  // a charge that it carries is a bullet too, and came first
  cell.ResetPos(SizeTurnOut);
  if (const engine::Object* target = OwnerTarget()) cell.RotateBullet(target->transform.Position());
}

}  // namespace ZD
