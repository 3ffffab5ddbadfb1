/*
 * Passes a speed on to the animator, which the template must name, and offers the setter to
 * template wiring.
 */
#include "game/enemy/bullets/base_bullet_animation.h"

#include "engine/anim/animator.h"

namespace ZD {

static const engine::Registered<BaseBulletAnimation> registered;

void BaseBulletAnimation::Fields(engine::FieldList& f) {
  f.Required("anim", anim)("SetSpeed", &BaseBulletAnimation::SetSpeed);
}

void BaseBulletAnimation::SetSpeed(float speed) { anim->speed = speed; }

}  // namespace ZD
