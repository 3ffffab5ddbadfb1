// A column of buttons at the side of the battle page. Folded it shows its first ones, and one dot for all the others;
// unfolded it is as long as it has room, and scrolls beyond that.
#pragma once

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace engine {
class Rect;
}

namespace ZD {

class HomeButtons;
class NotifyDot;

class UIExpandMainMenuButton : public engine::Component {
 public:
  void OpenMenu();
  void CloseMenu();
  void InitView();  // folds it at once

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override { InitView(); }

 private:
  void CheckNoneButton(bool isOpen);
  float Height(bool isOpen) const;
  void Slide(bool isOpen);

  float timeTranslate = 1;  // seconds
  int shownFolded = 1;      // buttons
  engine::Ref<HomeButtons> sizeView;
  engine::Ref<engine::Rect> maskView;
  engine::Ref<engine::Object> btnOpen, btnClose, bgShow;
  engine::Ref<NotifyDot> iconNoti;
  engine::Tween sliding;
};

}  // namespace ZD
