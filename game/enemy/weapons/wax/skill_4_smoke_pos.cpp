/*
 * Lets out one cloud at a time: Smoke clears canShot when it starts and sets it again after the
 * rest, so the OnStay calls in between start nothing.
 */
#include "game/enemy/weapons/wax/skill_4_smoke_pos.h"

#include "engine/anim/animator.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

using engine::Seconds;

static const engine::Registered<Skill4_SmokePos> registered;

void Skill4_SmokePos::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("killZone", killZone).Required("Anim", Anim);
  f("timeDelayStart", timeDelayStart)("timePos", timePos)("timeWait", timeWait);
}

void Skill4_SmokePos::OnStay(engine::Collider& other) {
  if (canShot && IsLivingVehicle(other)) Run(Smoke());
}

engine::Routine Skill4_SmokePos::Smoke() {
  // Must come before the first wait, or the next OnStay would start a second cloud.
  canShot = false;
  co_await Seconds(timeDelayStart);
  Anim->Trigger("Attack");
  co_await Seconds(0.4f);
  Mark cloud(killZone->object, transform.Position());
  auto& zone = cloud.Get()->Need<BossKillZone>();
  zone.Owner = Owner;
  zone.damage = damage;
  zone.transform.SetAngle(transform.Angle());
  co_await Seconds(timePos);
  // Hidden by hand because the routine goes on, and the cloud must not last through the rest.
  cloud.Hide();
  Anim->Trigger("Idle");
  co_await Seconds(timeWait);
  canShot = true;
}

}  // namespace ZD
