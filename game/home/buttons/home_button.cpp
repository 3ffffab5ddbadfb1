/*
 * Draws one HomeEntry as a button and runs its action on a tap. Init has to come before Refresh
 * and Open, which read the entry through a stored pointer, so the entry must outlive the button.
 */
#include "game/home/buttons/home_button.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/online/context.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static const engine::Registered<HomeButton> registered;

void HomeButton::Fields(engine::FieldList& f) {
  f("icon", icon)("label", label)("dot", dot)("lock", lock)("time", time)("Open", &HomeButton::Open);
}

void HomeButton::Init(const HomeEntry& shown) {
  entry = &shown;
  icon->Show(entry->icon);
  label->SetKey(entry->title);
}

void HomeButton::Refresh() {
  dot->Set(entry->IsWaiting());
  lock->SetActive(entry->isLocked && entry->isLocked());
  // A template with a time label needs an entry that has timeLeft.
  if (time) time->SetText(entry->timeLeft());
}

void HomeButton::Open() {
  if (entry->needsLogin)
    Context::LoginServer({this, entry->open});
  else
    entry->open();
}

}  // namespace ZD
