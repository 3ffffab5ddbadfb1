// A choice among a few skills while the battle stands still. It grants nothing: whoever opens it is told which.
#pragma once

#include <functional>
#include <vector>

#include "game/data/ids/skill_ids.h"
#include "game/ui/ui_base.h"

namespace ZD {

class ButtonCommon;

class UIGameplaySelectSkill : public UIBase {
 public:
  // As many skills as it has buttons, at most. The last is called when it begins to close; both may be empty.
  void Show(const std::vector<IDSkill>& listSkill, std::function<void(IDSkill)> selectSkill,
            std::function<void()> callBack = {});
  void Hide() override;

  void Fields(engine::FieldList& f) override;

 protected:
  virtual void Leave() { Hide(); }  // after a choice

 private:
  std::vector<engine::Ref<ButtonCommon>> buttonSkill;
};

// Gone at once after a choice, without calling back.
class UISelectSkillTutorial : public UIGameplaySelectSkill {
 protected:
  void Leave() override;
};

}  // namespace ZD
