/*
 * Shows a battle text that moves for as long as its animator's state lasts and then despawns
 * itself. InitValue or InitString sets the words and Play starts the motion: a straight rise
 * without jumpText, or a hop with distances drawn from its ranges.
 */
#include "game/battle/effects/display_text_battle.h"

#include <cmath>

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/render/text.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<AnimatedJumpText> registeredJump;
static const engine::Registered<DisplayTextBattle> registered;

static float Between(engine::Vec2 range) { return engine::RandomFloat(range.x, range.y); }

void AnimatedJumpText::Fields(engine::FieldList& f) {
  f("MinMaxValueHeight", MinMaxValueHeight)("MinMaxValueWidth", MinMaxValueWidth);
  f("MinMaxValueJumpPower", MinMaxValueJumpPower)("MinMaxValueStartPos_x", MinMaxValueStartPos_x);
  f("MinMaxValueStartPox_y", MinMaxValueStartPox_y)("curve", curve);
}

void DisplayTextBattle::Fields(engine::FieldList& f) {
  BaseEffect::Fields(f);
  f("textUI", textUI)("textDesc", textDesc)("jumpText", jumpText)("animator", animator);
}

void DisplayTextBattle::OnDisabled() {
  // A tween left running could still call Despawn when the text is in use again.
  engine::KillTweens(object);
  InitString("");
}

// Needs textUI. In the default rounding mode halves go to the even neighbour: 12.6 gives 13, but
// 2.5 gives 2.
void DisplayTextBattle::InitValue(std::string_view prefix, float value) {
  textUI->SetText(std::string(prefix) + std::to_string(std::lrint(value)));
}

void DisplayTextBattle::InitString(std::string_view value) {
  if (textUI) textUI->SetText(value);
  if (textDesc) textDesc->SetText(value);
}

void DisplayTextBattle::Play(const engine::Vec3& position) {
  BaseEffect::Play(position);
  engine::Vec3 place = transform.Position();
  // Both ways of moving take this time, so the animator is needed with or without jumpText.
  float seconds = animator->StateLength();
  auto end = [this] { Despawn(); };
  if (!jumpText) {
    place = {place.x + engine::RandomFloat(-0.15f, 0.15f), place.y + engine::RandomFloat(0.2f, 0.3f)};
    transform.SetPosition(place);
    engine::MoveTo(transform, place + engine::Vec3(0, 1), seconds).Ease(engine::EEase::InOutQuad).OnComplete(end);
    return;
  }
  const AnimatedJumpText& jump = *jumpText;
  engine::Vec2 way{Between(jump.MinMaxValueWidth), Between(jump.MinMaxValueHeight)};
  float power = Between(jump.MinMaxValueJumpPower);
  engine::Vec2 start{Between(jump.MinMaxValueStartPos_x), Between(jump.MinMaxValueStartPox_y)};
  // A start of -0.1 with a width of 0.7 ends 0.8 to the left of where it was played.
  if (start.x < 0) way.x = -way.x;  // on to the side where it began
  place = {place.x + start.x, place.y + start.y};
  transform.SetPosition(place);
  engine::JumpTo(transform, place + way, -power, seconds).Ease(jump.curve).OnComplete(end);
}

}  // namespace ZD
