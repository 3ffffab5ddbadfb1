// The one list of a type's fields. It loads templates and tables, reads and writes saved records and
// messages, copies objects and writes the schema that editors complete from.
//
//   struct Wave {
//     std::string enemy;
//     int count = 1;
//     void Fields(engine::FieldList& f) { f("enemy", enemy)("count", count); }
//   };
#pragma once

#include <string_view>

namespace engine {

class Component;
class FieldType;
struct Operation;

// How values of T are read, written and copied. Defined in field_types.h for numbers, texts, enums, lists,
// maps, optional values, records, references, assets and events; a type of its own specialises it.
template <class T>
const FieldType& FieldTypeOf();

class FieldList {
 public:
  template <class T>
  FieldList& operator()(std::string_view name, T& value) {
    Value(name, FieldTypeOf<T>(), &value);
    return *this;
  }
  // An operation that events of templates and animations may call by name, with one argument or none.
  template <class C, class Result, class... Params>
  FieldList& operator()(std::string_view name, Result (C::*operation)(Params...));

  // A field that content must give, as something other than null or "". Saved records and messages may lack it, and so
  // may a template that says "abstract": true and leaves it to those that extend it.
  template <class T>
  FieldList& Required(std::string_view name, T& value) {
    return (*this)(name, value).Require(name);
  }
  // The same for a field that a base class lists.
  virtual FieldList& Require(std::string_view name) { return *this; }

 protected:
  ~FieldList() = default;
  virtual void Value(std::string_view name, const FieldType& type, void* value) = 0;
  virtual void Call(std::string_view name, const Operation& operation) = 0;
};

}  // namespace engine

#include "engine/core/field_types.h"

namespace engine {

template <class C, class Result, class... Params>
FieldList& FieldList::operator()(std::string_view name, Result (C::*operation)(Params...)) {
  Call(name, detail::MakeOperation(operation));
  return *this;
}

}  // namespace engine
