// A value as JSON knows it, with members in their order. Templates, tables and records are read from it.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace engine {

class Data {
 public:
  using List = std::vector<Data>;
  using Members = std::vector<std::pair<std::string, Data>>;

  Data() = default;
  Data(std::nullptr_t) {}
  Data(bool value) : value(value) {}
  Data(int value) : value(int64_t{value}) {}
  Data(int64_t value) : value(value) {}
  Data(double value) : value(value) {}
  Data(const char* text) : value(std::string(text)) {}
  Data(std::string text) : value(std::move(text)) {}
  Data(List list) : value(std::move(list)) {}
  Data(Members members) : value(std::move(members)) {}

  bool IsNull() const { return value.index() == 0; }
  bool IsBool() const { return std::holds_alternative<bool>(value); }
  bool IsInt() const { return std::holds_alternative<int64_t>(value); }
  bool IsNumber() const { return IsInt() || std::holds_alternative<double>(value); }
  bool IsText() const { return std::holds_alternative<std::string>(value); }
  bool IsList() const { return std::holds_alternative<List>(value); }
  bool IsObject() const { return std::holds_alternative<Members>(value); }

  // The value, or the fallback when it is of another kind. Whole numbers read as real ones and back.
  bool AsBool(bool fallback = false) const;
  int64_t AsInt(int64_t fallback = 0) const;
  double AsNumber(double fallback = 0) const;
  const std::string& AsText() const;  // empty when it is no text
  const List& AsList() const;         // empty when it is no list
  const Members& AsObject() const;    // empty when it is no object

  const Data* Find(std::string_view member) const;
  const Data& operator[](std::string_view member) const;  // null when there is none
  void Set(std::string_view member, Data value);          // in place, or at the end
  bool Remove(std::string_view member);                   // false when there is none
  void Add(Data element);

  bool operator==(const Data&) const = default;

 private:
  std::variant<std::monostate, bool, int64_t, double, std::string, List, Members> value;
};

// Reads JSON with comments. On a mistake answers false and says in `error` where and what it is.
bool ParseJson(std::string_view text, Data& into, std::string* error = nullptr);
// Without blanks when indent is below 0.
std::string ToJson(const Data& data, int indent = -1);

}  // namespace engine
