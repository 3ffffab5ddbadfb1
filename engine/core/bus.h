// News that many may want and nobody must. A message is declared once, with its name and the type of the one value
// that comes along, in a header of the feature that sends it. The rules of events hold; listeners belong to the world.
//
//   namespace Messages { inline constexpr engine::Message<GameUnit&> UnitDie{"UnitDie"}; }
//   Messages::UnitDie.Listen(this, &Quests::OnUnitDie);  // void OnUnitDie(GameUnit& unit), or without a parameter
//   Messages::UnitDie.Send(unit);
#pragma once

#include <string_view>
#include <type_traits>

#include "engine/core/event.h"

namespace engine {

// What messages of all types share.
class AnyMessage {
 public:
  constexpr explicit AnyMessage(const char* name) : name(name) {}
  AnyMessage(const AnyMessage&) = delete;  // it is known by its address

  std::string_view Name() const { return name; }
  bool HasListeners() const { return Listeners().HasHandlers(); }

  template <class T, class Base>
  void Listen(T* object, void (Base::*operation)()) const {
    Listeners().Add(object, operation);
  }
  template <class T, class Base, class... Params>
  void Unlisten(T* object, void (Base::*operation)(Params...)) const {
    Listeners().Remove(object, operation);
  }

 protected:
  Event<const void*>& Listeners() const;
  void Raise(const void* value) const;

 private:
  const char* name;
};

template <class Value = void>
class Message : public AnyMessage {
 public:
  using AnyMessage::AnyMessage;
  using AnyMessage::Listen;

  template <class T, class Base, class Param>
  void Listen(T* object, void (Base::*operation)(Param)) const {
    Listeners().AddAs(object, operation, [object, operation](const void* value) {
      (object->*operation)(*static_cast<std::remove_reference_t<const Value&>*>(const_cast<void*>(value)));
    });
  }
  void Send(const Value& value) const { Raise(&value); }
};

template <>
class Message<void> : public AnyMessage {
 public:
  using AnyMessage::AnyMessage;
  void Send() const { Raise(nullptr); }
};

}  // namespace engine
