/*
 * Answers questions about a template from its description, a tree of components and children.
 * Defaults are read off a component made for a moment and cached by class; the other answers are
 * recursive walks down from an object. Barriers are gathered bottom up: each level moves its
 * children's boxes into its own space, then scales and turns them all.
 */
#include "game/battle/maps/text/template_facts.h"

#include <algorithm>
#include <map>

#include "engine/core/object.h"
#include "engine/core/world.h"

namespace ZD {

namespace {

using engine::Box;
using engine::Data;
using engine::Vec2;

Vec2 VectorOf(const Data& data, Vec2 otherwise = {}) {
  // One number serves both axes, as for a circle's radius; a list of fewer than two gives the
  // fallback.
  if (data.IsNumber()) return Vec2{1, 1} * static_cast<float>(data.AsNumber());
  const Data::List& list = data.AsList();
  return list.size() < 2 ? otherwise : Vec2{float(list[0].AsNumber()), float(list[1].AsNumber())};
}

Box Around(const std::vector<Vec2>& points) {
  Box box{points.at(0), points.at(0)};
  for (Vec2 p : points)
    box = {{std::min(box.min.x, p.x), std::min(box.min.y, p.y)}, {std::max(box.max.x, p.x), std::max(box.max.y, p.y)}};
  return box;
}

// None for what is no solid collider.
std::optional<Box> ShapeOf(const std::string& component, const Data& fields) {
  if (fields["isTrigger"].AsBool() || !fields["enabled"].AsBool(true)) return {};
  const Vec2 middle = VectorOf(fields["offset"]);
  Vec2 half;
  if (component.starts_with("CircleCollider"))
    half = VectorOf(fields["radius"], {0.5f, 0.5f});
  else if (component.starts_with("BoxCollider") || component.starts_with("CapsuleCollider"))
    half = VectorOf(fields["size"], {1, 1}) / 2;
  else
    return {};
  return Box{middle - half, middle + half};
}

Box Turned(const Box& box, const Data& object) {
  const Vec2 scale = VectorOf(object["scale"], {1, 1});
  // All four corners, because after turning any of them may be the outermost. The upright box
  // around them can be larger than the shape.
  std::vector<Vec2> corners{box.min, box.max, {box.min.x, box.max.y}, {box.max.x, box.min.y}};
  for (Vec2& corner : corners)
    corner = engine::Rotated({corner.x * scale.x, corner.y * scale.y}, float(object["angle"].AsNumber()));
  return Around(corners);
}

}  // namespace

const Data& DefaultFields(std::string_view component) {
  static std::map<std::string, Data> known;
  // "Gun#2" and "Gun" share an entry, and an unknown class keeps its null one, so each is looked
  // up once. References handed out stay valid, as std::map doesn't move its entries.
  auto [found, isNew] = known.try_emplace(std::string(component.substr(0, component.find('#'))));
  if (const engine::ComponentType* type = isNew ? engine::FindComponent(found->first) : nullptr) {
    engine::Object& asleep = engine::World::Current().Create("Sample");
    // Switched off first, so that the component never joins an active object.
    asleep.SetActive(false);
    found->second = engine::WriteFields(asleep.Add(*type).All());
    asleep.Destroy();
  }
  return found->second;
}

void ForEachComponent(const Data& object, const VisitComponent& visit) {
  for (const auto& [name, fields] : object["components"].AsObject()) visit(name, fields);
  for (const auto& [name, child] : object["children"].AsObject()) ForEachComponent(child, visit);
}

std::optional<std::string> PathToComponent(const Data& object, std::string_view name) {
  // An empty path means the object itself, while no value means not found; a deeper one reads like
  // "/Body/Gun".
  if (object["components"].Find(name)) return "";
  for (const auto& [childName, child] : object["children"].AsObject())
    if (const auto below = PathToComponent(child, name)) return "/" + childName + *below;
  return {};
}

bool HoldsUnit(const Data& object) {
  bool holds = false;
  ForEachComponent(object, [&](const std::string&, const Data& fields) { holds = holds || fields.Find("unitType"); });
  return holds;
}

std::vector<MapBarrier> BarriersOf(const Data& object) {
  std::vector<MapBarrier> barriers;
  // An inactive object leaves out all below it, too.
  if (!object["active"].AsBool(true)) return barriers;
  const std::string& layer = object["layer"].AsText();
  if (layer == "OBSTACLE" || layer == "OBSTACLE_GROUND" || layer == "BLOCK_PLAYER" || layer == "BLOCK_PLAYER_AND_ENEMY")
    for (const auto& [name, fields] : object["components"].AsObject())
      if (const auto shape = ShapeOf(name, fields)) barriers.push_back({*shape, layer == "OBSTACLE"});
  for (const auto& [name, child] : object["children"].AsObject())
    for (const auto& [box, stopsBullets] : BarriersOf(child)) {
      // The child has already scaled and turned this box; after its position come the parent's
      // scale and angle. A box from 1.5 to 2.5 under a scale of 2 ends up from 3 to 5. The
      // outermost object's own position is not added.
      const Vec2 position = VectorOf(child["position"]);
      barriers.push_back({{box.min + position, box.max + position}, stopsBullets});
    }
  for (MapBarrier& barrier : barriers) barrier.box = Turned(barrier.box, object);
  return barriers;
}

}  // namespace ZD
