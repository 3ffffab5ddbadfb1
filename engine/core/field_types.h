// How the values behind a field list are read, written and copied.
#pragma once

#include <array>
#include <concepts>
#include <cstring>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <tuple>
#include <typeinfo>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/class_name.h"
#include "engine/core/data.h"
#include "engine/core/enum_names.h"
#include "engine/core/event.h"
#include "engine/core/map.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Component;
class FieldList;
class Object;

// What a reference in a template leads to. The component is none unless the text names one.
struct Target {
  Object& object;
  Component* component;
  class FieldReader& reader;
};

// Reads values and names the place of each mistake: file, path inside it, what was expected.
class FieldReader {
 public:
  // Content is strict: unknown members are complaints. Saved records and messages skip them.
  explicit FieldReader(std::string source, bool strict = true) : source(std::move(source)), strict(strict) {}
  virtual ~FieldReader() = default;

  virtual void Complain(const std::string& what);  // the value keeps its default
  virtual void MissRequired();  // no complaint in a saved record, a message, or a base that others complete
  // "@../Door:LevelDoor" inside a template, or the path of another template. `bind` takes the target once all
  // objects exist, or answers false when it has nothing of the wanted class.
  using Bind = std::function<bool(const Target&)>;
  virtual void Refer(const std::string& text, std::string_view wanted, Bind bind);

  bool IsStrict() const { return strict; }
  // Every Enter needs its Leave, also after a complaint, or later mistakes would be reported at a
  // wrong place.
  void Enter(std::string_view member);
  void Enter(size_t index);
  void Leave();
  const std::string& Place() const { return place; }
  bool Fits() const { return fits; }  // false once the value as a whole was of another kind

 protected:
  std::string source, place;
  bool fits = true;

 private:
  std::vector<size_t> lengths;  // of `place`, to go back to
  bool strict;
};

// Copies references: those into the original's own tree lead into the copy's.
class FieldCopier {
 public:
  virtual ~FieldCopier() = default;
  virtual Object* Copied(Object* original) = 0;
  virtual Component* Copied(Component* original) = 0;
};

// Hides a type behind void pointers, so that code handling whole field lists needs no template. A
// pointer must lead to exactly the type this object was made for; nothing checks it.
class FieldType {
 public:
  virtual ~FieldType() = default;
  virtual void Read(void* value, const Data& from, FieldReader& reader) const = 0;
  virtual Data Write(const void* value) const = 0;
  virtual void Copy(void* to, const void* from, FieldCopier& copier) const = 0;
  virtual Data Schema(Data& definitions) const = 0;  // JSON Schema; records go to the definitions
};

// Something that lists its fields.
struct Listed {
  void* value;
  void (*list)(void* value, FieldList& fields);
};
// Pairs a value with a way to list its fields, so that ReadFields and the others work without
// knowing T. It only points at the value, which must outlive it. The const is cast away because
// one form serves both reading and writing, so whoever passes a truly const value must not have it
// written to.
template <class T>
Listed ListedOf(const T& value) {
  return {const_cast<T*>(&value), [](void* v, FieldList& f) { static_cast<T*>(v)->Fields(f); }};
}
void ReadFields(const Data& from, FieldReader& reader, const Listed& into);
std::string_view NameOfField(const Listed& of, const void* value);  // empty when it is none of them
Data WriteFields(const Listed& from);
void CopyFields(const Listed& to, const Listed& from, FieldCopier& copier);
Data SchemaOfFields(const Listed& example, Data& definitions);

// Read, Write and Schema of a type; Copy only where assigning is not enough.
template <class T>
struct FieldFormat;

