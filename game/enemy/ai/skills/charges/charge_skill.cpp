/*
 * Shared groundwork for skills that strike with the owner's own body. Init copies the skill's
 * damage to the owner, and both ways of hurting read it from there at the moment of the hit.
 * Triggers go to two animators at once, and Relax takes back the way mark and the effects.
 */
#include "game/enemy/ai/skills/charges/charge_skill.h"

#include "engine/render/particles.h"
#include "game/units/enemy.h"

namespace ZD {

void ChargeSkill::Fields(engine::FieldList& f) {
  ScriptedSkill::Fields(f);
  f("MoveSpeedGore", MoveSpeedGore)("MyAnim", MyAnim)("BossAnim", BossAnim)("fxGore", fxGore)("wayMark", wayMark);
  f("ActiveFXGore", &ChargeSkill::ActiveFXGore)("HurtTarget", &ChargeSkill::HurtTarget);
}

void ChargeSkill::Init(const SkillStats& stats, const GameMultiplier& multiplier) {
  ScriptedSkill::Init(stats, multiplier);
  // Parents are searched only when no owner is set yet. The next line needs an enemy, so one of
  // the two ways must give one.
  if (!Owner) ChangeOwner(object.GetInParents<Enemy>());
  Owner->Damage = Damage;
}

void ChargeSkill::Warning(bool show) {
  if (wayMark) wayMark->SetActive(show);
}

void ChargeSkill::Relax() {
  Warning(false);
  ActiveFXGore(false);
}

void ChargeSkill::OnDisabled() {
  ScriptedSkill::OnDisabled();
  Warning(false);
}

void ChargeSkill::ActiveFXGore(bool isActive) {
  for (const auto& fx : fxGore)
    if (fx) isActive ? fx->Play() : fx->Stop();
}

void ChargeSkill::Trigger(engine::AnimName state) const {
  if (MyAnim) MyAnim->Trigger(state);
  if (BossAnim) BossAnim->Trigger(state);
}

void ChargeSkill::Hurt(const engine::Collider& player) const {
  if (GameUnit* unit = GameUnit::Of(player)) unit->TakeDamage(Owner->Damage, Owner.Get());
}

void ChargeSkill::HurtTarget() {
  GameUnit* unit = OwnerTarget() ? OwnerTarget()->Get<GameUnit>() : nullptr;
  if (unit) unit->TakeDamage(Owner->Damage, Owner.Get());
}

// With the owner at (2, 3) and its up at (0, 1), a distance of -1 gives (2, 2).
engine::Vec3 ChargeSkill::Ahead(float distance) const {
  return Owner->transform.Position() + engine::Vec3(Owner->transform.Up() * distance);
}

}  // namespace ZD
