/*
 * Sizes and places the piece by the width that the bar has at the moment of the call.
 */
#include "game/ui/widgets/preview_bar.h"

#include "engine/ui/rect.h"

namespace ZD {

static const engine::Registered<PreviewBar> registered;

void PreviewBar::Fields(engine::FieldList& f) { f("barBack", barBack)("preview", preview); }

void PreviewBar::SetRatio(float ratio) {
  // On a bar 200 wide, 0.25 gives 50, while 0 and 1.5 both give 100.
  preview->SetWidth(barBack->Width() * (ratio > 0 && ratio <= 1 ? ratio : 0.5f));
}

void PreviewBar::UpdatePreviewPosition(float ratio) {
  preview->SetPosition({barBack->Width() * ratio, preview->Position().y});
}

}  // namespace ZD
