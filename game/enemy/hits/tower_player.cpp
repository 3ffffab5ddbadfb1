/*
 * Answers bullets that touch a tower with a volley from its skill. Both towers filter what enters
 * by type and layer, then call Answer, which sets damage and speed on the pattern, aims the gun
 * and plays the skill, in that order. TowerPlayer also looks for bullets when its owner is hurt,
 * so it remembers those already answered; TowerFlashPlayer answers on entering alone and plays an
 * animation.
 */
#include "game/enemy/hits/tower_player.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/bullets/flashes/zigzag_bolt.h"
#include "game/enemy/weapons/patterns/n_way_simple.h"
#include "game/units/enemy.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<TowerPlayer> registered;
static const engine::Registered<TowerFlashPlayer> registeredFlash;

static bool IsShot(const engine::Collider& collider) {
  return collider.object.Layer() == engine::LayerNumber("PLAYER_BULLET");
}

void AnsweringTower::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("Skill", Skill).Required("NWay", NWay).Required("GunContainer", GunContainer);
  f("GunMid", GunMid)("DameMultiplier", DameMultiplier)("BulletSpeedMultiplier", BulletSpeedMultiplier);
  f("OffsetAngle", OffsetAngle)("ShotInOnePoint", ShotInOnePoint);
}

// A cross product, so direction must have length 1, and points on the left come out negative. From
// (0, 0) along (0, 1), the point (2, 5) gives 1 * 2 - 0 * 5 = 2.
float AnsweringTower::DistanceToLine2(engine::Vec2 root, engine::Vec2 direction, engine::Vec2 point) {
  return direction.y * (point.x - root.x) - direction.x * (point.y - root.y);
}

void AnsweringTower::Answer(const BaseBullet& bullet) {
  NWay->damage = bullet.Damage * DameMultiplier;
  NWay->bulletSpeed = bullet.MoveSpeed() * BulletSpeedMultiplier;
  AimBackAlong(bullet.transform);
  Skill->Play();
}

// Without a target the gun container keeps its angle and the muzzle goes to the middle.
void AnsweringTower::AimBackAlong(const engine::Transform& bullet) {
  float aside = 0;
  if (Owner->Target) {
    const engine::Vec2 target = Owner->Target->transform.Position();
    const engine::Vec2 away = (engine::Vec2(GunContainer->transform.Position()) - target).Normalized();
    GunContainer->transform.SetAngle(engine::AngleOf(away) + OffsetAngle);
    if (!ShotInOnePoint) aside = DistanceToLine2(target, away, bullet.Position());
  }
  if (!GunMid) return;
  GunMid->transform.SetAngle(bullet.Angle());
  GunMid->transform.SetLocalPosition({aside, GunMid->transform.LocalPosition().y});
}

void TowerPlayer::OnEnabled() { Owner->OnTakeDamage.Add(this, &TowerPlayer::OnHurt); }

void TowerPlayer::OnDisabled() {
  // The owner may be gone already when the tower is disabled.
  if (Owner) Owner->OnTakeDamage.Remove(this, &TowerPlayer::OnHurt);
}

// A bullet that learns of the touch first is gone before the tower would; but it is still there while it hurts.
void TowerPlayer::OnHurt(float /*damage*/, GameUnit& tower) {
  const engine::Box body = tower.HitCollider2D->Bounds();
  // Goes through OnEnter, so a bullet whose touch was already reported isn't answered twice.
  for (engine::Collider* touching : engine::InBox(body.Center(), body.Size(), 0, engine::LayerMask{"PLAYER_BULLET"}))
    OnEnter(*touching);
}

void TowerPlayer::OnEnter(engine::Collider& other) {
  const auto* bullet = other.Get<BaseBullet>();
  if (!bullet || !IsShot(other)) return;
  // Bullets that are gone are dropped first, so the list doesn't grow with each shot of a long
  // fight.
  std::erase_if(answered, [](const auto& shot) { return !shot; });
  if (std::ranges::any_of(answered, [&](const auto& shot) { return shot.Get() == &other.object; })) return;
  answered.emplace_back(other.object);
  Answer(*bullet);
}

void TowerFlashPlayer::Fields(engine::FieldList& f) {
  AnsweringTower::Fields(f);
  f.Required("Ani", Ani);
}

void TowerFlashPlayer::OnEnter(engine::Collider& other) {
  const auto* bullet = other.Get<TankBullet>();
  if (!bullet || !IsShot(other) || other.Get<RandomPointCollider2D>()) return;
  Answer(*bullet);
  Ani->Play("Spon");
}

}  // namespace ZD
