#include "game/battle_ui/skills/skill_buttons.h"

#include <utility>

#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/skills/skill_service.h"
#include "game/data/tables/skills.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<UISkillItems> registeredButton;
static const engine::Registered<ImageIconFill> registeredFill;
static const engine::Registered<ItemSkillView> registeredView;

static engine::Routine Fill(engine::Ref<engine::Image> image, float seconds) {
  for (float left = seconds; left > 0;) {
    left -= engine::DeltaTime();
    image->fill = std::min(1 - left / seconds, 1.0f);
    co_await engine::NextFrame();
  }
}

// --- UISkillItems

void UISkillItems::Fields(engine::FieldList& f) {
  f("icons", icons)("iconsFill", iconsFill)("spriteDefault", spriteDefault)("buttonSelect", buttonSelect);
  f("cachedCounterTimer", cachedCounterTimer)("Press", &UISkillItems::Press);
}

void UISkillItems::Init(IDSkill skill) {
  cachedSkill = skill;
  icons->picture = iconsFill->picture = Tables::dataSkills->GetSkillInfo(skill).skillIcon;
  iconsFill->SetEnabled(true);
  EndCooling(1);
}

void UISkillItems::AddEvent(std::function<void()> action) {
  cachedCounterTimer = 10;
  atNextPress.push_back(std::move(action));
}

void UISkillItems::ResetCounterTut(std::function<void()> action) {
  EndCooling(1);
  atNextPress.push_back(std::move(action));
}

void UISkillItems::EndCooling(float fill) {
  StopRoutines();
  iconsFill->fill = fill;
  buttonSelect->SetInteractable(true);
}

void UISkillItems::Press() {
  if (cachedSkill && GameplayManager::IsRunning() && GameplayManager::Instance->CurrenTank()->IsAlive()) {
    SkillService::Instance->ExcuteSkill(*cachedSkill, GameplayManager::Instance->CurrenTank().Get());
    Run(ActiveSkill(cachedCounterTimer));
  }
  for (const auto& action : std::exchange(atNextPress, {})) action();
}

engine::Routine UISkillItems::ActiveSkill(float seconds) {
  buttonSelect->SetInteractable(false);
  co_await Fill(iconsFill, seconds);
  buttonSelect->SetInteractable(true);
}

void UISkillItems::OnDisabled() {
  StopRoutines();
  cachedSkill.reset();
  atNextPress.clear();
  if (!icons || !iconsFill) return;
  icons->picture = spriteDefault;
  iconsFill->SetEnabled(false);
}

// --- ImageIconFill

void ImageIconFill::Fields(engine::FieldList& f) { f.Required("iconFill", iconFill); }

void ImageIconFill::SetActive(float seconds) {
  if (seconds <= 0) return;
  StopRoutines();
  Run(ActiveFill(seconds));
}

engine::Routine ImageIconFill::ActiveFill(float seconds) {
  co_await Fill(iconFill, seconds);
  iconFill->fill = 0;
}

void ImageIconFill::OnDisabled() {
  StopRoutines();
  if (iconFill) iconFill->object.SetActive(true);
}

// --- ItemSkillView

void ItemSkillView::Fields(engine::FieldList& f) {
  f("iconSkill", iconSkill)("skillName", skillName)("skillDesc", skillDesc)("buttonSelect", buttonSelect);
}

void ItemSkillView::Init(IDSkill skill, std::function<void(IDSkill)> select) {
  const SkillInfo& info = Tables::dataSkills->GetSkillInfo(skill);
  iconSkill->picture = info.skillIcon;
  skillName->SetText(info.Name());
  skillDesc->SetMarkup(info.Desc());
  buttonSelect->OnClick.Clear();
  if (select) buttonSelect->OnClick.Add(this, std::function<void()>([select, skill] { select(skill); }));
}

void ItemSkillView::OnDisabled() {
  if (buttonSelect) buttonSelect->OnClick.Clear();
}

}  // namespace ZD
