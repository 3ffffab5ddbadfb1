// Asks whether to leave: the game at home, the battle in a battle, each mode in its own words.
#pragma once

#include <functional>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class PopupExits : public UIBase {
 public:
  void Show() override;  // closes at once in battles that aren't left this way
  void ActionOK();
  void ActionCancel() { Hide(); }
  // Stops the match while the window is open, unless another window has stopped it already.
  static void HoldMatch(UIBase& window);

  void Fields(engine::FieldList& f) override;

 private:
  void Ask(const char* titleKey, const char* messageKey, std::function<void()> actionOK);
  void ShowExitGame();
  void ShowExitGameplay();

  void PauseBattle();
  void ResumeBattle();
  void HideForGood();

  engine::Ref<engine::Label> labelTitle, labelDesc;
  std::function<void()> ActionEventOK;
};

}  // namespace ZD
