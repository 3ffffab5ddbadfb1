/*
 * Lets an arrow that has hit the battle's current vehicle ride on it and fade there instead of
 * vanishing. Hit notes the vehicle in TargetFollow, and the Despawn that follows reads the note to
 * choose between sticking and ending, so Hit has to come first. OnFrame counts the arrow's age all
 * the while and can end it in either state.
 */
#include "game/enemy/bullets/arrow_bullet.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/weapons/weapon.h"
#include "game/units/battle_targets.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<ArrowBullet> registered;

constexpr float FADED = 0.05f;

void ArrowBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("timeFollowPlayer", timeFollowPlayer)("offsetPlayer", offsetPlayer)("anim", anim).Required("icon", icon);
  f("ListRandomSprite", ListRandomSprite);
}

void ArrowBullet::OnTaken(const engine::Component& original) {
  EnemyBullet::OnTaken(original);
  TimeExist = 0;
  TargetFollow = nullptr;
  if (collider) collider->SetEnabled(true);
  icon->picture = static_cast<const ArrowBullet&>(original).icon->picture;  // it may have stuck in the vehicle
}

void ArrowBullet::Setup(float depth, float stuckTime) {
  offsetPlayer = depth;
  timeFollowPlayer = stuckTime;
  if (anim) anim->SetEnabled(true);
}

void ArrowBullet::OnFrame() {
  TimeExist += engine::DeltaTime();
  // With timeFollowPlayer at 1 the arrow ends after 3 seconds, flight included. Sticking takes 1
  // second, so an arrow that hits at 2.5 is cut short.
  if (TimeExist > 3 * timeFollowPlayer) EnemyBullet::Despawn();
}

void ArrowBullet::Hit(GameUnit& unit) {
  // The note is taken before the damage, so a vehicle that this very hit kills can still get the
  // arrow.
  if (unit.IsAlive() && BattleTargets::Current().Vehicle == &unit) TargetFollow = unit;
  Bullet::Hit(unit);
}

void ArrowBullet::Despawn() {
  // Taking the note out means that another Despawn while the arrow sticks ends it at once.
  const engine::Ref<GameUnit> vehicle = std::exchange(TargetFollow, nullptr);
  if (!vehicle) return EnemyBullet::Despawn();
  const auto* tank = vehicle->Get<BaseTank>();
  engine::Object& body = tank && tank->bodyGround ? *tank->bodyGround : vehicle->object;
  if (!body.IsActiveInScene()) return EnemyBullet::Despawn();
  Halt();
  collider->SetEnabled(false);
  Run(FollowPlayer(body));
}

engine::Routine ArrowBullet::FollowPlayer(engine::Ref<engine::Object> body) {
  const engine::Vec3 from = weapon ? weapon->transform.Position() : StartPos();
  object.SetParent(body.Get());
  transform.SetLocalPosition((body->transform.Position() - from).Normalized() * offsetPlayer);
  PlayAnimRandom();
  co_await engine::Seconds(timeFollowPlayer / 2);
  co_await engine::FadeTo(*icon, FADED, timeFollowPlayer / 2).Ease(engine::EEase::InQuart);
  EnemyBullet::Despawn();
}

void ArrowBullet::PlayAnimRandom() {
  if (!anim || ListRandomSprite.empty()) return;
  // Setup with depth and time switches the animator on again for the next flight.
  anim->SetEnabled(false);
  icon->picture = Utils::Random(ListRandomSprite);
}

}  // namespace ZD
