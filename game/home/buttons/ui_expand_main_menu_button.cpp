/*
 * Folds and unfolds a column of buttons by changing the height of the mask over it. Both ways go
 * through CheckNoneButton, which ends a running slide, sets the open and close buttons and returns
 * the scroll to its start; after that InitView sets the height at once, while Slide animates it.
 * When buttons come or go, the column folds, since the old height no longer fits.
 */
#include "game/home/buttons/ui_expand_main_menu_button.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/layouts.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/home/buttons/home_buttons.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<UIExpandMainMenuButton> registered;

void UIExpandMainMenuButton::Fields(engine::FieldList& f) {
  f("timeTranslate", timeTranslate)("shownFolded", shownFolded)("sizeView", sizeView)("maskView", maskView);
  f("btnOpen", btnOpen)("btnClose", btnClose)("bgShow", bgShow)("iconNoti", iconNoti);
  f("OpenMenu", &UIExpandMainMenuButton::OpenMenu)("CloseMenu", &UIExpandMainMenuButton::CloseMenu);
}

void UIExpandMainMenuButton::OnStarted() {
  InitView();
  sizeView->OnChange.Add(this, &UIExpandMainMenuButton::InitView);
  iconNoti->Watch([this] { return sizeView->IsWaitingAfter(shownFolded); });
}

void UIExpandMainMenuButton::InitView() {
  if (!maskView || !sizeView) return;  // they go with the scene
  CheckNoneButton(false);
  maskView->SetHeight(Height(false));
}

void UIExpandMainMenuButton::OpenMenu() { Slide(true); }
void UIExpandMainMenuButton::CloseMenu() { Slide(false); }

void UIExpandMainMenuButton::Slide(bool isOpen) {
  CheckNoneButton(isOpen);
  sliding = engine::SizeTo(*maskView, {maskView->Width(), Height(isOpen)}, timeTranslate).InRealTime();
}

void UIExpandMainMenuButton::CheckNoneButton(bool isOpen) {
  // A slide still under way would otherwise go on changing the height that InitView sets right
  // after.
  sliding.Kill();
  const bool hasMore = sizeView->Count() > shownFolded;
  btnOpen->SetActive(hasMore && !isOpen);
  btnClose->SetActive(hasMore && isOpen);
  bgShow->SetActive(hasMore);
  // The scroll belongs to the parent of the buttons' object. Folded, it can't be dragged, so the
  // first buttons stay the ones in view.
  engine::Scroll& scroll = sizeView->object.Parent()->Need<engine::Scroll>();
  scroll.canDrag = isOpen;
  scroll.Stop();
  scroll.SetOffset({});
}

float UIExpandMainMenuButton::Height(bool isOpen) const {
  const engine::Grid& grid = sizeView->object.Need<engine::Grid>();
  // For example, with a top padding of 10, cells of 100 and gaps of 8, three buttons give 10 + 3 *
  // 108 - 8 = 326. The result is capped at this object's own height.
  const int count = isOpen ? sizeView->Count() : std::min(sizeView->Count(), shownFolded);
  // Without the last gap, into which the dot of the next button reaches.
  const float height = grid.padding.top + static_cast<float>(count) * (grid.cell.y + grid.spacing.y) - grid.spacing.y;
  return std::min(height, object.Need<engine::Rect>().Height());
}

}  // namespace ZD
