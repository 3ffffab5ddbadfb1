#include "game/ui/toast/toast_manager.h"

#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/core/singleton.h"
#include "game/ui/toast/toast_element.h"

namespace ZD {

// The canvas that all toasts hang in.
class Toasts : public Singleton<Toasts> {
 public:
  static constexpr const char* PATH = "UI/Toasts";

  engine::Ref<ToastElement> element, elementMiddle;
  engine::Ref<ElementPopupMessage> elementPopupMessage;
  float topStartPosY = 540, topDesPosY = 500;
  float timeDestroy = 2;  // seconds until one fades

  template <class Element>
  Element& Add(const engine::Ref<Element>& original) {
    std::erase(lstToastElement, nullptr);
    Element& made = object.world.Copy(original->object, &object).template Need<Element>();
    lstToastElement.emplace_back(&made);
    return made;
  }

  void Fields(engine::FieldList& f) override {
    f("element", element)("elementMiddle", elementMiddle)("elementPopupMessage", elementPopupMessage);
    f("topStartPosY", topStartPosY)("topDesPosY", topDesPosY)("timeDestroy", timeDestroy);
  }
  void OnStarted() override {
    if (GameManager::Instance) GameManager::Instance->OnChangeScene.Add(this, &Toasts::Clear);
  }

 private:
  void Clear() {
    for (const auto& toast : std::exchange(lstToastElement, {}))
      if (toast) toast->object.Destroy();
  }
  std::vector<engine::Ref<ToastElement>> lstToastElement;
};

static const engine::Registered<Toasts> registered;

void ToastManager::ShowMessage(std::string_view msg) {
  Toasts* toasts = Toasts::Instance();
  if (!toasts) return;
  ToastElement& toast = toasts->Add(toasts->element);
  toast.ShowMsg(msg, toasts->topStartPosY, toasts->topDesPosY, toasts->timeDestroy);
  toast.LeaveToNextWindow();
}

void ToastManager::ShowKey(std::string_view key) { ShowMessage(engine::Translate(key)); }

void ToastManager::ShowMessageMiddle(std::string_view msg, engine::Color color, float startPos, float destroyPos) {
  if (Toasts* toasts = Toasts::Instance())
    toasts->Add(toasts->elementMiddle).Colored(color).ShowMsg(msg, startPos, destroyPos, toasts->timeDestroy);
}

void PopupMessage::ShowMessage(std::string_view msg, float fontSize, float timeDestroy) {
  ShowMessage(msg, engine::Color(), fontSize, timeDestroy);
}

void PopupMessage::ShowMessage(std::string_view msg, engine::Color color, float fontSize, float timeDestroy) {
  if (const Toasts* toasts = Toasts::Instance())
    ShowMessage(msg, color, toasts->topStartPosY, toasts->topDesPosY, fontSize, timeDestroy);
}

void PopupMessage::ShowMessage(std::string_view msg, engine::Color color, float startPos, float destroyPos,
                               float fontSize, float timeDestroy) {
  if (Toasts* toasts = Toasts::Instance())
    toasts->Add(toasts->elementPopupMessage)
        .Sized(fontSize)
        .Colored(color)
        .ShowMsg(msg, startPos, destroyPos, timeDestroy);
}

}  // namespace ZD