template <class T>
const FieldType& FieldTypeOf() {
  struct Type final : FieldType {
    void Read(void* value, const Data& from, FieldReader& reader) const override {
      FieldFormat<T>::Read(*static_cast<T*>(value), from, reader);
    }
    Data Write(const void* value) const override { return FieldFormat<T>::Write(*static_cast<const T*>(value)); }
    void Copy(void* to, const void* from, FieldCopier& copier) const override {
      // A format without a usable Copy is assigned. So a vector of int, whose Copy is ruled out by
      // IsPlain, takes the assignment, while a vector of Ref is copied element by element so that
      // the copier can redirect each reference.
      if constexpr (requires(T& t) { FieldFormat<T>::Copy(t, t, copier); })
        FieldFormat<T>::Copy(*static_cast<T*>(to), *static_cast<const T*>(from), copier);
      else
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
    Data Schema(Data& definitions) const override { return FieldFormat<T>::Schema(definitions); }
  };
  static const Type type;
  return type;
}

template <class T>
void ReadValue(T& value, const Data& from, FieldReader& reader) {
  FieldTypeOf<T>().Read(&value, from, reader);
}
template <class T>
Data WriteValue(const T& value) {
  return FieldTypeOf<T>().Write(&value);
}
template <class T>
void CopyValue(T& to, const T& from, FieldCopier& copier) {
  FieldTypeOf<T>().Copy(&to, &from, copier);
}
template <class T>
Data SchemaValue(Data& definitions) {
  return FieldTypeOf<T>().Schema(definitions);
}

// A saved record or message. Reading skips unknown members and keeps what is absent, null or of another kind. A text
// that holds no such record changes nothing, and the answer says so.
template <class T>
bool FromJson(std::string_view text, T& record) {
  Data data;
  // The text null parses well but holds no record, so it counts as a failure too.
  if (!ParseJson(text, data) || data.IsNull()) return false;
  FieldReader reader(std::string(ClassName<T>()), false);
  ReadValue(record, data, reader);
  return reader.Fits();
}
template <class T>
std::string ToJson(const T& record) {
  // WriteValue gives a Data, for which the plain ToJson in data.h is preferred to this template,
  // so the call doesn't come back here.
  return ToJson(WriteValue(record));
}

namespace detail {

void ComplainKind(FieldReader& reader, std::string_view expected, const Data& got);
// Whole numbers between the limits; false after a complaint.
bool ReadWhole(const Data& from, FieldReader& reader, int64_t low, int64_t high, int64_t& into);
bool ReadReal(const Data& from, FieldReader& reader, double& into);
Data RealData(float value);  // the shortest number that reads back the same
bool ReadEnum(const Data& from, FieldReader& reader, const EnumName* names, size_t count, int& into);
bool ReadNumbers(const Data& from, FieldReader& reader, float* into, size_t least, size_t most);
bool ReadColor(const Data& from, FieldReader& reader, Color& into);
Data ColorData(const Color& color);
// `given` are the types of the event's own arguments.
std::shared_ptr<const WiredCalls> ReadCalls(const Data& from, FieldReader& reader,
                                            std::vector<const std::type_info*> given);
std::shared_ptr<const WiredCalls> CopyCalls(const std::shared_ptr<const WiredCalls>& calls, FieldCopier& copier);
Data SchemaOfCalls();
Data TemplatePath(const Object* object);
const Object* ObjectOf(const Component* component);
Component* ComponentIf(Object& object, bool (*fits)(Component& component));
Data SchemaOf(std::string_view type);
Data SchemaOfList(Data elements);
Data SchemaOfMap(Data values);
Data SchemaOfNames(const EnumName* names, size_t count);
// What the definitions hold under the name; `make` is asked once, so records may contain themselves.
Data Defined(Data& definitions, std::string_view name, const std::function<Data()>& make);

// Whether assigning copies it.
template <class T>
concept IsPlain = requires { sizeof(FieldFormat<T>); } &&
                  !requires(T& t, FieldCopier& copier) { FieldFormat<T>::Copy(t, t, copier); };

}  // namespace detail

template <>
struct FieldFormat<bool> {
  static void Read(bool& value, const Data& from, FieldReader& reader) {
    // Strict content must say true or false. Otherwise a number will do: 0 gives false, 1 or 0.5
    // gives true.
    if (from.IsBool() || (!reader.IsStrict() && from.IsNumber()))
      value = from.IsBool() ? from.AsBool() : from.AsNumber() != 0;
    else
      detail::ComplainKind(reader, "true or false", from);
  }
  static Data Write(bool value) { return value; }
  static Data Schema(Data&) { return detail::SchemaOf("boolean"); }
};

template <std::integral T>
struct FieldFormat<T> {
  static void Read(T& value, const Data& from, FieldReader& reader) {
    // The highest uint64_t doesn't fit int64_t, so eight-byte types accept the whole int64_t range
    // and cast. That highest value is written as -1, and -1 reads back as the same value. Narrower
    // types keep their own limits: 300 for a uint8_t is refused and the value stays as it was.
    constexpr bool WIDE = sizeof(T) == 8;  // unsigned ones keep their bits
    int64_t whole;
    if (detail::ReadWhole(from, reader, WIDE ? INT64_MIN : static_cast<int64_t>(std::numeric_limits<T>::min()),
                          WIDE ? INT64_MAX : static_cast<int64_t>(std::numeric_limits<T>::max()), whole))
      value = static_cast<T>(whole);
  }
  static Data Write(T value) { return static_cast<int64_t>(value); }
  static Data Schema(Data&) { return detail::SchemaOf("integer"); }
};

template <std::floating_point T>
struct FieldFormat<T> {
  static void Read(T& value, const Data& from, FieldReader& reader) {
    double real;
    if (detail::ReadReal(from, reader, real)) value = static_cast<T>(real);
  }
  static Data Write(T value) {
    // Widening a float to double would show digits nobody entered: 0.1f would become
    // 0.10000000149011612.
    if constexpr (sizeof(T) == 4)
      return detail::RealData(value);
    else
      return value;
  }
  static Data Schema(Data&) { return detail::SchemaOf("number"); }
};

template <>
struct FieldFormat<std::string> {
  static void Read(std::string& value, const Data& from, FieldReader& reader) {
    if (from.IsText())
      value = from.AsText();
    else
      detail::ComplainKind(reader, "a text", from);
  }
  static Data Write(const std::string& value) { return value; }
  static Data Schema(Data&) { return detail::SchemaOf("string"); }
};

template <>
struct FieldFormat<Data> {
  static void Read(Data& value, const Data& from, FieldReader&) { value = from; }
  static Data Write(const Data& value) { return value; }
  // An empty schema allows anything, as Read does.
  static Data Schema(Data&) { return Data::Members{}; }
};

// Read by name or number, written as a number.
template <class T>
  requires std::is_enum_v<T>
struct FieldFormat<T> {
  static void Read(T& value, const Data& from, FieldReader& reader) {
    int number;
    if (detail::ReadEnum(from, reader, ENUM_NAMES<T>.data(), ENUM_NAMES<T>.size(), number))
      value = static_cast<T>(number);
  }
  // Since the number is what gets stored, an enum value may be renamed without harm to written
  // data, but renumbering changes what that data means. Map keys differ: they are written by name.
  static Data Write(T value) { return static_cast<int64_t>(value); }
  static Data Schema(Data&) { return detail::SchemaOfNames(ENUM_NAMES<T>.data(), ENUM_NAMES<T>.size()); }
};

template <>
struct FieldFormat<Vec2> {
  static void Read(Vec2& value, const Data& from, FieldReader& reader) {
    float numbers[2];
    if (detail::ReadNumbers(from, reader, numbers, 2, 2)) value = {numbers[0], numbers[1]};
  }
  static Data Write(const Vec2& v) { return Data::List{detail::RealData(v.x), detail::RealData(v.y)}; }
  static Data Schema(Data&) { return detail::SchemaOfList(detail::SchemaOf("number")); }
};

// [x, y] or [x, y, z].
template <>
struct FieldFormat<Vec3> {
  static void Read(Vec3& value, const Data& from, FieldReader& reader) {
    // Starts as zeros because a list of two gives no third number: [1, 2] becomes (1, 2, 0),
    // whatever z was before.
    float numbers[3] = {};
    if (detail::ReadNumbers(from, reader, numbers, 2, 3)) value = {numbers[0], numbers[1], numbers[2]};
  }
  static Data Write(const Vec3& v) {
    return Data::List{detail::RealData(v.x), detail::RealData(v.y), detail::RealData(v.z)};
  }
  static Data Schema(Data&) { return detail::SchemaOfList(detail::SchemaOf("number")); }
};

// "#rrggbb", "#rrggbbaa" or [r, g, b] and [r, g, b, a] from 0 to 1.
template <>
struct FieldFormat<Color> {
  static void Read(Color& value, const Data& from, FieldReader& reader) { detail::ReadColor(from, reader, value); }
  static Data Write(const Color& value) { return detail::ColorData(value); }
  static Data Schema(Data&) { return Data::Members{}; }
};

// A type with a Fields method is a record. Having a Copy, it never counts as plain, so containers
// of records are copied element by element, and a reference inside one still reaches the copier.
template <class T>
  requires requires(T& value, FieldList& fields) { value.Fields(fields); }
struct FieldFormat<T> {
  static void Read(T& value, const Data& from, FieldReader& reader) { ReadFields(from, reader, ListedOf(value)); }
  static Data Write(const T& value) { return WriteFields(ListedOf(value)); }
  static void Copy(T& to, const T& from, FieldCopier& copier) { CopyFields(ListedOf(to), ListedOf(from), copier); }
  static Data Schema(Data& definitions) {
    return detail::Defined(definitions, ClassName<T>(), [&] {
      // Fields can only be listed on a real object, so T must be constructible without arguments.
      // SchemaOfFields sees the values this fresh object has.
      T example{};
      return SchemaOfFields(ListedOf(example), definitions);
    });
  }
};

template <class T>
struct FieldFormat<std::vector<T>> {
  static void Read(std::vector<T>& value, const Data& from, FieldReader& reader) {
    if (!from.IsList()) return detail::ComplainKind(reader, "a list", from);
    const Data::List& list = from.AsList();
    // Cleared first so that elements start from their defaults, not from old values: {5, 6} read
    // from ["x", 7] becomes {0, 7} with one complaint. Sized once before reading, because a
    // reference element hands its address to the reader to be filled later; growing the vector in
    // between could move it.
    value.clear();
    value.resize(list.size());
    for (size_t i = 0; i < list.size(); ++i) {
      reader.Enter(i);
      // A vector of bool gives out proxies instead of bool&, which ReadValue can't take, so the
      // element is read into a local first.
      if constexpr (std::is_same_v<T, bool>) {
        bool element = false;
        ReadValue(element, list[i], reader);
        value[i] = element;
      } else {
        ReadValue(value[i], list[i], reader);
      }
      reader.Leave();
    }
  }
  static Data Write(const std::vector<T>& value) {
    Data::List list;
    list.reserve(value.size());
    for (const auto& element : value) list.push_back(WriteValue(element));
    return list;
  }
  static void Copy(std::vector<T>& to, const std::vector<T>& from, FieldCopier& copier)
    requires(!detail::IsPlain<T>)
  {
    to.resize(from.size());
    for (size_t i = 0; i < from.size(); ++i) CopyValue(to[i], from[i], copier);
  }
  static Data Schema(Data& definitions) { return detail::SchemaOfList(SchemaValue<T>(definitions)); }
};

template <class T, size_t N>
struct FieldFormat<std::array<T, N>> {
  static void Read(std::array<T, N>& value, const Data& from, FieldReader& reader) {
    if (!from.IsList()) return detail::ComplainKind(reader, "a list", from);
    const Data::List& list = from.AsList();
    // A list that is too long is a complaint, yet its first N elements are still read. One that is
    // too short leaves the rest alone: [1, 2] read into {7, 8, 9} gives {1, 2, 9}.
    if (list.size() > N) reader.Complain("expected at most " + std::to_string(N) + " elements");
    for (size_t i = 0; i < std::min(N, list.size()); ++i) {
      reader.Enter(i);
      ReadValue(value[i], list[i], reader);
      reader.Leave();
    }
  }
  static Data Write(const std::array<T, N>& value) {
    Data::List list;
    for (const T& element : value) list.push_back(WriteValue(element));
    return list;
  }
  static void Copy(std::array<T, N>& to, const std::array<T, N>& from, FieldCopier& copier)
    requires(!detail::IsPlain<T>)
  {
    for (size_t i = 0; i < N; ++i) CopyValue(to[i], from[i], copier);
  }
  static Data Schema(Data& definitions) { return detail::SchemaOfList(SchemaValue<T>(definitions)); }
};

template <class T>
struct FieldFormat<std::optional<T>> {
  static void Read(std::optional<T>& value, const Data& from, FieldReader& reader) {
    if (from.IsNull()) return value.reset();
    // The value starts as a new T, so nothing of the old one survives, and after a complaint about
    // the kind the optional holds a default T instead of being empty: an optional int read from
    // "x" ends as 0.
    ReadValue(value.emplace(), from, reader);
  }
  static Data Write(const std::optional<T>& value) { return value ? WriteValue(*value) : Data(); }
  static void Copy(std::optional<T>& to, const std::optional<T>& from, FieldCopier& copier)
    requires(!detail::IsPlain<T>)
  {
    to.reset();
    if (from) CopyValue(to.emplace(), *from, copier);
  }
  static Data Schema(Data& definitions) { return SchemaValue<T>(definitions); }
};

// Keys are texts, numbers or enums.
template <class K, class V>
struct FieldFormat<Map<K, V>> {
  static void Read(Map<K, V>& value, const Data& from, FieldReader& reader) {
    if (!from.IsObject()) return detail::ComplainKind(reader, "an object", from);
    value.Clear();
    // Two passes: the first adds the keys, the second reads the values. Adding a key may move the
    // values already there, and a reference in one of them would have given out its address to be
    // filled later. The pointers lead into `from`, which must stay unchanged meanwhile.
    std::vector<std::pair<K, const Data*>> read;
    for (const auto& [name, data] : from.AsObject()) {
      reader.Enter(name);
      // A member whose key can't be read is left out as a whole, its value unread.
      if (K key{}; ReadKey(key, name, reader)) {
        value[key];
        read.emplace_back(key, &data);
      }
      reader.Leave();
    }
    for (const auto& [key, data] : read) {  // now that no value moves any more
      reader.Enter(WriteKey(key));
      ReadValue(value.At(key), *data, reader);
      reader.Leave();
    }
  }
  static Data Write(const Map<K, V>& value) {
    Data::Members members;
    for (const auto& [key, element] : value) members.emplace_back(WriteKey(key), WriteValue(element));
    return members;
  }
  static void Copy(Map<K, V>& to, const Map<K, V>& from, FieldCopier& copier)
    requires(!detail::IsPlain<V>)
  {
    to.Clear();
    for (const auto& [key, element] : from) CopyValue(to[key], element, copier);
  }
  static Data Schema(Data& definitions) { return detail::SchemaOfMap(SchemaValue<V>(definitions)); }

 private:
  // Answers whether the key can be used. It must accept what WriteKey produces, or written maps
  // couldn't be read back.
  static bool ReadKey(K& key, const std::string& text, FieldReader& reader) {
    if constexpr (std::is_same_v<K, std::string>) {
      key = text;
      return true;
    } else if constexpr (std::is_enum_v<K>) {
      int number;
      bool good = detail::ReadEnum(text, reader, ENUM_NAMES<K>.data(), ENUM_NAMES<K>.size(), number);
      if (good) key = static_cast<K>(number);
      return good;
    } else {
      Data number;
      // The answer of ParseJson isn't needed, because only a whole number passes the test below:
      // "7" gives the key 7.
      ParseJson(text, number);
      if (number.IsInt()) ReadValue(key, number, reader);
      return number.IsInt();
    }
  }
  static std::string WriteKey(const K& key) {
    if constexpr (std::is_same_v<K, std::string>) {
      return key;
    } else {
      // Stays empty for number keys and for enum values that NameOf doesn't know, such as those
      // above 150; these are written in digits.
      std::string_view name;
      if constexpr (std::is_enum_v<K>) name = NameOf(key);
      return name.empty() ? std::to_string(static_cast<int64_t>(key)) : std::string(name);
    }
  }
};

template <template <class> class R, class T>
  requires std::same_as<R<T>, Ref<T>> || std::same_as<R<T>, LifeRef<T>>
struct FieldFormat<R<T>> {
  // Decides between two ways: a reference to an Object takes the target's object itself, one to a
  // component needs a component of class T.
  static constexpr bool TO_OBJECT = std::is_same_v<std::remove_const_t<T>, Object>;

  static void Read(R<T>& value, const Data& from, FieldReader& reader) {
    // Emptied first, so after null, a complaint or a failed bind the reference leads nowhere.
    value = nullptr;
    if (from.IsNull()) return;
    if (!from.IsText()) return detail::ComplainKind(reader, "a reference", from);
    // The target may not exist yet, so the reader gets a function to call later. It keeps the
    // address of `value`, which must stay where it is until then; that is why vectors and maps get
    // their final size before their elements are read. A component named in the text must be of
    // class T; without a name, the object is searched for one that casts to T.
    reader.Refer(from.AsText(), ClassName<T>(), [&value](const Target& target) {
      if constexpr (TO_OBJECT)
        value = &target.object;
      else if (target.component)
        value = dynamic_cast<T*>(target.component);
      else
        value = dynamic_cast<T*>(
            detail::ComponentIf(target.object, [](Component& c) { return dynamic_cast<T*>(&c) != nullptr; }));
      return static_cast<bool>(value);
    });
  }
  // The path of a template; a living object has none.
  static Data Write(const R<T>& value) {
    if constexpr (TO_OBJECT)
      return detail::TemplatePath(value.Get());
    else
      return detail::TemplatePath(detail::ObjectOf(value.Get()));
  }
  static void Copy(R<T>& to, const R<T>& from, FieldCopier& copier) {
    // An empty reference is copied without asking the copier. For a component the answer is cast
    // back unchecked, so the copier must return one of a class that T fits.
    T* target = from.Get();
    if (!target)
      to = nullptr;
    else if constexpr (TO_OBJECT)
      to = copier.Copied(const_cast<Object*>(target));
    else
      to = static_cast<T*>(copier.Copied(static_cast<Component*>(target)));
  }
  static Data Schema(Data&) { return detail::SchemaOf("string"); }
};

// By its path without ending.
template <class T>
struct FieldFormat<Asset<T>> {
  static void Read(Asset<T>& value, const Data& from, FieldReader& reader) {
    value = {};
    if (from.IsNull()) return;
    if (!from.IsText()) return detail::ComplainKind(reader, "a path", from);
    value = Asset<T>(from.AsText(), true);
    if (!value && !from.AsText().empty())
      reader.Complain("there is no " + std::string(ClassName<T>()) + " at '" + from.AsText() + "'");
  }
  static Data Write(const Asset<T>& value) { return value.Path(); }
  static Data Schema(Data&) { return detail::SchemaOf("string"); }
};

// [ { "call": "@../Door:LevelDoor.Open", "with": 3 } ]. Calls that code added are neither written nor copied.
template <class... Args>
struct FieldFormat<Event<Args...>> {
  static void Read(Event<Args...>& value, const Data& from, FieldReader& reader) {
    // Replaces only the wired calls; handlers added by code stay. Since typeid ignores references,
    // an event of Listener& gives the type Listener, the same one that Raise passes along.
    value.wired = detail::ReadCalls(from, reader, {&typeid(Args)...});
  }
  static Data Write(const Event<Args...>&) { return nullptr; }
  static void Copy(Event<Args...>& to, const Event<Args...>& from, FieldCopier& copier) {
    to.wired = detail::CopyCalls(from.wired, copier);
  }
  static Data Schema(Data&) { return detail::SchemaOfCalls(); }
};

// An operation of a component that templates call by name.
struct Operation {
  using Pointer = std::array<char, 2 * sizeof(void*)>;
  // Takes the fixed argument, or those of the event.
  void (*run)(Component& target, const Pointer& operation, const Data* fixed, const Arguments& arguments);
  void (*check)(const Data& fixed, FieldReader& reader);
  // Leads to a static array in MakeOperation, so an Operation can be copied freely and owns
  // nothing. A null follows the last type and isn't counted.
  const std::type_info* const* parameters;
  size_t parameterCount;
  // The member pointer as raw bytes; only `run`, made for the same signature, knows how to turn
  // them back.
  Pointer operation;
};

namespace detail {

// An event's argument as a number, when it is one. Without a value only the answer counts.
bool NumberOf(const std::type_info& type, const void* value, double& into);
[[noreturn]] void ThrowArgument(const std::type_info& wanted);

// Finds the value for one parameter. The fixed argument replaces the first only; the others come
// from the event at their own index. With a fixed 3 and an event that brings the int 5 and the
// float 2.5, an operation taking (int, float) gets 3 and 2.5.
template <class P>
P TakeArgument(const Data* fixed, const Arguments& arguments, int index) {
  if (fixed && index == 0) {
    P value{};
    FieldReader reader("argument", false);
    ReadValue(value, *fixed, reader);
    return value;
  }
  if (index < arguments.count) {
    // The pointer carries no type of its own, so the cast is right only after this exact match; a
    // derived class doesn't count.
    if (*arguments.types[index] == typeid(P)) return *static_cast<const P*>(arguments.values[index]);
    // Numbers convert among each other as static_cast does it: an event's 2.7 reaches an int
    // parameter as 2.
    if constexpr (std::is_arithmetic_v<P>) {
      double number;
      if (NumberOf(*arguments.types[index], arguments.values[index], number)) return static_cast<P>(number);
    }
  }
  ThrowArgument(typeid(P));
}

template <class C, class Result, class... Params>
Operation MakeOperation(Result (C::*operation)(Params...)) {
  // The closing null also keeps the array from being empty when the operation takes no parameters.
  static const std::type_info* const PARAMETERS[] = {&typeid(Params)..., nullptr};
  Operation made{
      [](Component& target, const Operation::Pointer& pointer, const Data* fixed, const Arguments& arguments) {
        // The lambda captures nothing, as it must become a plain function pointer, so the
        // operation arrives as bytes and is copied back into the type it was taken from. The
        // target must really be a C, since the static_cast below doesn't check.
        Result (C::*operation)(Params...);
        std::memcpy(&operation, pointer.data(), sizeof operation);
        [&]<size_t... I>(std::index_sequence<I...>) {
          // The arguments are gathered before the call, so if taking one throws, the operation
          // doesn't run. They are copies that live until it returns: an operation that takes a
          // reference changes the copy, not the event's argument.
          std::tuple<std::decay_t<Params>...> values{
              TakeArgument<std::decay_t<Params>>(fixed, arguments, static_cast<int>(I))...};
          (static_cast<C&>(target).*operation)(std::get<I>(values)...);
        }(std::index_sequence_for<Params...>());
      },
      [](const Data& fixed, FieldReader& reader) {
        if constexpr (sizeof...(Params) == 0) {
          reader.Complain("the operation takes no argument");
        } else {
          // Only the first parameter matters, as TakeArgument uses the fixed argument nowhere
          // else; the value read is thrown away.
          std::tuple_element_t<0, std::tuple<std::decay_t<Params>...>> value{};
          ReadValue(value, fixed, reader);
        }
      },
      PARAMETERS,
      sizeof...(Params),
      {}};
  static_assert(sizeof operation <= sizeof made.operation);
  std::memcpy(made.operation.data(), &operation, sizeof operation);
  return made;
}

}  // namespace detail

}  // namespace engine
