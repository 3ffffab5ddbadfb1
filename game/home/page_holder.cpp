/*
 * Holds one page of the scroller and lets it sleep while it is out of sight.
 */
#include "game/home/page_holder.h"

#include <cmath>

#include "engine/core/world.h"
#include "engine/ui/rect.h"
#include "game/home/main_scroll_page.h"

namespace ZD {

static const engine::Registered<PageHolder> registered;

void PageHolder::Hold(int pageIndex) {
  index = pageIndex;
  // Copied asleep, the page stays inactive until Show or OnLateFrame wakes it.
  engine::Object& copy = object.world.CopyAsleep(*object.world.Template(PageType::At(index).path));
  copy.SetParent(&object, false);
  page = copy.Need<MainScrollPage>();
}

void PageHolder::Show() {
  isInFront = true;
  page->object.SetActive(true);
  page->OnScrollPageShow();
}

// The page stays active while it slides away; OnLateFrame puts it to sleep.
void PageHolder::Hide() {
  isInFront = false;
  page->OnScrollPageHide();
}

void PageHolder::OnLateFrame() {
  const engine::Rect& rect = object.Need<engine::Rect>();
  // With a width of 720, an offset of 718 keeps the page awake and 719 lets it sleep.
  page->object.SetActive(isInFront || std::abs(rect.Position().x) < rect.Width() - 1);
}

}  // namespace ZD
