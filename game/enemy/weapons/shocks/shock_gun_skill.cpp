/*
 * A gun that shows up to two lightning bolts while it is lit, and a weapon that releases a
 * bouncing cell. Light switches the damage box and the bolts together, and OnFrame redraws the
 * bolts so that they stay on their end points as these move. Being disabled stops the gun.
 */
#include "game/enemy/weapons/shocks/shock_gun_skill.h"

#include "engine/physics/collider.h"
#include "game/core/pool/spawn.h"
#include "game/effects/lightning_fx_raylight.h"
#include "game/enemy/bullets/shock_gun_dead.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ShockGunKillZone> registeredZone;
static const engine::Registered<Shock_Gun_Skill> registered;
static const engine::Registered<ShockGunDieBounce> registeredBounce;

void ShockGunKillZone::HitStaying(GameUnit& player) { player.TakeDamage(damage, Owner.Get()); }

void Shock_Gun_Skill::Fields(engine::FieldList& f) {
  FlameGun2::Fields(f);
  f("prfFXLightning", prfFXLightning)("prfFXLightning2", prfFXLightning2);
  f.Required("StartPos", StartPos).Required("EndPos", EndPos).Required("EndPos2", EndPos2);
  f.Required("BoxDamage", BoxDamage).Required("KillZone", KillZone);
}

void Shock_Gun_Skill::Light(bool on) {
  if (BoxDamage) BoxDamage->SetEnabled(on);
  // The old bolts are let go whether it turns on or off, so lighting it twice doesn't leave a pair
  // behind. The emptied references are what makes DrawBolts skip them afterwards.
  for (auto* shown : {&fxLightning, &fxLightning2})
    if (const auto bolt = std::exchange(*shown, nullptr)) bolt->HideLine();
  if (!on) return;
  // Handed over at each lighting, so that the zone goes by the gun's present damage.
  KillZone->SetDamage(damage);
  if (prfFXLightning) fxLightning = Utils::Spawn(*prfFXLightning, {});
  if (prfFXLightning2) fxLightning2 = Utils::Spawn(*prfFXLightning2, {});
  // Drawn at once, or the new bolts would wait for the next OnFrame to get their line.
  DrawBolts();
}

void Shock_Gun_Skill::DrawBolts() {
  if (fxLightning) fxLightning->ShowLine(StartPos->transform.Position(), EndPos->transform.Position());
  if (fxLightning2) fxLightning2->ShowLine(EndPos2->transform.Position(), StartPos->transform.Position());
}

void Shock_Gun_Skill::OnFrame() {
  FlameGun2::OnFrame();
  DrawBolts();
}

void Shock_Gun_Skill::OnDisabled() {
  FlameGun2::OnDisabled();
  Stop();
}

void ShockGunDieBounce::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("SizeTurnOut", SizeTurnOut);
}

void ShockGunDieBounce::Attack() {
  auto& cell = SpawnBullet(transform.Position()).object.Need<ShockGunDead>();
  cell.Setup(*this, MaxDistance, transform.Position());  // SpawnBullet may have set up a charge on the cell instead
  cell.ResetPos(SizeTurnOut);
  if (const engine::Object* target = OwnerTarget()) cell.RotateBullet(target->transform.Position());
}

}  // namespace ZD
