#include "game/ui/ui_base.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "engine/ui/group.h"
#include "engine/ui/tap_series.h"
#include "game/ui/ui_manager.h"

namespace ZD {

void UIBase::Fields(engine::FieldList& f) {
  f("animatorUI", animatorUI)("keepInScene", keepInScene)("buttonClose", buttonClose)("isScreen", isScreen);
  f("canvas", canvas);
  f("OnStartAnimationShow", OnStartAnimationShow)("OnFinishAnimationShow", OnFinishAnimationShow);
  f("OnStartAnimationClose", OnStartAnimationClose)("OnFinishAnimationClose", OnFinishAnimationClose);
  f("Hide", &UIBase::Hide);
}

// In the window's frame, not in what the frame holds: a tooltip in there closes only itself.
static engine::Button* FindClose(const engine::Object& window) {
  for (const engine::Object* frame : window.Children())
    if (const engine::Object* close = frame->Name() == "Close" ? frame : frame->Child("Close"))
      return close->Get<engine::Button>();
  return nullptr;
}

engine::Button* UIBase::ButtonClose() {
  if (!buttonClose) buttonClose = FindClose(object);
  return buttonClose.Get();
}

void UIBase::AddCanvas(int sortingOrder) {
  engine::Group& group = engine::Group::On(object);
  const engine::SortingLayer layer("UI");
  if (group.lifted && group.sorting.layer.Number() > layer.Number()) return;
  group.Lift(layer, group.lifted ? std::max(sortingOrder, group.sorting.order) : sortingOrder);
}

void UIBase::TakeTaps(bool on) {
  if (auto* group = Get<engine::Group>()) group->interactable = on;
}

void UIBase::Show() {
  if (engine::Button* close = ButtonClose()) {
    close->OnClick.Remove(this, &UIBase::Hide);
    close->OnClick.Add(this, &UIBase::Hide);
  }
  if (object.Parent()) object.SetSiblingIndex(static_cast<int>(object.Parent()->Children().size()) - 1);
  object.SetActive(true);
  TakeTaps(true);
  sequence.Stop();
  sequence = Run(AnimationShow());
}

void UIBase::Hide() {
  if (UIManager* manager = UIManager::Current()) manager->Close(*this);
  if (currentState == States::Closing || !object.IsActiveInScene()) return;
  TakeTaps(false);
  engine::TapSeries::Current().HasClosed();
  sequence.Stop();
  sequence = Run(AnimationClose());
}

engine::Routine UIBase::AnimationShow() {
  currentState = States::Opening;
  OnStartAnimationShow.Raise();
  co_await Play(STATE_OPEN);
  currentState = States::Opened;
  OnFinishAnimationShow.Raise();
}

engine::Routine UIBase::AnimationClose() {
  currentState = States::Closing;
  OnStartAnimationClose.Raise();
  co_await Play(STATE_CLOSE);
  currentState = States::Closed;
  OnFinishAnimationClose.Raise();
  if (keepInScene)
    object.SetActive(false);
  else
    object.Destroy();
}

engine::Routine UIBase::Play(const char* animation) {
  engine::Animator* animator = animatorUI ? animatorUI.Get() : Get<engine::Animator>();
  if (!animator) {
    co_await engine::NextFrame();
    co_return;
  }
  animator->Play(animation);
  co_await engine::RealSeconds(animator->StateLength());
}

void UIBase::OnDisabled() {
  StopRoutines();
  currentState = States::Closed;
  TakeTaps(true);
  if (buttonClose) buttonClose->OnClick.Clear();
  for (engine::Event<>* event :
       {&OnStartAnimationShow, &OnFinishAnimationShow, &OnStartAnimationClose, &OnFinishAnimationClose})
    event->Clear();
}

}  // namespace ZD
