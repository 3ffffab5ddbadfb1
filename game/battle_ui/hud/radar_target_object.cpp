#include "game/battle_ui/hud/radar_target_object.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<RadarTargetObject> registered;

void RadarTargetObject::Fields(engine::FieldList& f) {
  f("animation", animation)("clipIdle", clipIdle)("clipDead", clipDead);
}

void RadarTargetObject::Init() {
  object.SetActive(true);
  Alive();
  IsAlive = true;
}

void RadarTargetObject::Alive() { animation->Play(clipIdle); }

void RadarTargetObject::Dead() {
  IsAlive = false;
  animation->Play(clipDead);
}

}  // namespace ZD
