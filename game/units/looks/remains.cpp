/*
 * What is left when something is destroyed: effects spawned at a unit's death, wrecks that lie and
 * fade, bursts over rubble, and fire that follows a parent. Most of it is spawned and despawned
 * through Utils, so an object can live more than once and has to begin each life in a clean state.
 * The waiting is done in routines; both kinds of wreck share LieAndFade and differ in the easing
 * and in what follows it.
 */
#include "game/units/looks/remains.h"

#include "engine/core/box_format.h"
#include "engine/render/sprite.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/geometry.h"
#include "game/core/utils/random_picks.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<UnitEffect_Die> registered;
static const engine::Registered<DieFadeEffect> registeredFade;
static const engine::Registered<TowerDieEffect> registeredTower;
static const engine::Registered<SpriteFxObstacle> registeredRubble;
static const engine::Registered<FxSmokeAndFire> registeredFire;

// --- A unit's death

void UnitEffect_Die::Fields(engine::FieldList& f) {
  f("gameUnit", gameUnit)("listEffect", listEffect)("singleEffect", singleEffect);
  f("customScale", customScale)("scaleMutiplier", scaleMutiplier);
}

void UnitEffect_Die::OnEnabled() {
  // Paired with the removal in OnDisabled, so that being enabled again doesn't play the effects
  // twice.
  if (gameUnit) gameUnit->OnUnitDie.Add(this, &UnitEffect_Die::PlayEffect);
}
void UnitEffect_Die::OnDisabled() {
  if (gameUnit) gameUnit->OnUnitDie.Remove(this, &UnitEffect_Die::PlayEffect);
}

void UnitEffect_Die::PlayEffect() {
  // A single effect takes the place of the whole list.
  if (singleEffect) {
    Show(*singleEffect);
    return;
  }
  // Effects without a BaseEffect are still spawned; they just get no Play.
  for (const auto& effect : listEffect)
    if (auto* shown = Show(*effect).Get<BaseEffect>()) shown->Play(transform.Position());
}

engine::Object& UnitEffect_Die::Show(const engine::Object& effect) const {
  engine::Object& shown = Utils::Spawn(effect, transform.Position());
  if (customScale) shown.transform.SetLocalScale(shown.transform.LocalScale() * scaleMutiplier);
  return shown;
}

// --- Wrecks

static engine::Routine LieAndFade(engine::Ref<engine::SpriteRenderer> sprite, float seconds, engine::EEase ease) {
  // A fade left from an earlier life would work against this one.
  engine::KillTweens(*sprite);
  // Back to the default colour, since the last fade left the sprite transparent.
  sprite->color = {};
  // The wait comes on top of the fade: with 2 seconds it lies for 1 and fades for 2, and is gone
  // after 3.
  co_await engine::Seconds(seconds / 2);
  co_await engine::FadeTo(*sprite, 0, seconds).Ease(ease);
}

void DieFadeEffect::Fields(engine::FieldList& f) {
  f.Required("Renderer", Renderer);
  f("TimeToDestroy", TimeToDestroy);
}

engine::Routine DieFadeEffect::Fade() {
  // InQuart: it stays almost whole for long and vanishes quickly at the end. The tower's OutQuad
  // does the reverse.
  co_await LieAndFade(Renderer, TimeToDestroy, engine::EEase::InQuart);
  Utils::Despawn(object);
}

void TowerDieEffect::Fields(engine::FieldList& f) {
  f.Required("Renderer", Renderer);
  f("TimeToDestroy", TimeToDestroy);
}

void TowerDieEffect::Show(GameUnit& platform) { Run(Fade(platform)); }

// The reference is taken by value, so the routine holds its own across the waits.
engine::Routine TowerDieEffect::Fade(engine::Ref<GameUnit> platform) {
  co_await LieAndFade(Renderer, TimeToDestroy, engine::EEase::OutQuad);
  const auto tell = std::exchange(OnDestroyCallback, nullptr);  // its next life has another
  Utils::Despawn(object);
  // Told last, when the wreck has already been despawned.
  if (tell) tell(platform.Get());
}

// --- Rubble and fire

void SpriteFxObstacle::Fields(engine::FieldList& f) {
  BaseEffect::Fields(f);
  f.Required("spriteRenderer", spriteRenderer);
  f("canRandomRotate", canRandomRotate)("animationEffect", animationEffect)("minEffect", minEffect);
  f("maxEffect", maxEffect)("Bound", Bound);
}

void SpriteFxObstacle::Play(const engine::Vec3& position) {
  BaseEffect::Play(position);
  // The upper end of RandomInt is exclusive, hence the + 1: from 2 to 4 gives 2, 3 or 4 bursts. A
  // maximum below 2 gives one, whatever the minimum.
  const int bursts = maxEffect < 2 ? 1 : engine::RandomInt(minEffect, maxEffect + 1);
  // Without any animations to choose from there are no bursts, but the sprite may still be
  // flipped.
  for (int i = 1; i <= bursts && !animationEffect.empty(); ++i) {
    const AnimationEffect& kind = *Utils::Random(animationEffect);
    const engine::Vec2 place = Utils::RandomPlace(Bound);
    AnimationEffect& burst = Utils::Spawn(kind, place, kind.transform.Angle());
    burst.Play(place);
    // Counting from 1, each burst gets a sorting value of its own.
    burst.SortingLayer(i);
  }
  // Mirrors the sprite half of the time; its angle stays.
  if (canRandomRotate) spriteRenderer->flipX = engine::RandomInt(0, 2) == 1;
}

void FxSmokeAndFire::Fields(engine::FieldList& f) { f("Offset", Offset)("DestroyTime", DestroyTime); }

engine::Routine FxSmokeAndFire::Expire() {
  co_await engine::NextFrame();  // whoever has taken it may still say how long
  // At 0 or less it has no end of its own and stays until somebody else removes it.
  if (DestroyTime <= 0) co_return;
  co_await engine::Seconds(DestroyTime);
  Utils::Despawn(object);
}

void FxSmokeAndFire::OnFrame() {
  // Follows by position only, without the parent's rotation; with no parent it stays where it is.
  if (Parent) transform.SetPosition(Parent->transform.Position() + Offset);
}

}  // namespace ZD
