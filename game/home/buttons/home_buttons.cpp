/*
 * Keeps one button for each entry of a place. The seats are set up once, on creation, and a
 * routine started at each enabling compares them every half second with what the entries want
 * shown. Buttons are made at first need and from then on only switched on and off. Listeners hear
 * of changes once per pass, after the last seat is settled, so they can count at once.
 */
#include "game/home/buttons/home_buttons.h"

#include <algorithm>

#include "engine/core/world.h"
#include "game/home/buttons/home_button.h"

namespace ZD {

static const engine::Registered<HomeButtons> registered;

bool HomeButtons::Seat::IsShown() const { return button && button->IsActive(); }

void HomeButtons::Fields(engine::FieldList& f) { f("place", place)("button", button); }

void HomeButtons::OnCreated() {
  for (const HomeEntry* entry : HomeEntry::At(place)) seats.push_back({entry, {}});
}

engine::Routine HomeButtons::Follow() {
  while (true) {
    Refresh();
    co_await engine::RealSeconds(0.5);
  }
}

void HomeButtons::Refresh() {
  bool hasChanged = false;
  for (Seat& seat : seats) {
    const bool isShown = seat.entry->IsShown();
    hasChanged |= isShown != seat.IsShown();
    if (isShown && !seat.button) Make(seat);
    if (seat.button) seat.button->SetActive(isShown);
    if (isShown && !seat.entry->look) seat.button->Need<HomeButton>().Refresh();
  }
  if (hasChanged) OnChange.Raise();
}

void HomeButtons::Make(Seat& seat) {
  const HomeEntry& entry = *seat.entry;
  const char* look = entry.timeLeft ? "Home/TimedButton" : entry.look;
  seat.button = object.world.Copy(look ? *object.world.Template(look) : *button, &object);
  seat.button->SetName(entry.name);
  // Counts the earlier seats that have a button, hidden ones included, so that late buttons still
  // land in seat order. If seats 0 and 2 have theirs, seat 1 gets index 1, between them. The seat
  // must be an element of the vector, as its address ends the range.
  const auto before =
      std::count_if(seats.data(), &seat, [](const Seat& other) { return other.button.Get() != nullptr; });
  seat.button->SetSiblingIndex(static_cast<int>(before));
  if (!entry.look) seat.button->Need<HomeButton>().Init(entry);
}

int HomeButtons::Count() const { return static_cast<int>(std::ranges::count_if(seats, &Seat::IsShown)); }

bool HomeButtons::IsWaitingAfter(int skipped) const {
  // Hidden seats don't use up the count: with skipped at 2, the third shown seat is the first to
  // be asked.
  for (const Seat& seat : seats)
    if (seat.IsShown() && skipped-- <= 0 && seat.entry->IsWaiting()) return true;
  return false;
}

}  // namespace ZD
