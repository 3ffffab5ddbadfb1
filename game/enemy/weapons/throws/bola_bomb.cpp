/*
 * Throws a bomb of four grenades on ropes that turns as it flies. BolaBombWeapon spawns it and
 * fills in its owner, damage, distance and flight values before calling Shot, which builds the
 * arms and starts the flight. From then on the bomb looks after itself: Fly moves it and finally
 * drops the grenades, while OnFrame lengthens the ropes and clears away those without a grenade.
 * The bomb despawns itself when no grenade is left.
 */
#include "game/enemy/weapons/throws/bola_bomb.h"

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/explosives/explode_delay_bullet.h"
#include "game/enemy/bullets/glide.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<BolaBomb> registered;
static const engine::Registered<BolaBombWeapon> registeredThrower;

constexpr float ROPE_GROWTH = 2;  // units a second
constexpr float BLUR_FADES_FASTER = 1.2f;

void BolaBomb::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Require("bulletTemplate");
  f.Required("ropeSprite", ropeSprite).Required("iconEffect", iconEffect).Required("iconScale", iconScale);
  f("effectStartAlpha", effectStartAlpha)("ropeEndAlpha", ropeEndAlpha);
}

void BolaBomb::Shot() {
  const float seconds = FlightTime(MaxDistance, flight.bolaFlySpeed);
  for (const float direction : {0.0f, 90.0f, 180.0f, 270.0f}) AddArm(direction, seconds);
  // The arms have to exist by now, as SetRopes places the grenades and sizes the ropes of those in
  // the list.
  SetRopes(flight.bolaStartDistance);
  iconEffect->color = {1, 1, 1, effectStartAlpha};
  engine::FadeTo(*iconEffect, 0, seconds / BLUR_FADES_FASTER);
  Run(Fly(seconds));
}

void BolaBomb::AddArm(float direction, float seconds) {
  auto& grenade = Utils::Spawn(*bulletTemplate, transform.Position(), 0, &object).Need<ExplodeDelayBullet>();
  grenade.transform.SetLocalAngle(direction);
  grenade.SetCountDown(flight.bombDelay);
  grenade.weapon = this;
  grenade.damage = damage;
  engine::SpriteRenderer& rope = Utils::Spawn(*ropeSprite, transform.Position(), 0, &object);
  // SetRopes lengthens a rope along its own y, hence the quarter turn from its grenade's angle.
  rope.transform.SetLocalAngle(direction + 90);
  engine::FadeTo(rope, ropeEndAlpha, seconds);
  arms.push_back({grenade, rope});
}

void BolaBomb::SetRopes(float length) {
  ropeLength = length;
  // Twice the rope, so the icon's scale follows the distance between opposite grenades: 3 for
  // ropes of 1.5.
  iconScale->transform.SetScale(2 * length);
  for (const auto& [grenade, rope] : arms) {
    rope->SetSize({rope->Size().x, length});
    grenade->transform.SetLocalPosition(engine::Direction(grenade->transform.LocalAngle()) * length);
  }
}

engine::Routine BolaBomb::Fly(float seconds) {
  const engine::Vec3 here = transform.Position();
  // The target gives only the direction: the bomb flies its whole MaxDistance, even past the
  // target. Without one it flies straight down.
  const engine::Vec3 way =
      OwnerTarget() ? (OwnerTarget()->transform.Position() - here).Normalized() : engine::Vec3{0, -1};
  // A bolaRotateAngle of 360 gives a turn of anything from 180 to 540 degrees.
  engine::TurnBy(transform, flight.bolaRotateAngle + engine::RandomFloat(-180, 180), seconds).Ease(flight.rotateCurve);
  co_await engine::MoveTo(transform, here + way * MaxDistance, seconds).Ease(flight.speedCurve);
  co_await engine::NextFrame();
  // Goes over a copy, so the list may change while the grenades drop, as when OnDisabled clears
  // it.
  for (const Arm& arm : std::vector(arms))
    if (arm.grenade) arm.grenade->DropToGround();
}

void BolaBomb::OnFrame() {
  // Before Shot and after OnDisabled there are no arms, and the bomb must not take that for the
  // loss of its last grenade.
  if (arms.empty()) return;
  // Ropes go before their arms are erased, since the list holds the reference needed to despawn
  // them.
  for (const auto& [grenade, rope] : arms)
    if (!grenade) Utils::Despawn(rope->object);
  std::erase_if(arms, [](const Arm& arm) { return !arm.grenade; });
  if (arms.empty()) return Utils::Despawn(object);
  // Ropes grow from 0.5 to 2.5 in a second; the last step may overshoot bolaRopeDistance by up to
  // one frame's growth.
  if (ropeLength < flight.bolaRopeDistance) SetRopes(ropeLength + ROPE_GROWTH * engine::DeltaTime());
}

void BolaBomb::OnDisabled() {
  Weapon::OnDisabled();
  // Arms kept from this flight would otherwise be mixed with the four that another Shot adds.
  arms.clear();
}

// --- Who throws it

void BolaBombWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("anim", anim)("warningTrigger", warningTrigger)("bolaRotateAngle", flight.bolaRotateAngle);
  f("bolaFlySpeed", flight.bolaFlySpeed)("bolaRopeDistance", flight.bolaRopeDistance);
  f("bolaStartDistance", flight.bolaStartDistance)("bombDelay", flight.bombDelay);
  f("rotateCurve", flight.rotateCurve)("speedCurve", flight.speedCurve);
}

void BolaBombWeapon::AttackWarning(bool show) {
  GunWeapon::AttackWarning(show);
  if (show && anim) anim->Trigger(warningTrigger);
}

void BolaBombWeapon::Attack() {
  auto& bola = Utils::Spawn(*bulletTemplate, transform.Position()).Need<BolaBomb>();
  bola.Owner = Owner;
  bola.damage = damage;
  bola.MaxDistance = MaxDistance;
  // Shot works out the flight time from MaxDistance and the flight values, so they must be in
  // place before it is called.
  bola.flight = flight;
  bola.Shot();
}

}  // namespace ZD
