/*
 * Reads, writes, copies and describes records by running the listing that each record supplies.
 * Each of these jobs builds a Fields collector, which calls the listing and keeps name, type and
 * address of every value, and then hands the values to their FieldType. A value that is itself a
 * record comes back here through its type, so collectors nest. FieldReader carries the path to the
 * current value, which Enter and Leave must keep balanced, and reports mistakes more or less
 * harshly by its strictness. The functions in detail convert single values and build pieces of
 * schema for the field types.
 */
#include "engine/core/fields.h"

#include <charconv>
#include <cmath>

#include "engine/core/log.h"
#include "engine/core/nearest.h"

namespace engine {

namespace {

// The name and the value are borrowed, so an entry is good only while the listed record stays
// where it is.
struct Field {
  std::string_view name;
  const FieldType* type;
  void* value;
  bool isRequired = false;
};

// Lists nest (a record in a record), so all share one growing stack instead of a vector each.
class Fields final : FieldList {
 public:
  // The listing calls back into Value and Require through *this, so first is taken before it runs
  // and end after it.
  explicit Fields(const Listed& of) : first(stack.size()) {
    of.list(of.value, *this);
    end = stack.size();
  }
  // Cuts off this list's entries and all above them, so collectors must go in the reverse order of
  // their making, as local variables do. A copy would cut the stack while the original still uses
  // it, hence no copying.
  ~Fields() { stack.resize(first); }
  Fields(const Fields&) = delete;

  size_t Count() const { return end - first; }
  // Returns a copy, which stays good when a nested list makes the stack grow.
  Field operator[](size_t index) const { return stack[first + index]; }
  // The pointer is good only until another value is listed. Of two fields with one name the first
  // is found.
  const Field* Find(std::string_view name) const {
    for (size_t i = first; i < end; ++i)
      if (stack[i].name == name) return &stack[i];
    return nullptr;
  }
  std::vector<std::string_view> Names() const {
    std::vector<std::string_view> names;
    for (size_t i = first; i < end; ++i) names.push_back(stack[i].name);
    return names;
  }

 private:
  void Value(std::string_view name, const FieldType& type, void* value) override {
    stack.push_back({name, &type, value});
  }
  // An operation holds no value to read or write, so it takes no entry.
  void Call(std::string_view, const Operation&) override {}
  // Looks through this list only, from first on, so a field of the same name in an enclosing
  // record isn't marked. It goes up to the stack's size because end is still 0 while the listing
  // runs.
  FieldList& Require(std::string_view name) override {
    for (size_t i = first; i < stack.size(); ++i) {
      if (stack[i].name != name) continue;
      stack[i].isRequired = true;
      return *this;
    }
    LogOnce(ELog::Error, "the required field '" + std::string(name) + "' is not listed before");
    return *this;
  }

