/*
 * Sets a ShockMatrixBullet down near the target and leaves the rest of the attack to it. Shot
 * works out the place, holds it inside a fixed box, passes the weapon's settings to the new matrix
 * and only then starts it. The matrix is spawned straight from its own prefab, and FiresBullets
 * answers no.
 */
#include <algorithm>

#include "engine/core/box_format.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/lines/shock_matrix_bullet.h"
#include "game/enemy/weapons/throws/throw_weapon.h"
#include "game/units/game_unit.h"

namespace ZD {

// Throws pylons around the target, or as near to it as its area allows.
class ShockMatrixSkill : public ThrowWeapon {
 public:
  void Shot() override {
    const engine::Vec2 wanted = TargetPosition() + offsetRoot;
    // With the default area and no offset, a target at (5, 1) gives (2, 1). std::clamp needs a min
    // no greater than the max on both axes.
    const engine::Vec2 place{std::clamp(wanted.x, AttackArea.min.x, AttackArea.max.x),
                             std::clamp(wanted.y, AttackArea.min.y, AttackArea.max.y)};
    ShockMatrixBullet& matrix = Utils::Spawn(*shockPrefabsBullet, place);
    matrix.radius = radius;
    matrix.SetOwner(Owner.Get());
    matrix.delayAppear = delayAppear;
    matrix.BulletSpeed = bulletSpeed;
    matrix.damageDPS = damage;
    matrix.layerDealDamage = LayersDealDamage;
    // Taken from the same list as listStarPos below, so the count and the starts agree.
    matrix.totalLight = static_cast<int>(PosShot.size());
    matrix.PowerUnit = PowerUnit;
    matrix.listStarPos = PosShot;
    matrix.AnimationCurve = tweenCurve;
    // Has to come last, after the settings it starts with.
    matrix.Shot();
  }

  void Fields(engine::FieldList& f) override {
    ThrowWeapon::Fields(f);
    f.Required("shockPrefabsBullet", shockPrefabsBullet)("LayersDealDamage", LayersDealDamage);
    f("tweenCurve", tweenCurve)("PosShot", PosShot)("radius", radius)("delayAppear", delayAppear);
    f("PowerUnit", PowerUnit)("offsetRoot", offsetRoot)("AttackArea", AttackArea);
  }

 private:
  bool FiresBullets() const override { return false; }

  engine::Ref<ShockMatrixBullet> shockPrefabsBullet;
  engine::LayerMask LayersDealDamage;
  engine::Curve tweenCurve;
  std::vector<engine::Ref<engine::Object>> PosShot;  // a pylon starts from each
  float radius = 3, delayAppear = 1, PowerUnit = 0.3f;
  engine::Vec2 offsetRoot;
  engine::Box AttackArea{{-2, -2}, {2, 2}};  // in the world
};

static const engine::Registered<ShockMatrixSkill> registered;

}  // namespace ZD
