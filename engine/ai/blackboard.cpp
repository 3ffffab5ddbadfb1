/*
 * Keeps a tree's variables by name and turns written data into typed values. Before a variable's
 * first use Set only stores the data; Find then makes the value, fixes its type and reads the
 * stored data into it. From then on Set reads into that same value, so all who share it see the
 * change.
 */
#include "engine/ai/param.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/template_reader.h"

namespace engine {

namespace {

// Follows references at once, from the tree's object.
class VariableReader final : public FieldReader {
 public:
  VariableReader(Object& owner, std::string_view name)
      : FieldReader(owner.Path() + ": tree variable " + std::string(name)), owner(owner) {}

  void Refer(const std::string& text, std::string_view wanted, Bind bind) override {
    size_t colon = text.find(':');
    // "@../Door:LevelDoor" gives the path "../Door" and the component "LevelDoor". Without a
    // colon, npos - 1 still reaches past the end, so the whole rest is the path.
    Object* object = text.starts_with('@') ? FollowPath(owner, text.substr(1, colon - 1)) : nullptr;
    Component* component = nullptr;
    if (object && colon != std::string::npos) component = FindByName(*object, text.substr(colon + 1));
    bool found = object && (component || colon == std::string::npos) && bind({*object, component, *this});
    if (!found) Complain("'" + text + "' leads to no " + std::string(wanted));
  }

 private:
  Object& owner;
};

}  // namespace

void Blackboard::Set(std::string_view name, const Data& value) {
  Entry& entry = entries[std::string(name)];
  if (entry.value)
    Read(name, entry, value);
  else
    entry.written = value;
}

std::shared_ptr<void> Blackboard::Find(std::string_view name, const FieldType& type, std::shared_ptr<void> (*make)()) {
  Entry& entry = entries[std::string(name)];
  if (entry.value && entry.type != &type) {
    LogOnce(ELog::Error, owner.Path() + ": the tree variable " + std::string(name) + " is used as two types");
    // The caller gets a fresh value that is not stored, so the variable keeps its first type and
    // content.
    return make();
  }
  if (entry.value) return entry.value;
  entry.value = make();
  // Has to be set before Read, which goes through `entry.type`.
  entry.type = &type;
  // A name such as "@Gun" is its own value, unless Set has written another.
  if (entry.written.IsNull() && name.starts_with('@')) entry.written = std::string(name);
  if (!entry.written.IsNull()) Read(name, entry, entry.written);
  return entry.value;
}

void Blackboard::Read(std::string_view name, Entry& entry, const Data& value) {
  VariableReader reader(owner, name);
  entry.type->Read(entry.value.get(), value, reader);
}

}  // namespace engine
