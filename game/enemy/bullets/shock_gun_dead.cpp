/*
 * A cell that hops and then bursts, the touch sensor that steers it, and a blast tied to a
 * bullet's end. The cell aims on its first frame after being enabled, then moves each frame until
 * its hops are over or the sensor calls DespawnPublic. From there Burst runs to the end, and the
 * flags in life keep these phases apart. ShockGunAOE works without the cell: Blast hangs on its
 * bullet's OnDestroyUE, and Explosion lights a ground fire.
 */
#include "game/enemy/bullets/shock_gun_dead.h"

#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/data/tables/game_multiplier.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/enemy/zones/mark.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<ShockGunDead> registered;
static const engine::Registered<DameEndShockGunFix> registeredTouch;
static const engine::Registered<ShockGunAOE> registeredBlast;

constexpr float AFTERGLOW = 0.5f;  // seconds

void ShockGunDead::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  hops.Fields(f);
  f.Required("MainBounceBullet", MainBounceBullet)("TimeChoNo", TimeChoNo);
  f("FxExplode", FxExplode)("RadiusElectric", RadiusElectric)("layerDam", layerDam);
  f("KnockOff", &ShockGunDead::KnockOff)("StopHops", &ShockGunDead::StopHops);
}

void ShockGunDead::OnEnabled() {
  // A checkPlayFx left set from an earlier use would make OnFrame return at once, and the cell
  // would never move.
  life = {};
  MainBounceBullet->SetEnabled(true);
}

void ShockGunDead::ResetPos(float size) {
  const engine::Vec2 here = transform.Position();
  const engine::Object* shunned = weapon ? weapon->OwnerTarget() : nullptr;
  // Without a weapon or a target this is zero, so the hops start and end in one place. With the
  // cell at (2, 0), the target at (0, 0) and size 3, it is (1, 0) and the hops lead to (5, 0).
  const engine::Vec2 away =
      shunned ? (here - engine::Vec2(shunned->transform.Position())).Normalized() : engine::Vec2();
  hops.Begin(here, here + away * size);
  life.isAimed = true;
}

void ShockGunDead::RotateBullet(engine::Vec2 place) {
  MainBounceBullet->transform.SetUp(engine::Vec2(transform.Position()) - place);
}

void ShockGunDead::OnFrame() {
  if (life.checkPlayFx) return;
  if (!life.isAimed) SetPos();
  hops.IsOver() ? DespawnPublic() : hops.Move(transform);
}

void ShockGunDead::DespawnPublic() {
  life.checkPlayFx = true;
  StopRoutines();
  Run(Burst());
}

engine::Routine ShockGunDead::Burst() {
  co_await engine::Seconds(TimeChoNo);
  MainBounceBullet->SetEnabled(false);
  AttackDame();
  // A local of the routine, so it lives through the wait below.
  const Mark blast(FxExplode, transform.Position(), RadiusElectric);
  co_await engine::Seconds(AFTERGLOW);
  Utils::Despawn(object);
}

void ShockGunDead::AttackDame() {
  for (engine::Collider* near : InCircle(transform.Position(), RadiusElectric, layerDam))
    if (auto* unit = near->Get<GameUnit>(); unit && BattleTargets::Current().Vehicle != unit)
      unit->TakeDamage(damage, true);
}

void DameEndShockGunFix::Fields(engine::FieldList& f) { f.Required("control", control)("TakeOutLayer", TakeOutLayer); }

void DameEndShockGunFix::OnEnter(engine::Collider& other) {
  // Walls are asked first, so a layer in both masks only knocks the cell. The flag is set only by
  // a layer in layerDam, and lets one burst through until the sensor is enabled again.
  if (TakeOutLayer.Has(other.object.Layer()))
    control->KnockOff();
  else if (control->layerDam.Has(other.object.Layer()) && !std::exchange(check, true))
    control->DespawnPublic();
}

void ShockGunAOE::Fields(engine::FieldList& f) {
  f("bullet", bullet).Required("TargetDame", TargetDame)("Radius", Radius)("PlayerDamageRatio", PlayerDamageRatio);
  f("ObstacleLayers", ObstacleLayers)("DamageableLayers", DamageableLayers);
  f("EffectPrefab", EffectPrefab)("Offset", Offset)("DamageFire", DamageFire);
  fire.BulletFields(f);
  f("Explosion", &ShockGunAOE::Explosion)("SetDamage", &ShockGunAOE::SetDamage);
}

void ShockGunAOE::OnCreated() {
  if (!bullet) bullet = Get<Bullet>();
  bullet->OnDestroyUE.Add(this, &ShockGunAOE::Blast);
}

void ShockGunAOE::Blast() {
  const engine::Vec2 middle = TargetDame->transform.Position();
  for (engine::Collider* near : InCircle(middle, Radius, DamageableLayers)) {
    auto* unit = near->Get<GameUnit>();
    if (!unit || CastLine(middle, near->transform.Position(), ObstacleLayers)) continue;
    // Only the vehicle's share is scaled: with damage 40 and a ratio of 0.5 it takes 20, and
    // others take 40.
    unit->TakeDamage(bullet->damage * (BattleTargets::Current().Vehicle == unit ? PlayerDamageRatio : 1), true);
  }
}

void ShockGunAOE::Explosion() {
  const engine::Vec2 place = engine::Vec2(transform.Position()) + Offset;
  fire.Light(EffectPrefab.Get(), place, DamageFire * GameMultiplier::GetInstance().Damage);
}

}  // namespace ZD
