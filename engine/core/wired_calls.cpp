// Operations that content wires to events, and those that code calls by name.
#include <stdexcept>

#include "engine/core/event.h"
#include "engine/core/nearest.h"
#include "engine/core/object.h"

namespace engine {

namespace {

// Goes through the members of a component and keeps the operation with the wanted name. The
// constructor does the whole search, so the answer is there at once; it stays empty when no name
// is equal.
class OperationFinder final : FieldList {
 public:
  OperationFinder(Component& component, std::string_view wanted, std::vector<std::string_view>* known = nullptr)
      : wanted(wanted), known(known) {
    component.ListAll(*this);
  }
  std::optional<Operation> found;

 private:
  void Value(std::string_view, const FieldType&, void*) override {}
  void Call(std::string_view name, const Operation& operation) override {
    // Names are collected whether or not they match, as a complaint about an unknown one needs
    // them for its suggestion.
    if (known) known->push_back(name);
    if (name == wanted) found = operation;
  }
  std::string_view wanted;
  std::vector<std::string_view>* known;  // takes the names of all
};

// Whether an event with these arguments can call it without a fixed one.
bool Fits(const Operation& operation, const std::vector<const std::type_info*>& given) {
  // Two different number types fit each other: an event with a float can call an operation that
  // takes an int. An event may hand over more than is wanted, but not less.
  double unused;
  for (size_t i = 0; i < operation.parameterCount; ++i) {
    const std::type_info& wanted = *operation.parameters[i];
    bool fits = i < given.size() && (*given[i] == wanted || (detail::NumberOf(*given[i], nullptr, unused) &&
                                                             detail::NumberOf(wanted, nullptr, unused)));
    if (!fits) return false;
  }
  return true;
}

// "@../Door:LevelDoor.Open" is the operation after the last point behind the last slash.
size_t OperationStart(const std::string& text) {
  // In "@../Door" the last point is at 2, before the slash at 3, so no operation is named. In
  // "@../Door:LevelDoor.Open" the point at 18 gives 19.
  const size_t slash = text.rfind('/'), point = text.rfind('.');
  const bool isThere = point != text.npos && point > 0 && (slash == text.npos || point > slash);
  return isThere ? point + 1 : text.npos;
}

// All but the target, which is answered as content names it: "@../Door:LevelDoor". Empty after a mistake.
std::string ReadCall(const Data& from, FieldReader& reader, WiredCall& call) {
  for (const auto& [name, data] : from.AsObject())
    if (name != "call" && name != "with") reader.Complain("unknown member '" + name + "'");
  if (const Data* with = from.Find("with")) call.argument = std::make_shared<Data>(*with);
  const std::string& text = from["call"].AsText();
  const size_t start = OperationStart(text);
  if (start == std::string::npos)
    return detail::ComplainKind(reader, "a call like \"@Door:LevelDoor.Open\"", from), std::string();
  call.operation = text.substr(start);
  return text.substr(0, start - 1);
}

// To the first component there that has the operation.
void Wire(WiredCall& call, const Target& target, const std::vector<const std::type_info*>& given) {
  std::vector<std::string_view> known;
  // A target that names a component limits the search to that one; otherwise the first component
  // with the operation wins.
  for (const auto& component : target.object.Components()) {
    if (target.component && component.get() != target.component) continue;
    const OperationFinder finder(*component, call.operation, &known);
    if (!finder.found) continue;
    // A fixed argument goes to the operation's own check. What the event hands over matters only
    // when there is none.
    if (call.argument)
      finder.found->check(*call.argument, target.reader);
    else if (!Fits(*finder.found, given))
      target.reader.Complain("the operation '" + call.operation + "' needs an argument: \"with\"");
    call.target = component.get();
    return;
  }
  target.reader.Complain("unknown operation '" + call.operation + "'" + DidYouMean(call.operation, known));
}

}  // namespace

// A target that is gone ends the call quietly. The operation is looked up again by its name each
// time. An exception is logged with the object's path, the component's type and the operation, and
// goes no further, so whoever raised the event carries on.
void CallWired(const WiredCall& call, const Arguments& arguments) {
  Component* target = call.target.Get();
  if (!target) return;
  try {
    OperationFinder finder(*target, call.operation);
    if (finder.found) finder.found->run(*target, finder.found->operation, call.argument.get(), arguments);
  } catch (...) {
    LogException((target->object.Path() + ":" + std::string(target->Type().name) + "." + call.operation).c_str());
  }
}

// False means that there is no such operation. Unlike CallWired, this lets exceptions through to
// the caller, and there are no event arguments to fall back on.
bool CallByName(Component& target, std::string_view operation, const Data* argument) {
  OperationFinder finder(target, operation);
  if (!finder.found) return false;
  finder.found->run(target, finder.found->operation, argument, {});
  return true;
}

namespace detail {

// With a null value it just tells whether the type is a number and leaves the result alone, which
// is how Fits asks.
bool NumberOf(const std::type_info& type, const void* value, double& into) {
  // The argument is a sample that carries the type, and the chain below stops at the first match.
  // A type missing from the chain counts as no number.
  auto is = [&]<class T>(T) {
    if (type != typeid(T)) return false;
    if (value) into = static_cast<double>(*static_cast<const T*>(value));
    return true;
  };
  return is(int()) || is(float()) || is(bool()) || is(double()) || is(unsigned()) || is(int64_t()) || is(uint64_t());
}

void ThrowArgument(const std::type_info& wanted) {
  throw std::runtime_error(std::string("the event hands over no ") + wanted.name());
}

std::shared_ptr<const WiredCalls> ReadCalls(const Data& from, FieldReader& reader,
                                            std::vector<const std::type_info*> given) {
  if (!from.IsList()) return ComplainKind(reader, "a list of calls", from), nullptr;
  const Data::List& list = from.AsList();
  // Made in full size first: the function given to Refer holds the list and an index, and fills in
  // that entry when it is called with the target.
  auto calls = std::make_shared<WiredCalls>(list.size());
  for (size_t i = 0; i < list.size(); ++i) {
    reader.Enter(i);
    // An empty target means that ReadCall has complained already. The entry stays in the list but
    // is not wired.
    if (const std::string target = ReadCall(list[i], reader, (*calls)[i]); !target.empty())
      reader.Refer(target, "operation", [calls, i, given](const Target& found) {
        Wire((*calls)[i], found, given);
        return true;
      });
    reader.Leave();
  }
  return calls->empty() ? nullptr : calls;
}

// The copy has entries of its own, since its targets are those the copier answers; the fixed
// arguments stay shared with the original.
std::shared_ptr<const WiredCalls> CopyCalls(const std::shared_ptr<const WiredCalls>& calls, FieldCopier& copier) {
  if (!calls) return nullptr;
  auto copy = std::make_shared<WiredCalls>(*calls);
  for (WiredCall& call : *copy)
    if (Component* target = call.target.Get()) call.target = copier.Copied(target);
  return copy;
}

Data SchemaOfCalls() {
  Data text = SchemaOf("string");
  // The empty schema for "with" admits a value of any kind. No other members are allowed, as
  // ReadCall complains about them, too.
  return SchemaOfList(Data::Members{{"type", "object"},
                                    {"properties", Data::Members{{"call", text}, {"with", Data::Members{}}}},
                                    {"required", Data::List{"call"}},
                                    {"additionalProperties", false}});
}

}  // namespace detail

}  // namespace engine
