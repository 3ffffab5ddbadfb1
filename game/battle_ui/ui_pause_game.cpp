#include "game/battle_ui/ui_pause_game.h"

#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/skills/icon_skill.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/data/tables/skills.h"
#include "game/modes/skills/skill_service.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const RegisteredWindow<UIPauseGame> registered{"Battle/Pause", {.inBattle = true}};

void UIPauseGame::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("parentIconSkill", parentIconSkill)("prefIconSkill", prefIconSkill)("tooltip", tooltip);
  f("BackScene", &UIPauseGame::BackScene)("CloseTooltip", &UIPauseGame::CloseTooltip);
}

void UIPauseGame::Show() {
  OnStartAnimationClose.Add(UIGameplayManager::Instance.Get(), &UIGameplayManager::ShowPopupResumeBattle);
  ShowSkills();
  CloseTooltip();
  UIBase::Show();
}

void UIPauseGame::ShowSkills() {
  constexpr int PLACES = 24;
  const std::vector<IDSkill>& skills = SkillService::Instance->ActiveSkills();
  int shown = 0;
  for (int index = 0; index < std::ssize(skills); ++index) {
    if (!Tables::dataSkills->GetSkillInfo(skills[index]).canShowUI) continue;
    IconSkill& icon = AddIcon();
    icon.index = index;
    icon.indexShowUI = shown++;
    icon.skillOnClick.Add(this, &UIPauseGame::ToggleTooptip);
    icon.InitSkill(skills[index]);
  }
  for (; shown < PLACES; ++shown) AddIcon().skillOnClick.Add(this, &UIPauseGame::CloseTooltip);
}

IconSkill& UIPauseGame::AddIcon() {
  return object.world.Copy(prefIconSkill->object, parentIconSkill.Get()).Need<IconSkill>();
}

void UIPauseGame::ToggleTooptip(IconSkill& icon) { tooltip->Toggle(icon); }
void UIPauseGame::CloseTooltip() { tooltip->OffTooltip(); }

void UIPauseGame::BackScene() {
  OnStartAnimationClose.Clear();
  GameplayManager& director = *GameplayManager::Instance;
  director.SetState(GameState::GameOver);
  if (auto tank = director.CurrenTank(); tank && tank->IsAlive()) {
    tank->SetImmortaling(true);
    tank->SetCanShoot(false);
  }
  Hide();
  UIGameplayManager::Instance->ShowPopupEndBattle_Campaign(false);
}

}  // namespace ZD
