/*
 * Plays a list of bursts one after another in a routine, each after its own delay, then raises an
 * event and may destroy its object. Hurry sets a pace that shortens the delays still to come.
 */
#include "game/effects/combo_fx.h"

#include <algorithm>

#include "engine/core/object.h"
#include "game/core/pool/spawn.h"
#include "game/core/sound/sound_manager.h"
#include "game/effects/base_effect.h"

namespace ZD {

static const engine::Registered<ComboFx> registered;

void ComboFx::FxData::Fields(engine::FieldList& f) {
  f("Effects", Effects)("Position", Position)("Scale", Scale)("Delay", Delay)("SoundFx", SoundFx);
}

void ComboFx::Fields(engine::FieldList& f) {
  f("EffectData", EffectData)("AnimationFxCompletedDelay", AnimationFxCompletedDelay);
  f("AutoDestroyTime", AutoDestroyTime)("PlayOnEnable", PlayOnEnable);
  f("OnAnimationFxCompleted", OnAnimationFxCompleted)("PlayAnimationEffects", &ComboFx::PlayAnimationEffects);
}

void ComboFx::OnEnabled() {
  if (PlayOnEnable) PlayAnimationEffects();
}

void ComboFx::PlayAnimationEffects() { Run(Play()); }

void ComboFx::Hurry(float seconds) {
  // Adds up the delays that Play will wait. Three bursts at 1 second and a closing delay of 1 make
  // 4, so Hurry(2) sets the pace to 0.5; a chain that is short enough keeps 1.
  float length = AnimationFxCompletedDelay;
  for (const FxData& burst : EffectData) length += std::max(burst.Delay, 0.0f);
  pace = length > seconds ? seconds / length : 1;
}

engine::Routine ComboFx::Play() {
  // One frame passes before the first burst, which leaves time to listen or to call Hurry after
  // enabling.
  co_await engine::NextFrame();
  // The loop holds a reference into EffectData across its waits, so the list must not change while
  // the chain runs.
  for (const FxData& burst : EffectData) {
    if (burst.Delay > 0) co_await engine::Seconds(burst.Delay * pace);
    Show(burst);
  }
  if (AnimationFxCompletedDelay > 0) co_await engine::Seconds(AnimationFxCompletedDelay * pace);
  OnAnimationFxCompleted.Raise();
  if (AutoDestroyTime <= 0) co_return;
  // Not shortened by pace and not counted by Hurry.
  co_await engine::Seconds(AutoDestroyTime);
  object.Destroy();
}

void ComboFx::Show(const FxData& burst) {
  const engine::Vec3 place = transform.ToWorld(burst.Position);
  for (const auto& original : burst.Effects) {
    if (!original) continue;
    engine::Object& effect = Utils::Spawn(*original, place);
    if (BaseEffect* animated = effect.Get<BaseEffect>()) animated->Play(place);
    // Comes after Play, so the burst's scale has the last word.
    effect.transform.SetLocalScale(burst.Scale);
  }
  if (burst.SoundFx) SoundManager::PlaySoundFx(burst.SoundFx);
}

}  // namespace ZD
