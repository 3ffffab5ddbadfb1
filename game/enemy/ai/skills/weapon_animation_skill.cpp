/*
 * Play sets off the triggers and the event at once and leaves the shot to a routine, which waits
 * timeBeforeAttack seconds.
 */
#include "game/enemy/ai/skills/weapon_animation_skill.h"

namespace ZD {

static const engine::Registered<WeaponAnimationSkill> registered;

void WeaponAnimationSkill::Fields(engine::FieldList& f) {
  CommonWeaponSkill::Fields(f);
  f("OnShootingStarts", OnShootingStarts)("timeBeforeAttack", timeBeforeAttack);
}

void WeaponAnimationSkill::Play() {
  if (!CanPlay) return;
  // Otherwise two quick calls would leave two routines, and both would fire.
  playing.Stop();
  playing = Run(PlayRun());
}

engine::Routine WeaponAnimationSkill::PlayRun() {
  PlayTriggers();
  OnShootingStarts.Raise();
  co_await engine::Seconds(timeBeforeAttack);
  FireWeapons();
}

}  // namespace ZD
