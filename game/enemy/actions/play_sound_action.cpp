/*
 * Plays one sound of a list by its index, for callers that know only a number.
 */
#include "game/enemy/actions/play_sound_action.h"

namespace ZD {

static const engine::Registered<PlaySoundAction> registered;

void PlaySoundAction::Fields(engine::FieldList& f) { f("AudioClips", AudioClips)("Play", &PlaySoundAction::Play); }

void PlaySoundAction::Play(int clipIndex) {
  // An index below 0 or past the end plays nothing.
  if (clipIndex >= 0 && clipIndex < static_cast<int>(AudioClips.size())) engine::PlayOnce(AudioClips[clipIndex]);
}

}  // namespace ZD
