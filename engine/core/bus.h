// Messages by name, for news that many may want and nobody must. One value at most comes along: a number, a text, an
// enum, a component, any record. A listener hears only messages whose value fits its parameter; one without a
// parameter hears all. Else the rules of events hold.
//
//   Bus::Current().Listen("UnitDie", this, &Quests::OnUnitDie);  // void OnUnitDie(Unit& unit)
//   Bus::Current().Send("UnitDie", unit);
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/core/component.h"

namespace engine {

class World;

class Bus {
 public:
  explicit Bus(World&) {}
  static Bus& Current();

  template <class T, class Base, class... Params>
  void Listen(std::string_view name, T* object, void (Base::*operation)(Params...)) {
    static_assert(sizeof...(Params) <= 1);
    Named(name).AddAs(object, operation, [object, operation](const Value& value) {
      if constexpr (sizeof...(Params) == 0)
        (object->*operation)();
      else
        value.HandTo<std::decay_t<Params>...>([&](auto& given) { (object->*operation)(given); });
    });
  }
  template <class T, class Base, class... Params>
  void Unlisten(std::string_view name, T* object, void (Base::*operation)(Params...)) {
    Named(name).Remove(object, operation);
  }
  bool HasListeners(std::string_view name) const;

  void Send(std::string_view name) const { Raise(name, {}); }
  void Send(std::string_view name, const char* text) const { Send(name, std::string(text)); }
  template <class T>
  void Send(std::string_view name, const T& value) const {
    if constexpr (std::is_pointer_v<T>) {
      if constexpr (std::is_base_of_v<Component, std::remove_pointer_t<T>>)
        return Raise(name, {nullptr, nullptr, value});
    }
    if constexpr (std::is_base_of_v<Component, T>)
      Raise(name, {nullptr, nullptr, const_cast<T*>(&value)});
    else
      Raise(name, {&value, &typeid(T), nullptr});
  }

 private:
  struct Value {
    const void* value = nullptr;
    const std::type_info* type = nullptr;
    Component* component = nullptr;

    template <class P>
    void HandTo(const auto& run) const {
      using Pointed = std::remove_pointer_t<P>;
      if constexpr (std::is_base_of_v<Component, Pointed>) {
        Pointed* found = dynamic_cast<Pointed*>(component);
        if constexpr (std::is_pointer_v<P>)
          found ? run(found) : void();
        else
          found ? run(*found) : void();
      } else if (type && *type == typeid(P)) {
        run(*static_cast<const P*>(value));
      } else if constexpr (std::is_arithmetic_v<P>) {
        double number;
        if (type && detail::NumberOf(*type, value, number)) {
          const P converted = static_cast<P>(number);
          run(converted);
        }
      }
    }
  };
  Event<const Value&>& Named(std::string_view name);
  void Raise(std::string_view name, const Value& value) const;
  std::map<std::string, Event<const Value&>, std::less<>> events;
};

}  // namespace engine
