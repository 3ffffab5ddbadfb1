/*
 * Holds one pooled object and gives it back when the mark is hidden, overwritten or destroyed.
 * Moving a mark hands the object over and leaves the source empty, so it has one holder at a time.
 */
#include "game/enemy/zones/mark.h"

#include <utility>

#include "engine/anim/animator.h"
#include "engine/render/sprite.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/danger_sign.h"

namespace ZD {

Mark::Mark(const engine::Ref<engine::Object>& original, engine::Vec2 place, float scale, float seconds) {
  if (!original) return;
  shown = Utils::Spawn(*original, place);
  shown->transform.SetLocalScale(original->transform.LocalScale() * scale);
  // An object from the pool may still have the speed an earlier mark gave it, so without a time
  // the template's speed is set again. A state of 2 seconds shown for 4 plays at 2 / 4 = 0.5.
  if (auto* animator = shown->Get<engine::Animator>())
    animator->speed = seconds > 0 ? animator->StateLength() / seconds : original->Need<engine::Animator>().speed;
}

Mark::Mark(const engine::Ref<engine::Object>& line, engine::Vec2 from, engine::Vec2 to, float width)
    : Mark(line, from) {
  if (!shown) return;
  shown->transform.SetUp(to - from);
  // Replaces the scale set by the other constructor. The length goes into the sprite's size
  // instead: from (0, 0) to (0, 5) gives a size of 1 by 5.
  shown->transform.SetLocalScale({width, 1, 1});
  shown->GetInChildren<engine::SpriteRenderer>()->SetSize({1, (to - from).Length()});
}

Mark& Mark::operator=(Mark&& other) noexcept {
  Hide();
  shown = std::exchange(other.shown, nullptr);
  return *this;
}

void Mark::TellOwner(engine::Component& owner) const {
  if (auto* sign = shown ? shown->GetInChildren<DangerSign>() : nullptr) sign->owner = owner;
}

void Mark::MoveTo(engine::Vec2 place) const {
  if (shown) shown->transform.SetPosition(place);
}

// The mark is taken by value, so it lives in the routine and its destructor hides it, whether the
// wait ends or the routine is stopped.
static engine::Routine Keep(Mark /*mark*/, float seconds) { co_await engine::Seconds(seconds); }

void Mark::LeaveTo(engine::Component& keeper, float seconds) {
  if (shown) keeper.Run(Keep(std::move(*this), seconds));
}

// shown is emptied before Despawn runs, so a second Hide has no object left to give back.
void Mark::Hide() { Utils::Despawn(std::exchange(shown, nullptr).Get()); }

}  // namespace ZD
