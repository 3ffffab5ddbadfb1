/*
 * Plays the clips of body, gun and captain on two tracks: a loop for idling or driving, and single
 * clips for shots. State decides the loops, along with the dust and the engine's sound, and Change
 * is the way by which it switches them. Putting in a new part calls ShowState, which starts the
 * loop that fits the present state. Shots also push the Sway parts, and hits tint the skeletons
 * for a moment.
 */
#include "game/vehicle/tank_animation.h"

#include <utility>

#include "engine/anim/skeleton.h"
#include "engine/render/particles.h"
#include "engine/render/sprite.h"
#include "engine/time/timer.h"
#include "game/core/sound/sound_manager.h"
#include "game/vehicle/sway.h"
#include "game/vehicle/weapons/rocket_laucher_gun.h"

namespace ZD {

static const engine::Registered<TankAnimation> registered;

// What a skeleton does all the time, and what it does now and then.
enum ETrack { Always, Now };

static void Loop(const engine::Ref<engine::Skeleton>& skeleton, std::string_view clip) {
  // A clip that is already running is left alone, so ShowState can be called at any time without
  // making parts jump back to their first frame.
  if (skeleton->Playing(Always) != clip) skeleton->Play(clip, true, Always);
}

void TankAnimation::Fields(engine::FieldList& f) {
  f("spineBody", spineBody)("spineGun", spineGun)("spineHuman", spineHuman)("cachedAudioSource", cachedAudioSource);
  f("soundHit", soundHit)("dust", dust)("sways", sways)("kick", kick)("hull", hull)("hulls", hulls);
}

void TankAnimation::SetBody(const engine::Asset<engine::SkeletonData>& data,
                            const engine::Asset<engine::Picture>& picture) {
  spineBody->Use(data);
  spineBody->SetPicture("body", picture);
  ShowState();
}

void TankAnimation::SetHull(EVehicleId vehicle) {
  // A vehicle without an entry leaves the picture as it is.
  if (const auto* picture = hulls.Find(vehicle)) hull->picture = *picture;
}

void TankAnimation::SetWeapon(const TankWeapon& weapon) {
  spineGun->Use(weapon.dataAsset);
  spineGun->SetPicture("gun", weapon.picture);
  // The cast gives null for other guns. Rocket launchers fire with the clip "Attack1", the rest
  // with "Attack". It must be settled before ShowState, which takes the gun's idle clip from here.
  gunAnimation = dynamic_cast<const RocketLaucherGun*>(&weapon) ? RocketLaucherGunAnimation : BaseGunAnimation;
  ShowState();
}

void TankAnimation::SetHuman(const engine::Asset<engine::SkeletonData>& data) {
  spineHuman->Use(data);
  ShowState();
}

void TankAnimation::Idle() { Change(EAnimationState::Idle); }
void TankAnimation::Moving() { Change(EAnimationState::Move); }

void TankAnimation::Change(EAnimationState state) {
  // Stores the new state and compares the old one, so repeated calls with the same state don't
  // restart dust and sound.
  if (std::exchange(State, state) == state) return;
  ShowState();
  const bool moves = state == EAnimationState::Move;
  for (const auto& cloud : dust) moves ? cloud->Play() : cloud->Stop();
  if (cachedAudioSource) moves ? cachedAudioSource->Play() : cachedAudioSource->Stop();
}

void TankAnimation::ShowState() {
  const bool moves = State == EAnimationState::Move;
  Loop(spineBody, moves ? BaseBodyAnimation.move : BaseBodyAnimation.idle);
  Loop(spineGun, gunAnimation.idle);
  // Afloat, the captain idles while the body still plays its driving clip. SetAfloat doesn't call
  // this itself, so a change shows at the next ShowState.
  Loop(spineHuman, moves && !isAfloat ? BaseHumanAnimation.move : BaseHumanAnimation.idle);
}

// The exchange runs first: it leaves None in State and hands the old state to Change, which then
// sees a difference and starts everything again. If it was None already, nothing happens.
void TankAnimation::Restart() { Change(std::exchange(State, EAnimationState::None)); }

void TankAnimation::Shot(float angle, float strength) {
  // On the track Now, so the loop on Always isn't replaced and needs no restart after the shot.
  spineBody->Play(BaseBodyAnimation.attack, false, Now);
  spineGun->Play(gunAnimation.attack, false, Now);
  spineHuman->Play(BaseHumanAnimation.attack, false, Now);
  // The push points 90 degrees below the shot's angle, at 0.8 units a second for a strength of 1
  // with the default kick.
  for (const auto& sway : sways) sway->Push(engine::Direction(angle - 90) * (kick * strength));
}

void TankAnimation::Hit() {
  SoundManager::PlaySoundFx(soundHit);
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) {
    skeleton->look = engine::ELook::White;
    // The timer gets the skeleton as its owner and its own copy of the reference, as the loop's
    // variable is gone by then.
    engine::After(0.06, {skeleton.Get(), [skeleton] { skeleton->look = engine::ELook::Normal; }});
  }
}

void TankAnimation::Pause() {
  // Speed 0 holds each clip where it is; State isn't touched, so Resume just sets the speed back
  // to 1.
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) skeleton->speed = 0;
  if (cachedAudioSource) cachedAudioSource->Pause();
}
void TankAnimation::Resume() {
  for (const auto& skeleton : {spineBody, spineGun, spineHuman}) skeleton->speed = 1;
  if (cachedAudioSource) cachedAudioSource->Resume();
}

}  // namespace ZD
