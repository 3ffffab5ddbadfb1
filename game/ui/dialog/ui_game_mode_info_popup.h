// Explains a mode, or shows any other longer text that a feature has for who asks.
#pragma once

#include <string_view>

#include "game/core/game_mode.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class Rect;
class Scroll;
}  // namespace engine

namespace ZD {

class UIGameModeInfoPopup : public UIBase {
 public:
  void ShowData(EModeGamePlay mode);
  void ShowData(std::string_view text);  // translated, with its marks
  void SetHeight(float height);

  void Fields(engine::FieldList& f) override;

 private:
  void FitHeight();
  engine::Routine HoldScrolling();

  engine::Ref<engine::Scroll> croll;
  engine::Ref<engine::Label> txtContent;
  engine::Ref<engine::Rect> background;
  float fullHeight = 0;  // the template's
};

// Each answers its window; none in a scene without windows.
UIGameModeInfoPopup* ShowUI_GameModeInfo(EModeGamePlay mode);
UIGameModeInfoPopup* ShowInfoContent(std::string_view content);
UIGameModeInfoPopup* ShowInfoContentMini(std::string_view content);

}  // namespace ZD
