/*
 * Brings on the opening words of a battle in one routine: the words appear a second apart, with a
 * sound where one is set for the index, and the truce in BattleTargets ends with the last. The
 * routine then waits out the last word's animation, calls the caller's callback and hides the
 * words.
 */
#include "game/battle/text_animation_start_battle.h"

#include <algorithm>

#include "engine/anim/animator.h"
#include "game/core/sound/sound_manager.h"
#include "game/units/battle_targets.h"

namespace ZD {

static const engine::Registered<TextAnimationStartBattle> registered;

void TextAnimationStartBattle::Init(std::function<void()> done) { Run(Show(std::move(done))); }

// Ends the truce here too, so that it doesn't depend on Show having reached its last word.
void TextAnimationStartBattle::OnDisabled() { BattleTargets::Current().Truce = false; }

// The truce counts as showing, so this holds before the first word appears and, through the second
// test, while the last one lingers.
bool TextAnimationStartBattle::IsShowing() const {
  return BattleTargets::Current().Truce ||
         std::ranges::any_of(ListAnimation, [](const auto& text) { return text->IsActive(); });
}

void TextAnimationStartBattle::PlayAudioTextStartGame(size_t index) {
  if (index < clipStartTextBattle.size()) SoundManager::PlaySoundFx(clipStartTextBattle[index]);
}

void TextAnimationStartBattle::Fields(engine::FieldList& f) {
  f("ListAnimation", ListAnimation)("clipStartTextBattle", clipStartTextBattle);
}

engine::Routine TextAnimationStartBattle::Show(std::function<void()> done) {
  for (size_t i = 0; i < ListAnimation.size(); ++i) {
    // The first word doesn't wait: three words come at 0, 1 and 2 seconds.
    if (i > 0) co_await engine::Seconds(1);
    ListAnimation[i]->SetActive(true);
    PlayAudioTextStartGame(i);
  }
  BattleTargets::Current().Truce = false;
  if (!ListAnimation.empty()) co_await engine::Seconds(ListAnimation.back()->Need<engine::Animator>().StateLength());
  // Called while the words are still active, so IsShowing may still be true inside the callback.
  if (done) done();
  for (const auto& text : ListAnimation) text->SetActive(false);
}

}  // namespace ZD
