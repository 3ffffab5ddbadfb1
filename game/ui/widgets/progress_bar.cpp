/*
 * Moves the slider on its own object to the share that is done, and writes both amounts on the
 * label.
 */
#include "game/ui/widgets/progress_bar.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/core/utils/amount_text.h"

namespace ZD {

static const engine::Registered<ProgressBar> registered;

void ProgressBar::Fields(engine::FieldList& f) { f("label", label); }

void ProgressBar::SetProgress(int64_t done, int64_t needed) {
  done = std::min(done, needed);
  // 7 of 5 has been cut to 5 of 5, a full bar. With nothing needed the bar is full too, without a
  // division by 0.
  object.Need<engine::Slider>().SetValue(needed > 0 ? static_cast<float>(done) / static_cast<float>(needed) : 1);
  label->SetText(AmountsText(done, needed));
}

}  // namespace ZD
