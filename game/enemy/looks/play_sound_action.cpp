/*
 * Plays one clip by its index, if wanted only while its object is on the screen or close to it.
 */
#include "game/enemy/looks/play_sound_action.h"

#include "engine/core/object.h"
#include "game/core/utils/screen_edges.h"

namespace ZD {

static const engine::Registered<PlaySoundAction> registered;

static constexpr float EARSHOT = 3.5f;  // beyond the screen's edges

void PlaySoundAction::Fields(engine::FieldList& f) {
  f("AudioClips", AudioClips)("onlyNearby", onlyNearby)("Play", &PlaySoundAction::Play);
}

void PlaySoundAction::Play(int clipIndex) {
  if (onlyNearby && !Utils::IsPointInScreen(transform.Position(), EARSHOT, EARSHOT)) return;
  // An index below 0 or past the last clip gives silence, so an event may carry one.
  if (clipIndex >= 0 && clipIndex < static_cast<int>(AudioClips.size())) engine::PlayOnce(AudioClips[clipIndex]);
}

}  // namespace ZD
