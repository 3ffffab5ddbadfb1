/*
 * Holds the values of JSON and turns them into text and back. Reading is lenient: a value of
 * another type gives the fallback or a shared empty one, so lookups can be chained without checks.
 * ParseJson feeds Builder, which keeps a stack of open containers and hands each finished one to
 * its parent. ToJson goes the other way, with Writer calling itself for what lies inside.
 */
#include "engine/core/data.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

namespace engine {

bool Data::AsBool(bool fallback) const {
  const bool* found = std::get_if<bool>(&value);
  return found ? *found : fallback;
}

int64_t Data::AsInt(int64_t fallback) const {
  if (const int64_t* whole = std::get_if<int64_t>(&value)) return *whole;
  const double* real = std::get_if<double>(&value);
  // The bound lies just below the largest int64_t, about 9.22e18, since llrint has no defined
  // answer beyond it. NaN fails the comparison and gives the fallback too. In the default rounding
  // mode 2.6 gives 3, and 2.5 gives 2.
  return real && std::abs(*real) < 9e18 ? std::llrint(*real) : fallback;
}

double Data::AsNumber(double fallback) const {
  // Beyond 2^53 a double can't hold each whole number, so large ones may come back rounded.
  if (const int64_t* whole = std::get_if<int64_t>(&value)) return static_cast<double>(*whole);
  const double* real = std::get_if<double>(&value);
  return real ? *real : fallback;
}

const std::string& Data::AsText() const {
  // Static, so that the reference outlives the call.
  static const std::string none;
  const std::string* found = std::get_if<std::string>(&value);
  return found ? *found : none;
}

const Data::List& Data::AsList() const {
  static const List none;
  const List* found = std::get_if<List>(&value);
  return found ? *found : none;
}

const Data::Members& Data::AsObject() const {
  static const Members none;
  const Members* found = std::get_if<Members>(&value);
  return found ? *found : none;
}

const Data* Data::Find(std::string_view member) const {
  // Goes through the members in their order, so the cost grows with their number. Data that is no
  // object has none and gives null.
  for (const auto& [name, data] : AsObject())
    if (name == member) return &data;
  return nullptr;
}

const Data& Data::operator[](std::string_view member) const {
  static const Data none;
  const Data* found = Find(member);
  return found ? *found : none;
}

void Data::Set(std::string_view member, Data data) {
  // Whatever else it held, a text or a list, is lost here.
  if (!IsObject()) value = Members();
  // A known member keeps its place among the others and changes its value alone. The cast is sound
  // because this method isn't const.
  if (const Data* found = Find(member))
    *const_cast<Data*>(found) = std::move(data);
  else
    std::get<Members>(value).emplace_back(member, std::move(data));
}

bool Data::Remove(std::string_view member) {
  Members* members = std::get_if<Members>(&value);
  return members && std::erase_if(*members, [&](const auto& one) { return one.first == member; }) > 0;
}

void Data::Add(Data element) {
  // As in Set, a value that is no list is replaced by an empty one first.
  if (!IsList()) value = List();
  std::get<List>(value).push_back(std::move(element));
}

namespace {

// Builds Data as the parser reads, so that hostile depth is refused before anything recurses over it.
class Builder : public nlohmann::json_sax<nlohmann::json> {
 public:
  static constexpr size_t DEEPEST = 200;

  explicit Builder(Data& root) : root(root) {}
  std::string error;

