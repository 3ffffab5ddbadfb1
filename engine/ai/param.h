// Values that the leaves of a behaviour tree share by name.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "engine/core/fields.h"

namespace engine {

// A tree's variables. Each has the type of its first use, and stays at its place as long as anybody uses it.
class Blackboard {
 public:
  explicit Blackboard(Object& owner) : owner(owner) {}

  template <class T>
  std::shared_ptr<T> Variable(std::string_view name) {
    return std::static_pointer_cast<T>(
        Find(name, FieldTypeOf<T>(), [] { return std::shared_ptr<void>(std::make_shared<T>()); }));
  }
  template <class T>
  T& Get(std::string_view name) {
    return *Variable<T>(name);
  }
  bool Has(std::string_view name) const { return entries.Has(std::string(name)); }
  // The value as content writes it; "@Gun" and "@../Door:LevelDoor" lead from the tree's object.
  void Set(std::string_view name, const Data& value);

 private:
  struct Entry {
    Data written;  // until its first use
    const FieldType* type = nullptr;
    std::shared_ptr<void> value;
  };
  std::shared_ptr<void> Find(std::string_view name, const FieldType& type, std::shared_ptr<void> (*make)());
  void Read(std::string_view name, Entry& entry, const Data& value);

  Object& owner;
  Map<std::string, Entry> entries;
};

// A field of a leaf: a value of its own, or `$Name` of the tree. Read it at each use; writing changes it for all.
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
  const T& operator*() const { return Get(); }
  const T* operator->() const { return &Get(); }

 private:
  friend struct FieldFormat<Param>;
  T own{};
  std::string variable;  // empty: its own value
  std::shared_ptr<T> shared;
};

// Copies a leaf for a tree, and leads its parameters to the tree's variables.
class LeafCopier final : public FieldCopier {
 public:
  explicit LeafCopier(Blackboard& values) : values(values) {}
  Object* Copied(Object* original) override { return original; }
  Component* Copied(Component* original) override { return original; }

  Blackboard& values;
};

template <class T>
struct FieldFormat<Param<T>> {
  static void Read(Param<T>& param, const Data& from, FieldReader& reader) {
    const std::string& text = from.AsText();
    if (text.starts_with('$'))
      param.variable = text.substr(1);
    else if (text.starts_with('@'))
      param.variable = text;  // only the tree's object knows where it leads
    else
      ReadValue(param.own, from, reader);
  }
  static Data Write(const Param<T>& param) {
    return param.variable.empty() ? WriteValue(param.own) : Data("$" + param.variable);
  }
  static void Copy(Param<T>& to, const Param<T>& from, FieldCopier& copier) {
    to.own = from.own;
    to.variable = from.variable;
    if (!to.variable.empty()) to.shared = static_cast<LeafCopier&>(copier).values.template Variable<T>(to.variable);
  }
  static Data Schema(Data& definitions) { return SchemaValue<T>(definitions); }
};

}  // namespace engine
