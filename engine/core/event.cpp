#include "engine/core/event.h"

#include <algorithm>
#include <exception>
#include <stdexcept>

#include "engine/core/log.h"
#include "engine/core/nearest.h"
#include "engine/core/object.h"

namespace engine {

namespace {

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
    if (known) known->push_back(name);
    if (name == wanted) found = operation;
  }
  std::string_view wanted;
  std::vector<std::string_view>* known;  // takes the names of all
};

// Whether an event with these arguments can call it without a fixed one.
bool Fits(const Operation& operation, const std::vector<const std::type_info*>& given) {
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
  size_t slash = text.rfind('/'), point = text.rfind('.');
  return point == std::string::npos || (slash != std::string::npos && point < slash) ? std::string::npos : point + 1;
}

}  // namespace

void LogException(const char* where, const Component* component) {
  if (component) return LogException(*component);
  try {
    throw;
  } catch (const std::exception& exception) {
    LogError(std::string(where) + ": " + exception.what());
  } catch (...) {
    LogError(std::string(where) + ": an exception without a text");
  }
}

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

bool CallByName(Component& target, std::string_view operation, const Data* argument) {
  OperationFinder finder(target, operation);
  if (!finder.found) return false;
  finder.found->run(target, finder.found->operation, argument, {});
  return true;
}

namespace detail {

bool NumberOf(const std::type_info& type, const void* value, double& into) {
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
  if (!from.IsList()) {
    ComplainKind(reader, "a list of calls", from);
    return nullptr;
  }
  const Data::List& list = from.AsList();
  auto calls = std::make_shared<WiredCalls>(list.size());
  for (size_t i = 0; i < list.size(); ++i) {
    reader.Enter(i);
    for (const auto& [name, data] : list[i].AsObject())
      if (name != "call" && name != "with") reader.Complain("unknown member '" + name + "'");
    const std::string& text = list[i]["call"].AsText();
    const Data* with = list[i].Find("with");
    if (with) (*calls)[i].argument = std::make_shared<Data>(*with);
    size_t start = OperationStart(text);
    if (start == std::string::npos) {
      ComplainKind(reader, "a call like \"@Door:LevelDoor.Open\"", list[i]);
      reader.Leave();
      continue;
    }
    std::string operation = (*calls)[i].operation = text.substr(start);
    auto bind = [calls, i, operation, given](const Target& target) {
      std::vector<std::string_view> known;
      for (const auto& component : target.object.Components()) {
        if (target.component && component.get() != target.component) continue;
        OperationFinder finder(*component, operation, &known);
        if (!finder.found) continue;
        const Data* fixed = (*calls)[i].argument.get();
        if (fixed)
          finder.found->check(*fixed, target.reader);
        else if (!Fits(*finder.found, given))
          target.reader.Complain("the operation '" + operation + "' needs an argument: \"with\"");
        (*calls)[i].target = component.get();
        return true;
      }
      target.reader.Complain("unknown operation '" + operation + "'" + DidYouMean(operation, known));
      return true;
    };
    reader.Refer(text.substr(0, start - 1), "operation", bind);
    reader.Leave();
  }
  return calls->empty() ? nullptr : calls;
}

std::shared_ptr<const WiredCalls> CopyCalls(const std::shared_ptr<const WiredCalls>& calls, FieldCopier& copier) {
  if (!calls) return nullptr;
  auto copy = std::make_shared<WiredCalls>(*calls);
  for (WiredCall& call : *copy)
    if (Component* target = call.target.Get()) call.target = copier.Copied(target);
  return copy;
}

Data SchemaOfCalls() {
  Data text = SchemaOf("string");
  return SchemaOfList(Data::Members{{"type", "object"},
                                    {"properties", Data::Members{{"call", text}, {"with", Data::Members{}}}},
                                    {"required", Data::List{"call"}},
                                    {"additionalProperties", false}});
}

}  // namespace detail

namespace detail {

void AnyEvent::Append(Handler handler, void* closure, void (*free)(void*)) {
  if (closure) handler.closure = {closure, free};
  std::vector<Handler>& list = Edit();
  std::erase_if(list, [](const Handler& old) { return old.IsGone(); });
  list.push_back(std::move(handler));
}

void AnyEvent::RemoveFirst(const Handler& wanted) {
  for (size_t i = 0; handlers && i < handlers->size(); ++i) {
    if ((*handlers)[i].object != wanted.object || (*handlers)[i].operation != wanted.operation) continue;
    std::vector<Handler>& list = Edit();
    list.erase(list.begin() + i);
    return;
  }
}

void AnyEvent::RemoveAll(const void* object) {
  if (handlers) std::erase_if(Edit(), [&](const Handler& handler) { return handler.object == object; });
}

bool AnyEvent::HasHandlers() const { return wired || (handlers && !std::ranges::all_of(*handlers, &Handler::IsGone)); }

void AnyEvent::RaiseWith(const Arguments& arguments) const {
  if (const auto calls = wired)  // they outlive an event that a handler takes away
    for (const WiredCall& call : *calls) CallWired(call, arguments);
  const auto snapshot = handlers;
  if (!snapshot) return;
  for (const Handler& handler : *snapshot) {
    if (handler.IsGone()) continue;
    try {
      handler.run(handler, arguments.values);
    } catch (...) {
      LogException("event handler", handler.component);
    }
  }
}

// The list to change: a fresh copy while a raise walks the old one.
std::vector<AnyEvent::Handler>& AnyEvent::Edit() {
  if (!handlers)
    handlers = std::make_shared<std::vector<Handler>>();
  else if (handlers.use_count() > 1)
    handlers = std::make_shared<std::vector<Handler>>(*handlers);
  return *handlers;
}

}  // namespace detail

}  // namespace engine
