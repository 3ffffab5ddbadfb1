#include "game/bosses/zone_14/boss_14_bullets.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<Boss14CirCleSpearBullet> registeredSpear;
static const engine::Registered<Boss14ShockWaveBullet> registeredWave;

void Boss14CirCleSpearBullet::SetUpBullet(const NoWeaponEnemyBullet& child, int count, float maxSpread,
                                          float spreadSpeed, float childDamage) {
  spread = {.sprededSpeed = spreadSpeed, .maxSpreadDistance = maxSpread, .rotate = true};
  DeactiveBullet();
  for (int i = 0; i < count; ++i) {
    NoWeaponEnemyBullet& small = Utils::Spawn(child, transform.Position(), 0, &object);
    small.damage = childDamage;
    small.OwnerBase = OwnerBase;
    const int around = 360 / count * i;
    small.transform.SetLocalAngle(static_cast<float>(around));
    AddBullet(small);
  }
}

void Boss14CirCleSpearBullet::DeactiveBullet() { collider->SetEnabled(false); }

// The way in the world is added to a place on the spear: that makes them wind outwards.
void Boss14CirCleSpearBullet::OnFrame() {
  if (spread.rotate) transform.Turn(rotateSpeed * engine::DeltaTime());
  if (spread.spreadDis >= spread.maxSpreadDistance) return;
  const float step = spread.sprededSpeed * engine::DeltaTime();
  spread.spreadDis += step;
  for (const auto& child : spread.childBullets)
    if (child) child->transform.SetLocalPosition(child->transform.LocalPosition() + child->transform.Right() * step);
}

void Boss14CirCleSpearBullet::OnDisabled() {
  NoWeaponEnemyBullet::OnDisabled();
  spread = {};
}

void Boss14ShockWaveBullet::Fields(engine::FieldList& f) {
  EnemyBullet::Fields(f);
  f("anim", anim)("animationName", animationName)("SetAnim", &Boss14ShockWaveBullet::SetAnim);
}

void Boss14ShockWaveBullet::SetAnim() { anim->Play(Utils::Random(animationName)); }

void Boss14ShockWaveBullet::ImpactGameUnit(GameUnit& unit) {
  Hit(unit);
  PlayFx();
}

}  // namespace ZD
