/*
 * Shows a skill either as a button with a draining timer ring or as a marker that remembers its
 * skill for whoever asks.
 */
#include "game/modes/survival/skill_elements.h"

#include "engine/render/sprite.h"
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "game/data/tables/skills.h"

namespace ZD {

static const engine::Registered<IconElementUI> registeredButton;
static const engine::Registered<IconMapElement> registeredMarker;

void IconElementUI::Fields(engine::FieldList& f) {
  f("icon", icon)("fillTimerImg", fillTimerImg)("buttonSelect", buttonSelect);
}

void IconElementUI::SetIcon(const engine::Asset<engine::Picture>& picture) { icon->picture = picture; }

void IconElementUI::InitTimeCounter(float seconds) {
  // A countdown still running would go on writing the same fill, so it is stopped before the ring
  // is refilled.
  engine::KillTweens(*fillTimerImg);
  fillTimerImg->fill = 1;
  engine::FillTo(*fillTimerImg, 0, seconds).Ease(engine::EEase::Linear);
}

void IconElementUI::SetEvent(std::function<void()> action) {
  // Clearing first leaves one action per tap, however often the button is reused.
  buttonSelect->OnClick.Clear();
  buttonSelect->OnClick.Add(this, std::move(action));
}

void IconElementUI::SetSkill(IDSkill skill, std::function<void(IDSkill)> action) {
  SetEvent([skill, action] { action(skill); });
}

void IconElementUI::OnDisabled() {
  // The image may be unset; a running tween must not go on changing a disabled element.
  if (fillTimerImg) engine::KillTweens(*fillTimerImg);
}

void IconMapElement::Fields(engine::FieldList& f) { f("_sprite", sprite); }

void IconMapElement::Init(IDSkill skill) {
  cachedSkill = skill;
  sprite->picture = Tables::dataSkills->GetSkillInfo(skill).skillIcon;
}

}  // namespace ZD
