// Opens the windows of a scene, knows which are open, and closes the topmost one on the back key. Each scene has one:
// the home screen's or the battle's.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/world.h"
#include "game/ui/ui_base.h"

namespace ZD {

class UIManager : public engine::Component {
 public:
  static UIManager* Current() { return current.Get(); }  // none in a scene without windows

  // A copy of the template, or the window itself when it is one of the scene's. Its own Show follows. None when there
  // is no such window, or when it is one of the scene's and open.
  UIBase* GetUI(UIBase* ui);
  template <class T>
  T* GetUI(std::string_view path) {
    const engine::Object* original = engine::World::Current().Template(path);
    return dynamic_cast<T*>(GetUI(original ? original->Get<T>() : nullptr));
  }
  void Close(UIBase& ui);  // it is about to: called by its Hide
  void CloseAllPopup();
  bool ExistPopup(const UIBase& ui) const;

  virtual void Back();  // the back key
  virtual void ShowExitPopup();
  bool allowBackKey = true;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { current = this; }
  void OnStarted() override;
  void OnFrame() override;

 protected:
  engine::Ref<UIBase> mainUI;      // the scene's own screen
  engine::Ref<UIBase> popupExits;  // asks whether to leave
  engine::Ref<engine::Object> canvasScene, canvasDialogPopup;

 private:
  static inline engine::Ref<UIManager> current;
  std::vector<engine::Ref<UIBase>> listUIPopup, listUISceneNavigation;  // the topmost one last
};

}  // namespace ZD
