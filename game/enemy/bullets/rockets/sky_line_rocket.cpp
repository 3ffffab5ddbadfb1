/*
 * Runs a rocket through warning, flight, landing and a wait for the order to burst. ShotBullet
 * starts one routine for the way there, and Drop starts a second that holds the rocket in the
 * ground until goExplose is set. Despawn goes through Explode, so the blast belongs to its end,
 * while OnEnabled resets the flags and the collider for the next use.
 */
#include "game/enemy/bullets/rockets/sky_line_rocket.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<SkyLineRocket> registered;

void SkyLineRocket::Fields(engine::FieldList& f) {
  RocketDim::Fields(f);
  f("playerDamageRatio", playerDamageRatio)("groundDunePrefabs", groundDunePrefabs)("duneOffset", duneOffset);
  f.Required("sortingGroup", sortingGroup);
}

void SkyLineRocket::OnEnabled() {
  RocketDim::OnEnabled();
  // The collider stays off during the flight, and Drop turns it on when the rocket is in the
  // ground.
  collider->SetEnabled(false);
  sortingGroup->sorting.layer = "Bullet";
  explosed = goExplose = false;
}

void SkyLineRocket::OnDisabled() {
  RocketDim::OnDisabled();
  Utils::Despawn(std::exchange(groundDune, nullptr).Get());
}

void SkyLineRocket::ShotBullet(engine::Vec2 posToGo, float flyTime, float angleOnGround, float warningTime,
                               engine::Callback<SkyLineRocket&> callback) {
  destination = posToGo;
  Run(Fly(flyTime, angleOnGround, warningTime, std::move(callback)));
}

engine::Routine SkyLineRocket::Fly(float flyTime, float angleOnGround, float warningTime,
                                   engine::Callback<SkyLineRocket&> landed) {
  Mark warning(AttackWarningPrefab, destination, exploseRadius);
  co_await engine::Seconds(warningTime);
  if (icon) icon->Play("Down");
  co_await engine::MoveTo(transform, destination, flyTime).Ease(engine::EEase::Linear);
  warning.Hide();
  // The launcher hears of the landing before the rocket is turned and dropped, so an order to
  // burst given in this callback is already there when CountDown looks.
  landed(*this);
  transform.SetAngle(angleOnGround);
  Drop();
}

void SkyLineRocket::Drop() {
  collider->SetEnabled(true);
  if (!DamageRadius.empty()) {
    // The first ring is resized before the last one is read for the alert: with a single ring they
    // are the same, and the alert then fits exploseRadius.
    DamageRadius[0].Radius = exploseRadius;
    if (AlertGameObj) AlertGameObj->transform.SetScale(ALERT_SCALE * DamageRadius.back().Radius);
  }
  sortingGroup->sorting.layer = "Obstacle";
  if (groundDunePrefabs) groundDune = Utils::Spawn(*groundDunePrefabs, transform.Position() + duneOffset);
  Run(CountDown());
}

engine::Routine SkyLineRocket::CountDown() {
  OnMaxDistance.Raise();
  if (AlertGameObj) AlertGameObj->SetActive(true);
  if (AnimBullet) AnimBullet->Set("Status", 2);
  // The order may come while the rocket is still flying; OnEnabled alone clears it here, so the
  // wait then ends without a further signal.
  co_await engine::Until([this] { return goExplose; });
  Despawn();
}

void SkyLineRocket::Explode() {
  // The flag is set on the first call, so an Explode followed by Despawn does its damage once.
  // Without rings there is neither blast nor event.
  if (std::exchange(explosed, true) || DamageRadius.empty()) return;
  BurstAround(object, DamageRadius, damage, Layers, nullptr, playerDamageRatio);
  OnExplode.Raise();
}

void SkyLineRocket::Despawn() {
  Explode();
  RocketDim::Despawn();
}

}  // namespace ZD
