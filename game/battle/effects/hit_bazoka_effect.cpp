/*
 * Keeps a blast's picture and its reach on one growth factor and hurts the attackable units inside
 * that reach. Disabling the effect puts both back to normal size, so the next use of the same
 * object does not inherit the growth.
 */
#include "game/battle/effects/hit_bazoka_effect.h"

#include "engine/core/object.h"
#include "engine/physics/collider.h"
#include "engine/physics/query.h"
#include "game/core/utils/constant.h"
#include "game/units/game_unit.h"
#include "game/units/target_choice.h"

namespace ZD {

static const engine::Registered<HItBazokaEffect> registered;

void HItBazokaEffect::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("radius", radius);
}

void HItBazokaEffect::OnDisabled() {
  AnimationEffect::OnDisabled();
  wider = 1;
  transform.SetScale(1);
}

void HItBazokaEffect::UpdateRadius(float percent) {
  // Growth compounds: two calls with 0.2 give 1.2 * 1.2 = 1.44, not 1.4.
  wider *= 1 + percent;
  transform.SetScale(wider);
}

// What covers others ends the blast on its way outward.
void HItBazokaEffect::TakeDamageArea(const engine::Collider* struck) {
  const GameUnit* spared = struck ? GameUnit::Of(*struck) : nullptr;
  for (engine::Collider* near : engine::InCircle(transform.Position(), radius * wider, Helper::GetLayerMaskEnemy())) {
    if (near->object.HasTag(Constant::TAG_DAMAGE_OBSTACLE) || near->object.HasTag(Constant::TAG_OBSTACLE_COVER)) return;
    GameUnit* unit = GameUnit::Of(*near);
    if (unit != spared && Helper::CanAttackUnit(unit)) unit->TakeDamage(damage, true);
  }
}

}  // namespace ZD
