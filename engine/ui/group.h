// A part of the interface that is drawn as one: faded, cut off at its rectangle, switched off, or lifted over the
// rest of the screen (a popup, a control that a tutorial points at).
#pragma once

#include "engine/render/sorting.h"

namespace engine {

class Group : public SortingGroup {
 public:
  float alpha = 1;
  bool clips = false;        // at its rectangle: what lies outside is neither seen nor touched
  bool interactable = true;  // off: the widgets do nothing, but still cover what lies behind them
  bool takesTouches = true;  // off: touches go through all of it

  void Fields(FieldList& f) override;
  void Begin(Painter& painter) override;
  void End(Painter& painter) override;

  // Drawn above everything that has a lower layer and order, wherever it stands in the hierarchy.
  void Lift(SortingLayer layer, int order);
  void Lower();

  static Group& On(Object& object);  // its group, made if there is none
};

// Whether all groups above let the widget act, and let a touch at this place through to it.
bool IsInteractable(const Object& widget);
bool LetsTouch(const Object& widget, Vec2 world);

}  // namespace engine
