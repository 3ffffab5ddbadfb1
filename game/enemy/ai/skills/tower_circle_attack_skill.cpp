/*
 * Fires a ring of guns in waves, in a cycle that runs until it is stopped. Init fills the ring
 * from the first gun, and Play starts the routine. Each wave shows the warning, triggers the
 * animation, shoots and then turns the body.
 */
#include "game/enemy/ai/skills/tower_circle_attack_skill.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

static const engine::Registered<TowerCircleAttackSkill> registered;

using engine::Seconds;

void TowerCircleAttackSkill::Fields(engine::FieldList& f) {
  WeaponSkill::Fields(f);
  f("gunNumb", gunNumb).Required("baseBody", baseBody).Required("partical", partical)("particalDelay", particalDelay);
  f("anim", anim)("animTrigger", animTrigger)("animDealy", animDealy)("waveNumb", waveNumb);
  f("rotatePerWave", rotatePerWave)("waveRotateTime", waveRotateTime);
  f("waveDelay", waveDelay)("attackDelay", attackDelay);
}

void TowerCircleAttackSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  partical->SetActive(false);
  // The copies must be in Weapons before the owner and the stats are handed out.
  CompleteRing();
  ChangeOwner(Owner.Get());
  WeaponSkill::Init(stats, multiplier);
}

// The copies stay for the tower's next lives, which begin with all of them in the first one's place.
void TowerCircleAttackSkill::CompleteRing() {
  const Weapon& first = *Weapons.at(0);
  const float radius = engine::Vec2(first.transform.LocalPosition()).Length();
  for (int k = 1; k < gunNumb; ++k) {
    // Only a missing gun is copied, so another Init places the same ones again.
    if (k == std::ssize(Weapons)) Weapons.emplace_back(first.Coppy());
    Weapon& gun = *Weapons[k];
    // Of 4 guns the second is turned by 90 degrees and sits at 180, to the left. The first
    // therefore belongs straight above the middle. Whole degrees are used: with 7 guns the step is
    // 51.
    const int degrees = 360 * k / gunNumb;
    gun.transform.SetLocalAngle(static_cast<float>(degrees));
    gun.transform.SetLocalPosition(engine::Direction(static_cast<float>(degrees + 90)) * radius);
  }
}

void TowerCircleAttackSkill::Play() {
  // Playing again during a cycle changes nothing, so two never overlap.
  if (cycle.IsDone()) cycle = Run(IEAttack());
}

void TowerCircleAttackSkill::Stop() {
  // The routine may be stopped mid-warning and then can't hide this itself.
  partical->SetActive(false);
  StopRoutines();
}

engine::Routine TowerCircleAttackSkill::IEAttack() {
  for (;;) {
    for (int wave = 0; wave < waveNumb; ++wave) co_await Wave();
    co_await Seconds(attackDelay);
  }
}

engine::Routine TowerCircleAttackSkill::Wave() {
  partical->SetActive(true);
  co_await Seconds(particalDelay);
  partical->SetActive(false);
  if (anim) anim->Trigger(animTrigger);
  co_await Seconds(animDealy);
  UseWeapons();
  co_await Seconds(waveRotateTime);
  // The turn isn't awaited: waveDelay counts from its start, and if shorter than waveRotateTime,
  // the next wave begins while the body still turns.
  engine::TurnBy(baseBody->transform, rotatePerWave, waveRotateTime);
  co_await Seconds(waveDelay);
}

}  // namespace ZD
