/*
 * Shows an explosion and hurts enemies within attackRadius. Radius and damage have to be set
 * before TakeDamageArea, which works with the values it finds at that moment. The radius goes back
 * to the template's when the effect is disabled, ready for its next use.
 */
#include "game/vehicle/bullets/hit_bazoka_effect.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"
#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

static const engine::Registered<HItBazokaEffect> registered;

void HItBazokaEffect::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f.Required("effectExplosion", effectExplosion)("radius", radius)("attackRadius", attackRadius);
}

void HItBazokaEffect::OnCreated() {
  AnimationEffect::OnCreated();
  firstRadius = attackRadius;
}

// The pool gives the picture its size back.
void HItBazokaEffect::OnDisabled() {
  AnimationEffect::OnDisabled();
  attackRadius = firstRadius;
}

void HItBazokaEffect::UpdateRadius(float percent) {
  attackRadius = radius;
  UpdateRadiusBonus(percent);
}

void HItBazokaEffect::UpdateRadiusBonus(float percent) {
  attackRadius *= 1 + percent;
  // The percentage enters twice, through attackRadius and again here: from a radius of 1, 0.2
  // gives a reach of 1.2 but a picture scaled by 1.2 x 1.2 = 1.44.
  effectExplosion->transform.SetScale(attackRadius / radius * (1 + percent));
}

// What covers others ends the blast on its way outward.
void HItBazokaEffect::TakeDamageArea(const engine::Collider* colliderImpact) {
  if (damage <= 0) return;
  // With no contact, as at the end of a range, there is no collider and nobody is spared.
  const GameUnit* spared = colliderImpact ? GameUnit::Of(*colliderImpact) : nullptr;
  for (engine::Collider* near : engine::InCircle(transform.Position(), attackRadius, Helper::GetLayerMaskEnemy())) {
    if (BaseBullet::IsHazard(*near) || BaseBullet::IsCover(*near)) return;
    GameUnit* unit = GameUnit::Of(*near);
    if (unit != spared && Helper::CanAttackUnit(unit)) unit->TakeDamage(damage, true);
  }
}

}  // namespace ZD
