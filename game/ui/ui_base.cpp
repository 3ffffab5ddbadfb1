#include "game/ui/ui_base.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "game/ui/ui_manager.h"

namespace ZD {

// For windows that only open and close.
static const engine::Registered<UIBase> registered;

void UIBase::Fields(engine::FieldList& f) {
  f("animatorUI", animatorUI)("keepInScene", keepInScene)("buttonClose", buttonClose)("isScreen", isScreen);
  f("OnStartAnimationShow", OnStartAnimationShow)("OnFinishAnimationShow", OnFinishAnimationShow);
  f("OnStartAnimationClose", OnStartAnimationClose)("OnFinishAnimationClose", OnFinishAnimationClose);
  f("Hide", &UIBase::Hide);
}

void UIBase::Show() {
  if (buttonClose) {
    buttonClose->OnClick.Remove(this, &UIBase::Hide);
    buttonClose->OnClick.Add(this, &UIBase::Hide);
  }
  if (object.Parent()) object.SetSiblingIndex(static_cast<int>(object.Parent()->Children().size()) - 1);
  object.SetActive(true);
  sequence.Stop();
  sequence = Run(Open());
}

void UIBase::Hide() {
  if (UIManager* manager = UIManager::Current()) manager->Close(*this);
  if (currentState == States::Closing) return;
  sequence.Stop();
  sequence = Run(Close());
}

engine::Routine UIBase::Open() {
  currentState = States::Opening;
  OnStartAnimationShow.Raise();
  co_await Play("Open");
  currentState = States::Opened;
  OnFinishAnimationShow.Raise();
}

engine::Routine UIBase::Close() {
  currentState = States::Closing;
  OnStartAnimationClose.Raise();
  co_await Play("Close");
  currentState = States::Closed;
  OnFinishAnimationClose.Raise();
  if (keepInScene)
    object.SetActive(false);
  else
    object.Destroy();
}

engine::Routine UIBase::Play(const char* animation) {
  if (!animatorUI) {
    co_await engine::NextFrame();
    co_return;
  }
  animatorUI->Play(animation);
  co_await engine::RealSeconds(animatorUI->StateLength());
}

void UIBase::OnDisabled() {
  StopRoutines();
  currentState = States::Closed;
  if (buttonClose) buttonClose->OnClick.Clear();
  for (engine::Event<>* event :
       {&OnStartAnimationShow, &OnFinishAnimationShow, &OnStartAnimationClose, &OnFinishAnimationClose})
    event->Clear();
}

}  // namespace ZD
