// Reads the values of a map's text as one of its things means them: cells become world units, and names become
// references. All of it throws MapMistake.
#pragma once

#include <optional>

#include "game/battle/maps/text/map_plan.h"

namespace ZD {

class MapValues {
 public:
  // `holder` is the path of the object whose field is meant; the thing's own unless said.
  MapValues(const MapPlan& plan, const MapThing& own, std::optional<std::string> holder = {})
      : plan(plan), own(own), holder(holder.value_or(own.path)) {}

  engine::Data Value(std::string_view text) const;
  engine::Data::List Calls(std::string_view text) const;  // "@Door.Open", "@Door:Animator.Trigger(Open)"

  // "(...)", in cells of the grid.
  std::vector<engine::Vec2> Points(std::string_view text) const;
  engine::Box Box(std::string_view text) const;

  static engine::Data Of(float number);
  static engine::Data Of(engine::Vec2 point) { return engine::Data::List{Of(point.x), Of(point.y)}; }

 private:
  // A name or a way may stand for several, which a list takes one by one.
  engine::Data::List Several(std::string_view text) const;
  engine::Data::List Places(std::string_view text, bool inWorld) const;
  engine::Data::List References(std::string_view text) const;
  engine::Data Record(std::string_view text) const;
  engine::Vec2 Point(std::string_view text) const;
  float Coordinate(std::string_view text, bool across) const;
  std::string WayTo(std::string_view path) const;

  const MapPlan& plan;
  const MapThing& own;
  std::string holder;
};

}  // namespace ZD
