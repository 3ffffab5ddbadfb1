/*
 * Finds widgets by name, turns them into places on the screen, and feeds touches and keys there
 * while it runs the world's frames itself. Find passes over inactive objects, and Reach makes sure
 * that a touch on the middle would land on the widget. Each action ends with a frame, so that the
 * world has run before the test looks at the result.
 */
#include "engine/ui/driver.h"

#include <cmath>
#include <stdexcept>

#include "engine/core/world.h"
#include "engine/input/keys.h"
#include "engine/input/pointer.h"
#include "engine/render/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/tap_series.h"
#include "engine/ui/text_input.h"
#include "engine/ui/touch.h"

namespace engine {
namespace {

constexpr double FRAME = 1.0 / 60;

// Compares the last part with the object's name, then the rest with its parent: for "Shop/Close"
// the object must be Close and its parent Shop. Without a slash, npos + 1 is 0 and the whole text
// is the name.
bool EndsPathOf(const Object& object, std::string_view end) {
  const size_t slash = end.rfind('/');
  if (object.Name() != end.substr(slash + 1)) return false;
  return slash == end.npos || (object.Parent() && EndsPathOf(*object.Parent(), end.substr(0, slash)));
}

// The first in the order of the hierarchy. Tests ask in each frame of a battle: names tell sooner than components.
Object* FindShown(std::span<Object* const> objects, std::string_view widget) {
  for (Object* object : objects) {
    // An inactive object hides everything below it from the search. One with the right name but no
    // Rect is passed over, though its children are still searched.
    if (!object->IsActiveInScene()) continue;
    if (EndsPathOf(*object, widget) && object->Get<Rect>()) return object;
    if (Object* found = FindShown(object->Children(), widget)) return found;
  }
  return nullptr;
}

Vec2 MiddleOf(const Object& widget) {
  return WorldToScreen(widget.transform.ToWorld(widget.Need<Rect>().LocalBox().Center()));
}

// The middle on the screen of a widget that can be touched there.
Vec2 Reach(const Object& widget) {
  Vec2 middle = MiddleOf(widget);
  if (!Screen::Current().View().Contains(middle)) throw std::runtime_error(widget.Path() + " is outside the screen");
  std::vector<Object*> hit = WidgetsAt(middle);
  if (hit.empty()) throw std::runtime_error(widget.Path() + " lets touches through");
  // A hit on something below the widget counts as the widget, such as the label on a button.
  if (hit[0] != &widget && !hit[0]->IsBelow(widget))
    throw std::runtime_error(widget.Path() + " is covered by " + hit[0]->Path());
  return middle;
}

}  // namespace

Object& Driver::Find(std::string_view widget) const {
  if (Object* found = FindShown(World::Current().Roots(), widget)) return *found;
  throw std::runtime_error("no widget \"" + std::string(widget) + "\" is shown");
}

bool Driver::Shows(std::string_view widget) const { return FindShown(World::Current().Roots(), widget) != nullptr; }

void Driver::Tap(std::string_view widget) { Hold(widget, 0); }

void Driver::Hold(std::string_view widget, float seconds) { Hold(Find(widget), seconds); }

void Driver::Hold(const Object& widget, float seconds) {
  Vec2 place = Reach(widget);
  while (!TapSeries::Current().Counts(place, WidgetsAt(place)))  // what has just appeared takes no taps
    World::Current().Frame(FRAME);
  Pointers::Current().Press(0, place);
  // The extra frame puts one between press and release even for a tap of 0 seconds; half a second
  // gives 1 + 30.
  World::Current().Frames(1 + static_cast<int>(std::lround(seconds / FRAME)), FRAME);
  Pointers::Current().Release(0, place);
  World::Current().Frame(FRAME);
}

void Driver::Drag(std::string_view widget, Vec2 by, float seconds) {
  // The y of the way is turned round, as by counts it against the pixels: {0, 100} at 2 pixels to
  // a unit becomes {0, -200}.
  Vec2 place = Reach(Find(widget)), way = Vec2{by.x, -by.y} * Screen::Current().PixelsPerUnit();
  // At least two moves, so that the pointer also passes a place on the way. The last one, with i
  // equal to frames, is where it is released.
  int frames = std::max(static_cast<int>(std::lround(seconds / FRAME)), 2);
  Pointers::Current().Press(0, place);
  for (int i = 1; i <= frames; ++i) {
    Pointers::Current().Move(0, place + way * (static_cast<float>(i) / static_cast<float>(frames)));
    World::Current().Frame(FRAME);
  }
  Pointers::Current().Release(0, place + way);
  World::Current().Frame(FRAME);
}

void Driver::Type(std::string_view widget, std::string_view text) {
  Tap(widget);
  // Sought again, since the tap has run frames in between.
  Find(widget).Need<TextInput>().SetText("");
  Keys::Current().Type(text);
  World::Current().Frame(FRAME);
}

void Driver::Back() {
  Keys::Current().Press(EKey::Back);
  Keys::Current().Release(EKey::Back);
  World::Current().Frame(FRAME);
}

// Tags are taken out, but capitals made by upperCase don't show: Label::Text gives the letters as
// they were set.
std::string Driver::Text(std::string_view widget) const {
  Label* label = Find(widget).GetInChildren<Label>();
  if (!label) throw std::runtime_error(std::string(widget) + " shows no text");
  return label->IsMarkup() ? PlainText(label->Text()) : label->Text();
}

}  // namespace engine
