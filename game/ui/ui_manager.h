// Places the windows of a scene, knows which are open, and closes the topmost one on the back key. Each scene has one:
// the home screen's or the battle's. Windows are opened by Open<T>, see window.h.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/world.h"
#include "game/ui/ui_base.h"

namespace ZD {

class EarnEffect;
struct CurrencyChange;

class UIManager : public engine::Component {
 public:
  using OnLoaded = std::function<void(UIBase*)>;

  static UIManager* Current();  // none in a scene without windows
  static bool IsAtHome();

  // A copy of the template, or the window itself when it is kept. Its own Show follows. None for one that is kept and
  // open.
  UIBase* GetUI(UIBase* ui);
  UIBase* GetUIByPath(std::string_view resourcePath);
  // The same for a large window, loaded over several frames after a delay in game time; or its template alone.
  void GetUIByPathAsync(std::string resourcePath, OnLoaded onLoaded, float timeDelay = 0);
  void GetInstanceAsync(std::string resourcePath, OnLoaded onLoaded, float timeDelay = 0);

  void Close(UIBase& ui);  // it is about to: called by its Hide
  void CloseAllPopup();
  bool ExistPopup(const UIBase& ui) const;
  std::vector<UIBase*> OpenPopups() const;   // the topmost one last
  std::vector<UIBase*> OpenWindows() const;  // the screens, then those

  virtual void Back();  // the back key
  virtual void ShowExitPopup();
  bool allowBackKey = true;

  engine::Ref<EarnEffect> earnEffect;  // none in a scene without counters

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;
  void OnFrame() override;

 protected:
  virtual bool IsHome() const { return false; }

  engine::Ref<UIBase> mainUI;      // the scene's own screen
  engine::Ref<UIBase> popupExits;  // asks whether to leave

 private:
  void OnCurrencyChanged(const CurrencyChange& change);
  engine::Object& CanvasOf(const UIBase& ui) const;
  UIBase& Place(UIBase& ui);
  void LiftOverOthers(UIBase& popup) const;
  engine::Routine Load(std::string resourcePath, OnLoaded onLoaded, float timeDelay);

  static inline engine::Ref<UIManager> current;
  // The order of a canvas's Group is that of its popups.
  engine::Ref<engine::Object> canvasScene, canvasLowerPopup, canvasCurrencyPopup, canvasDialogPopup, canvasTopDialog;
  std::vector<engine::Ref<UIBase>> listUIPopup, listUISceneNavigation;  // the topmost one last
  std::map<std::string, engine::Ref<UIBase>> kept;                      // by the path of their template
};

}  // namespace ZD
