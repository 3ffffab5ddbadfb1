// A window: a screen or a popup, with its life from opening to closed. See window.h for how one is opened.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

// A window whose Show takes arguments hides the plain one on purpose: it can't be opened empty.
#pragma clang diagnostic ignored "-Woverloaded-virtual"

namespace engine {
class Animator;
class Button;
}  // namespace engine

namespace ZD {

// Where a popup stands, from back to front. A scene that lacks the canvas takes Dialog. Whatever its canvas, a popup
// covers those that were opened before it.
enum class ECanvas {
  Lower,     // below the player's counters: where something is spent
  Currency,  // just above them
  Dialog,
  Top
};

class UIBase : public engine::Component {
 public:
  enum class States { Opening, Opened, Closing, Closed };
  static constexpr const char *STATE_OPEN = "Open", *STATE_CLOSE = "Close";

  virtual void Show();
  virtual void Hide();  // from here on it takes no more taps

  bool IsScreen() const { return isScreen; }
  bool KeepInScene() const { return keepInScene; }
  ECanvas Canvas() const { return canvas; }
  States CurrentState() const { return currentState; }
  void AddCanvas(int sortingOrder);  // lifts it to that order of the layer "UI", unless it is higher already

  // What code adds to them ends when the window is closed.
  engine::Event<> OnStartAnimationShow, OnFinishAnimationShow, OnStartAnimationClose, OnFinishAnimationClose;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  engine::Button* ButtonClose();  // none when the window has none

 private:
  engine::Routine AnimationShow();
  engine::Routine AnimationClose();
  engine::Routine Play(const char* animation);
  void TakeTaps(bool on);

  engine::Ref<engine::Animator> animatorUI;  // plays "Open" and "Close"; the object's own unless another is named
  engine::Ref<engine::Button> buttonClose;   // the one that is called "Close" unless another is named
  ECanvas canvas = ECanvas::Dialog;
  bool keepInScene = false;  // switched off when it is closed, to be opened again; else it goes
  bool isScreen = false;     // a root of the scene that the back key doesn't leave; else it is a popup over one
  States currentState = States::Closed;
  engine::RoutineHandle sequence;
};

}  // namespace ZD
