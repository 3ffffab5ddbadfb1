/*
 * Answers a bullet that enters its collider: it copies the bullet's damage and speed to the
 * weapon, turns the gun and then plays the skill and an animation. Face sets the gun's direction
 * from the owner's target and the muzzle from the bullet.
 */
#include "game/enemy/actions/tower_flash_player.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/physics/layers.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/bullets/flashes/zigzag_bolt.h"
#include "game/enemy/weapons/patterns/n_way_simple.h"
#include "game/units/enemy.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<TowerFlashPlayer> registered;

void TowerFlashPlayer::Fields(engine::FieldList& f) {
  f.Required("Owner", Owner).Required("Skill", Skill).Required("NWay", NWay).Required("GunContainer", GunContainer);
  f("GunMid", GunMid)("DameMultiplier", DameMultiplier);
  f("BulletSpeedMultiplier", BulletSpeedMultiplier)("OffsetAngle", OffsetAngle).Required("Ani", Ani);
}

void TowerFlashPlayer::OnEnter(engine::Collider& other) {
  const auto* bullet = other.Get<TankBullet>();
  if (!bullet || other.object.Layer() != engine::LayerNumber("PLAYER_BULLET") || other.Get<RandomPointCollider2D>())
    return;
  // Numbers and aim are set before Play, so that a volley fired at once already has them. A bullet
  // of damage 10 with a multiplier of 0.5 gives 5.
  NWay->damage = bullet->Damage * DameMultiplier;
  NWay->bulletSpeed = bullet->MoveSpeed() * BulletSpeedMultiplier;
  Face(other.transform);
  Skill->Play();
  Ani->Play("Spon");
}

void TowerFlashPlayer::Face(const engine::Transform& bullet) {
  // Without a target the container keeps its angle and the muzzle goes to the middle.
  float aside = 0;
  if (Owner->Target) {
    const engine::Vec2 target = Owner->Target->transform.Position();
    const engine::Vec2 way = (engine::Vec2(GunContainer->transform.Position()) - target).Normalized();
    GunContainer->transform.SetAngle(engine::AngleOf(way) + OffsetAngle);
    // With the target at (0, 0), the gun at (0, 5) and the bullet at (0.4, 4), this is 0.4.
    aside = DistanceToLine2(target, way, bullet.Position());
  }
  if (!GunMid) return;
  // Set after the container has turned, since that would turn a muzzle lying in it as well.
  GunMid->transform.SetAngle(bullet.Angle());
  GunMid->transform.SetLocalPosition({aside, GunMid->transform.LocalPosition().y});
}

}  // namespace ZD
