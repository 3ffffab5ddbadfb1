/*
 * Plays pooled effects and gives them back to the pool when they are over. PlayFx is the common
 * start, reached from OnEnabled or from Play, which places the effect first. An effect that
 * doesn't loop ends in one of two ways: a routine waits for the animator's state, or the particles
 * report that they stopped.
 */
#include "game/effects/base_effect.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/particles.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

static const engine::Registered<AnimationEffect> registered;
static const engine::Registered<AnimatorEffect> registeredAnimator;
static const engine::Registered<RandomAnimationEffect> registeredRandom;

void BaseEffect::Fields(engine::FieldList& f) { f("loop", loop)("Despawn", &BaseEffect::Despawn); }

void BaseEffect::Play(const engine::Vec3& position) {
  object.Parent() ? transform.SetLocalPosition(position) : transform.SetPosition(position);
}

void BaseEffect::Despawn() { Utils::Despawn(object); }

void AnimationEffect::Fields(engine::FieldList& f) {
  BaseEffect::Fields(f);
  f("useAnimator", useAnimator)("animator", animator)("particles", particles)("sortingGroup", sortingGroup);
}

void AnimationEffect::OnCreated() {
  if (!particles) return;
  // Leaves the start to PlayFx.
  particles->playAtOnce = false;
  particles->Stopped.Add(this, &AnimationEffect::OnParticlesStopped);
}

void AnimationEffect::OnDisabled() { engine::KillTweens(object); }

void AnimationEffect::SortingLayer(int order) {
  if (sortingGroup) sortingGroup->sorting.order = order;
}

void AnimationEffect::Play(const engine::Vec3& position) {
  BaseEffect::Play(position);
  PlayFx();
}

void AnimationEffect::PlayFx() {
  // A spawned effect can be started twice, by OnEnabled and by Play. Without this the first
  // routine would run on and despawn the effect too early.
  ending.Stop();
  if (useAnimator && !loop)
    ending = Run(EndWithAnimator());
  else if (particles)
    particles->Play();
}

engine::Routine AnimationEffect::EndWithAnimator() {
  // A length of 0 would otherwise end the effect at once.
  if (animator && animator->StateLength() == 0) co_await engine::NextFrame();  // the animator is switched on after this
  co_await engine::Seconds(animator ? animator->StateLength() : 0);
  Despawn();
}

void AnimationEffect::OnParticlesStopped() {
  // With useAnimator the routine does this, so particles that stop early don't cut the animation
  // short.
  if (!loop && !useAnimator) Despawn();
}

void AnimatorEffect::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("isAutoPlayFX", isAutoPlayFX);
}

engine::Animator* AnimatorEffect::GetAnimator() const { return animator.Get(); }

void AnimatorEffect::OnEnabled() {
  if (isAutoPlayFX) PlayFx();
}

void AnimatorEffect::Play(const engine::Vec3& position) {
  // Together with OnEnabled this lets just one of the two start the effect; with isAutoPlayFX the
  // given position is ignored as well.
  if (!isAutoPlayFX) AnimationEffect::Play(position);
}

void RandomAnimationEffect::Fields(engine::FieldList& f) {
  AnimationEffect::Fields(f);
  f("AnimationNames", AnimationNames);
  f.Require("animator");
}

engine::Routine RandomAnimationEffect::Choose() {
  co_await engine::NextFrame();
  if (!AnimationNames.empty()) animator->Play(Utils::Random(AnimationNames));
  // Gives the animator a frame to enter the chosen state, since PlayFx goes by the length of the
  // current one.
  co_await engine::NextFrame();
  PlayFx();
}

}  // namespace ZD
