#include "engine/ui/tap_series.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/render/screen.h"
#include "engine/time/clock.h"
#include "engine/ui/group.h"

namespace engine {

TapSeries& TapSeries::Current() { return World::Current().Part<TapSeries>(); }

// A window, or a canvas without any, is a lifted group.
std::vector<Ref<Object>> TapSeries::WindowsOf(const std::vector<Object*>& widgets) {
  std::vector<Ref<Object>> found;
  for (Object* widget : widgets) {
    const auto isWindow = [](const Object& o) { return o.Get<Group>() && o.Get<Group>()->lifted; };
    while (widget && !isWindow(*widget)) widget = widget->Parent();
    if (widget && !std::ranges::count(found, widget)) found.emplace_back(widget);
  }
  return found;
}

bool TapSeries::Counts(Vec2 screen, const std::vector<Object*>& widgets) const {
  const double now = RealTime();
  if ((screen - place).Length() > APART * Screen::Current().PixelsPerUnit()) return true;
  const auto under = WindowsOf(widgets);
  if (now - bought < SEEN && !under.empty() && !windows.empty() && under[0] == windows[0]) return false;
  if (Pause() > PAUSE || now - counted > LONGEST) return true;
  return under.empty() || std::ranges::count(windows, under[0]);
}

bool TapSeries::Press(Vec2 screen, const std::vector<Object*>& widgets) {
  const bool counts = Counts(screen, widgets);
  last = RealTime();
  if (!counts) return false;
  counted = last;
  place = screen;
  windows = WindowsOf(widgets);
  return true;
}

double TapSeries::Pause() const { return RealTime() - last; }

void TapSeries::HasBought() { bought = RealTime(); }

void TapSeries::HasClosed() { windows.clear(); }

}  // namespace engine
