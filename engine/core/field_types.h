// How the values behind a field list are read, written and copied.
#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/data.h"
#include "engine/core/enum_names.h"
#include "engine/core/event.h"
#include "engine/core/map.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class FieldList;
class Object;

// Reads values and names the place of each mistake: file, path inside it, what was expected.
class FieldReader {
 public:
  virtual ~FieldReader() = default;
  virtual void Complain(const std::string& what) = 0;
  virtual void Enter(std::string_view place) = 0;  // a member or "[3]"
  virtual void Leave() = 0;
  // Content is strict: unknown members are complaints. Saved records and messages skip them.
  virtual bool IsStrict() const = 0;
  // "@../Door:LevelDoor" inside the template, or the path of another template. `fits` picks the component.
  virtual void Refer(const std::string& text, std::function<bool(Object*, Component*)> bind) = 0;
};

// Copies values; references into the original's own tree lead into the copy's.
class FieldCopier {
 public:
  virtual ~FieldCopier() = default;
  virtual Object* Copied(Object* original) = 0;
  virtual Component* Copied(Component* original) = 0;
};

class FieldType {
 public:
  virtual ~FieldType() = default;
  virtual void Read(void* value, const Data& from, FieldReader& reader) const = 0;
  virtual Data Write(const void* value) const = 0;
  virtual void Copy(void* to, const void* from, FieldCopier& copier) const = 0;
  virtual Data Schema() const = 0;
};

// An operation that templates call by name.
struct Operation {
  void (*run)(Component& target, const void* operation, const Data* fixed, const Arguments& arguments);
  std::array<char, 2 * sizeof(void*)> operation;
};

// Reads all members of an object into the fields that `list` names.
void ReadFields(const Data& from, FieldReader& reader, const std::function<void(FieldList&)>& list);
Data WriteFields(const std::function<void(FieldList&)>& list);

// A saved record or message. Reading skips unknown members, keeps absent ones and changes nothing when the text
// is no JSON, which it says by its answer.
template <class T>
bool FromJson(std::string_view text, T& record);
template <class T>
std::string ToJson(const T& record);

}  // namespace engine
