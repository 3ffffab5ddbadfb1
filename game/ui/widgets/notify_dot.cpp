/*
 * Switches the dot directly, by a count, or by a watched question. The question is asked in a
 * routine, which starts afresh when the component is enabled or gets another question.
 */
#include "game/ui/widgets/notify_dot.h"

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<NotifyDot> registered;

void NotifyDot::Fields(engine::FieldList& f) { f("dot", dot)("label", label); }

void NotifyDot::Set(bool isShown) { dot->SetActive(isShown); }

void NotifyDot::SetCount(int count) {
  Set(count > 0);
  label->SetText(count > 9 ? "9+" : std::to_string(count));
}

void NotifyDot::Watch(std::function<bool()> question) {
  isWaiting = std::move(question);
  // Otherwise the question is only kept, and OnEnabled starts the routine later.
  if (IsRunning()) OnEnabled();
}

void NotifyDot::OnEnabled() {
  // Without this a second Watch would leave two routines asking side by side.
  StopRoutines();
  if (isWaiting) Run(Ask());
}

engine::Routine NotifyDot::Ask() {
  while (true) {
    Set(isWaiting());
    co_await engine::RealSeconds(0.5);
  }
}

}  // namespace ZD
