// Values that the leaves of a behaviour tree share by name.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/data.h"
#include "engine/core/fields.h"
#include "engine/core/map.h"

namespace engine {

// A tree's variables. Each has the type of its first use, and stays at its place as long as anybody uses it.
class Blackboard {
 public:
  template <class T>
  std::shared_ptr<T> Variable(std::string_view name) {
    return std::static_pointer_cast<T>(
        Find(name, FieldTypeOf<T>(), [] { return std::shared_ptr<void>(std::make_shared<T>()); }));
  }
  template <class T>
  T& Get(std::string_view name) {
    return *Variable<T>(name);
  }
  // The value as content writes it.
  void Set(std::string_view name, const Data& value);

 private:
  struct Entry {
    Data text;  // until its first use
    const FieldType* type = nullptr;
    std::shared_ptr<void> value;
  };
  std::shared_ptr<void> Find(std::string_view name, const FieldType& type, std::shared_ptr<void> (*make)());

  Map<std::string, Entry> entries;
};

// A field of a leaf: a value of its own, or `$Name` of the tree. Read it at each use; writing changes the
// variable for all.
template <class T>
class Param {
 public:
  Param() = default;
  Param(T value) : own(std::move(value)) {}
  Param& operator=(T value) {
    (shared ? *shared : own) = std::move(value);
    return *this;
  }
  operator const T&() const { return Get(); }
  const T& Get() const { return shared ? *shared : own; }
  const T* operator->() const { return &Get(); }

 private:
  template <class>
  friend class ParamType;
  T own{};
  std::string variable;  // empty: its own value
  std::shared_ptr<T> shared;
};

}  // namespace engine
