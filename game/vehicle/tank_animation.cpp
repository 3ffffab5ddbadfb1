#include "game/vehicle/tank_animation.h"

#include <utility>

#include "engine/anim/skeleton.h"
#include "engine/render/particles.h"
#include "engine/time/timer.h"
#include "game/core/sound/sound_manager.h"
#include "game/vehicle/sway.h"

namespace ZD {

static const engine::Registered<TankAnimation> registered;

// What a skeleton does all the time, and what it does now and then.
enum ETrack { Always, Now };

static void Loop(const engine::Ref<engine::Skeleton>& skeleton, std::string_view clip) {
  if (skeleton && skeleton->HasClip(clip) && skeleton->Playing(Always) != clip) skeleton->Play(clip, true, Always);
}

void TankAnimation::Fields(engine::FieldList& f) {
  f("spineBody", spineBody)("spineGun", spineGun)("spineHuman", spineHuman)("cachedAudioSource", cachedAudioSource);
  f("soundHit", soundHit)("dust", dust)("sways", sways)("kick", kick);
}

void TankAnimation::SetBody(const engine::Asset<engine::SkeletonData>& data,
                            const engine::Asset<engine::Picture>& picture) {
  spineBody->Use(data);
  spineBody->SetPicture("body", picture);
  Loop(spineBody, "Idle");
}

void TankAnimation::SetWeapon(const engine::Asset<engine::SkeletonData>& data,
                              const engine::Asset<engine::Picture>& picture) {
  spineGun->Use(data);
  spineGun->SetPicture("gun", picture);
  Loop(spineGun, "Idle");
}

void TankAnimation::Idle() { Change(EAnimationState::Idle); }
void TankAnimation::Moving() { Change(EAnimationState::Move); }

void TankAnimation::Change(EAnimationState state) {
  if (State == state) return;
  State = state;
  const bool moves = state == EAnimationState::Move;
  for (const auto& skeleton : {spineBody, spineHuman}) Loop(skeleton, moves ? "Move" : "Idle");
  for (const auto& cloud : dust) moves ? cloud->Play() : cloud->Stop();
  if (cachedAudioSource) moves ? cachedAudioSource->Play() : cachedAudioSource->Stop();
}

void TankAnimation::Restart() { Change(std::exchange(State, EAnimationState::None)); }

void TankAnimation::Shot(float angle, float strength) {
  for (const auto& skeleton : {spineBody, spineGun, spineHuman})
    if (skeleton && skeleton->HasClip("Attack")) skeleton->Play("Attack", false, Now);
  for (const auto& sway : sways) sway->Push(engine::Direction(angle - 90) * (kick * strength));
}

void TankAnimation::Hit() {
  SoundManager::PlaySoundFx(soundHit);
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) {
    skeleton->look = engine::ELook::White;
    engine::After(0.06, {skeleton.Get(), [skeleton] { skeleton->look = engine::ELook::Normal; }});
  }
}

void TankAnimation::Pause() {
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) skeleton->speed = 0;
  if (cachedAudioSource) cachedAudioSource->Pause();
}
void TankAnimation::Resume() {
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) skeleton->speed = 1;
  if (cachedAudioSource) cachedAudioSource->Resume();
}

}  // namespace ZD
