/*
 * Fades and clips what is drawn between Begin and End, and answers for a widget whether the groups
 * from it up to the root let it act or be touched.
 */
#include "engine/ui/group.h"

#include "engine/core/object.h"
#include "engine/render/painter.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<Group> registered;

void Group::Fields(FieldList& f) {
  SortingGroup::Fields(f);
  f("alpha", alpha)("clips", clips)("interactable", interactable)("takesTouches", takesTouches);
}

// End pops in the reverse order and looks at clips again, so clips must not change between the
// two.
void Group::Begin(Painter& painter) {
  painter.PushTint({1, 1, 1, alpha});
  if (!clips) return;
  painter.Use(transform);
  painter.PushClip(object.Need<Rect>().LocalBox());
}

void Group::End(Painter& painter) {
  if (clips) painter.PopClip();
  painter.PopTint();
}

void Group::Lift(SortingLayer layer, int order) {
  sorting = {layer, order};
  lifted = true;
}

void Group::Lower() {
  sorting = {};
  lifted = false;
}

Group& Group::On(Object& object) { return object.GetOrAdd<Group>(); }

bool IsInteractable(const Object& widget) {
  // The widget's own group counts too. A disabled group blocks nothing.
  for (const Object* o = &widget; o; o = o->Parent())
    if (Group* group = o->Get<Group>(); group && group->IsEnabled() && !group->interactable) return false;
  return true;
}

bool LetsTouch(const Object& widget, Vec2 world) {
  bool cut = true;  // a lifted group is drawn outside the windows around it
  for (const Object* o = &widget; o; o = o->Parent()) {
    Group* group = o->Get<Group>();
    if (!group || !group->IsEnabled()) continue;
    if (!group->takesTouches) return false;
    if (cut && group->clips && !o->Need<Rect>().Contains(world)) return false;
    // Cleared only after the group's own clip is tested. A popup lifted out of a clipping list is
    // still cut at its own rectangle but no longer at the list's, while takesTouches counts all
    // the way up.
    if (group->lifted) cut = false;
  }
  return true;
}

}  // namespace engine
