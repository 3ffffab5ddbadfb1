// The page with the cards of the side modes, one below the other.
#pragma once

#include "game/home/main_scroll_page.h"
#include "game/ui/home/icon_notify.h"

namespace engine {
class Rect;
class Scroll;
}  // namespace engine

namespace ZD {

class PageMode : public MainScrollPage {
 public:
  void SnapTo(const engine::Rect& target, bool isAnimated);  // brings a card to the top
  void SnapTo_WB(bool isAnimated);

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Ref<engine::Rect> wbArea;  // the world boss's card
  engine::Ref<engine::Scroll> scrollRect;
  engine::Ref<engine::Rect> contentPanel;
};

// A side mode can be played, or has rewards.
struct IconNotifyModePlay : IconNotify<IconNotifyModePlay> {
  static bool IsWaiting();
};

}  // namespace ZD
