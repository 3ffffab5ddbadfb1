// The windows of the home screen, and what other screens there share.
#pragma once

#include <string>

#include "game/core/sole.h"
#include "game/ui/ui_manager.h"

namespace engine {
class Group;
}

namespace ZD {

class UIHomeManager : public UIManager {
 public:
  static inline Sole<UIHomeManager> Instance;  // none outside of the home screen

  void ShowUI(bool isShow);  // all of the home screen, below its windows
  bool IsUIShown() const;
  void ActiveLockTouch(bool isActive);  // while it is on, nothing can be touched
  void ActiveSrollMain(bool isActive);  // allows or forbids swiping the pages

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 private:
  bool IsHome() const override { return true; }
  void PlayerLevelUp(const std::string& gained);

  engine::Ref<engine::Object> canvasLockTouch;
  engine::Ref<engine::Group> canvasGroup;
};

}  // namespace ZD
