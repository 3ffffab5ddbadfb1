/*
 * Flies the helicopter in to land, or lets it take off, leave and hide. HaCanh and CatCanh start
 * the routines Land and TakeOff, which play an animation, wait for its length and move by tween in
 * turn. Both keep the sound and the ground particles in step, and the kind of particles depends on
 * the current map.
 */
#include "game/battle/rescue/special_helicoper.h"

#include "engine/anim/animator.h"
#include "engine/audio/sound_source.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "game/battle/maps/map.h"
#include "game/battle/maps/map_creator.h"

namespace ZD {

static const engine::Registered<SpecialHelicoper> registered;

static constexpr const char* ANIMATION_IDLE = "idle";           // flies
static constexpr const char* ANIMATION_DUNG_YEN = "dung  yen";  // hovers
static constexpr const char* ANIMATION_HA_CANH = "Ha Canh";     // lands
static constexpr const char* ANIMATION_CAT_CANH = "Cat canh";   // takes off

void SpecialHelicoper::Fields(engine::FieldList& f) {
  f("speedMove", speedMove)("audioHelicopter", audioHelicopter)("spine", spine);
  f("particleGroundDust", particleGroundDust)("particleGroundWater", particleGroundWater);
  f("particleGroundIce", particleGroundIce);
}

void SpecialHelicoper::HaCanh(const engine::Vec3& target, std::function<void()> landed) {
  StopRoutines();  // a take-off that is still under way would hide it
  // The flight is a tween on the object, apart from the routine that waits for it; left running,
  // it would pull towards the old target.
  engine::KillTweens(object);
  Run(Land(target, std::move(landed)));
}

// The target is taken by value, as in TakeOff: a reference could dangle after the first wait,
// since callers such as Airport pass a temporary.
engine::Routine SpecialHelicoper::Land(engine::Vec3 target, std::function<void()> landed) {
  audioHelicopter->Play();
  spine->Play(ANIMATION_IDLE);
  co_await MoveTo(transform, target, engine::AtSpeed(speedMove)).Ease(engine::EEase::Linear);
  // Land leaves the particles on; a later TakeOff switches them off once its animation is over.
  ActiveParticleGround(true);
  spine->Play(ANIMATION_HA_CANH);
  // Asked after Play, so that the length is that of the landing.
  co_await engine::Seconds(spine->StateLength());
  if (landed) landed();
}

void SpecialHelicoper::CatCanh(const engine::Vec3& target, std::function<void()> start, std::function<void()> end) {
  if (start) start();
  Run(TakeOff(target, std::move(end)));
}

engine::Routine SpecialHelicoper::TakeOff(engine::Vec3 target, std::function<void()> end) {
  // Landing starts the sound and doesn't stop it, so it may still be running.
  if (!audioHelicopter->IsPlaying()) audioHelicopter->Play();
  ActiveParticleGround(true);
  spine->Play(ANIMATION_CAT_CANH);
  co_await engine::Seconds(spine->StateLength());
  ActiveParticleGround(false);
  spine->Play(ANIMATION_IDLE);
  co_await MoveTo(transform, target, engine::AtSpeed(speedMove)).Ease(engine::EEase::Linear);
  if (end) end();
  // Comes last, because switching an object off ends its routines, and `end` would then not be
  // called.
  object.SetActive(false);
}

void SpecialHelicoper::AnimationDungYen() { spine->Play(ANIMATION_DUNG_YEN); }

void SpecialHelicoper::ActiveParticleGround(bool active) {
  const auto map = MapCreator::Instance ? MapCreator::Instance->currentMap : nullptr;
  // With no creator or no map yet, the ground counts as plain. Dust also serves each type other
  // than water and ice.
  const EMapType type = map ? map->mapType : EMapType::Ground;
  const auto& particles = type == EMapType::Water ? particleGroundWater
                          : type == EMapType::Ice ? particleGroundIce
                                                  : particleGroundDust;
  if (particles) particles->SetActive(active);
}

}  // namespace ZD
