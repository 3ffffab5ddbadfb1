#include "game/battle_ui/skills/ui_gameplay_select_skill.h"

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "game/ui/widgets/button_common.h"
#include "game/ui/window.h"

namespace ZD {

template <class Window>
static void Sample() {
  Open<Window>(std::vector{IDSkill::Multishot, IDSkill::Flame_Strike, IDSkill::Guardian}, nullptr);
}
static const RegisteredWindow<UIGameplaySelectSkill> registered{
    "Battle/Skills/Choice", {.sample = Sample<UIGameplaySelectSkill>, .inBattle = true}};
static const RegisteredWindow<UISelectSkillTutorial> registeredTutorial{
    "Battle/Skills/FirstChoice", {.sample = Sample<UISelectSkillTutorial>, .inBattle = true}};

void UIGameplaySelectSkill::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("buttonSkill", buttonSkill);
}

void UIGameplaySelectSkill::Show(const std::vector<IDSkill>& listSkill, std::function<void(IDSkill)> selectSkill,
                                 std::function<void()> callBack) {
  for (size_t i = 0; i < listSkill.size(); ++i) {
    ButtonCommon& button = *buttonSkill.at(i);
    button.object.SetActive(true);
    button.SetInfor(listSkill[i]);
    button.SetEvent([this, selectSkill, skill = listSkill[i]] {
      engine::SetTimeScale(1);
      if (selectSkill) selectSkill(skill);
      Leave();
    });
  }
  if (callBack) OnStartAnimationClose.Add(this, std::move(callBack));
  OnFinishAnimationShow.Add(this, std::function<void()>([] { engine::SetTimeScale(0); }));
  UIBase::Show();
}

void UIGameplaySelectSkill::Hide() {
  engine::SetTimeScale(1);
  UIBase::Hide();
}

void UISelectSkillTutorial::Leave() {
  OnStartAnimationClose.Clear();
  Hide();
  object.Destroy();
}

}  // namespace ZD
