// What the map maker reads off the description of a template, so that no legend has to say it again.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/data.h"
#include "engine/core/math.h"

namespace ZD {

// The fields of a class of component, as a new one has them; null when there is no such class. "Gun#2" is a Gun.
const engine::Data& DefaultFields(std::string_view component);

// On the object and all below it.
using VisitComponent = std::function<void(const std::string& name, const engine::Data& fields)>;
void ForEachComponent(const engine::Data& object, const VisitComponent& visit);
std::optional<std::string> PathToComponent(const engine::Data& object, std::string_view name);  // "", "/Box"
inline bool HoldsComponent(const engine::Data& object, std::string_view name) {
  return PathToComponent(object, name).has_value();
}
bool HoldsUnit(const engine::Data& object);

// A solid collider that the vehicle can neither pass nor break.
struct MapBarrier {
  engine::Box box;  // around the object, as it is turned and scaled
  bool stopsBullets;
};
std::vector<MapBarrier> BarriersOf(const engine::Data& object);

}  // namespace ZD
