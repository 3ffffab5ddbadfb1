/*
 * Asks its source in each frame and writes the label only when the number of whole seconds has
 * changed. That number also tells a countdown that reaches 0 from one that began there.
 */
#include "game/ui/widgets/timer_label.h"

#include <cmath>

#include "engine/ui/label.h"
#include "game/core/utils/time_texts.h"

namespace ZD {

static const engine::Registered<TimerLabel> registered;

void TimerLabel::Fields(engine::FieldList& f) { f("label", label)("form", form)("key", key)("OnEnd", OnEnd); }

void TimerLabel::Follow(std::function<double()> secondsLeft) {
  source = std::move(secondsLeft);
  // No rounded time is -1, so the next frame with a source is sure to write the label.
  shown = -1;
  OnFrame();
}

void TimerLabel::OnFrame() {
  if (!source) return;
  // Rounded up, 4.2 shows as 5, and 0 appears only when nothing is left.
  const auto left = static_cast<int64_t>(std::ceil(std::max(source(), 0.0)));
  // Text reads shown, so the new value must be in place before the label is written.
  const int64_t before = std::exchange(shown, left);
  if (left == before) return;
  key.empty() ? label->SetText(Text()) : label->SetKey(key, Text());
  // A source that is at 0 from the start goes from -1 to 0 and raises nothing.
  if (left == 0 && before > 0) OnEnd.Raise();
}

std::string TimerLabel::Text() const {
  const auto span = engine::TimeSpan::FromSeconds(static_cast<double>(shown));
  if (form == EForm::Clock) return Helper::TimeToString(span);
  return form == EForm::Long ? Helper::TimeToString_HMS(span) : Helper::TimeToString_HMS_TWO(span);
}

}  // namespace ZD
