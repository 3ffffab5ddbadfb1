/*
 * Turns the names of sorting layers into numbers that can be compared, and ties a group to its
 * object. A name is resolved when the layer is made or read from data; afterwards the number
 * stands for it. A group leaves a pointer to itself on its object, and IsInInterface follows these
 * pointers up through the parents.
 */
#include "engine/render/sorting.h"

#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/core/object.h"

namespace engine {

static const Registered<SortingGroup> registered;

SortingLayer::SortingLayer(std::string_view name) : number(SortingNumber(name)) {
  if (number >= 0) return;
  LogOnce(ELog::Error, "no sorting layer '" + std::string(name) + "' in layers.json");
  number = SortingNumber("Default");
}

std::string_view SortingLayer::Name() const { return SortingName(number); }

void FieldFormat<SortingLayer>::Read(SortingLayer& value, const Data& from, FieldReader& reader) {
  if (!from.IsText())
    reader.Complain("expected the name of a sorting layer");
  else if (SortingNumber(from.AsText()) < 0)
    reader.Complain("there is no sorting layer '" + from.AsText() + "' in layers.json");
  else
    value = SortingLayer(from.AsText());
}

Data FieldFormat<SortingLayer>::Schema(Data&) {
  Data::List names;
  // The first number without a name ends the list.
  for (int number = 0; !SortingName(number).empty(); ++number) names.push_back(std::string(SortingName(number)));
  return Data::Members{{"enum", std::move(names)}};
}

SortingGroup::SortingGroup() { object.sortingGroup = this; }
SortingGroup::~SortingGroup() {
  // A group made later on the same object may have taken the pointer over; that one must stay.
  if (object.sortingGroup == this) object.sortingGroup = nullptr;
}

void SortingGroup::Fields(FieldList& f) { f("layer", sorting.layer)("order", sorting.order)("lifted", lifted); }
void SortingGroup::OnTaken(const Component& original) { sorting = static_cast<const SortingGroup&>(original).sorting; }

bool IsInInterface(const Object& object) {
  static const int interface = SortingNumber("UI");
  // Begins with the object itself, so a group on it counts as well.
  for (const Object* above = &object; above; above = above->Parent())
    if (above->sortingGroup && above->sortingGroup->sorting.layer.Number() >= interface) return true;
  return false;
}

}  // namespace engine