  // One stack for each thread, so records can be read in several threads without a lock.
  static thread_local std::vector<Field> stack;
  // If an outer record lists three fields from 0, it has first 0 and end 3. A record of two fields
  // inside it then gets 3 and 5, and its destructor brings the stack back to 3.
  size_t first, end = 0;
};
thread_local std::vector<Field> Fields::stack;

// Looks at the given data and not at the record, so a default value doesn't count as given. Null
// and "" count as missing, but 0, false and an empty list don't.
void CheckRequired(const Fields& fields, const Data& given, FieldReader& reader) {
  for (size_t i = 0; i < fields.Count(); ++i) {
    if (!fields[i].isRequired) continue;
    const Data& value = given[fields[i].name];
    if (!value.IsNull() && !(value.IsText() && value.AsText().empty())) continue;
    // Entered only so that the complaint names the field that is missing.
    reader.Enter(fields[i].name);
    reader.MissRequired();
    reader.Leave();
  }
}

}  // namespace

// Walks the members of the data, not the fields, so a field that the data lacks keeps the value it
// had. An unknown member is an error in strict reading and is passed over otherwise.
void ReadFields(const Data& from, FieldReader& reader, const Listed& into) {
  if (!from.IsObject()) return detail::ComplainKind(reader, "an object", from);
  Fields fields(into);
  for (const auto& [name, data] : from.AsObject()) {
    const Field* found = fields.Find(name);
    reader.Enter(name);
    if (found) {
      Field field = *found;  // the stack moves when a value lists fields of its own
      field.type->Read(field.value, data, reader);
    } else if (reader.IsStrict()) {
      reader.Complain("unknown field" + DidYouMean(name, fields.Names()));
    }
    reader.Leave();
  }
  CheckRequired(fields, from, reader);
}

// Finds the field by its address, so value must point to the very member that the listing names.
// The result is empty when none matches.
std::string_view NameOfField(const Listed& of, const void* value) {
  Fields fields(of);
  for (size_t i = 0; i < fields.Count(); ++i)
    if (fields[i].value == value) return fields[i].name;
  return {};
}

Data WriteFields(const Listed& from) {
  Fields fields(from);
  Data::Members members;
  for (size_t i = 0; i < fields.Count(); ++i) {
    // Copied because Write may list a nested record, which can move the stack.
    Field field = fields[i];
    members.emplace_back(field.name, field.type->Write(field.value));
  }
  return members;
}

// Pairs fields by position, not by name, and stops at the end of the shorter list. Where the two
// types differ, the target keeps its value.
void CopyFields(const Listed& to, const Listed& from, FieldCopier& copier) {
  Fields source(from), target(to);
  for (size_t i = 0; i < source.Count() && i < target.Count(); ++i) {
    Field a = source[i], b = target[i];
    if (a.type == b.type) a.type->Copy(b.value, a.value, copier);
  }
}

Data SchemaOfFields(const Listed& example, Data& definitions) {
  Fields fields(example);
  Data properties = Data::Members();
  for (size_t i = 0; i < fields.Count(); ++i) {
    Field field = fields[i];
    properties.Set(field.name, field.type->Schema(definitions));
  }
  // With additionalProperties false, an editor marks the same unknown names that strict reading
  // complains about.
  return Data::Members{{"type", "object"}, {"properties", properties}, {"additionalProperties", false}};
}

void FieldReader::Complain(const std::string& what) {
  // An empty place means that the value as a whole is wrong. A mistake in one member leaves fits
  // as it is, so the rest still counts.
  if (place.empty()) fits = false;
  std::string text = source + ": " + place + (place.empty() ? "" : ": ") + what;
  Log(strict ? ELog::Error : ELog::Warning, text);
}

// Lenient reading accepts the lack without a word.
void FieldReader::MissRequired() {
  if (strict) Complain("this field is required");
}

void FieldReader::Refer(const std::string&, std::string_view, Bind) { Complain("references stand in templates only"); }

// Keeps the old length so that Leave can cut exactly what was added. Entering "items", 1 and
// "count" gives "items[1].count" and the lengths 0, 5 and 8.
void FieldReader::Enter(std::string_view member) {
  lengths.push_back(place.size());
  if (!place.empty()) place += '.';
  place += member;
}

void FieldReader::Enter(size_t index) {
  lengths.push_back(place.size());
  place += '[' + std::to_string(index) + ']';
}

// Needs an earlier Enter that has not been left yet, as back() on an empty list is undefined.
void FieldReader::Leave() {
  place.resize(lengths.back());
  lengths.pop_back();
}

namespace detail {

// The characters go to tolower as unsigned, since a negative value other than EOF is undefined
// there.
static bool SameIgnoringCase(std::string_view a, std::string_view b) {
  return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                    [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

// Strict reading shows the value as JSON, cut after 40 bytes. Lenient reading lets null pass in
// silence.
void ComplainKind(FieldReader& reader, std::string_view expected, const Data& got) {
  std::string complaint = "expected " + std::string(expected);
  if (reader.IsStrict()) {
    std::string shown = ToJson(got);
    if (shown.size() > 40) shown = shown.substr(0, 40) + "...";
    reader.Complain(complaint + ", not " + shown);
  } else if (!got.IsNull()) {
    reader.Complain(complaint);  // a message may hold a secret, which the log must not
  }
}

// Takes 3.0 but not 1.5. The bound of 9e18 lies below the largest int64_t, about 9.22e18, so the
// conversion can't overflow. When the range check fails, into already holds the number, so callers
// must heed the result.
bool ReadWhole(const Data& from, FieldReader& reader, int64_t low, int64_t high, int64_t& into) {
  double real = from.AsNumber();
  bool whole = from.IsInt() || (from.IsNumber() && real == std::trunc(real) && std::abs(real) < 9e18);
  if (!whole) {
    ComplainKind(reader, "a whole number", from);
    return false;
  }
  into = from.AsInt();
  if (into >= low && into <= high) return true;
  reader.Complain(std::to_string(into) + " is not between " + std::to_string(low) + " and " + std::to_string(high));
  return false;
}

bool ReadReal(const Data& from, FieldReader& reader, double& into) {
  if (!from.IsNumber()) {
    ComplainKind(reader, "a number", from);
    return false;
  }
  into = from.AsNumber();
  return true;
}

// JSON has no infinity or NaN, so these become null. Other values go through their shortest
// digits: 0.1f widened directly would be written as 0.10000000149011612, but read back from "0.1"
// it is the double 0.1.
Data RealData(float value) {
  if (!std::isfinite(value)) return nullptr;
  char digits[40];
  auto end = std::to_chars(digits, digits + sizeof digits, value).ptr;
  double shortest = 0;
  std::from_chars(digits, end, shortest);
  return shortest;
}

bool ReadEnum(const Data& from, FieldReader& reader, const EnumName* names, size_t count, int& into) {
  const std::string& text = from.AsText();
  const char* end = text.data() + text.size();
  int number = static_cast<int>(from.AsInt());
  // Text that is wholly a number, such as "5", counts as one, since a member name in JSON can only
  // be text.
  bool isNumber = from.IsInt() || (!text.empty() && std::from_chars(text.data(), end, number).ptr == end);
  for (size_t i = 0; i < count; ++i) {
    // Strict reading wants the name's exact case, lenient reading takes "gold" for "Gold".
    bool same = isNumber            ? names[i].value == number
                : reader.IsStrict() ? names[i].name == text
                                    : SameIgnoringCase(names[i].name, text);
    if (!same) continue;
    into = names[i].value;
    return true;
  }
  if (isNumber && !reader.IsStrict()) {  // from a later version, which will want it back
    into = number;
    return true;
  }
  if (!from.IsText()) return ComplainKind(reader, "one of its names", from), false;
  std::vector<std::string_view> known;
  for (size_t i = 0; i < count; ++i) known.push_back(names[i].name);
  reader.Complain("unknown value '" + text + "'" + DidYouMean(text, known));
  return false;
}

bool ReadNumbers(const Data& from, FieldReader& reader, float* into, size_t least, size_t most) {
  const Data::List& list = from.AsList();
  bool fits = list.size() >= least && list.size() <= most;
  // All elements are checked before the first is stored, so a bad list leaves into untouched. The
  // caller must provide room for most numbers.
  for (const Data& element : list) fits = fits && element.IsNumber();
  if (!fits) {
    ComplainKind(reader, "a list of " + std::to_string(most) + " numbers", from);
    return false;
  }
  for (size_t i = 0; i < list.size(); ++i) into[i] = static_cast<float>(list[i].AsNumber());
  return true;
}

bool ReadColor(const Data& from, FieldReader& reader, Color& into) {
  const std::string& text = from.AsText();
  if (from.IsList()) {
    // Starts at 1 so that a list of three numbers gives an opaque colour.
    float part[4] = {1, 1, 1, 1};
    if (!ReadNumbers(from, reader, part, 3, 4)) return false;
    into = {part[0], part[1], part[2], part[3]};
    return true;
  }
  uint32_t bits = 0;
  const char* end = text.data() + text.size();
  // The length is checked first, so text[0] exists. Parsing must reach the end, which rejects
  // "#ff88zz".
  bool fits = (text.size() == 7 || text.size() == 9) && text[0] == '#' &&
              std::from_chars(text.data() + 1, end, bits, 16).ptr == end;
  if (!fits) {
    ComplainKind(reader, "a colour like \"#ff8800\"", from);
    return false;
  }
  // Adds full alpha to the short form: "#ff8800" becomes 0xff8800ff, whose parts are 1, 136/255, 0
  // and 1.
  if (text.size() == 7) bits = bits << 8 | 0xff;
  auto part = [&](int shift) { return static_cast<float>(bits >> shift & 0xff) / 255; };
  into = {part(24), part(16), part(8), part(0)};
  return true;
}

// Written as four numbers because two hex digits would round a part such as 0.5, which is 127.5 of
// 255.
Data ColorData(const Color& color) {
  return Data::List{RealData(color.r), RealData(color.g), RealData(color.b), RealData(color.a)};
}

Data SchemaOf(std::string_view type) { return Data::Members{{"type", std::string(type)}}; }

Data SchemaOfList(Data elements) { return Data::Members{{"type", "array"}, {"items", std::move(elements)}}; }

Data SchemaOfMap(Data values) { return Data::Members{{"type", "object"}, {"additionalProperties", std::move(values)}}; }

Data SchemaOfNames(const EnumName* names, size_t count) {
  Data::List list;
  for (size_t i = 0; i < count; ++i) list.push_back(std::string(names[i].name));
  return Data::Members{{"enum", std::move(list)}};
}

// The empty entry goes in before make runs, so a type that contains itself finds its name and ends
// the recursion with a reference. Types that share a name would share the first one's definition.
Data Defined(Data& definitions, std::string_view name, const std::function<Data()>& make) {
  if (!definitions.Find(name)) {
    definitions.Set(name, Data::Members());
    Data made = make();
    definitions.Set(name, std::move(made));
  }
  return Data::Members{{"$ref", "#/definitions/" + std::string(name)}};
}

}  // namespace detail

}  // namespace engine
