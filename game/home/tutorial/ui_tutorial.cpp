/*
 * Shows the guide over one control and follows it frame by frame. ActiveTutorial takes the target,
 * and OnLateFrame then checks whether it still exists, whether a window hides it, and where it is.
 * Cover switches the dimming and the lifting of the control together. A tap on the control starts
 * GiveUp, which postpones the step unless the guide moves on to another control first.
 */
#include "game/home/tutorial/ui_tutorial.h"

#include "engine/core/world.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/core/game_manager.h"
#include "game/home/tutorial/tutorial_controller.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using engine::Group;
using engine::Rect;

static const engine::Registered<UITutorial> registered;

void UITutorial::Fields(engine::FieldList& f) {
  f("gBG", gBG)("transCircle", transCircle)("hand", hand)("bubble", bubble)("txtHint", txtHint);
}

UITutorial& UITutorial::Make() {
  engine::World& world = engine::World::Current();
  return world.Copy(*world.Template("Tutorial/Guide")).Need<UITutorial>();
}

void UITutorial::OnCreated() { engine::Button::Clicked.Add(this, &UITutorial::OnAnyClick); }

void UITutorial::ActiveTutorial(engine::Transform& trans, const char* hintKey) {
  // Comes before the target changes, so that the old control gets its own sorting back.
  Cover(false);
  givingUp.Stop();
  target = trans.object;
  bubble->object.SetActive(hintKey);
  if (hintKey) txtHint->SetKey(hintKey);
  object.SetActive(true);
  Cover(!IsBehindWindow());
  PointAtTarget();
}

void UITutorial::HideCircleTutorial() {
  // RemoveCanvas needs the target, so it is let go only afterwards.
  Cover(false);
  target = nullptr;
  object.SetActive(false);
}

bool UITutorial::IsCovering() const { return gBG->IsActive(); }

void UITutorial::OnLateFrame() {
  if (!target || !target->IsActiveInScene()) return TutorialController::Current().HideTutorial();
  Cover(!IsBehindWindow());
  PointAtTarget();
}

bool UITutorial::IsBehindWindow() const {
  if (GameManager::Instance->IsShowDialog) return true;
  const auto popups = UIManager::Current()->OpenPopups();
  // Only the last popup is looked at; a control inside it can still be pointed at.
  return !popups.empty() && !target->IsBelow(popups.back()->object);
}

void UITutorial::Cover(bool on) {
  // Without this, a second AddCanvas would store the lifted sorting as the one to restore.
  if (on == IsCovering()) return;
  gBG->SetActive(on);
  on ? AddCanvas() : RemoveCanvas();
}

void UITutorial::AddCanvas() {
  Group& group = Group::On(*target);
  sortingBefore = group.sorting;
  wasLifted = group.lifted;
  group.Lift(engine::SortingLayer("Tutorials"), 997);
}

void UITutorial::RemoveCanvas() {
  if (!target) return;
  Group& group = Group::On(*target);
  group.sorting = sortingBefore;
  group.lifted = wasLifted;
}

// The hand comes from the middle of the screen, and the hint stands beyond it.
void UITutorial::PointAtTarget() {
  constexpr float HINT_AWAY = 290;
  const Rect& control = target->Need<Rect>();
  transCircle->transform.SetPosition(target->transform.ToWorld(control.LocalBox().Center()));
  const float y = transCircle->Need<Rect>().Position().y;
  // Above or below the middle decides the side: a control at y -400 gets its hint at -110, one at
  // 200 gets it at -90.
  const bool isLow = y < 0;
  hand->transform.SetLocalScale({1, isLow ? -1.0f : 1.0f, 1});
  bubble->SetPosition({0, y + (isLow ? HINT_AWAY : -HINT_AWAY)});
}

void UITutorial::OnAnyClick(engine::Button& button) {
  // The click may come from a button inside the target. Further taps don't restart the wait that
  // is already running.
  if (target && (&button.object == target.Get() || button.object.IsBelow(*target)) && givingUp.IsDone())
    givingUp = Run(GiveUp());
}

engine::Routine UITutorial::GiveUp() {
  co_await engine::RealSeconds(1);
  TutorialController::Current().Postpone();
}

}  // namespace ZD
