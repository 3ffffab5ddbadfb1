/*
 * Chooses skeleton clips in three ways: by a unit's state, from a timed list, and by counting
 * finished rounds. State changes go through virtual calls, so a vehicle can lay its attack over
 * the running clip where a plain unit replaces it. The list goes by its own clock, whereas the
 * idling figure depends on the skeleton's Completed event to move on.
 */
#include "game/battle/props/skeleton_players.h"

#include "engine/anim/skeleton.h"

namespace ZD {

static const engine::Registered<CharacterState> registered;
static const engine::Registered<TankState> registeredTank;
static const engine::Registered<AnimDelayTransition> registeredList;
static const engine::Registered<RandomAnimSpineUI> registeredIdler;

// --- A unit's state

void CharacterState::Fields(engine::FieldList& f) {
  f("skeleton", skeleton)("PlayAnimationIdle", &CharacterState::PlayAnimationIdle);
  f("PlayAnimationMove", &CharacterState::PlayAnimationMove);
  f("PlayAnimationAttack", &CharacterState::PlayAnimationAttack);
  f("PlayAnimationDead", &CharacterState::PlayAnimationDead);
  f("Pause", &CharacterState::Pause)("Resume", &CharacterState::Resume);
}

// Goes through the virtual methods, so a TankState attacks in its own way here too.
void CharacterState::ChangeState(AnimationState state) {
  switch (state) {
    case AnimationState::Idle:
      return PlayAnimationIdle();
    case AnimationState::Move:
      return PlayAnimationMove();
    case AnimationState::Attack:
      return PlayAnimationAttack();
    case AnimationState::Dead:
      return PlayAnimationDead();
  }
}

void CharacterState::Play(AnimationState state, const char* clip, bool loop) {
  CurrentState = state;
  if (skeleton) skeleton->Play(clip, loop);
}

void CharacterState::MixAnimation(const std::string& clip, bool loop) {
  // Track 1 runs over the clip that Play has set, and CurrentState is left alone: a vehicle that
  // shoots on the move still counts as Move.
  if (skeleton) skeleton->Queue(clip, loop, 1);
}

void CharacterState::Pause() {
  if (skeleton) skeleton->speed = 0;
}
void CharacterState::Resume() {
  // Sets normal speed, not the speed from before the pause.
  if (skeleton) skeleton->speed = 1;
}

void TankState::Fields(engine::FieldList& f) {
  CharacterState::Fields(f);
  f("animationAttack", animationAttack);
}

// --- One after another

void AnimDelayTransition::SkeletonPreviewAnimation::Fields(engine::FieldList& f) {
  f("name", name)("isLoop", isLoop)("timeout", timeout);
}

void AnimDelayTransition::Fields(engine::FieldList& f) {
  f.Required("skeletonAnimation", skeletonAnimation);
  f("animations", animations);
}

engine::Routine AnimDelayTransition::PlayAll() {
  co_await engine::NextFrame();
  for (const SkeletonPreviewAnimation& animation : animations) {
    skeletonAnimation->Play(animation.name, animation.isLoop);
    // The entry's timeout decides, not the clip's length: a longer clip is cut off, and a looping
    // one repeats until then. After the last entry nothing replaces its clip.
    co_await engine::Seconds(animation.timeout);
  }
}

// --- Now and then

void RandomAnimSpineUI::Fields(engine::FieldList& f) {
  f.Required("skeletonAnimation", skeletonAnimation);
  f("ANI_ACTION", ANI_ACTION)("ANI_IDLE", ANI_IDLE)("ANI_START", ANI_START)("CountLoopIde", CountLoopIde);
}

void RandomAnimSpineUI::OnStarted() {
  skeletonAnimation->Completed.Add(this, &RandomAnimSpineUI::OnCompleted);
  // Until here OnEnabled does nothing, so the first Begin comes after the subscription. Later ones
  // come from enabling the object again.
  isInited = true;
  Begin();
}

void RandomAnimSpineUI::OnEnabled() {
  if (isInited) Begin();
}

void RandomAnimSpineUI::Begin() {
  count = 0;
  // Unless this clip is also the idle or the action one, OnCompleted ignores it and it loops until
  // SetAnimation is called.
  if (!ANI_START.empty()) SetAnimation(ANI_START, true);
}

void RandomAnimSpineUI::SetAnimation(const std::string& name, bool loop) { skeletonAnimation->Play(name, loop); }

void RandomAnimSpineUI::OnCompleted(int, const std::string& clip) {
  // The action is started as a loop too, but its first finished round brings the idle clip back,
  // so it plays once.
  if (clip == ANI_ACTION) return SetAnimation(ANI_IDLE, true);
  // With CountLoopIde at 2, the first idle round makes count 1 and returns; the second makes it 2
  // and goes on to the action.
  if (clip != ANI_IDLE || ++count < CountLoopIde) return;
  count = 0;
  SetAnimation(ANI_ACTION, true);
}

}  // namespace ZD
