/*
 * Turns a word of map text into data by its first character or its ending; what fits no form stays
 * plain text. Value gathers what Several yields, and lists and records call back into these two
 * for their parts. Places are reckoned in cells and become world units at the last step, while
 * references are written as ways up from the holder and down from the map's root.
 */
#include "game/battle/maps/text/map_values.h"

#include <algorithm>
#include <sstream>

#include "game/battle/maps/text/template_facts.h"

namespace ZD {

namespace {

using engine::Data;
using engine::Vec2;

constexpr float MOST_POINTS = 100;  // along a line

[[noreturn]] void Expected(const std::string& what, std::string_view got) {
  throw MapMistake("expected " + what + ", not '" + std::string(got) + "'");
}

std::string_view Inside(std::string_view text, std::string_view brackets) {
  // The length is checked because a lone quote would pass as both the opening and the closing one.
  // The result is a view into the caller's text.
  if (text.size() < 2 || text.front() != brackets[0] || text.back() != brackets[1])
    Expected("something in " + std::string(brackets), text);
  return text.substr(1, text.size() - 2);
}

std::vector<std::string> Elements(std::string_view text) {
  std::vector<std::string> words = SplitMapWords(text);
  std::erase(words, ",");
  return words;
}

// A number with that ending.
bool ReadWith(std::string_view text, std::string_view ending, float& number) {
  return text.ends_with(ending) && ReadMapNumber(text.substr(0, text.size() - ending.size()), number);
}

bool IsBox(std::string_view text) { return text.find("..") != text.npos && text.find('/') == text.npos; }

}  // namespace

Data MapValues::Of(float number) {
  // Four decimals are kept, and whole results become integers: 1.23456 gives 1.2346, and 2.00001
  // gives the integer 2.
  const double rounded = std::round(double(number) * 10000) / 10000;
  return rounded == std::floor(rounded) ? Data(static_cast<int64_t>(rounded)) : Data(rounded);
}

Data MapValues::Value(std::string_view text) const {
  Data::List all = Several(text);
  // A reference takes the first match, or null without one. Other values stay a list unless there
  // is exactly one, so (0,0) is a point but (0,0 1,0) a list of two.
  if (text.starts_with('@')) return all.empty() ? Data() : all[0];
  return all.size() == 1 ? all[0] : Data(std::move(all));
}

Data::List MapValues::Several(std::string_view text) const {
  if (text.empty()) throw MapMistake("expected a value");
  if (text[0] == '@') return References(text.substr(1));
  if (text[0] == '(') return Places(text, false);
  if (text.starts_with("world(")) return Places(text.substr(5), true);

  Data value = std::string(text);
  if (float number; ReadMapNumber(text, number)) {
    value = Of(number);
  } else if (ReadWith(text, "c", number)) {
    value = Of(number * MapGrid::CELL);
  } else if (text == "true" || text == "false" || text == "null") {
    value = text == "null" ? Data() : Data(text == "true");
  } else if (text == "size") {
    // The size is turned back into the thing's own axes, and the signs that this brings are
    // dropped: 2 by 1 cells under a quarter turn read as 1 by 2.
    const Vec2 turned = engine::Rotated(own.size * MapGrid::CELL, -float(own.form["angle"].AsNumber()));
    value = Of(Vec2{std::abs(turned.x), std::abs(turned.y)});
  } else if (text[0] == '"') {
    value = std::string(Inside(text, "\"\""));
  } else if (text[0] == '{') {
    value = Record(text);
  } else if (text[0] == '[') {
    value = Data::List();
    // Several and not Value, so that one word may add many elements: [@*Gate] with three gates
    // gives a flat list of three.
    for (const std::string& word : Elements(Inside(text, "[]")))
      for (Data& element : Several(word)) value.Add(std::move(element));
  }
  return Data::List(1, value);
}

Data MapValues::Record(std::string_view text) const {
  Data record = Data::Members();
  for (const std::string& word : Elements(Inside(text, "{}"))) {
    const size_t sign = word.find('=');
    if (sign == word.npos) Expected("a field, '=' and its value", word);
    record.Set(word.substr(0, sign), Value(word.substr(sign + 1)));
  }
  return record;
}

// --- Places

Data::List MapValues::Places(std::string_view text, bool inWorld) const {
  // With a zero origin the results are absolute; otherwise they are offsets from the thing's own
  // position.
  const Vec2 origin = inWorld ? Vec2{} : plan.grid.InWorld(own.place);
  const auto units = [&](Vec2 place) { return plan.grid.InWorld(place) - origin; };
  if (IsBox(text)) {
    const Vec2 low = units(Box(text).min), high = units(Box(text).max);
    return Data::List(1, Data::List{Of(low.x), Of(low.y), Of(high.x), Of(high.y)});
  }
  Data::List points;
  for (Vec2 place : Points(text)) points.push_back(Of(units(place)));
  return points;
}

engine::Box MapValues::Box(std::string_view text) const {
  const std::string_view corners = Inside(text, "()");
  if (!IsBox(corners)) Expected("a box like (-2,0..2,4)", text);
  const size_t gap = corners.find("..");
  // Each axis is sorted by itself, so opposite corners may be written in either order.
  const Vec2 a = Point(corners.substr(0, gap)), b = Point(corners.substr(gap + 2));
  return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

// "(0,0 Top -3,4..3,4/5 -3,0..3,0/1c)"
std::vector<Vec2> MapValues::Points(std::string_view text) const {
  std::vector<Vec2> points;
  std::istringstream words{std::string(Inside(text, "()"))};
  for (std::string word; words >> word;) {
    const size_t gap = word.find(".."), slash = word.rfind('/');
    if (gap != word.npos) {
      if (slash == word.npos) Expected("a line of points like -3,0..3,0/5", word);
      const Vec2 from = Point(word.substr(0, gap)), to = Point(word.substr(gap + 2, slash - gap - 2));
      const std::string number = word.substr(slash + 1);
      float count = 0;
      // A spacing becomes a count that fits both ends: -3,0..3,0/1c is 6 cells long and gives 7
      // points, while /4c gives round(1.5) + 1 = 3. It must be above zero, as the length is
      // divided by it.
      if (float apart = 0; ReadWith(number, "c", apart) && apart > 0) {
        count = std::max(2.0f, std::round((to - from).Length() / apart) + 1);
      } else if (!ReadMapNumber(number, count)) {
        Expected("a number of points, or '1c' for one in each cell", number);
      }
      // At least two, as the step divides by count - 1. Five points from -3 to 3 lie at -3, -1.5,
      // 0, 1.5 and 3.
      if (count < 2 || count > MOST_POINTS) Expected("2 to 100 points", word);
      for (float i = 0; i < count; ++i) points.push_back(engine::Lerp(from, to, i / (count - 1)));
    } else if (word.size() > 1 && word.find(',') == word.npos) {
      // A longer name adds each thing found, and finding none is no mistake while other words give
      // points. A single character goes to Point, which takes only the first match.
      for (const MapThing* thing : plan.Find(word, own)) points.push_back(thing->place);
    } else {
      points.push_back(Point(word));
    }
  }
  if (points.empty()) Expected("a point", text);
  return points;
}

Vec2 MapValues::Point(std::string_view text) const {
  if (const size_t comma = text.find(','); comma != text.npos)
    return {Coordinate(text.substr(0, comma), true), Coordinate(text.substr(comma + 1), false)};
  const std::vector<const MapThing*> found = plan.Find(text, own);
  if (found.empty()) Expected("a point", text);
  return found[0]->place;
}

// "3" or "2+1" from the thing, "3in" toward the middle of its row, "left-2", "leftwall-2", "Bridge+1".
float MapValues::Coordinate(std::string_view text, bool across) const {
  const int row = MapGrid::CellAt(own.place).row;
  const float left = plan.grid.Left(row), right = plan.grid.Right(row), middle = (left + right) / 2;
  float more = 0;
  if (ReadMapNumber(text, more)) return (across ? own.place.x : own.place.y) + more;
  // Added on the left half, subtracted otherwise: with the middle at 0, "3in" turns -5 into -2 and
  // 5 into 2.
  if (across && ReadWith(text, "in", more)) return own.place.x + (own.place.x < middle ? more : -more);

  // The search skips the first character, since a sign there belongs to the number. "left-2"
  // splits into "left" and -2.
  const size_t sign = text.find_first_of("+-", 1);
  const std::string_view name = text.substr(0, sign);
  if (name.empty() || (sign != text.npos && !ReadMapNumber(text.substr(sign), more))) Expected("a coordinate", text);
  if (float first = 0; ReadMapNumber(name, first)) return (across ? own.place.x : own.place.y) + first + more;
  if (across && (name == "left" || name == "right" || name == "middle"))
    return (name == "left" ? left : name == "right" ? right : middle) + more;
  if (across && (name == "leftwall" || name == "rightwall")) {
    // The offset is flipped on the left, so that "leftwall-2" and "rightwall+2" both hand over a
    // distance of 2.
    const int way = name == "leftwall" ? -1 : 1;
    return plan.BesideRoad(MapGrid::CellAt(own.place), way, way * more);
  }
  if (!across && (name == "bottom" || name == "top")) return (name == "top" ? plan.grid.Rows() - 1 : 0) + more;
  return (across ? Point(name).x : Point(name).y) + more;
}

// --- References

// "Guard", "Guard/Gun:Weapon", "self/Gun", "map:SurvivalMode", "*Gate"
Data::List MapValues::References(std::string_view text) const {
  const size_t end = std::min(text.find_first_of("/:", 1), text.size());
  const std::string name(text.substr(0, end)), rest(text.substr(end));
  if (name == "self") return Data::List(1, WayTo(own.path + rest));
  if (name == "map") return Data::List(1, WayTo(rest));

  const bool byComponent = name.size() > 1 && name[0] == '*';
  // An unknown class is a mistake, while a known one that the map doesn't hold just gives no
  // references.
  if (byComponent && DefaultFields(name.substr(1)).IsNull()) Expected("a component after '*'", name);
  Data::List references;
  for (const MapThing* thing : plan.Find(name, own)) {
    if (thing->use.empty() && !thing->Is("name"))
      throw MapMistake("the mark '" + name + "' needs a name to be referred to");
    references.push_back(
        WayTo(thing->path + (byComponent ? *PathToComponent(*thing->whole, name.substr(1)) : "") + rest));
  }
  return references;
}

std::string MapValues::WayTo(std::string_view path) const {
  if (path.starts_with('/')) path.remove_prefix(1);
  std::string way = "@";
  // One step up for each part of the holder's path: from Door/Box to Gate the way is @../../Gate.
  // An empty holder needs none.
  for (ptrdiff_t up = holder.empty() ? 0 : std::ranges::count(holder, '/') + 1; up > 0; --up) way += "../";
  return way += path;
}

Data::List MapValues::Calls(std::string_view text) const {
  // The last dot before the bracket parts target and method, so dots among the arguments don't
  // matter: "@Door:Animator.Trigger(Open)" calls .Trigger on Door:Animator with Open.
  const size_t bracket = std::min(text.find('('), text.size()), point = text.rfind('.', bracket);
  if (!text.starts_with('@') || point == text.npos || point < 2) Expected("a call like @Door.Open", text);
  Data::List calls;
  for (const Data& target : References(text.substr(1, point - 1))) {
    Data call = Data::Members{{"call", target.AsText() + std::string(text.substr(point, bracket - point))}};
    // Without brackets "with" is left out; empty ones throw, as Value refuses empty text.
    if (bracket < text.size()) call.Set("with", Value(Inside(text.substr(bracket), "()")));
    calls.push_back(std::move(call));
  }
  return calls;
}

}  // namespace ZD
