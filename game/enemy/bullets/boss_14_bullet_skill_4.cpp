/*
 * Runs a patch that hurts the player's unit by a timer and not by the touch itself. OnEnter and
 * OnExit keep targetnew up to date, and OnFrame damages that unit at intervals. SetupParameter
 * starts the burning: the collider goes off at half the time, while the fades get the whole of it.
 */
#include "game/enemy/bullets/boss_14_bullet_skill_4.h"

#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/effects/effect_fade_dont_despawn.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Boss14BulletSkill4> registered;

void Boss14BulletSkill4::Fields(engine::FieldList& f) {
  Bullet::Fields(f);
  f("FxHitTarget", FxHitTarget)("EnableTriggerStay", EnableTriggerStay)("HitInterval", HitInterval);
  f("playFxIfStay", playFxIfStay)("EffectRandom", EffectRandom)("EffectTimeExist", EffectTimeExist);
}

void Boss14BulletSkill4::OnEnabled() {
  Bullet::OnEnabled();
  collider->SetEnabled(true);
  const int looks = static_cast<int>(EffectRandom.size()), shown = looks > 0 ? engine::RandomInt(0, looks) : 0;
  for (int i = 0; i < looks; ++i) EffectRandom[i]->SetActive(i == shown);
}

void Boss14BulletSkill4::OnDisabled() {
  Bullet::OnDisabled();
  targetnew = nullptr;
}

void Boss14BulletSkill4::SetupParameter(float time) {
  TimeExist = time;
  for (const auto& fade : EffectTimeExist) fade->Last(time);
  Run(BurnDown());
}

engine::Routine Boss14BulletSkill4::BurnDown() {
  co_await engine::Seconds(TimeExist / 2);
  collider->SetEnabled(false);
}

// Bullet::OnEnter is left out on purpose of this override's own path, so a touch neither deals
// damage nor despawns the patch.
void Boss14BulletSkill4::OnEnter(engine::Collider& other) {
  GameUnit* unit = BossKillZone::IsPlayer(other) ? GameUnit::Of(other) : nullptr;
  if (!unit || !unit->IsAlive()) return;
  targetnew = unit;
  if (FxHitTarget) FxHitTarget->PlayOn(other.object);
  OnCollisionPlayer();
}

void Boss14BulletSkill4::OnExit(engine::Collider& other) {
  if (BossKillZone::IsPlayer(other)) targetnew = nullptr;
}

void Boss14BulletSkill4::OnFrame() {
  if (!EnableTriggerStay) return;
  // The timer also runs while nobody is inside. With HitInterval at 1, a vehicle that drives in
  // after more than a second is hurt on the next frame, not an interval later.
  timer += engine::DeltaTime();
  if (!targetnew || timer <= HitInterval) return;
  timer = 0;
  if (playFxIfStay && FxHitTarget) FxHitTarget->PlayOn(targetnew->object);
  targetnew->TakeDamage(damage, true);
}

}  // namespace ZD
