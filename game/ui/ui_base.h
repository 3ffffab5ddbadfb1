// A window: a screen or a popup, with its life from opening to closed. One is opened by the scene's UIManager, then
// filled and shown:
//   if (auto* end = UIManager::Current()->GetUI<UIPopupEndBattleCampaign>("UI/EndCampaign")) end->Show(coins);
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace engine {
class Animator;
class Button;
}  // namespace engine

namespace ZD {

class UIBase : public engine::Component {
 public:
  enum class States { Opening, Opened, Closing, Closed };

  virtual void Show();
  virtual void Hide();

  bool IsScreen() const { return isScreen; }
  bool KeepInScene() const { return keepInScene; }
  States CurrentState() const { return currentState; }

  // What code adds to them ends when the window is closed.
  engine::Event<> OnStartAnimationShow, OnFinishAnimationShow, OnStartAnimationClose, OnFinishAnimationClose;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  engine::Ref<engine::Button> buttonClose;

 private:
  engine::Routine Open();
  engine::Routine Close();
  engine::Routine Play(const char* animation);

  engine::Ref<engine::Animator> animatorUI;  // plays "Open" and "Close"
  bool keepInScene = false;  // switched off when it is closed, to be opened again; else it was a copy, and goes
  bool isScreen = false;     // fills the screen; else it is a popup over one
  States currentState = States::Closed;
  engine::RoutineHandle sequence;
};

}  // namespace ZD
