/*
 * Spawns each template at each listed position and plays single sounds by index, both on call from
 * a unit's events. PlayOn stores the struck object as Parent, so later effects stay aimed at it,
 * though a ParentFx still goes first. The switch canPlayFx holds back only the pictures, not the
 * sounds.
 */
#include "game/enemy/looks/common_fx_action.h"

#include "game/core/pool/spawn.h"

namespace ZD {

static const engine::Registered<CommonFXAction> registered;

void CommonFXAction::Fields(engine::FieldList& f) {
  f("EffectPrefab", EffectPrefab)("Positions", Positions)("Scale", Scale)("Parent", Parent)("ParentFx", ParentFx);
  f("AudioClips", AudioClips)("canPlayFx", canPlayFx);
  f("PlayAnimationFX", &CommonFXAction::PlayAnimationFX)("PlaySoundFX", &CommonFXAction::PlaySoundFX);
  f("CanplayFx", &CommonFXAction::CanplayFx);
}

void CommonFXAction::PlayAnimationFX() {
  if (!canPlayFx) return;
  const engine::Transform& around = ParentFx ? ParentFx->transform : Parent ? Parent->transform : transform;
  // When the effects hang in another object, this one's local position is added, so that Positions
  // count from here. Two positions and three templates give six effects.
  const engine::Vec3 aside = ParentFx && ParentFx != &object ? transform.LocalPosition() : engine::Vec3();
  for (const engine::Vec3& position : Positions)
    for (const auto& effect : EffectPrefab) {
      engine::Object& shown = Utils::Spawn(*effect, around.ToWorld(position + aside), 0, ParentFx.Get());
      shown.transform.SetScale(Scale);
    }
}

void CommonFXAction::PlaySoundFX(int clipIndex) {
  if (clipIndex >= 0 && clipIndex < static_cast<int>(AudioClips.size())) engine::PlayOnce(AudioClips[clipIndex]);
}

void CommonFXAction::PlayOn(engine::Object& struck) {
  Parent = struck;
  PlayAnimationFX();
  PlaySoundFX(0);
}

}  // namespace ZD
