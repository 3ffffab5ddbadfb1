/*
 * Lowers an enemy at constant speed onto a point, reports the landing and removes itself. Go sets
 * it in the sky and starts the fall and the shadow's tweens together; the end of the fall starts
 * Land, which closes it to hits, calls `landed`, waits for the animation and then calls
 * OnEndLanding. Meanwhile each frame turns the guns to the target. The shadow is a separate
 * object, so both Land and OnDisabled have to give it back.
 */
#include "game/enemy/kinds/para_trooper.h"

#include "engine/anim/animator.h"
#include "engine/physics/collider.h"
#include "engine/render/sprite.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/ai/skills/weapon_animation_skill.h"

namespace ZD {

static const engine::Registered<ParaTrooper> registered;

void ParaTrooper::Fields(engine::FieldList& f) {
  Enemy::Fields(f);
  f("Unit", Unit)("SpawnOffset", SpawnOffset)("Anim", Anim)("CanBeAttackOnFall", CanBeAttackOnFall);
  f("SkySortingLayer", sky.layer)("SkySortingOrder", sky.order);
  f("LandSortingLayer", land.layer)("LandSortingOrder", land.order)("landingAnimTime", landingAnimTime);
  f("shadowPrefab", shadowPrefab)("shadowOffset", shadowOffset)("startShadow", startShadow)("endShadowe", endShadowe);
  f("startShadowScale", startShadowScale)("endShadowScale", endShadowScale);
}

void ParaTrooper::Go(const engine::Vec3& point, const engine::Vec3& height, std::function<void(ParaTrooper&)> landed) {
  // A height of 10 at speed 2 takes 5 s. The shadow's tweens use the same time, so it is complete
  // just as the trooper touches down.
  const float seconds = height.Length() / MoveSpeed;
  if (shadowPrefab) {
    shadow = Utils::Spawn(*shadowPrefab, point + shadowOffset);
    shadow->color.a = startShadow;
    shadow->transform.SetLocalScale(startShadowScale);
    engine::FadeTo(*shadow, endShadowe, seconds).Ease(engine::EEase::Linear);
    engine::ScaleTo(shadow->transform, endShadowScale, seconds).Ease(engine::EEase::Linear);
  }
  if (CanBeAttackOnFall) BeOpen(true);
  if (Icon) Icon->SetActive(true);
  if (object.sortingGroup) object.sortingGroup->sorting = sky;
  if (Anim) Anim->Trigger("Idle");
  transform.SetPosition(point + height);
  // `landed` is copied into the callback because it is called long after Go has returned.
  const auto land = [this, landed] { Run(Land(landed)); };
  engine::MoveTo(transform, point, seconds).Ease(engine::EEase::Linear).OnComplete({this, land});
}

engine::Routine ParaTrooper::Land(std::function<void(ParaTrooper&)> landed) {
  BeOpen(false);
  Utils::Despawn(shadow ? &shadow->object : nullptr);
  if (Anim) Anim->Trigger("Land");
  if (object.sortingGroup) object.sortingGroup->sorting = land;
  // Called before the wait, so whoever sent it can act while the landing animation still plays;
  // OnEndLanding is for what must come after it.
  if (landed) landed(*this);
  if (Icon) Icon->SetActive(false);
  co_await engine::Seconds(landingAnimTime);
  if (OnEndLanding) OnEndLanding(*this);
  IsInitialize = false;  // the next one is unhurt
  Despawn();
}

// The guns hang below it: it is their lower end that looks at the target.
void ParaTrooper::Aim() {
  if (!Target) return;
  // With the target straight below, the difference points up at 90 degrees, which leaves 0: the
  // gun hangs unturned. With the target to the right it is 180 - 90 = 90, which swings the lower
  // end to the right.
  const float angle = engine::AngleOf(transform.Position() - Target->transform.Position()) - 90;
  for (const auto& skill : Skills)
    if (auto* gun = dynamic_cast<WeaponAnimationSkill*>(skill.Get()); gun && gun->Anim)
      gun->Anim->transform.SetAngle(angle);
}

void ParaTrooper::Attack(std::function<void()> /*done*/, int /*level*/) {
  // Aims once more so that the shots go by where the target is now, not where it was at the last
  // frame.
  Aim();
  for (const auto& skill : Skills) skill->Play();
}

void ParaTrooper::BeOpen(bool toAttacks) {
  CanBeAttacked = toAttacks;
  if (HitCollider2D) HitCollider2D->SetEnabled(toAttacks);
}

void ParaTrooper::OnDisabled() {
  Enemy::OnDisabled();
  if (shadow) Utils::Despawn(shadow->object);  // it was shot on the way
}

}  // namespace ZD
