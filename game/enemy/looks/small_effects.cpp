/*
 * Holds small independent components: one shrinks an object, one scatters pieces, one keeps a
 * sound from overlapping itself, and one kills an enemy that touches a wall. The shrinking and the
 * sound run as routines that end when the component is switched off. The blindness flags are
 * shared through the current world.
 */
#include "game/enemy/looks/small_effects.h"

#include "engine/anim/animator.h"
#include "engine/core/world.h"
#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/walls.h"
#include "game/effects/effect_fade_dont_despawn.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<QuorrCodeScaleObject> registeredScale;
static const engine::Registered<QuorrEffectRandom> registeredRandom;
static const engine::Registered<AudioSinglePlayQuorr> registeredAudio;
static const engine::Registered<EnemyDieWhenHitObstacle> registeredCrash;

static constexpr float LONGER_AT_MOST = 0.99f;  // seconds, of a scattered piece

void QuorrCodeScaleObject::Fields(engine::FieldList& f) {
  f("Transformmer", Transformmer)("GameObjectDestroy", GameObjectDestroy)("SpeedScale", SpeedScale);
  f("LimitPercent", LimitPercent)("DestroyWhenScaleLimit", DestroyWhenScaleLimit)("animWhenScale", animWhenScale);
  f("Trigger", Trigger)("PlayAnim", &QuorrCodeScaleObject::PlayAnim);
}

void QuorrCodeScaleObject::PlayAnim() {
  if (animWhenScale) animWhenScale->Trigger(Trigger);
}

engine::Routine QuorrCodeScaleObject::Shrink() {
  if (!Transformmer) Transformmer = object;
  co_await engine::NextFrame();  // who spawned it has said its size by now
  fullSize = Transformmer->transform.LocalScale();
  for (float percent = 100;; co_await engine::NextFrame()) {
    // Frames in which game time stands still do not count. Otherwise the step is per frame,
    // whatever its length: with a SpeedScale of 1 and a LimitPercent of 50, the limit is reached
    // on the 50th step.
    if (engine::DeltaTime() == 0) continue;
    percent -= SpeedScale;
    Transformmer->transform.SetLocalScale(*fullSize * (percent / 100));
    if (percent <= LimitPercent) break;
  }
  if (DestroyWhenScaleLimit) Utils::Despawn(GameObjectDestroy ? *GameObjectDestroy : object);
}

void QuorrCodeScaleObject::OnDisabled() {
  // The shrinking must end before the full size is put back, so that the next activation measures
  // from it. Clearing fullSize afterwards keeps a switch-off before the first measurement from
  // writing an old size.
  StopRoutines();
  if (fullSize && Transformmer) Transformmer->transform.SetLocalScale(*fullSize);
  fullSize.reset();
}

void QuorrEffectRandom::Fields(engine::FieldList& f) {
  f("ListObjectRandom", ListObjectRandom)("ListObjectFade", ListObjectFade)("RadiusRandom", RadiusRandom);
  f("TimeExist", TimeExist)("SetRandom", &QuorrEffectRandom::SetRandom);
}

// This only stores the values; SetRandom uses them and must come after it.
void QuorrEffectRandom::SetUp(engine::Object* target, float radius, float lifetime) {
  Target = target;
  RadiusRandom = radius;
  TimeExist = lifetime;
}

// The lifetimes come first: a piece reads its own when it is activated.
void QuorrEffectRandom::SetRandom() {
  for (const auto& fading : ListObjectFade) fading->TimeToDestroy = TimeExist + engine::RandomFloat(0, LONGER_AT_MOST);
  const engine::Vec2 middle = (Target ? *Target : object).transform.Position();
  for (const auto& piece : ListObjectRandom) {
    // Each piece is moved while it waits for its activation, so that it starts at its new place.
    piece->transform.SetPosition(middle + engine::RandomInCircle(RadiusRandom));
    piece->SetActive(true);
  }
}

void AudioSinglePlayQuorr::Fields(engine::FieldList& f) {
  f("AudioClips", AudioClips)("PlayOneClip", PlayOneClip)("indexPlay", indexPlay);
  // The cast picks the overload without arguments, as the name alone fits two methods.
  f("PlaySound", static_cast<void (AudioSinglePlayQuorr::*)()>(&AudioSinglePlayQuorr::PlaySound));
  f("OneSound", &AudioSinglePlayQuorr::OneSound);
}

// The arguments replace the fields for good, so later calls from events use them too. With playOne
// false they are stored and nothing is heard.
void AudioSinglePlayQuorr::PlaySound(bool playOne, Clips clips, int index) {
  PlayOneClip = playOne;
  AudioClips = std::move(clips);
  indexPlay = index;
  PlaySound();
}

void AudioSinglePlayQuorr::PlaySound() {
  if (PlayOneClip) OneSound();
}

void AudioSinglePlayQuorr::OneSound() {
  // A call while the last routine runs is dropped, not queued. Otherwise indexPlay must lie within
  // AudioClips, as at() throws for any other.
  if (sounding.IsDone()) sounding = Run(Sound(AudioClips.at(indexPlay)));
}

engine::Routine AudioSinglePlayQuorr::Sound(engine::Asset<engine::Sound> clip) {
  engine::PlayOnce(clip);
  // The routine lives on for the clip's length just to keep IsDone false. It waits in real time,
  // as a sound does not follow the game's clock.
  if (clip) co_await engine::RealSeconds(clip->Length());
}

void EnemyDieWhenHitObstacle::Fields(engine::FieldList& f) { f("Owner", Owner); }

void EnemyDieWhenHitObstacle::OnCreated() {
  // OnEnter uses Owner as it is, so one must be set or stand above by now.
  if (!Owner) Owner = object.GetInParents<Enemy>();
}

void EnemyDieWhenHitObstacle::OnEnter(engine::Collider& other) {
  if (Walls().Has(other.object.Layer())) Owner->Die();
}

QuorrStaticClassStatus& QuorrStaticClassStatus::Current() {
  // The flags belong to the world, so another world has its own.
  return engine::World::Current().Part<QuorrStaticClassStatus>();
}

}  // namespace ZD