  bool null() override { return Put(nullptr); }
  bool boolean(bool value) override { return Put(value); }
  bool number_integer(number_integer_t value) override { return Put(int64_t{value}); }
  bool number_unsigned(number_unsigned_t value) override { return Put(static_cast<int64_t>(value)); }
  bool number_float(number_float_t value, const string_t&) override { return Put(value); }
  bool string(string_t& value) override { return Put(std::move(value)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(size_t) override { return Open(true); }
  bool start_array(size_t) override { return Open(false); }
  bool end_object() override { return Close(); }
  bool end_array() override { return Close(); }
  bool key(string_t& name) override {
    // Waits here until the value arrives; an object or array as the value opens its own container
    // above and takes the name when it closes.
    open.back().name = std::move(name);
    return true;
  }
  bool parse_error(size_t, const std::string&, const nlohmann::detail::exception& mistake) override {
    error = mistake.what();
    // The library begins its messages with a tag in brackets; what follows "] " is meant for
    // people.
    if (size_t start = error.find("] "); start != std::string::npos) error.erase(0, start + 2);
    return false;
  }

 private:
  struct Container {
    bool isObject;
    Data::Members members;
    Data::List list;
    std::string name;  // of the member that comes next
  };

  // Puts a finished value where it belongs: it is the root when nothing is open, else the next
  // member or element of the innermost container.
  bool Put(Data value) {
    if (open.empty())
      root = std::move(value);
    else if (open.back().isObject)
      open.back().members.emplace_back(std::move(open.back().name), std::move(value));
    else
      open.back().list.push_back(std::move(value));
    return true;
  }
  bool Open(bool isObject) {
    // 200 containers may be open at once and the next one is refused. Writing, copying and
    // destroying Data recurse, so the limit also bounds their use of the stack.
    if (open.size() == DEEPEST) {
      error = "nested too deeply";
      return false;
    }
    open.emplace_back().isObject = isObject;
    return true;
  }
  bool Close() {
    // Taken off the stack before Put, which then sees the parent as the innermost container.
    Container done = std::move(open.back());
    open.pop_back();
    // The name is a view into done.members, so it is copied into the error before those go away.
    if (std::string_view name = Doubled(done.members); !name.empty()) {
      error = "'" + std::string(name) + "' stands twice in one object";
      return false;
    }
    return Put(done.isObject ? Data(std::move(done.members)) : Data(std::move(done.list)));
  }

  // The name of a member that would silently hide another.
  static std::string_view Doubled(const Data::Members& members) {
    std::vector<std::string_view> names;
    names.reserve(members.size());
    for (const auto& [name, value] : members) names.push_back(name);
    // Sorting brings equal names next to each other, which spares comparing each with each. The
    // views are sorted, the members keep their order.
    std::sort(names.begin(), names.end());
    auto found = std::adjacent_find(names.begin(), names.end());
    return found == names.end() ? std::string_view() : *found;
  }

  Data& root;
  std::vector<Container> open;
};

void WriteText(std::string& out, std::string_view text) {
  static const char* const HEX = "0123456789abcdef";
  out += '"';
  for (char c : text) {
    if (c == '"' || c == '\\')
      out += {'\\', c};
    else if (c == '\n')
      out += "\\n";
    else if (static_cast<unsigned char>(c) < 0x20)
      out += {'\\', 'u', '0', '0', HEX[c >> 4], HEX[c & 15]};
    else
      out += c;
  }
  out += '"';
}

void WriteNumber(std::string& out, auto number) {
  char digits[40];
  // Gives the shortest digits that read back as the same number, whatever the locale; 40
  // characters are enough for an int64_t or a double. A double of 2.0 becomes "2" and is read back
  // as a whole number, which AsNumber accepts as well.
  auto end = std::to_chars(digits, digits + sizeof digits, number).ptr;
  out.append(digits, end);
}

class Writer {
 public:
  explicit Writer(int indent) : indent(indent) {}
  std::string out;

  // Infinity and NaN have no form in JSON, so they fall through to null.
  void Write(const Data& data) {
    if (data.IsObject())
      WriteAll('{', data.AsObject(), '}');
    else if (data.IsList())
      WriteAll('[', data.AsList(), ']');
    else if (data.IsText())
      WriteText(out, data.AsText());
    else if (data.IsInt())
      WriteNumber(out, data.AsInt());
    else if (data.IsNumber() && std::isfinite(data.AsNumber()))
      WriteNumber(out, data.AsNumber());
    else if (data.IsBool())
      out += data.AsBool() ? "true" : "false";
    else
      out += "null";
  }

 private:
  void WriteAll(char begin, const auto& all, char end) {
    out += begin;
    ++depth;
    bool first = true;
    for (const auto& one : all) {
      if (!first) out += ',';
      first = false;
      NewLine();
      WriteOne(one);
    }
    --depth;
    // An empty container closes on the same line, as {} or [].
    if (!first) NewLine();
    out += end;
  }
  void WriteOne(const Data& element) { Write(element); }
  void WriteOne(const Data::Members::value_type& member) {
    WriteText(out, member.first);
    out += indent < 0 ? ":" : ": ";
    Write(member.second);
  }
  void NewLine() {
    // A negative indent puts everything on one line, while 0 still breaks lines. With an indent of
    // 2, a depth of 3 gives 6 spaces.
    if (indent < 0) return;
    out += '\n';
    out.append(static_cast<size_t>(indent * depth), ' ');
  }

  int indent, depth = 0;
};

}  // namespace

bool ParseJson(std::string_view text, Data& into, std::string* error) {
  Data parsed;
  Builder builder(parsed);
  // The two flags refuse text after the value and skip comments.
  if (nlohmann::json::sax_parse(text.begin(), text.end(), &builder, nlohmann::json::input_format_t::json, true, true)) {
    // Parsed aside and moved over at the end, so a failure leaves `into` as it was.
    into = std::move(parsed);
    return true;
  }
  if (error) *error = builder.error;
  return false;
}

std::string ToJson(const Data& data, int indent) {
  Writer writer(indent);
  writer.Write(data);
  return std::move(writer.out);
}

}  // namespace engine
